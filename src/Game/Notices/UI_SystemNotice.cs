namespace Hemline;

public partial class UI_SystemNotice
{
    const float Room = 60;

    protected override void OnOpening()
    {
        controls.MessageText.OffsetX = Screen.Width;
        UI_RollMessage.Taken = Room;
    }

    protected override async void OnOpen()
    {
        await Move(controls.MessageText, x: -controls.MessageText.Place.Width, seconds: noticeSpeed, ease: Ease.Linear);
        Close();
    }

    protected override void OnClose() => UI_RollMessage.Taken = 0;
}
