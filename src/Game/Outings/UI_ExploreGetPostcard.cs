namespace Hemline;

public partial class UI_ExploreGetPostcard
{
    ItemBase card = null!;

    protected override void OnOpening()
    {
        card = ItemManager.CreateItem(ID)!;
        AudioManager.Instance.PlaySound("sound/effects/mail_open");
    }
}
