/*
 * Shows one kind of mail page by page, with at most one letter unfolded. Select switches the kind
 * and fetches page 1, Turn fetches another page, and both go through Fetch, which replaces
 * letters, page count and page. A change of the gift counts reads the current page again.
 */
namespace Hemline;

public partial class UI_Gift
{
    internal const int PageSize = 4;

    GiftTypeEnum type = GiftTypeEnum.GIFT_SYSTEM;
    Gift_Data[] mails = [];
    int page, count, opened;
    bool isLoaded;

    public GiftTypeEnum Type => type;
    bool IsEmpty => isLoaded && mails.Length == 0;

    protected override void RegisterEvents() => Listen(GiftManager.GiftCountChangedEvent, _ => Turn(page));
    protected override void OnOpening() => Select(GiftTypeEnum.GIFT_SYSTEM);
    protected override void OnClose() => PlayerManager.CheckSuitComplete.Fire();

    /// If those letters don't come, the others aren't taken for them.
    async void Select(GiftTypeEnum wanted)
    {
        (var before, type) = (type, wanted);
        try
        {
            await Fetch(1);
        }
        catch (Refused) when (type == wanted)
        {
            // Goes back only while no later Select has changed the type, or an old refusal would
            // undo a newer choice.
            type = before;
        }
    }

    async void Turn(int wanted) => await Fetch(wanted);

    async Task Fetch(int wanted)
    {
        var list = await Call(Server.Gift.getlist(PageSize, wanted, type));
        (mails, count, isLoaded) = (list.data, list.pagecount, true);
        // Without pages both bounds are 0 and so is page; with 3 pages, 5 becomes 3.
        page = Math.Clamp(wanted, Math.Min(1, count), count);
        // The one on top is open already.
        if (!mails.Any(IsOpen)) (opened, controls.List.Position) = (mails.FirstOrDefault()?.id ?? 0, 0);
    }

    public bool IsOpen(Gift_Data gift) => gift.id == opened;

    public void Open(Gift_Data gift)
    {
        opened = IsOpen(gift) ? 0 : gift.id;
        ShowUnfolded(controls.List, Array.FindIndex(mails, IsOpen));
    }
}

public partial class UI_Gift_List_Item
{
    string Time => Texts.UI_Gift_SystemItemList._time(Gift_Data.Days - (Clock.Now - (long)gift.time) / 86_400);
}
