namespace Hemline;

/// What experience makes of the player.
public sealed class LevelUpManager : Manager<LevelUpManager>
{
    /// What the end of a contest shows while its bar grows.
    public int PlayerExp { get; set; }

    /// Somebody tells of new levels in her own time: nobody is interrupted in the middle of a contest.
    public bool HasTeller { get; set; }

    /// The last gain, and the totals before and after it.
    public (int Old, int New, int Gain) LastChange { get; private set; }

    public LevelUpData LevelUpData => LevelUpTemplate.Of(PlayerExp);
    public int PlayerLevel => LevelUpData.Level;
    public int PowerLimit => LevelUpData.Power;
    public int LevelMaxExp => LevelUpData.Exp - GetNowLevelExp(PlayerExp).min;
    public int LevelCurrentExp => PlayerExp - GetNowLevelExp(PlayerExp).min;

    /// All experience with which that level begins, and with which it ends.
    public static (int min, int max) GetNowLevelExp(int exp)
    {
        var level = LevelUpTemplate.Of(exp);
        return (LevelUpTemplate.GetData(level.Level - 1)?.Exp ?? 0, level.Exp);
    }

    /// Nothing follows the last level, however much she goes on learning.
    public static bool IsOnLastLevel => Player.Me.Level == LevelUpTemplate.All[^1].Level;

    /// How far the player is on her way to the next level, from 0 to 1.
    public static float LevelDone
    {
        get
        {
            if (IsOnLastLevel) return 1;
            var (min, max) = GetNowLevelExp(Player.Me.Exp);
            return (float)(Player.Me.Exp - min) / Math.Max(1, max - min);
        }
    }

    /// The server has said what she knows now. A new level is celebrated at once, unless somebody else tells of it.
    internal void Learn(int exp)
    {
        var before = Player.Me.Exp;
        LastChange = (before, exp, exp > before ? exp - before : LastChange.Gain);
        Player.Me.Exp = exp;
        PlayerManager.UpdatePlayerExp.Fire(exp);

        var (oldLevel, newLevel) = (LevelUpTemplate.GetLevel(before), LevelUpTemplate.GetLevel(exp));
        if (newLevel != oldLevel) StatisticsManager.Instance.Kelbra.SetLevel(newLevel);
        if (newLevel > oldLevel && !HasTeller) UI_LevelUp.Open(oldLevel, newLevel);
    }
}
