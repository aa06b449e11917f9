namespace Hemline;

public partial class UI_SystemNotice
{
    const float Room = 60;

    protected override void OnOpening()
    {
        controls.MessageText.OffsetX = Screen.Width;
        UI_RollMessage.Taken = Room;
    }

    /// A second of the way at a time: while a dialog hides it, it waits.
    protected override async void OnOpen()
    {
        var way = Screen.Width + controls.MessageText.Place.Width;
        for (var second = 1; second <= noticeSpeed; second++)
        {
            while (!SystemNoticeManager.HasRoom) await Seconds(0.5);
            await Move(controls.MessageText, x: Screen.Width - way * second / noticeSpeed, seconds: 1, ease: Ease.Linear);
        }
        Close();
    }

    protected override void OnClose() => UI_RollMessage.Taken = 0;
}
