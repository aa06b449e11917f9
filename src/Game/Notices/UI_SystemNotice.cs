namespace Hemline;

public partial class UI_SystemNotice
{
    protected override void OnOpening() => controls.MessageText.OffsetX = Screen.Width;

    protected override async void OnOpen()
    {
        await Move(controls.MessageText, x: -controls.MessageText.Place.Width, seconds: noticeSpeed, ease: Ease.Linear);
        Close();
    }
}
