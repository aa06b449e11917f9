namespace Hemline;

public partial class UI_ShowGetSuit
{
    /// From so many stars on, gold falls among the petals.
    const int Fine = 5;

    SuitData? suit;
    bool isReady = true;
    int timesShown;

    static Queue<int> Waiting => PlayerManager.Instance.NeedShowSuitIds;

    [Due(AtHome.Suit)]
    public static void CheckAndOpen()
    {
        if (Waiting.Count > 0) Open();
    }

    protected override void OnOpening()
    {
        controls.ShowSuitPanel.Opacity = 0;
        GoNext();
    }

    /// A touch counts only when the suit has been seen.
    async void GoNext()
    {
        if (!isReady) return;
        isReady = false;
        if (suit != null) await Move(controls.ShowSuitPanel, scale: 0, seconds: 0.3);
        if ((suit = Next()) == null)
        {
            Close();
            return;
        }
        (controls.ShowSuitPanel.Scale, controls.ShowSuitPanel.Opacity, controls.SuitImg.Opacity) = (1, 0, 0);
        AudioManager.Instance.PlaySound("sound/effects/reveal_3");
        await Move(controls.ShowSuitPanel, opacity: 1, seconds: 1);
        timesShown++;
        await Move(controls.SuitImg, opacity: 1, seconds: 1.5);
        isReady = true;
    }

    /// Whatever else is complete waits until she is home again.
    void Wear()
    {
        var complete = suit!;
        Close();
        FittingRoomManager.Instance.DressIn(complete);
    }

    static SuitData? Next()
    {
        while (Waiting.TryDequeue(out var next))
            if (SuitTemplate.GetData(next) is { } complete) return complete;
        return null;
    }
}
