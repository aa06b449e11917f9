namespace Hemline;

public partial class UI_GachaTenDraw
{
    /// How long a card takes: the finer it is, the longer one may look at its back.
    static readonly double[] before = [0.1, 0.35, 0.9], after = [0.3, 0.5, 0.8];

    /// How long a new piece stays. Of the first ten nearly all are new, so nobody has to tap for each.
    static readonly double[] stays = [0.9, 1.4, 2.6];

    TrunkPlay trunk = null!;
    bool isDealing, isOver, canGoOn, isSharing;
    int dealt, opened, plainBursts, goldBursts, moonBursts;
    GachaDrawItemData? piece;
    GrownSuit? suit;
    TaskCompletionSource tapped = new();

    public static GachaDraw Sample => new(
        3, [new(727001, 1), new(725035, 1), new(720005, 1), new(727005, 1), new(722008, 1), new(725035, 1), new(727002, 1), new(731039, 1), new(725004, 1), new(727008, 1)],
        new HashSet<int> { 725035, 720005, 731039, 727003 }, new(162001, 10));

    protected override void OnOpening() => trunk = Own(new TrunkPlay(draw.Items));

    protected override async void OnOpen()
    {
        // She has seen them on their pegs.
        if (isChosen) trunk.Skip();
        await Call(trunk.Play());
        Burst(draw.Tier);
        isDealing = true;
        await Seconds(0.2);
        for (; dealt < draw.Items.Length; dealt++)
        {
            AudioManager.Instance.PlaySound("sound/effects/card_turn");
            await Seconds(0.1);
        }
        await Seconds(0.4);
        foreach (var next in draw.Items) await TurnOver(next);
        foreach (var grown in draw.Suits) await Show(grown);
        await Call(GachaManager.ShowPoints(draw));
        isOver = true;
    }

    async Task TurnOver(GachaDrawItemData next)
    {
        await Seconds(before[next.Tier - 1]);
        opened++;
        AudioManager.Instance.PlaySound(next.Fineness == Fineness.Plain ? "sound/effects/card_turn" : $"sound/effects/reveal_{next.Tier}");
        await Seconds(after[next.Tier - 1]);
        if (!next.isNew && !isChosen) return;
        piece = next;
        Burst(next.Tier);
        await Seconds(0.3);
        await Tap(stays[next.Tier - 1]);
        piece = null;
        await Seconds(0.15);
    }

    async Task Show(GrownSuit grown)
    {
        suit = grown;
        AudioManager.Instance.PlaySound("sound/effects/ribbon_stitch");
        await Seconds(1.2);
        await Tap(1.4);
        suit = null;
    }

    /// Goes on by itself, or sooner with a tap, but not while she takes a picture.
    async Task Tap(double patience)
    {
        canGoOn = true;
        await Call(Task.WhenAny(tapped.Task, Loop.Seconds(patience)));
        if (isSharing) await Call(UIManager.Closed(nameof(UI_Share)));
        (canGoOn, tapped) = (false, new());
    }

    void Burst(int tier)
    {
        if (tier == 1) plainBursts++;
        else if (tier == 2) goldBursts++;
        else moonBursts++;
    }

    void GoOn()
    {
        if (isOver) Close();
        else if (canGoOn) tapped.TrySetResult();
        else Skip();
    }

    /// The picture shows what came, and no buttons.
    void Share()
    {
        isSharing = true;
        UI_Share.Open(() => isSharing = false);
    }

    protected override void OnClose()
    {
        if (isOver) GachaManager.GachaDrawEnd.Fire();
    }

    /// Straight to all that came.
    void Skip()
    {
        AudioManager.Instance.StopSound();
        UI_GachaTenSkipToResult.Open(draw);
        Close();
    }
}
