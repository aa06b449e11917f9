/*
 * Shows the notices of one type at a time. Select takes what the manager already holds and starts
 * a fetch, whose LoadDataEvent makes ShowNotices read the list again.
 */
namespace Hemline;

public partial class UI_Notice
{
    NoticeEnum type = NoticeEnum.Active;
    Notice_Data[] notices = [];
    bool isLoaded;

    protected override void RegisterEvents() => Listen(NoticeManager.LoadDataEvent, ShowNotices);
    protected override void OnOpening() => Select(NoticeEnum.Active);

    /// What was there is shown at once, what is new follows.
    void Select(NoticeEnum wanted)
    {
        type = wanted;
        notices = NoticeManager.Instance.Of(type);
        NoticeManager.Instance.SendGetNoticeData();
    }

    /// <summary>
    /// Uses the type selected now, so a late reply to an earlier selection can't bring back the old
    /// list.
    /// </summary>
    void ShowNotices() => (notices, isLoaded) = (NoticeManager.Instance.Of(type), true);

    public static void Read(Notice_Data notice)
    {
        NoticeManager.MarkRead(notice);
        UI_NoticeOpen.Open(notice);
    }
}
