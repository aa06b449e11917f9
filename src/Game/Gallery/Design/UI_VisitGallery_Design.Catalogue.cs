/*
 * Fills the tabs and the list from which the player furnishes her room, and carries out what she
 * picks there. Showing a tab sets CurrentListType and then rebuilds items, with the broom in
 * front. Choose sends a tap on to sweeping, to changing background or filter, to selecting a thing
 * that stands in the room, or to placing a new one. Nothing here keeps its own record of what is
 * placed: Placed asks Room.Objects each time. Changes to the room call Room.Remember first, while
 * it is still as it was.
 */
namespace Hemline;

/// What the player has for her room, under its tabs.
public partial class UI_VisitGallery_Design
{
    static readonly EquipType[] decor = [EquipType.HouJing, EquipType.DiBan, EquipType.DiaoDing, EquipType.QianJing, EquipType.WaWa];
    /// <summary>
    /// Heads each list. Choose knows it by its type Other, and its template 0 makes NameOf name
    /// what sweeping does on the current tab.
    /// </summary>
    static readonly VisitGalleryItemBtnInfo broom = new(VisitGalleryItemType.Other, 0);

    RoomTab[] tabs = [];
    VisitGalleryItemBtnInfo[] items = [];

    public VisitGalleryListType CurrentListType { get; private set; }
    bool IsOfThings => CurrentListType is not (VisitGalleryListType.BeiJingList or VisitGalleryListType.LuJingList);

    public string ResetIcon => IsOfThings ? "delete" : "reset";

    /// <summary>
    /// The heroine is tried first, since her entry carries a character's Id in TemplateID and not
    /// an item's.
    /// </summary>
    public string NameOf(VisitGalleryItemBtnInfo info) => info switch
    {
        { Character: { } heroine } => heroine.Name,
        { TemplateID: > 0 } => Items.NameOf(info.TemplateID),
        _ => CurrentListType switch
        {
            VisitGalleryListType.BeiJingList => Texts.RoomReset.Place,
            VisitGalleryListType.LuJingList => Texts.RoomReset.Light,
            _ => Texts.RoomReset.Things,
        },
    };

    void MakeTabs() => tabs = stage == Stage.Light
        ? [Tab(VisitGalleryListType.LuJingList, "filter"), Tab(VisitGalleryListType.TeXiaoList, "star")]
        :
        [
            Tab(VisitGalleryListType.SelectedList, "home"), Tab(VisitGalleryListType.CharacterList, "friends"), Tab(VisitGalleryListType.HouJingList, "scenery"),
            Tab(VisitGalleryListType.DiBanList, "floor"), Tab(VisitGalleryListType.DiaoDingList, "hanging"), Tab(VisitGalleryListType.QianJingList, "foreground"),
            Tab(VisitGalleryListType.WaWa, "doll"), .. HasPortraits ? [Tab(VisitGalleryListType.NPCCGList, "gallery")] : Array.Empty<RoomTab>(),
            Tab(VisitGalleryListType.BeiJingList, "background"), Tab(VisitGalleryListType.EmotionList, "heart"),
        ];

    /// The town may keep its portraits to itself.
    static bool HasPortraits => UpdateManager.Instance.ServerMapping?.NPCCGKVDNSwitch == 1;

    /// <summary>
    /// The tab of selected things never counts as empty, and the check on its type comes first so
    /// that Owned isn't asked for it.
    /// </summary>
    RoomTab Tab(VisitGalleryListType type, string icon) =>
        new(type, icon, Localization.GetText($"RoomTab.{type}"), type != VisitGalleryListType.SelectedList && !Owned(type).Any());

    /// Where the Trunk keeps all portraits.
    static string LocketDrawer => Localization.GetText(GachaBaseTemplate.All.First(way => way.GachaType == GachaType.NPCGacha).GachaNameIndex);

    public void Show(RoomTab tab)
    {
        if (tab.IsEmpty) MessageBox.ShowRoll(tab.Type == VisitGalleryListType.NPCCGList ? Texts.UI_VisitGallery_TheTypeNoItem2(LocketDrawer) : Texts.UI_VisitGallery_TheTypeNoItem);
        else if (tab.Type != CurrentListType) Show(tab.Type);
    }

