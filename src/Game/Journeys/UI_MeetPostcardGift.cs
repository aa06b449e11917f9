/*
 * Goes through an inbox of postcards one at a time. Saving a card or giving it up ends in Fetch,
 * which asks for the inbox anew and begins again at the first card.
 */
namespace Hemline;

public partial class UI_MeetPostcardGift
{
    XieHouPostcardData[] cards = [];
    XieHouPostcard? card;
    int place;

    /// Nobody is told so while they are still on their way.
    bool isEmpty;

    static NewExploreManager Manager => NewExploreManager.Instance;

    protected override void OnOpening() => Fetch();

    async void Fetch()
    {
        cards = await Call(Manager.GetInbox());
        isEmpty = cards.Length == 0;
        place = 0;
        Turn(0);
    }

    void Turn(int by)
    {
        place += by;
        // Null for an empty inbox or past the last card.
        card = place < cards.Length ? XieHouPostcard.Of(cards[place]) : null;
    }

    void Save()
    {
        // At the limit the other window picks the card to give up and calls back with its place
        // and guid.
        if (Manager.IsMeetPostcardCountLimit) UI_ReplaceMeetPostcard.Open(Save);
        else Save(-1, "");
    }

    async void Save(int saved, string replaced)
    {
        await Call(Manager.SaveGift(cards[place], place, saved, replaced));
        Fetch();
    }

    void GiveUp() => UI_DelectMeetPostcardGiveUpHint.AskIfDue(async () =>
    {
        await Call(Server.DollExplore.dealinboxcard(issave: false, index: -1, place));
        Fetch();
    });
}
