namespace Hemline;

/// What a draw costs: so many of an item. Nothing costs what is free.
public readonly record struct DrawPrice(int TemplateID, int Count)
{
    public bool IsFree => Count == 0;
    public bool CanPay => IsFree || Player.Me.GetMoneyValue(TemplateID) >= Count;
}

/// A pool as the player finds it now: its tables, and what the server knows of it.
public sealed class GachaData(GachaBaseTemplateData row, GachaActivityTemplateData opening, NormalGachaServerData server)
{
    const int FreeAgainLater = 1;

    readonly int[] about = [.. GachaPoolTemplate.Row(opening.GachaConfig).AwardInfo.Select(item => item.TemplateID)];

    public int GachaID => row.GachaID;
    public GachaBaseTemplateData Row => row;
    public GachaActivityTemplateData Opening => opening;
    public NormalGachaServerData Server { get; private set; } = server;

    public string Name => Localization.GetText(row.GachaNameIndex);
    public string Line => Localization.GetText($"Gacha.Line.{GachaID}");
    public SuitData? Suit => opening.ShowSuitId is [var suit, ..] ? SuitTemplate.GetData(suit) : null;
    public string Picture => Suit?.CollectionImage ?? Items.IconPath(about[0]);

    /// The player chooses for herself: one of three, or three of nine.
    public bool IsChoice => row.GachaType == GachaType.OptionalGacha;

    /// The stars that one of ten has for certain, and what else ten draws promise.
    public int LeastOfTen => opening.LuckPool != "" ? opening.BaseSign : 0;
    public string TenNote => IsChoice ? Texts.UI_Gacha.ThreeOfNine : row.IsBox ? Texts.UI_Gacha.ExTenTip(RaresLeft) : LeastOfTen > 0 ? Texts.UI_Gacha.Guarantee : "";

    public bool IsOver => (ulong)Clock.Now >= opening.EndTime;

    // What it is about

    public int[] GachaRareRewardIds => about;
    public int RareNum => about.Count(IsGot);
    public int RaresLeft => about.Length - RareNum;
    public bool IsEmpty => row.IsBox && RaresLeft == 0;

    /// A pack is opened at once, so only the server knows.
    bool IsGot(int item) => ItemTemplate.IsPack(item) ? Server.obtained?.Contains(item) == true : ItemManager.Instance.GetItemNum(item) > 0;

    // What it costs

    /// Ten draws from a box take what is left.
    public int TenDraws => row.IsBox && RaresLeft is > 0 and < 10 ? RaresLeft : 10;

    public bool IsOneFree => row.IsFree && (ulong)Clock.Now >= Server.nextfree;

    public bool IsTenFree => Server.nexttenfree is { } free && free.starttime <= (ulong)Clock.Now && (ulong)Clock.Now < free.endtime
        && (free.status == 0 || free.status == FreeAgainLater && (ulong)Clock.Now >= free.time);

    public bool IsAnyFree => IsOneFree || IsTenFree;

    public DrawPrice PriceOf(bool isTen)
    {
        if (isTen ? IsTenFree : IsOneFree) return default;
        if (IsChoice) return new(row.CostInfo!.TemplateID, row.CostInfo.Count * (isTen ? 3 : 1));
        var draws = isTen ? TenDraws : 1;
        return Ticket is { } ticket && ItemManager.Instance.GetItemNum(ticket.TemplateID) >= ticket.Count * draws
            ? new(ticket.TemplateID, ticket.Count * draws)
            : new(row.CostInfo!.TemplateID, row.CostInfo.Count * draws);
    }

    public TemplateIDCount? Ticket => opening.TicketInfo;

    /// The server has drawn.
    public void Take(GachaDrawReciveData reply) => Server = Server with
    {
        nextfree = reply.nextfree,
        basenum = reply.basenum,
        obtained = reply.obtained ?? Server.obtained,
        nexttenfree = reply.nexttenfree,
    };
}
