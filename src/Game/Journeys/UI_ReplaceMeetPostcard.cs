namespace Hemline;

public partial class UI_ReplaceMeetPostcard
{
    XieHouPostcardData[] cards = [];
    XieHouPostcard? card;
    int place;

    protected override async void OnOpen()
    {
        cards = await Call(Server.Postcard.geteventccards(NewExploreManager.Activity?.ID));
        Turn(0);
    }

    void Turn(int by)
    {
        place += by;
        card = place < cards.Length ? XieHouPostcard.Of(cards[place]) : null;
    }

    void Replace()
    {
        ConfrimAction(place, cards[place].guid);
        Close();
    }
}
