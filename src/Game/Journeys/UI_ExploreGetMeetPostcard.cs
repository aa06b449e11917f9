/*
 * Lets the player keep or give up the card a journey has brought, and closes only once the server
 * has answered.
 */
namespace Hemline;

public partial class UI_ExploreGetMeetPostcard
{
    XieHouPostcard? card;
    bool isShared = true;

    static NewExploreManager Manager => NewExploreManager.Instance;

    protected override void OnOpening() => card = XieHouPostcard.Of(MeetPostcardData);

    void Save()
    {
        // A full album needs a card to make room, and the other window hands its place to Save.
        // Otherwise -1 says that nothing is replaced.
        if (Manager.IsMeetPostcardCountLimit) UI_ReplaceMeetPostcard.Open(Save);
        else Save(-1, "");
    }

    async void Save(int place, string replaced)
    {
        var thanks = await Call(Manager.SaveOwn(MeetPostcardData, isShared, place, replaced));
        if (thanks.items.Length > 0)
        {
            UI_ItemGet.Open(thanks.items);
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        Close();
    }

    void GiveUp() => UI_DelectMeetPostcardGiveUpHint.AskIfDue(async () =>
    {
        await Call(Manager.GiveUpOwn());
        Close();
    });
}
