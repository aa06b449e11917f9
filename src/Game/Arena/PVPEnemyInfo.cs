namespace Hemline;

/// Somebody to compete with, in what she has chosen to wear. She may be a player, or a stranger who is always about.
public sealed class PVPEnemyInfo
{
    public PVPEnemyInfo(MatchResponseData match, PVPTopicInfoResponseData asked)
    {
        (Data, Topic, BestOutfit) = (match, PVPTopicTemplate.Row(asked.id), asked.equips ?? []);
        Character = CharacterManager.CreateCharacter(match.roleid, match.equips);
        (Character.Name, Character.SkillLevel) = (Contestants.NameOf(match.openid, match.nickname), match.skilllv);
    }

    public MatchResponseData Data { get; }

    /// What they compete for, even if something else is asked meanwhile.
    public PVPTopicData Topic { get; }

    /// In which the player has scored best on that.
    public long[] BestOutfit { get; }
    public Character Character { get; }
    public string NickName => Character.Name;

    /// What she is known for saying, or what she has thought of since they last met. Players speak for themselves.
    public string Motto =>
        PVPStrangerTemplate.Find(Data.openid) is not { } stranger ? ""
        : Data.haswon == null || Townspeople.Find(Data.openid) != null ? Localization.GetText(stranger.MottoIndex)
        : Localization.OneOf($"Stranger.{(Data.haswon == true ? "Lost" : "Won")}.", stranger.ID + Calendar.Today((ulong)Clock.Now));
    public string HeadPath => Contestants.HeadOf(Data.openid, Data.hashkey);
    public int Level => LevelUpTemplate.GetLevel(Data.roleexp);

    /// How much of all clothes she has, in percent.
    public float PlayerCollect => 100f * Data.collect / EquipItemTemplate.GetEquipsCount();

    public decimal GetPreviewScore() => Topic.Judge(Character.CurrentEquipSolution!.EquipItems).GetTotalScore();
}