    async void Show(VisitGalleryListType type)
    {
        // Must be set before loading, because LoadTypeListItems reads it.
        CurrentListType = type;
        LoadTypeListItems();
        // By then the list knows how long it is now.
        await Seconds(0);
        // When nothing is selected or the selected thing isn't in this list, FindIndex gives -1
        // and the list goes to the broom at 0.
        controls.VisitGalleryItemList.ScrollTo(Math.Max(0, Array.FindIndex(items, info => Current != null && info.Is(Current))), Sight.Nearest);
    }

    /// What stands in the room already comes first, the latest before the others.
    void LoadTypeListItems()
    {
        var owned = CurrentListType == VisitGalleryListType.SelectedList ? Room.Objects.Select(InfoOf) : Owned(CurrentListType);
        // Type sorts before OrderOf, so the latest comes first only within its own type. The sort
        // is stable, so entries that tie keep the order in which Owned gave them.
        items = [broom, .. owned.OrderBy(info => info.Type).ThenByDescending(OrderOf)];
    }

    /// <summary>
    /// With load times 10 and 25, the order is the main heroine, 25, 10, and then all that isn't in
    /// the room, at -1.
    /// </summary>
    double OrderOf(VisitGalleryItemBtnInfo info) => Placed(info) is not { } thing ? -1 : Design.IsMain(thing) ? double.MaxValue : thing.LoadTime;

    public VisitGalleryObject? Placed(VisitGalleryItemBtnInfo info) => Room.Objects.FirstOrDefault(info.Is);

    /// It's her room.
    public bool IsAtHome(VisitGalleryItemBtnInfo info) => Placed(info) is { } thing && Design.IsMain(thing);
    public bool CanPutAway(VisitGalleryItemBtnInfo info) => Placed(info) is { } thing && !Design.IsMain(thing);

    static VisitGalleryItemBtnInfo InfoOf(VisitGalleryObject thing) => new(thing.Type, thing.TemplateID, thing.Model?.Character as Character);

    /// <summary>
    /// The last case casts the list type straight to EquipType, so the tabs for equipment must keep
    /// the same numbers in both enums. SelectedList would fall into it too, which is why
    /// LoadTypeListItems takes that list from the room instead.
    /// </summary>
    static IEnumerable<VisitGalleryItemBtnInfo> Owned(VisitGalleryListType type) => type switch
    {
        VisitGalleryListType.CharacterList => Player.Me.Characters.OrderByDescending(heroine => heroine.Id == Design.MainCharacterID)
            .Select(heroine => new VisitGalleryItemBtnInfo(VisitGalleryItemType.CharacterItem, heroine.Id, heroine)),
        VisitGalleryListType.BeiJingList => Owned(ItemType.BackgroundImage, VisitGalleryItemType.BeiJing),
        VisitGalleryListType.LuJingList => Owned(ItemType.Filter, VisitGalleryItemType.LuJing),
        VisitGalleryListType.TeXiaoList => Owned(ItemType.VisitGalleryTX, VisitGalleryItemType.TeXiao),
        VisitGalleryListType.NPCCGList => Owned(ItemType.NPCCG, VisitGalleryItemType.NPCCG),
        VisitGalleryListType.EmotionList => Owned(ItemType.VisitGalleryEmotion, VisitGalleryItemType.Emotion),
        _ => EquipItemManager.Instance.GetItems().Where(equip => equip.EquipType == (EquipType)type).OrderByDescending(equip => equip.TemplateID)
            .Select(equip => new VisitGalleryItemBtnInfo(VisitGalleryItemType.EquipOrBaiJian, equip.TemplateID)),
    };

    /// <summary>
    /// Several stacks of one template become a single entry, and stacks with nothing left are
    /// dropped.
    /// </summary>
    static IEnumerable<VisitGalleryItemBtnInfo> Owned(ItemType type, VisitGalleryItemType kind) =>
        ItemManager.Instance.GetItems(type).Where(item => item.Num > 0).Select(item => item.TemplateID).Distinct().Order().Select(id => new VisitGalleryItemBtnInfo(kind, id));

