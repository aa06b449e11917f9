/*
 * Shows one card, marks it read as it opens and turns it between picture and words.
 */
namespace Hemline;

public partial class UI_Postcard
{
    const int FewWords = 70;

    /// Who has little to say writes it large.
    string Letters => card.Words.Length < FewWords ? $"<size=50>{card.Words}</size>" : card.Words;

    string Verb => isTurned ? Texts.UI_Postcard.Picture : Texts.UI_Postcard.Read;

    protected override void OnOpen()
    {
        // Asked before Read, which takes a meeting card off the unread list at once.
        if (card.IsNew) AudioManager.Instance.PlaySound("sound/effects/mail_open");
        card.Read();
    }

    void Turn()
    {
        AudioManager.Instance.PlaySound("sound/effects/card_turn");
        isTurned = !isTurned;
    }
}
