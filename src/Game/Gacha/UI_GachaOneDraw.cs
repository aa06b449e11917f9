namespace Hemline;

public partial class UI_GachaOneDraw
{
    TrunkPlay trunk = null!;
    bool isShown, isLeaving, isSharing;
    int bursts;
    string line = "";

    /// After the piece comes the suit that has grown by it.
    GrownSuit? suit;
    GrownSuit[] waiting = [];

    GachaDrawItemData Piece => draw.Items[0];
    string SuitWords => Piece switch
    {
        { Inside: not [] } => string.Join('\n', Piece.Inside.Select(item => Texts.UI_Gift_GetAttachmentAll.ListContentFormat(Items.NameOf(item.templateid), item.num))),
        { Instead: { } instead } => $"{Texts.GachaResult.Instead} {Items.NameOf(instead.templateid)} ×{instead.num:N0}",
        _ => draw.Suits is [{ Missing: var missing }] ? missing > 0 ? Texts.GachaResult.SuitMissing(missing) : Texts.GachaResult.SuitWhole : "",
    };

    protected override void OnOpening() => trunk = Own(new TrunkPlay(draw.Items));

    protected override async void OnOpen()
    {
        // She has seen it on its peg.
        if (isChosen) trunk.Skip();
        await Call(trunk.Play());
        (isShown, waiting, line) = (true, Guide ? [] : draw.Suits, LinneaLines.After(Piece.Fineness));
        bursts++;
    }

    async void GoOn()
    {
        if (isLeaving) return;
        if (!isShown)
        {
            trunk.Skip();
            return;
        }
        if (waiting is [var grown, .. var others])
        {
            (suit, waiting) = (grown, others);
            AudioManager.Instance.PlaySound("sound/effects/ribbon_stitch");
            return;
        }
        isLeaving = true;
        await Call(GachaManager.ShowPoints(draw));
        Close();
    }

    /// The picture shows what came, and no buttons.
    void Share()
    {
        isSharing = true;
        UI_Share.Open(() => isSharing = false);
    }

    /// On the first morning there is no lobby to come back to.
    protected override void OnClose()
    {
        if (!Guide) GachaManager.GachaDrawEnd.Fire();
    }
}
