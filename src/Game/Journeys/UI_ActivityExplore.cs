namespace Hemline;

/// Something that has happened on the way, beside the place where it did. Rewards are those of everything there.
public sealed record JourneyMark(ExploreMapEventTemplateData Event, TemplateIDNumber[] Rewards, float X, float Y);

public partial class UI_ActivityExplore
{
    const string StoryScene = "scenes/seaside";
    const float Margin = 24, BubbleWidth = 300, BubbleStart = 64, MapWidth = 1080;

    /// Whom the map shows. She stays there until the player looks elsewhere, even when her pockets are empty.
    ExploreData? journey;
    bool isAtHome, isUnpacked;

    public static NewExploreManager Manager => NewExploreManager.Instance;
    static ulong Now => (ulong)Clock.Now;

    /// The counter stays a little longer than the dolls travel.
    static bool IsOn => NewExploreManager.Activity != null;

    /// They flutter only while nobody travels, since then the map has to rest between two steps.
    bool HasLetters => Manager.Detail?.inboxalarm == 1;
    string DollPicture => ExploreDollAttributeTemplate.GetData(DollItem)?.HeadIcon ?? Items.IconPath(DollItem);
    int DollItem => EquipItemManager.Instance.GetEquipItem(journey!.dollguid)?.TemplateID ?? 0;

    /// When, and not how long: nothing has to be drawn anew until she goes on.
    string Says => isUnpacked ? Texts.UI_Explore.GetAwardedTips : isBack ? Texts.UI_Explore.FinishQipaoTips : Traveller.WhenBack(journey!.endtime);

    /// It leans towards the edge, where fewer names are.
    float BubbleX => Math.Clamp(walker.X - (walker.X > MapWidth / 2 ? BubbleStart : BubbleWidth - BubbleStart), Margin, MapWidth - BubbleWidth - Margin);

    protected override async void OnOpen()
    {
        PopScreenImageManager.Instance.OpenPopScreenImage();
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
        Show();
    }

    void Show()
    {
        (journey, isUnpacked, trail, marks) = (Manager.Detail!.exploredata, false, [], []);
        isAtHome = journey == null;
        if (journey != null)
        {
            StandOnTheMap();
            Travel();
        }
        else if (Manager.Detail.card is { } card) UI_ExploreGetMeetPostcard.Open(card);
    }

    void AskToHurry()
    {
        var price = ExploreCostTemplate.Cost.ExpediteCostNum.Count;
        UI_MoneyBuy.Open(price, Texts.UI_Explore.DoFinishTips, OkAction: Hurry, AutoClose: true);
    }

    async void Hurry()
    {
        if (journey!.IsOverAt(Now))
        {
            MessageBox.ShowRoll(Texts.UI_Explore.TimeoutDoFinishTips);
            return;
        }
        using (Block())
        {
            await Call(Manager.Expedite());
            journey = Manager.Detail!.exploredata!;
            while (!isBack) await Seconds(0);
        }
    }

    async void Unpack()
    {
        var found = await Call(Manager.Finish());
        isUnpacked = true;
        AudioManager.Instance.PlaySound("sound/effects/mail_open");
        UI_ExploreGetAward.Open(found.baseitems, found.eventitems);
        await Call(UIManager.Closed(nameof(UI_ExploreGetAward)));
        if (found.card != null) UI_ExploreGetMeetPostcard.Open(found.card);
    }

    void TapDoll()
    {
        if (isBack) MessageBox.ShowRoll(isUnpacked ? Texts.UI_Explore.GetAwardedTips : Texts.UI_Explore.FinishAndGetAwardTips, "doll");
    }

    /// From whoever is home again to those who may leave next.
    async void GoBack()
    {
        if (!isUnpacked)
        {
            UIManager.Return();
            return;
        }
        await Call(Manager.GetDetail());
        Show();
    }

    static void ShowStories()
    {
        if (NewExploreManager.Activity is { } activity) UI_ActivityStory.Open(activity with { BackgroundImage = StoryScene });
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
    bool CanLeave => NewExploreManager.IsOpen && UI_ActivityExplore.Manager.GetExploreCount(heroine.Id) > 0;
}
