namespace Hemline;

public enum SystemStatus { Locked, NewUnlocked, Unlocked }

/// What the game does with the entry of a system that isn't open.
public enum SystemDisableType { Hide = 1, Disable }

/// Where the player hears that a system has opened.
public enum SystemUnlockCheckType { None, MainCity, BottomBar }

/// The parts of the game, as their table numbers them. Each feature adds its own.
public static partial class SystemID;

/// A part of the game, and the stage that opens it; 0 opens it from the start. As long as its window isn't there, it is shut.
/// Kinds and Things are good for nothing before.
[Table("system_define.txt")]
public sealed record SystemData(
    string ID, string Name, [Names("text")] string NameIndex, [Names("stage")] int UnlockStageID, SystemDisableType DisableType,
    SystemUnlockCheckType CheckType, [Names("text")] string UnlockTipsIndex, int TipsEnable, [Since(1)] string Window,
    [Since(2)] ItemType[] Kinds, [Since(2), Names("item")] int[] Things);

public sealed partial class SystemTemplate
{
    /// Whether somebody with these open parts can do anything with it. Most things are good everywhere.
    public static bool IsOfUse(int item, Func<string, bool> isOpen)
    {
        var kind = ItemTemplate.GetData(item)?.Type ?? ItemType.Equip;
        var takers = All.Where(row => row.Kinds.Contains(kind) || row.Things.Contains(item)).ToArray();
        return takers is [] || Array.Exists(takers, row => isOpen(row.ID));
    }
}
