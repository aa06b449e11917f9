namespace Hemline;

public partial class ShopRoom
{
    static readonly EquipAttribute[] none = [];

    /// What she has tried on, the latest last.
    readonly List<EquipItem> tried = [];

    public CounterTab[] Tabs => counter.Tabs;
    public int Held => counter.Chosen?.Row.TemplateID ?? 0;
    Ware Chosen => counter.Chosen!;
    EquipAttribute[] Virtues => Chosen.Equip?.GetMainAttributes() ?? none;
    bool IsClothes => counter.IsWorn;
    ExChangeItemType Kind => counter.Kind;

    bool Has(ExChangeItemType kind) => counter.Kinds.Contains(kind);

    /// Brass and diamonds hang in the bar above.
    bool HasOwnMoney => counter.Shop.CostID is not (ItemID.Gold or ItemID.Ruby);
    bool IsThing => !IsClothes && Chosen != null;
    bool HasTried => IsClothes && tried.Count > 0;
    bool CanSearch => IsClothes && counter.SearchParam == null;
    string Nothing => counter.SearchParam == null ? Texts.UI_ExChangeShop.Empty : Texts.UI_ExChangeShop.NothingFound;

    public void Turn(ExChangeItemType kind)
    {
        counter.Turn(kind);
        ToTop();
    }

    public void Select(CounterTab tab)
    {
        counter.Select(tab);
        ToTop();
    }

    public void Search(SearchParam? param)
    {
        counter.Search(param);
        ToTop();
    }

    public void Restock()
    {
        counter.Restock();
        Dress();
    }

    public void Choose(Ware ware)
    {
        counter.Choose(ware);
        if (ware.Equip is not { } equip) return;
        AudioManager.Instance.PlaySound($"sound/effects/{ClothSounds.Of(equip.EquipType)}");
        tried.Remove(equip);
        tried.Add(equip);
        Dress();
    }

    /// What she has just bought stays on while she looks for something to go with it. Her errand is over once she has all that she came for.
    public ItemTarget? Bought(ItemTarget? errand)
    {
        if (counter.Chosen?.Equip is { } bought && !tried.Contains(bought)) tried.Add(bought);
        counter.Mark();
        return errand?.TellIfReached() == true ? null : errand;
    }

    public void TakeOff()
    {
        tried.Clear();
        Dress(isUndressing: true);
    }

    /// The latest choice stays on. Where it leaves room, the earlier ones do, and then her own clothes.
    void Dress(bool isUndressing = false)
    {
        var hand = isUndressing ? null : counter.Chosen?.Equip;
        model.TryOn(tried.Append(hand).OfType<EquipItem>().Reverse());
    }

    void ToTop()
    {
        _ClothsList.Position = 0;
        Dress();
    }

    /// To the thing for which she was sent, if it hangs here; or else back to the one that she held last.
    public bool Enter(int sentFor, int held)
    {
        var isSent = sentFor > 0 && counter.Fetch(sentFor);
        if (!isSent && held > 0) counter.Fetch(held);
        _ClothsList.ScrollTo(Array.IndexOf(counter.Wares, counter.Chosen));
        Dress();
        return isSent;
    }
}

public partial class ShopRoom__ClothTypeList_Item
{
    bool IsChosen => tab == window.counter.Tab;
}
