namespace Hemline;

/// One of three, and where it stands in its row.
public sealed record DancePiece(int Place, int Item);

public partial class UI_DanceSelectEquip
{
    DancePiece[] pieces = [];
    bool isSent;
    int applause;

    public DancePiece? Chosen { get; private set; }

    protected override void OnOpening()
    {
        pieces = Dancing.Mix(step.Equips.Select((item, place) => new DancePiece(place, item)));
        AudioManager.Instance.PlaySound("sound/effects/window_open");
    }

    public void Choose(DancePiece piece)
    {
        if (!isSent) Chosen = piece;
    }

    async void Wear()
    {
        if (Chosen == null)
        {
            MessageBox.ShowRoll(Texts.UI_DanceSelectEquip.NoSelectTips, "hanger");
            return;
        }
        isSent = true;
        try
        {
            var end = await Call(dance.Finish(step, $"{Chosen.Place}"));
            if (Dancing.IsBest(step, end)) applause++;
            AudioManager.Instance.PlaySound(Dancing.IsBest(step, end) ? "sound/effects/right" : "sound/effects/wrong");
            await Seconds(0.2);
            Close();
            dance.GoOn(end);
        }
        catch (Refused)
        {
            isSent = false;
        }
    }
}
