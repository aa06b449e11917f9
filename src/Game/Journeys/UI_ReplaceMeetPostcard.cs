/*
 * Shows the cards one by one and hands the chosen one's place and guid to ConfrimAction before it
 * closes.
 */
namespace Hemline;

public partial class UI_ReplaceMeetPostcard
{
    XieHouPostcard? card;
    int place;

    XieHouPostcardData[] All => cards ?? [];

    protected override async void OnOpen()
    {
        // The server is asked only if no cards are there yet.
        cards ??= await Call(Server.Postcard.geteventccards(NewExploreManager.Activity?.ID));
        Turn(0);
    }

    void Turn(int by)
    {
        place += by;
        card = place < All.Length ? XieHouPostcard.Of(All[place]) : null;
    }

    void Replace()
    {
        ConfrimAction(place, All[place].guid);
        Close();
    }
}
