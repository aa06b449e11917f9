namespace Hemline;

public partial class UI_Match3_Complete
{
    const double CountsUp = 0.5;

    /// How long each part has the stage: title, medal, points, goals.
    static readonly double[] parts = [0.75, 1, CountsUp, 0.75];

    int shown, counted;
    bool areItemsShown;

    public override bool IsAllShown => shown > parts.Length;

    protected override async void OnOpening()
    {
        AudioManager.Instance.PlaySound("sound/music/jingle_win");
        foreach (var seconds in parts)
        {
            shown++;
            if (shown == 3) _ = Change(0, score, CountsUp, part => counted = IsAllShown ? score : (int)part);
            await Seconds(seconds);
            if (IsAllShown) return;
        }
        Finish();
    }

    void Finish() => (shown, counted) = (parts.Length + 1, score);

    /// The first tap shows everything at once, the next one what she has won, the last one leads back to the stairs.
    void GoOn()
    {
        if (!IsAllShown) Finish();
        else if (items.Length > 0 && !areItemsShown)
        {
            areItemsShown = true;
            UI_ItemGet.Open(items);
        }
        else
        {
            Close();
            UIManager.Return();
        }
    }
}
