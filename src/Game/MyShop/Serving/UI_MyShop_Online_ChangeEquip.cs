/*
 * Runs the mirror, where the player lends clothes to one customer and serves her. The model holds
 * what she wears; each change event makes Judge compute a new Serving from the lent pieces, and
 * mood, face, texts and prices are read from that. Putting a piece on also stirs a short reaction,
 * which can cover the mood. Serve sends the lent pieces to the shop, ends the unfinished dressing,
 * may keep the dress as her best and opens the result.
 */
namespace Hemline;

public enum CustomerMood { Trouble, Sweat, Happy }

public partial class UI_MyShop_Online_ChangeEquip
{
    const string Pleased = "icons/marks/feeling-music", Puzzled = "icons/marks/feeling-question";
    const double ReactionSeconds = 1.4;

    CharacterModel model = null!;
    Serving serving = null!;
    MyShopCoinSortType prices = MyShopCoinSortType.Descending;
    /// <summary>
    /// timesFull counts the changes into a mood other than Trouble. reactions numbers the
    /// reactions, so that an older wait can't wipe out a newer one.
    /// </summary>
    int timesFull, reactions;

    /// What a piece has stirred in her; it passes.
    string reaction = "";

    public static string PurposeOf(MyShopCustomer customer) => $"customer {customer.Id}";

    static MyShopManager Shop => MyShopManager.Instance;

    /// From the player's wardrobe. What the customer has come in doesn't count.
    EquipItem[] Lent => [.. model.GetAllEquips().Where(equip => equip is { IsDefaultEquip: false, Guid: > 0 } && !IsHerOwn(equip.TemplateID))];

    string Purpose => PurposeOf(customer);
    bool IsDear => serving.Cost > serving.Money;
    string MoneyText => IsDear ? $"<color=red>{serving.Cost:N0}</color>/{serving.Money:N0}" : $"{serving.Cost:N0}/{serving.Money:N0}";

    /// What she would leave on the counter now.
    int Thanks => serving.Thanks + serving.Thanks * VIPCardManager.Instance.GetMyShopAdd / 100;

    /// <summary>
    /// The order decides: a cost of 600 against a purse of 500 means Sweat if the preview is at
    /// least 1 and the serving isn't too dear, otherwise Trouble.
    /// </summary>
    CustomerMood Mood => serving.Preview < 1 || serving.IsTooDear ? CustomerMood.Trouble : IsDear ? CustomerMood.Sweat : CustomerMood.Happy;

    /// <summary>
    /// A pleased reaction goes before the mood, while a puzzled one leaves the face to it. Trouble
    /// gives null.
    /// </summary>
    string? Face => reaction == Pleased ? FightRounds.Pleased : Mood switch
    {
        CustomerMood.Happy => FightRounds.Glad,
        CustomerMood.Sweat => FightRounds.Startled,
        _ => null,
    };

    /// <summary>
    /// The guarded arms are reached only in Trouble, and the first that fits speaks: being too dear
    /// hides everything below it, and a puzzled reaction hides the progress for as long as it
    /// lasts.
    /// </summary>
    string MoodText => Mood switch
    {
        CustomerMood.Happy => Texts.UI_Myshop_Online_ChangeEquip.Happy,
        CustomerMood.Sweat => Texts.UI_Myshop_Online_ChangeEquip.Sweat,
        _ when serving.IsTooDear => Texts.UI_Myshop_Online_ChangeEquip.TooDear,
        _ when reaction == Puzzled => Texts.UI_Myshop_Online_ChangeEquip.Cold,
        _ when serving is { IsHeard: false, Fitting: > 0 } => Texts.UI_Myshop_Online_ChangeEquip.MoreOfThat(serving.Fitting, serving.FittingNeeded),
        _ when Array.Exists(Lent, customer.LongsFor) => Texts.UI_Myshop_Online_ChangeEquip.Warmer,
        _ when Lent.Length > 0 => Texts.UI_Myshop_Online_ChangeEquip.Cold,
        _ => Texts.UI_Myshop_Online_ChangeEquip.Trouble,
    };

    string SortIcon => prices == MyShopCoinSortType.Ascending ? "sort-up" : "sort-down";
    string SortText => prices == MyShopCoinSortType.Ascending ? Texts.UI_Myshop_Online_ChangeEquip.CoinSortUp : Texts.UI_Myshop_Online_ChangeEquip.CoinSortDown;

