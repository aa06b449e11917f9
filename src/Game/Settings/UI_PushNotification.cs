namespace Hemline;

public partial class UI_PushNotification
{
    static OptionManager Options => OptionManager.Instance;

    protected override void OnOpening() => UIManager.Close(nameof(UI_Option));

    /// To the page from which the player came.
    void Return()
    {
        Close();
        UI_Option.Open(type: 2);
    }
}
