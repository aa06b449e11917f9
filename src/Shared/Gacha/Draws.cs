namespace Hemline;

/// What the server knows of a pool for this player. Nextfree is 0 where nothing is free.
public sealed record NormalGachaServerData(
    int id, ulong nextfree, int basenum, int canoneodds, int cantenodds, int[]? obtained, NextTenFreeData? nexttenfree);

/// Ten free draws: 0 waits, 1 comes again at that time, 2 is used up.
public sealed record NextTenFreeData(ulong time, int status, ulong starttime, ulong endtime);

/// Selectgacha is a choice that the player has paid for and not yet made.
public sealed record GachaReciveServerData(NormalGachaServerData[] normalgacha, SelectGachaServerData? selectgacha);

public sealed record SelectGachaServerData(int id, int[] items);

/// Basenum counts down to the draw that surely brings the best.
public sealed record GachaDrawReciveData(
    TemplateIDNumber[] new_equip, ulong nextfree, int basenum, int[]? obtained, NextTenFreeData? nexttenfree) : Reply;

/// After is what a portrait turns into that the player has already.
public sealed record NPCGachaResultItemData(TemplateIDNumber before, TemplateIDNumber? after);

public sealed record NPCGachaDrawReciveData(NPCGachaResultItemData[] result, ulong nextfree, int basenum) : Reply;

/// Three to choose one from, or nine to choose one from each three.
public sealed record OptionalOneDrawRecieve(int[] select) : Reply;

public sealed record GetSelectOptionalEquipData(TemplateIDNumber[] new_equip) : Reply;

/// Odds are in percent, by item, for the very next draw.
public sealed record GachaRandReciveServerData(Dictionary<int, float> odds, int[] obtain);

[Module("gacha")]
public partial interface IGacha
{
    [Reads] GachaReciveServerData get();

    /// Type 1 draws once, type 2 ten times. With tenfree it was offered for nothing, and is refused rather than charged.
    GachaDrawReciveData action(int id, int type, int tenfree);

    /// The same for portraits.
    NPCGachaDrawReciveData npc_action(int id, int type);

    /// Num is how many the player may keep: 1 or 3.
    OptionalOneDrawRecieve startselect(int id, int num);
    GetSelectOptionalEquipData finishselect([Comma] int[] itemid);

    [Reads] GachaRandReciveServerData getodds(int id);
    [Reads] int[] gacharecord(int gachaid);
}

public static partial class SystemID
{
    public const string Gacha = "10";
}

public static partial class Goal
{
    public const int Draw = 20;
}

public static partial class ErrorCode
{
    public const int PoolClosed = 3001, BoxIsEmpty = 3008, FreeDrawGone = 3016, NotOffered = 3017, ChoiceWaits = 3018;
}