    protected override string? WhyOver => Shop.WhyOver;

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Equip_On_Event, change => React(change.Equip));
        Listen(DressingEvents.Equip_Changed_Event, Judge);
    }

    protected override void OnOpening()
    {
        ShopPlace.Show();
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (customer, DressScene.MyShop);
        Shop.CurrentCustomer = customer;
        // Her own clothes come first, then the pieces handed in as lent; null there counts as
        // none.
        model = Own(new CharacterModel(customer, [.. customer.OriginEquips, .. lent ?? []], feelings: FightRounds.Feelings, dressedFor: Purpose));
        // Lent reads the model, so the first judgement has to wait until the model is made.
        serving = customer.Judge(Lent);
        UI_EquipList.Open(
            customer, model, [.. EquipItemManager.Instance.GetItemsByCategoryIds(customer.EnableCategories)], customer.OriginEquips, customer.EnableCategories,
            disableEquips: Array.ConvertAll(customer.OriginEquips, equip => equip.TemplateID), showPrice: true, sortType: prices);
    }

    /// Whom she has begun to dress isn't asked again. Where all of it still hangs here, it was offered to her at the counter.
    protected override async void OnOpen()
    {
        // The question is left for a stored dress that has lost a piece or would no longer be
        // understood, since Whole gives nothing in either case.
        if (Unfinished.Instance.Has(Purpose) || BestDress.Of(customer) is not { Length: > 0 } best || BestDress.Whole(customer).Length > 0) return;
        if (await Call(MessageBox.Ask(
            Texts.UI_MyShop_Online_ChangeEquip.SaveBestHistoryDressTitleText, Texts.UI_MyShop_Online_ChangeEquip.SaveBestHistoryDressHintText,
            Texts.UI_MyShop_Online_ChangeEquip.SaveBestHistoryDressBtnOkText, Texts.UI_MyShop_Online_ChangeEquip.SaveBestHistoryDressBtnCancelText))) PutOn(best);
    }

    protected override void OnClose()
    {
        Shop.CurrentCustomer = null;
        FittingRoomManager.Instance.ClearHistoryEquips();
    }

    /// <summary>
    /// Compared by template, so a second copy from the player's wardrobe counts as hers and is left
    /// out of Lent.
    /// </summary>
    bool IsHerOwn(int templateID) => Array.Exists(customer.OriginEquips, equip => equip.TemplateID == templateID);

    void Judge()
    {
        // Mood is computed from serving, so the old mood must be read before serving is replaced.
        var before = Mood;
        serving = customer.Judge(Lent);
        // Going from Happy to Sweat or back counts as a change too; staying in a mood or falling
        // into Trouble passes in silence.
        if (Mood == before || Mood == CustomerMood.Trouble) return;
        timesFull++;
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }

    /// She would never say so, but one sees whether a piece is what she means.
    async void React(EquipItem piece)
    {
        // If two pieces follow within 1.4 seconds, the first wait ends with now at 1 and reactions
        // at 2, so the second reaction keeps its full time.
        var now = ++reactions;
        reaction = customer.LongsFor(piece) ? Pleased : Puzzled;
        await Seconds(ReactionSeconds);
        if (now == reactions) reaction = "";
    }

    void TurnPrices()
    {
        prices = prices == MyShopCoinSortType.Ascending ? MyShopCoinSortType.Descending : MyShopCoinSortType.Ascending;
        DressingEvents.MyShopEquipSortEvent.Fire(prices);
    }

    /// What is no longer in the wardrobe stays away; what she wears already stays on.
    void PutOn(int[] best)
    {
        if (Array.Exists(best, IsHerOwn)) MessageBox.ShowRoll(Texts.UI_MyShop.HistoryEquipHasCustomerEquip);
        // Pieces that aren't found fall out in OfType, and those she already has on are skipped.
        EquipItem[] outfit = [.. best.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>().Where(equip => !model.IsEquipOn(equip))];
        // Whatever she wears at a place that the outfit meets is handed to the action as well.
        EquipItem[] below = [.. model.GetAllEquips().Where(equip => Array.Exists(outfit, piece => piece.Position.Meets(equip.Position)))];
        var change = new EquipOnAction(customer.Id, outfit, below);
        UndoRedoManager.Instance.AddAction(change);
        // The whole outfit is one action for the undo manager, and Redo on that same action does
        // the dressing here.
        change.Redo();
    }

    async void Serve()
    {
        // Lent is computed anew at each reading, so one copy is taken, and what is checked, served
        // and kept is the same.
        var lent = Lent;
        if (lent.Length == 0)
        {
            MessageBox.Info(Texts.Common.SystemPrompt, Texts.UI_Myshop_Online_ChangeEquip.GuidHintText);
            return;
        }
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        // A second touch would serve the next customer.
        using var block = Block();
        // Must be asked before Keep below, or a first success would already look like a known one.
        var isKnown = BestDress.Of(customer).Length > 0;
        var served = await Call(Shop.Serve(customer, lent));
        Unfinished.Instance.End(Purpose);
        DressingEvents.Save_EquipSolution_Event.Fire(new(customer.Id));
        // Keep writes only if this income is higher than the one stored for the same customer and
        // purse.
        if (served.result == ServeResult.Understood) BestDress.Keep(customer, lent, served.gold_income);
        UI_MyShop_ServeCustomerResult.Open(customer, served, isKnown);
    }
}
