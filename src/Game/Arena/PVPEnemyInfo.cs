namespace Hemline;

/// Somebody to compete with, in what she has chosen to wear. She may be a player, or a stranger who is always about.
public sealed class PVPEnemyInfo
{
    public PVPEnemyInfo(MatchResponseData match, PVPTopicData topic)
    {
        (Data, Topic) = (match, topic);
        Character = CharacterManager.CreateCharacter(match.roleid, match.equips);
        (Character.Name, Character.SkillLevel) = (Contestants.NameOf(match.openid, match.nickname), match.skilllv);
    }

    public MatchResponseData Data { get; }

    /// What they compete for, even if something else is asked meanwhile.
    public PVPTopicData Topic { get; }
    public Character Character { get; }
    public string NickName => Character.Name;

    /// What she is known for saying. Players speak for themselves.
    public string Motto => PVPStrangerTemplate.Find(Data.openid) is { } stranger ? Localization.GetText(stranger.MottoIndex) : "";
    public string HeadPath => Contestants.HeadOf(Data.openid, Data.hashkey);
    public int Level => LevelUpTemplate.GetLevel(Data.roleexp);

    /// How much of all clothes she has, in percent.
    public float PlayerCollect => 100f * Data.collect / EquipItemTemplate.GetEquipsCount();

    public decimal GetPreviewScore() => Topic.Judge(Character.CurrentEquipSolution!.EquipItems).GetTotalScore();
}
