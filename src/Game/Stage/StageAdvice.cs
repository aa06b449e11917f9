namespace Hemline;

public partial class StageAdvice
{
    public const int Tips = 1, Clothes = 2;

    int chosenTab;

    int Tab => chosenTab > 0 ? chosenTab : tab == Clothes ? Clothes : Tips;

    EquipItem[] ForA => field ??= Array.ConvertAll(stage.StageInfo.A_RecommendEquips, EquipItemManager.Instance.GetOrCreateEquipItem);
    EquipItem[] ForSS => field ??= Array.ConvertAll(stage.StageInfo.Finer(), EquipItemManager.Instance.GetOrCreateEquipItem);

    /// To which these clothes belong, and rather one of which something is missing.
    SuitData? Suit => field ??= ForA.Concat(ForSS).SelectMany(equip => SuitTemplate.With(equip.TemplateID)).Where(suit => suit.IsEnable).OrderBy(suit => suit.IsAllCollected).FirstOrDefault();

    static UI_EquipList? Room => UIManager.GetUI<UI_EquipList>();

    public static bool IsWorn(EquipItem equip) => Room?.characterModel.IsEquipOn(equip) == true;

    /// Whoever opened this opens it again at the same page.
    void Show(int page)
    {
        chosenTab = page;
        UI_StageTips.UpdateStageTipsCacheEvent.Fire(page);
    }

    /// What she hasn't got yet leads to where it can be had. Whoever was about to wear it is told there when she has it.
    public void Take(EquipItem equip)
    {
        if (equip.Num == 0) UI_DropWay.Open(equip.TemplateID, canDress ? 1 : 0);
        else if (!canDress) UI_EquipInfo.Open(equip);
        else if (Room is { characterModel.IsLocked: false } room) PutOnOrOff(room, equip);
    }

    void PutOnOrOff(UI_EquipList room, EquipItem equip)
    {
        var isWorn = IsWorn(equip);
        UndoRedoManager.Instance.AddAction(new EquipOnAction(room.character.Id, isWorn ? [] : [equip], room.characterModel.GetSamePositionEquips(equip.Position)));
        (isWorn ? DressingEvents.Equip_Off_Event : DressingEvents.Equip_On_Event).Fire(new(this, room.character.Id, equip));
    }

    /// Half of what would win, unless she wears something better. What is still missing is lit in the wardrobe, and what would make a stir nobody takes off her hands.
    void Begin()
    {
        EquipItem[] owned = [.. ForA.Where(equip => equip.Num > 0)];
        if (owned.Length == 0) MessageBox.Show(Texts.Common.Attention, Texts.UI_StageTips.HaveNoRecommendEquips);
        else if (Room is { characterModel.IsLocked: false } room)
        {
            var topic = stage.StageInfo;
            EquipItem[] worn = [.. room.characterModel.GetAllEquips().Where(equip => !equip.IsDefaultEquip)];
            var begun = topic.Improve(worn, topic.Beginning(id => EquipItemManager.Instance.GetEquipItem(id) != null).Select(piece => EquipItemManager.Instance.GetEquipItem(piece.TemplateID)!));
            EquipItem[] missing = [.. owned.Except(begun).Where(equip => topic.Improve(begun, [equip]).Contains(equip))];
            if (begun.Except(worn).Any())
            {
                UndoRedoManager.Instance.AddAction(new EquipOnAction(room.character.Id, begun, room.characterModel.GetAllEquips()));
                DressingEvents.Equip_On_Many_Event.Fire(new(this, room.character.Id, begun));
            }
            room.LightUp(missing);
            MessageBox.ShowRoll(missing.Length > 0 ? Texts.UI_StageTips.EquipedRecommendEquips : Texts.UI_StageTips.NothingMissing);
            Window.Back();
        }
    }
}

public partial class StageAdvice_AEquipList_Item
{
    bool IsWorn => StageAdvice.IsWorn(equip);
}

public partial class StageAdvice_SSEquipList_Item
{
    bool IsWorn => StageAdvice.IsWorn(equip);
}
