namespace Hemline;

public partial class UI_ActivityExplore
{
    /// Whom the map shows.
    CoastWalk? walk;
    bool isAtHome;
    bool IsAwaited => walk == null && !isAtHome;

    public static NewExploreManager Manager => NewExploreManager.Instance;

    /// The counter stays a little longer than the dolls travel.
    static bool IsOn => NewExploreManager.Activity != null;

    /// They flutter only while nobody travels, since then the map has to rest between two steps.
    bool HasLetters => Manager.Detail?.inboxalarm == 1;

    protected override string? WhyOver => ActivityManager.WhyOver(NewExploreManager.Activity);

    protected override async void OnOpen()
    {
        PopScreenImageManager.Instance.OpenPopScreenImage();
        await Look();
    }

    async Task Look()
    {
        try
        {
            await Call(Manager.GetDetail());
        }
        catch (Refused)
        {
            // What the game knew before is better than a bare map.
            if (Manager.Detail == null)
            {
                UIManager.Return();
                return;
            }
        }
        walk = Manager.Detail!.exploredata is { } journey ? Own(new CoastWalk(journey)) : null;
        isAtHome = walk == null;
        if (isAtHome && Manager.Detail.card is { } card) UI_ExploreGetMeetPostcard.Open(card);
    }

    /// From whoever is home again to those who may leave next.
    async void GoBack()
    {
        if (walk is { IsUnpacked: true }) await Look();
        else UIManager.Return();
    }

    public static void Choose(int heroine)
    {
        if (!NewExploreManager.IsOpen) MessageBox.ShowRoll(IsOn ? Texts.UI_ActivityExplore.IsOver : Texts.ActivityFinish, "clock");
        else if (Player.Me.Characters.TrueForAll(hers => hers.Id != heroine)) MessageBox.ShowRoll(Texts.UI_ActivityExplore.VeylaIsLock, "lock");
        else UI_Explore_DollSelector.Open(heroine);
    }
}

public partial class UI_ActivityExplore_DollList_Item
{
    bool IsOwned => Player.Me.Characters.Exists(hers => hers.Id == heroine.Id);
    bool HasDoll => NewExploreManager.GetDolls(heroine.Id).Length > 0;
    bool CanLeave => HasDoll && NewExploreManager.IsOpen && UI_ActivityExplore.Manager.GetExploreCount(heroine.Id) > 0;
    string Doll => ExploreDollAttributeTemplate.Of(heroine.Id).ShowPrefab;
}
