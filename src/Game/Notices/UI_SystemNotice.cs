namespace Hemline;

public partial class UI_SystemNotice
{
    protected override void OnOpening() => controls.MessageText.OffsetX = Screen.Width;

    /// A second of the way at a time: while it has no room, it waits.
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
}
