namespace Hemline;

public enum SystemStatus { Locked, NewUnlocked, Unlocked }

/// What the game does with the entry of a system that isn't open.
public enum SystemDisableType { Hide = 1, Disable }

/// Where the player hears that a system has opened.
public enum SystemUnlockCheckType { None, MainCity, BottomBar }

/// The parts of the game, as their table numbers them. Each feature adds its own.
public static partial class SystemID;

/// A part of the game, and the stage that opens it; 0 opens it from the start. As long as its window isn't there, it is shut.
[Table("system_define.txt")]
public sealed record SystemData(
    string ID, string Name, [Names("text")] string NameIndex, [Names("stage")] int UnlockStageID, SystemDisableType DisableType,
    SystemUnlockCheckType CheckType, [Names("text")] string UnlockTipsIndex, int TipsEnable, [Since(1)] string Window = "");