    /// The list shows where the thing is at home.
    void Follow(VisitGalleryObject thing)
    {
        // The last case is the cast in Owned turned round, from EquipType back to the list type.
        var type = thing.Type switch
        {
            VisitGalleryItemType.CharacterItem => VisitGalleryListType.CharacterList,
            VisitGalleryItemType.TeXiao => VisitGalleryListType.TeXiaoList,
            VisitGalleryItemType.NPCCG => VisitGalleryListType.NPCCGList,
            VisitGalleryItemType.Emotion => VisitGalleryListType.EmotionList,
            _ => (VisitGalleryListType)EquipItemManager.GetEquipType(thing.TemplateID),
        };
        // Light and furnishing have different tabs, so a thing whose tab isn't there now leaves
        // the list as it is.
        if (type != CurrentListType && Array.Exists(tabs, tab => tab.Type == type)) Show(type);
    }

    public void Choose(VisitGalleryItemBtnInfo info)
    {
        // Background and filter are single ids of the room and not objects in it, so they are
        // handled before Placed is asked.
        if (info.Type == VisitGalleryItemType.Other) Sweep();
        else if (info.Type == VisitGalleryItemType.BeiJing) Hang(() => Room.BackgroundID = info.TemplateID);
        else if (info.Type == VisitGalleryItemType.LuJing) Hang(() => Room.FilterID = info.TemplateID);
        else if (Placed(info) is { } thing) Current = thing;
        else Place(info);
    }

    void Hang(Action change)
    {
        // Has to come before the change, or the room would be remembered with the change already
        // in it.
        Room.Remember();
        change();
        AudioManager.Instance.PlaySound("sound/effects/page_turn");
    }

    void Place(VisitGalleryItemBtnInfo info)
    {
        // Counted by type before anything is remembered, so a refusal leaves the room untouched.
        // With a limit of 3 and three standing, the fourth is turned away.
        if (Room.Objects.Count(thing => thing.Type == info.Type) >= MostOf(info.Type))
        {
            MessageBox.ShowRoll(Texts.UI_VisitGallery.CannotAddItem);
            return;
        }
        Room.Remember();
        Current = info.Character is { } heroine ? Room.Add(heroine, heroine.EquipSolution1.EquipItems) : Room.Add(VisitGalleryObject.Create(info.TemplateID)!);
        AudioManager.Instance.PlaySound("sound/effects/piece_land");
    }

    /// <summary>
    /// Heroines fall to the last case, so Place never refuses them for their number.
    /// </summary>
    static int MostOf(VisitGalleryItemType type) => type switch
    {
        VisitGalleryItemType.EquipOrBaiJian => VisitGallery.MostDecor,
        VisitGalleryItemType.TeXiao => VisitGallery.MostEffects,
        VisitGalleryItemType.NPCCG => VisitGallery.MostNPCPictures,
        VisitGalleryItemType.Emotion => VisitGallery.MostEmotions,
        _ => int.MaxValue,
    };

    /// Away with all that the list shows. The heroine whose room it is stays.
    void Sweep()
    {
        if (CurrentListType == VisitGalleryListType.BeiJingList) Hang(() => Room.BackgroundID = Design.FirstBackground);
        else if (CurrentListType == VisitGalleryListType.LuJingList) Hang(() => Room.FilterID = 0);
        else
        {
            Room.Remember();
            // Placed gives null for what isn't in the room, and OfType drops those. ToArray
            // settles what goes before the first removal changes the room.
            foreach (var thing in items.Select(Placed).OfType<VisitGalleryObject>().Where(thing => !Design.IsMain(thing)).ToArray()) Room.Remove(thing);
            Current = null;
            AudioManager.Instance.PlaySound("sound/effects/cloth_away");
            // The order depends on what stands in the room, and on the tab of selected things so
            // does the content.
            LoadTypeListItems();
        }
    }

    /// <summary>
    /// For things, standing in the room isn't enough: only a match with Current counts.
    /// </summary>
    public bool IsChosen(VisitGalleryItemBtnInfo info) => info.Type switch
    {
        VisitGalleryItemType.Other => false,
        VisitGalleryItemType.BeiJing => Room.BackgroundID == info.TemplateID,
        VisitGalleryItemType.LuJing => Room.FilterID == info.TemplateID,
        _ => Current != null && info.Is(Current),
    };
}
