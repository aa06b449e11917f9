namespace Hemline;

/// How everyone says what figures shall wear, and what lists shall show. Figures that can be dressed obey when their heroine is meant.
public static class DressingEvents
{
    public static readonly Event<EquipOnOffEventData> Equip_On_Event = new("Equip_On_Event");
    public static readonly Event<EquipOnOffEventData> Equip_Off_Event = new("Equip_Off_Event");

    /// These pieces, and nothing else.
    public static readonly Event<ManyEquipOnOffEventData> Equip_On_Many_Event = new("Equip_On_Many_Event");
    public static readonly Event<ManyEquipOnOffEventData> Equip_Off_Many_Event = new("Equip_Off_Many_Event");
    public static readonly Event All_Equip_Off_Event = new("All_Equip_Off_Event");
    public static readonly Event<ManyEquipReplaceEventData> Equip_Replace_Many_Event = new("Equip_Replace_Many_Event");

    /// When this has been fired, the heroine's current outfit is what her figure shows.
    public static readonly Event<SaveEquipSolutionEventData> Save_EquipSolution_Event = new("Save_EquipSolution_Event");

    /// A figure wears something else now, and it is seen.
    public static readonly Event Equip_Changed_Event = new("Equip_Changed_Event");

    /// Cells shall be drawn anew; the lists stay as they are.
    public static readonly Event Refresh_Equip_List_Event = new("Refresh_Equip_List_Event");

    public static readonly Event<ISuit> EquipOn_Suit_Event = new("EquipOn_Suit_Event");
    public static readonly Event<ChangeBackgroundImageEventData> Change_BackgroundImage_Event = new("Change_BackgroundImage_Event");
    public static readonly Event Refresh_BackgroundImage_List_Event = new("Refresh_BackgroundImage_List_Event");

    /// Null shows everything again.
    public static readonly Event<SearchParam?> Dress_Search_Event = new("Dress_Search_Event");

    /// The list has given up a search by itself: nothing matched, or the player wanted to see everything again.
    public static readonly Event NoSearchResultEvent = new("NoSearchResultEvent");
    public static readonly Event CancelSearchEvent = new("CancelSearchEvent");
    public static readonly Event<SortParam> SortDress_Event = new("SortDress_Event");
    public static readonly Event<MyShopCoinSortType> MyShopEquipSortEvent = new("MyShopEquipSortEvent");

    public static readonly Event EquipFormerlyHistory_BtnClick = new("EquipFormerlyHistory_BtnClick");
    public static readonly Event EquipHighScore_BtnClick = new("EquipHighScore_BtnClick");
    public static readonly Event Play_ChangeEquip_UIAnimation_Event = new("Play_ChangeEquip_UIAnimation_Event");
    public static readonly Event UndoRedo_Stack_Changed_Event = new("UndoRedo_Stack_Changed_Event");
}

public sealed record EquipOnOffEventData(object Sender, int CharacterId, EquipItem Equip);
public sealed record ManyEquipOnOffEventData(object Sender, int CharacterId, IEnumerable<EquipItem> Equips);
public sealed record ManyEquipReplaceEventData(object Sender, int CharacterId, IEnumerable<EquipItem> OldEquips, IEnumerable<EquipItem> NewEquips);
public sealed record SaveEquipSolutionEventData(int CharacterId);
public sealed record ChangeBackgroundImageEventData(object Sender, int CharacterId, BackgroundImageItem Item);
