namespace Hemline;

public partial class SuitShelf
{
    /// Loaded once, when the window is first seen.
    ISuit[] Suits => field ??= Load();

    /// What she has kept can't be searched.
    ISuit[] Load()
    {
        var settings = ChangeEquipManager.Instance;
        var found = EquipItemManager.Instance.SearchSuits(EquipItemManager.Instance.GetAvailableSuits(), search);
        var designed = EquipOrder.Sort(found.Select(suit => new DesignedSuit(suit)), new SortParam(settings.SortType, settings.SortOrder));
        return search == null ? [.. CustomSuitManager.Instance.GetCustomSuits(), .. designed] : designed;
    }

    public void PutOn(ISuit suit)
    {
        if (UIManager.GetUI<UI_EquipList>() is not { } room) return;
        var change = new EquipSuitOnAction(
            room.character.Id, suit.ID, suit is CustomSuitData own ? Fitting(own, room.character) : suit.Equips, room.CurrentSuitID, room.characterModel.GetAllEquips());
        UndoRedoManager.Instance.AddAction(change);
        change.Redo();
        DressingEvents.EquipOn_Suit_Event.Fire(suit);
        Window.Close();
    }

    /// What belongs to another heroine stays on its hanger, and in the player's shop so does every face.
    static EquipItem[] Fitting(CustomSuitData suit, CharacterBase heroine)
    {
        var equips = suit.Equips;
        if (FittingRoomManager.Instance.DressSceneType == DressScene.MyShop)
            equips = Without(equips, equip => equip.EquipType == EquipType.ZhuangRong, Texts.UI_EquipSuitList.ExcludeZhuangRongTips);
        return Without(equips, equip => equip.RoleSpecific > 0 && equip.RoleSpecific != heroine.Id, Texts.UI_EquipSuitList.ExcludeRoleSpecificTips);
    }

    static EquipItem[] Without(EquipItem[] equips, Predicate<EquipItem> isOut, string reason)
    {
        if (!Array.Exists(equips, isOut)) return equips;
        MessageBox.ShowRoll(reason);
        return Array.FindAll(equips, equip => !isOut(equip));
    }
}

public partial class SuitShelf_SuitList_Item
{
    /// As a whole: the same pieces put on one by one are no suit.
    bool IsWorn => UIManager.GetUI<UI_EquipList>() is { } room && room.CurrentSuitID == suit.ID
        && room.characterModel.GetAllEquips().Where(equip => !equip.IsDefaultEquip).ToHashSet().SetEquals(suit.Equips.Where(equip => !equip.IsDefaultEquip));
}
