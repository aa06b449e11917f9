/*
 * Lets the player pick one piece out of each three that a waiting choice offers. OnOpening turns
 * the offered ids into pieces and builds the Trunk from them, OnOpen plays it and only then marks
 * the choosing as begun, and Take sends the picks and opens a window with the resulting draw. The
 * pieces lie in one flat array, and chosen holds places in that array, one for each three.
 */
namespace Hemline;

public partial class UI_GachaOptionalOneDraw
{
    const int EachOf = 3;

    TrunkPlay trunk = null!;
    GachaDrawItemData[] offered = [];

    /// The place that is chosen in each three, or -1.
    int[] chosen = [];
    bool isChoosing, isTaking;

    bool IsSingle => offered.Length == EachOf;
    string Title => IsSingle ? Texts.UI_GachaOptionalPopPage.Title : Texts.UI_GachaOptionalPopPage.Title3;
    public float Side => IsSingle ? 320 : 236;
    float RowHeight => Side * 1.5f + 106;

    protected override void OnOpening()
    {
        offered = new GachaDraw(choice.id, [.. choice.items.Select(item => new TemplateIDNumber(item, 1))], GachaManager.Owned()).Items;
        chosen = [.. Enumerable.Repeat(-1, offered.Length / EachOf)];
        trunk = Own(new TrunkPlay(offered));
    }

    protected override async void OnOpen()
    {
        if (!IsSingle && GachaManager.IsShort) trunk.Skip();
        await Call(trunk.Play());
        isChoosing = true;
    }

    /// Nothing is lost by going: the choice waits in the lobby.
    void Skip()
    {
        if (isChoosing) Close();
        else trunk.Skip();
    }

    public void Choose(GachaDrawItemData one)
    {
        var place = Array.IndexOf(offered, one);
        // Integer division finds the three: place 7 belongs to entry 2, and another pick among
        // places 6 to 8 replaces it.
        chosen[place / EachOf] = place;
        AudioManager.Instance.PlaySound("sound/effects/choose");
    }

    public bool IsChosen(GachaDrawItemData one) => chosen.Contains(Array.IndexOf(offered, one));

    async void Take()
    {
        if (chosen.Contains(-1))
        {
            MessageBox.ShowRoll(IsSingle ? Texts.UI_GachaOptionalPopPage.NoSelectTips : Texts.UI_GachaOptionalPopPage.NoSelectTips3);
            return;
        }
        if (isTaking) return;
        // Keeps a second tap from sending the choice again; the finally lifts it even when the
        // call throws.
        isTaking = true;
        try
        {
            var draw = await Call(GachaManager.Instance.Choose([.. chosen.Select(place => offered[place].item.TemplateID)]));
            if (IsSingle) UI_GachaOneDraw.Open(draw, isChosen: true);
            else if (GachaManager.IsShort) UI_GachaTenSkipToResult.Open(draw);
            else UI_GachaTenDraw.Open(draw, isChosen: true);
            Close();
        }
        finally
        {
            isTaking = false;
        }
    }
}
