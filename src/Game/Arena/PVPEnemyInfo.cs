namespace Hemline;

/// Somebody to compete with, in what she has chosen to wear.
public sealed class PVPEnemyInfo
{
    public PVPEnemyInfo(MatchResponseData match)
    {
        Data = match;
        Character = CharacterManager.CreateCharacter(match.roleid, match.equips);
        (Character.Name, Character.SkillLevel) = (Naming.Of(match.nickname), match.skilllv);
    }

    public MatchResponseData Data { get; }
    public Character Character { get; }
    public string NickName => Character.Name;
    public int Level => LevelUpTemplate.GetLevel(Data.roleexp);
    public string HeadPath => Utility.GetPlayerHeadIconPath(Data.hashkey, Data.openid);

    /// How much of all clothes she has, in percent.
    public float PlayerCollect => 100f * Data.collect / EquipItemTemplate.GetEquipsCount();

    public decimal GetPreviewScore(ITopic topic) => topic.Judge(Character.CurrentEquipSolution!.EquipItems).GetTotalScore();
}
