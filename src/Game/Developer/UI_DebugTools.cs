/*
 * Finds items and has the server grant them, singly, as a gift or all clothes at once. The text
 * fields are the only record of the choice: Choose writes into them, and Chosen, Count and Inside
 * are read back out of them. AddItem and AddGift first check the fields with AreNumbers, then
 * await the server, then Celebrate. AddAllEquip lets several AddFrom loops empty one shared queue
 * and counts their answers.
 */
using System.Globalization;

namespace Hemline;

public enum DebugToolType { item = 1, gift }

public partial class UI_DebugTools
{
    /// The server answers one player's calls one after the other, so more would only wait.
    const int AtOnce = 5;

    /// <summary>
    /// Items by ascending ID, then clothes by ascending ID. Both searches filter this full list,
    /// not what the last search left.
    /// </summary>
    readonly ItemBase[] allItems =
    [
        .. ItemTemplate.All.Select(row => row.TemplateID).Order().Concat(EquipItemTemplate.All.Select(row => row.TemplateID).Order())
            // Nobody owns it: it stands for both kinds of diamonds.
            .Where(id => id != ItemID.Ruby).Select(id => ItemManager.CreateItem(id)!),
    ];

    ItemBase[] items = [];
    string name = "", number = "", templateID = "", count = "1", keepTime = "", title = "";
    GiftTypeEnum addGiftType = GiftTypeEnum.GIFT_SYSTEM;
    int addEquipResponseCount, granted;
    bool isSealed;

    bool IsFromFriend => addGiftType == GiftTypeEnum.GIFT_USER;

    /// What lies in the tray, or 0.
    int Chosen => Number(templateID) is { } id && Items.RowOf(id) != null ? id : 0;
    /// <summary>
    /// For display, an unreadable count passes as 1; AreNumbers refuses the same text before
    /// anything is sent.
    /// </summary>
    int Count => Number(count) ?? 1;
    TemplateIDNumber[] Inside => Chosen == 0 ? [] : [new(Chosen, Count)];

    static int AllPieces => EquipItemTemplate.All.Count;
    /// <summary>
    /// False at 0 and again when the last piece is counted, so the progress gives way to the plain
    /// caption by itself.
    /// </summary>
    bool IsAddingAll => addEquipResponseCount > 0 && addEquipResponseCount < AllPieces;
    string AllClothes => IsAddingAll ? $"{addEquipResponseCount:N0} / {AllPieces:N0}" : Texts.UI_DebugTools.AllClothes;

    protected override void OnOpening() => items = allItems;

    void SearchName() => items = [.. allItems.Where(item => item.Name.Contains(name, StringComparison.OrdinalIgnoreCase))];
    /// <summary>
    /// Matches from the first digit: 10 finds 10 and 1024, but not 210.
    /// </summary>
    void SearchNumber() => items = [.. allItems.Where(item => $"{item.TemplateID}".StartsWith(number, StringComparison.Ordinal))];

    public bool IsChosen(ItemBase item) => item.TemplateID == Chosen;
    public void Choose(ItemBase item) => (templateID, count) = ($"{item.TemplateID}", "1");

    async void AddItem()
    {
        if (!AreNumbers(out var id, out var num)) return;
        // A failed parse sets seconds to 0, so an empty or unreadable time is sent as 0 and not
        // refused.
        _ = ulong.TryParse(keepTime, CultureInfo.InvariantCulture, out var seconds);
        await Call(Server.Developer.additem(id, num, seconds));
        Celebrate();
    }

    /// Whether there is anything of that number, the server says.
    bool AreNumbers(out int id, out int num)
    {
        (id, num) = (Number(templateID) ?? 0, Number(count) ?? 0);
        // The ID is checked first, so if both fields are unreadable only the ID is named.
        var slip = Number(templateID) == null ? Texts.UI_DebugTools.NoID : Number(count) == null ? Texts.UI_DebugTools.NoCount : null;
        if (slip != null) MessageBox.Show(Texts.UI_DebugTools.Error, slip);
        return slip == null;
    }

    static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;

    void Celebrate()
    {
        granted++;
        ShowGMSuccess();
    }

    internal static void ShowGMSuccess() => MessageBox.Show(Texts.UI_DebugTools.Info, Texts.UI_DebugTools.Success);

    async void AddAllEquip()
    {
        addEquipResponseCount = 0;
        // Each piece is taken out once, by whichever loop is free. A Queue has no lock, so the
        // loops must not run on several threads at once.
        var left = new Queue<int>(EquipItemTemplate.All.Select(row => row.TemplateID));
        await Call(Task.WhenAll(Enumerable.Range(0, AtOnce).Select(_ => AddFrom(left))));
        Celebrate();
    }

    async Task AddFrom(Queue<int> left)
    {
        while (left.TryDequeue(out var piece))
        {
            var status = 0;
            try
            {
                await Call(Server.Developer.additem(piece, 1, showLoading: false));
            }
            catch (Refused refusal)
            {
                // A refused piece only leaves its code in the log and the loop goes on. Any other
                // exception ends this loop and, through WhenAll, keeps AddAllEquip from
                // celebrating.
                status = refusal.Code;
            }
            // Refused pieces count too, otherwise the count could never reach AllPieces and the
            // progress would stay.
            Log.Info($"count:{++addEquipResponseCount}, status:{status}");
        }
    }

    async void AddGift()
    {
        if (!AreNumbers(out var id, out var num)) return;
        // ID and count travel as one text, such as "101,3".
        await Call(Server.Developer.addgift(title, $"{id},{num}", addGiftType));
        Celebrate();
    }
}
