namespace Hemline;

public partial class UI_Postcard
{
    string Verb => isTurned ? Texts.UI_Postcard.Picture : Texts.UI_Postcard.Read;

    protected override void OnOpen() => card.Read();

    void Turn()
    {
        AudioManager.Instance.PlaySound("sound/effects/card_turn");
        isTurned = !isTurned;
    }
}
