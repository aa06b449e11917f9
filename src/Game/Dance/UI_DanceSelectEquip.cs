/*
 * Lets the player pick one of the mixed pieces and sends its place in the step's own order, not
 * the place where she sees it. Choose only marks a piece, and Wear sends it.
 */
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
            await Call(dance.Choose(step, Chosen.Place, () => applause++, Close));
        }
        catch (Refused)
        {
            // Only a refusal opens the choice again; after a success it stays locked while the
            // window closes.
            isSent = false;
        }
    }
}
