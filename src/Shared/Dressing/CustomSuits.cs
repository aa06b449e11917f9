namespace Hemline;

/// A place where the player can keep an outfit under a name. It opens at a level.
[Table("customsuit.txt")]
public sealed record CustomSuitTemplateData(int ID, [Column("UnlockTips"), Names("text")] string UnlockTipsIndex, TemplateIDCount? Price, [Since(1)] int Level);

/// What is kept in one place. A place without this is locked.
public sealed record CustomSuitServerData(int id, string name, long[]? equips, ulong unlocktime, ulong savetime);

public sealed partial record LoginResponseData_Player
{
    /// What is kept in the places that are open. Empty ones have no clothes.
    public CustomSuitServerData[] customsuit { get; set; } = [];
}

public partial interface IUser
{
    CustomSuitServerData save_customsuit(int id, string name, long[] equips);
}

public static partial class SystemID
{
    public const string Wardrobe = "23";
}

public static partial class Goal
{
    public const int KeepOutfit = 23;
}

public static partial class ErrorCode
{
    public const int PlaceIsLocked = 91400;
}
