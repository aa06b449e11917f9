/*
 * Shows the postcard whose item row has this ID, with a sound on opening.
 */
namespace Hemline;

public partial class UI_ExploreGetPostcard
{
    PicturePostcard card = null!;

    protected override void OnOpening()
    {
        card = new(ItemTemplate.Row(ID));
        AudioManager.Instance.PlaySound("sound/effects/mail_open");
    }
}
