namespace Hemline;

public partial class UI_Collection
{
    /// So long the seal has the page to itself.
    const double SealSeconds = 1.2;

    SuitData[] suits = [];

    /// Where the page lies open. The list and the arrows turn it.
    int place;

    /// Its seal comes down when she has seen what she was given.
    int beingPaid, sealedTimes;

    static CollectionManager Manager => CollectionManager.Instance;

    bool IsEmpty => suits.Length == 0;
    SuitData Suit => suits[place];
    CollectionStatus Status => Manager.GetSuitStatus(Suit);
    bool HasDoll => Suit.WaWaPaper != 0;
    bool HasDollPattern => Player.Me.HaveBlueprint(Suit.WaWaPaper);

    /// Whoever sees the doll wants its pattern.
    int Doll => BlueprintTemplate.GetData(Suit.WaWaPaper)?.EquipTemplateID ?? Suit.WaWaPaper;

    string Heading => groupid > 0 ? Localization.GetText(CollectionGroupTemplate.Row(groupid).NameIndex)
        : WawaBluePrint ? Texts.UI_Collection.WawaBluePrintNameText
        : search?.Type == SearchType.Name ? Texts.UI_Collection.Named(search.Name)
        : string.Join(Texts.UI_Collection.And, (search?.Ids ?? []).Select(id => AffixTemplate.Row(id).Name));

    protected override void OnOpening()
    {
        SuitData[] found = groupid > 0 ? CollectionManager.GetSuits(groupid) : WawaBluePrint ? CollectionManager.GetBluePrintSuits() : search != null ? CollectionManager.GetSuits(search) : [];
        suits = [.. found.OrderByDescending(Standing).ThenByDescending(suit => WawaBluePrint ? DollStanding(suit) : 0)];
        place = Math.Max(0, Array.FindIndex(suits, suit => suit.ID == suitID));
        if (!IsEmpty) Remember();
    }

    /// Perhaps she comes back from the sewing table with the last piece.
    protected override void OnOpen() => UI_ShowGetSuit.CheckAndOpen();

    /// What waits for her comes first, what she has done with last.
    static int Standing(SuitData suit) => Manager.GetAwardNewTag(suit) ? 1 : (int)Manager.GetSuitStatus(suit);

    /// Among dolls, those whose pattern she has already come before those that she has yet to fetch.
    static int DollStanding(SuitData suit) => (int)Manager.GetSuitStatus(suit) + (Player.Me.HaveBlueprint(suit.WaWaPaper) ? 1 : 0);

    /// The order may be another one when she comes back, so the suit itself is remembered.
    void Remember() => suitID = Suit.ID;

    public bool IsSealed(SuitData suit) => Manager.GetSuitStatus(suit) == CollectionStatus.GotAward && suit.ID != beingPaid;

    public void Touch(SuitData suit)
    {
        if (suit != Suit) TurnTo(Array.IndexOf(suits, suit));
        else if (IsClothingGuide) WishFor(suit);
        else UI_SuitDetailInfo.Open(id: suit.ID, forceColourful: false);
    }

    /// The town book had sent her, and lies open again with the new wish.
    async void WishFor(SuitData suit)
    {
        var guide = ClothingGuideManager.Instance;
        if (guide.WhyNot(suit) is { } reason) MessageBox.ShowRoll(reason, "bookmark");
        else if (await Call(MessageBox.Ask(Texts.Common.Confirm, Texts.UI_Collection.ClothingGuideSelectHintText(suit.Name))))
        {
            guide.Write(suit, guide.Current);
            UIManager.Return(skipCount: 1);
        }
    }

    public static void Show(int piece)
    {
        if (EquipItemManager.Instance.GetEquipItem(piece) is { Num: > 0 } own) UI_EquipInfo.Open(own);
        else UI_DropWay.Open(piece);
    }

    async void GetAward()
    {
        if (Status != CollectionStatus.Complete)
        {
            Explain(isOver: Status == CollectionStatus.GotAward);
            return;
        }
        beingPaid = Suit.ID;
        try
        {
            await Call(Manager.GetCollectionAward(Suit.ID));
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        finally
        {
            beingPaid = 0;
        }
        using (Block())
        {
            sealedTimes++;
            AudioManager.Instance.PlaySound("sound/effects/badge_sewn");
            await Seconds(SealSeconds);
        }
        GoOn();
    }

    async void GetWawaAward()
    {
        if (Status == CollectionStatus.InProgress || HasDollPattern)
        {
            Explain(isOver: HasDollPattern);
            return;
        }
        await Call(Manager.GetWawaCollectionAward(Suit.ID));
        await Call(UIManager.Closed(nameof(UI_ItemGet)));
        GoOn();
    }

    static void Explain(bool isOver) => MessageBox.ShowRoll(isOver ? Texts.UI_Collection.GetAwardOver : Texts.UI_Collection.CannotGetAward);

    /// The book opens at the first suit for which something waits.
    void GoOn()
    {
        if (Array.FindIndex(suits, Manager.GetAwardNewTag) is >= 0 and var next) TurnTo(next);
    }

    void TurnTo(int suit)
    {
        place = suit;
        Remember();
    }
}
