/*
 * Shows the history of one kind of mail page by page, with at most one letter unfolded. Select
 * starts from the giftType already set and fetches page 1; Turn fetches other pages through the
 * same Fetch.
 */
namespace Hemline;

public partial class UI_Gift_History
{
    GiftHistory_Data[] mails = [];
    int page, count, opened;
    bool isLoaded;

    bool IsEmpty => isLoaded && mails.Length == 0;

    protected override void OnOpening() => Select(giftType);

    /// If those letters don't come, the others aren't taken for them.
    async void Select(GiftTypeEnum wanted)
    {
        (var before, giftType) = (giftType, wanted);
        try
        {
            await Fetch(1);
        }
        catch (Refused) when (giftType == wanted)
        {
            giftType = before;
        }
    }

    async void Turn(int wanted) => await Fetch(wanted);

    async Task Fetch(int wanted)
    {
        var list = await Call(Server.Gift.gethistory(UI_Gift.PageSize, wanted, giftType));
        (mails, count, isLoaded) = (list.data, list.pagecount, true);
        page = Math.Clamp(wanted, Math.Min(1, count), count);
        // A new page starts at its top, whichever letter is unfolded.
        controls.List.Position = 0;
    }

    public bool IsOpen(GiftHistory_Data gift) => gift.id == opened;

    public void Open(GiftHistory_Data gift)
    {
        // Ids decide, not places in the list, and 0 stands for none unfolded.
        opened = IsOpen(gift) ? 0 : gift.id;
        ShowUnfolded(controls.List, Array.FindIndex(mails, IsOpen));
    }
}

public partial class UI_Gift_History_List_Item
{
    string Time => Utility.SecondsToDateTimeString(gift.time);
}
