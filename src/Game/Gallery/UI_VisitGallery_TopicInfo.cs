namespace Hemline;

public partial class UI_VisitGallery_TopicInfo
{
    const double AutoPlayTime = 60;

    /// The one on show, and the one after it, which is furnished meanwhile.
    WorkVisit? visit, next;
    bool isView;

    /// Who taps again while the next room is on its way doesn't mean the one behind it.
    bool isGoingOn;

    /// Not even the first room has come.
    bool isMissing;

    /// Whoever turns a page begins to wait anew.
    int turns;

    /// The room to come is a speck below the bar, where it gets all its drawings. Then the two change places.
    bool isTurned;

    static float Wide(bool isOnShow) => isOnShow ? Screen.Width : 2;

    public override bool IsAllShown => isNewest ? newest!.HasAnswer : visit != null;

    protected override void OnOpening()
    {
        walk ??= new();
        newest ??= new(index => Server.Gallery.getnewlist(index));
    }

    protected override async void OnOpen()
    {
        ShowTab(isNewest);
        await Call(VisitGalleryViewManager.Instance.GetBlacklist());
    }

    async void ShowTab(bool newestOnes)
    {
        isNewest = newestOnes;
        turns++;
        if (!isNewest)
        {
            if (walk!.IsWelcome) ShowWork();
            else GoOn();
        }
        else if (!newest!.HasAnswer) await Call(newest.Begin());
        else if (newest.Opened > 0) controls.NewWorkList.ScrollTo(newest.Opened, Sight.Middle);
    }

    // One after the other

    async void GoOn()
    {
        turns++;
        if (isGoingOn) return;
        (isGoingOn, isMissing) = (true, false);
        try
        {
            if (await Call(walk!.GoOn())) ShowWork();
            else MessageBox.ShowRoll(Texts.UI_KVDN_LoopScrollTips.NoData);
        }
        catch (Refused)
        {
            isMissing = visit == null;
            throw;
        }
        finally
        {
            isGoingOn = false;
        }
    }

    void Turn(int way)
    {
        if (way > 0) GoOn();
        else GoBack();
    }

    void GoBack()
    {
        if (!walk!.CanGoBack) return;
        walk.GoBack();
        ShowWork();
    }

    async void ShowWork()
    {
        var work = walk!.Work!;
        visit?.End();
        var isReady = next?.Work.keyname == work.keyname;
        if (isReady) isTurned = !isTurned;
        else next?.End();
        var shown = visit = isReady ? next! : Own(new WorkVisit(work));
        next = null;
        Wait();
        GuideManager.Instance.Begin($"{nameof(UI_VisitGallery_TopicInfo)}.Work");

        var coming = await Call(walk.LookAhead());
        if (shown == visit && next == null && coming != null) next = Own(new WorkVisit(coming));
    }

    /// Left alone, the gallery goes on by itself.
    async void Wait()
    {
        var turn = ++turns;
        await Seconds(AutoPlayTime);
        if (turn != turns || isNewest || isView) return;
        // She reads something that lies over it.
        var free = UIManager.Uncovered(this);
        var isCovered = !free.IsCompleted;
        await Call(free);
        if (isCovered || visit is { IsBusy: true }) Wait();
        else GoOn();
    }

    void ToggleView()
    {
        isView = !isView;
        Wait();
    }

    async void Praise()
    {
        if (await Call(visit!.Praise()) is { } praised) walk!.Replace(praised);
    }

    async void Delete()
    {
        if (await Call(visit!.Delete())) GoOn();
    }

    void ShowAuthor() => UI_VisitGallery_AllWorkDisplay.Open(walk!.Work!.openid);
    void ShowClothes() => UI_VisitGallery_PlayerView.Open(walk!.Work!);

    // All at once

    async void Begin() => await Call(newest!.Begin());
    async void More() => await Call(newest!.GoOn());

    public void Show(VisitGalleryWorkItemData work) => VisitGalleryViewManager.Instance.Show(work.keyname, newest);
}
