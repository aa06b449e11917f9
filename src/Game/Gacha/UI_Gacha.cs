namespace Hemline;

/// A page of the lobby: the pool, and the heroine who wears what it is about.
public sealed record GachaPage(GachaData Pool, CharacterModel Model)
{
    /// What can be won, where no heroine wears it.
    public string[] Lockets { get; } = Pool.Suit == null ? [.. Pool.GachaRareRewardIds.Select(Items.IconPath)] : [];
}

public partial class UI_Gacha
{
    GachaPage[] pages = [];
    int place;
    bool isLoaded, isFading;

    GachaData Pool => pages[place].Pool;

    static GachaManager Manager => GachaManager.Instance;
    static ulong Now => (ulong)Clock.Now;

    DrawPrice One => Pool.PriceOf(isTen: false);
    DrawPrice Ten => Pool.PriceOf(isTen: true);

    static bool HasNews(GachaPage[] others) => Array.Exists(others, page => GachaManager.HasNews(page.Pool));

    /// In red is what is free, or else the most that she can pay.
    bool IsTenMain => Ten.IsFree || !One.IsFree && Utility.Has(Ten.TemplateID, Ten.Count);
    bool IsOneMain => !IsTenMain && (One.IsFree || Utility.Has(One.TemplateID, One.Count));

    int Tickets => Pool.Ticket is { } ticket && !Pool.IsChoice ? ItemManager.Instance.GetItemNum(ticket.TemplateID) : 0;

    string OneTitle => Pool.IsChoice ? Texts.UI_Gacha.PickOne : Texts.UI_Gacha.One;

    string OneNote =>
        Pool.IsChoice ? Texts.UI_Gacha.OneOfThree
        : Pool.Row.IsFree ? Pool.IsOneFree ? Texts.UI_GachaItemList.FreeGet : Countdown(Pool.Server.nextfree)
        : Pool.Server.basenum > 0 ? Texts.UI_GachaItemList.BaseCountText(Pool.Server.basenum)
        : "";

    string TenTitle => Pool.IsChoice ? Texts.UI_Gacha.PickThree : Pool.TenDraws < 10 ? Texts.UI_Gacha.ExTenBtn : Texts.UI_Gacha_Btn_ShiChou;

    /// What is told of the suit, page by page to whoever draws.
    GachaStoryTemplateData? Story => pages.Length > 0 ? GachaStoryManager.StoryOf(Pool.Opening.ActivityID) : null;

    /// She has paid for a choice here, and gone without it.
    bool IsChoiceWaiting => Pool.IsChoice && Manager.Choice != null;

    string TimeLeft => Pool.IsOver ? Utility.LeftTimeToString(0) : Texts.UI_Gacha.Left(Utility.LeftTimeToString(Pool.Opening.EndTime - Now));

    /// What this pool holds after it.
    GachaActivityTemplateData? Next => pages.Length > 0 ? GachaActivityTemplate.GetNextGachaData(Pool.GachaID, Now) : null;
    SuitData? NextSuit => Next?.ShowSuitId is [var suit, ..] && suit != Pool.Suit?.ID ? SuitTemplate.GetData(suit) : null;

    protected override void RegisterEvents()
    {
        Listen(GachaManager.GachaDataReciveEnd, ShowPools);
        Listen(GachaManager.GachaDrawEnd, ComeBack);
    }

    protected override async void OnOpening()
    {
        await Call(Manager.InitGachaData());
        isLoaded = true;
        if (Manager.Choice is not { } choice) return;
        await Call(MessageBox.Show2(Texts.GachaManager.Optional.MessageBox.Title, Texts.GachaManager.Optional.MessageBox.Context));
        UI_GachaOptionalOneDraw.Open(choice);
    }

    static string Countdown(ulong time)
    {
        var left = TimeSpan.FromSeconds(time - Math.Min(time, Now));
        return Texts.UI_GachaItemList.NextFree((int)left.TotalHours, left.Minutes, left.Seconds);
    }

    /// Whoever comes back finds the page that she left. If that has closed meanwhile, she stands before its neighbour.
    void ShowPools()
    {
        var wanted = GachaID > 0 ? GachaID : Manager.LastSelectGachaID;
        if (pages.Select(page => page.Pool.Opening).SequenceEqual(Manager.GetGachaData().Select(pool => pool.Opening)))
        {
            // The same heroines stay.
            pages = [.. Manager.GetGachaData().Zip(pages, (pool, page) => page with { Pool = pool })];
            return;
        }
        var left = pages.Length > 0 ? Pool : null;
        foreach (var page in pages) page.Model.End();
        pages = [.. Manager.GetGachaData().Select(pool => new GachaPage(pool, Dress(pool)))];
        var found = Array.FindIndex(pages, page => page.Pool.GachaID == wanted);
        // If nothing else has led her here, she comes for what is free, or for something that she lacks.
        if (GachaID == 0 && left == null)
        {
            if (Array.FindIndex(pages, page => page.Pool.IsAnyFree) is >= 0 and var free) found = free;
            else if ((found < 0 || pages[found].Pool.RaresLeft == 0) && Array.FindIndex(pages, page => page.Pool.RaresLeft > 0) is >= 0 and var lacking) found = lacking;
        }
        if (found < 0 && left != null) SayThatItClosed(left);
        place = found >= 0 ? found : Math.Clamp(place, 0, Math.Max(0, pages.Length - 1));
        if (pages.Length > 0) Remember();
    }

    /// Another price now stands below her finger, so she has to have read it.
    async void SayThatItClosed(GachaData pool)
    {
        await Call(UIManager.Uncovered(this));
        MessageBox.Info(pool.Name, Texts.UI_Gacha.Closed);
    }

    CharacterModel Dress(GachaData pool) =>
        Own(new CharacterModel(CharacterManager.CreateCharacter(pool.Opening.Heroine), (pool.Suit?.EquipTemplateIDs ?? []).Select(EquipItemManager.CreateEquipItem)));

    /// The light of the Trunk fades, and whoever came for something hears whether she has it.
    async void ComeBack()
    {
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
        isFading = true;
        await Seconds(0.4);
        isFading = false;
    }

    void Select()
    {
        Remember();
        AudioManager.Instance.PlaySound("sound/effects/choose");
    }

    /// For whoever comes back from here, and for whoever comes again.
    void Remember() => GachaID = Manager.LastSelectGachaID = Pool.GachaID;

    public bool IsShown(GachaPage page) => page == pages[place];
    public GachaPage? Beside(GachaPage page, int by) => pages.ElementAtOrDefault(Array.IndexOf(pages, page) + by);

    async void ShowRecord() => UI_GachaRecord.Open(await Call(Server.Gacha.gacharecord(Pool.GachaID)));

    void TryOn() => UI_TryDress.Open([.. Pool.GachaRareRewardIds.Where(item => EquipItemTemplate.GetData(item) != null).Select(EquipItemManager.Instance.GetOrCreateEquipItem)]);

    void Draw(bool isTen) => GachaDesk.Ask(Pool, isTen);
}

public partial class UI_Gacha_MainList_Item
{
    // Ready before she turns to them, however fast she turns.
    GachaPage? Later => window.Beside(page, 1);
    GachaPage? Earlier => window.Beside(page, -1);
}
