namespace Hemline;

/// What the player dresses for.
public enum DressScene { Free = 1, Fight, MyShop, PVP, Appreciation, VisitGallery, TrainingHouse, Explore }

/// Who is being dressed, and for what. Whoever opens a dressing room says so first.
public sealed class FittingRoomManager : TriedOn<FittingRoomManager>
{
    /// Until somebody says so: she who is shown at home.
    public CharacterBase CurrentCharacter { get => field ?? Player.Me.CurrentShowCharacter; set; }
    public DressScene DressSceneType { get; set; }

    public CharacterModel? CurrentCharacterModel => CharacterModelManager.Instance.GetCharacterModel(CurrentCharacter);

    /// For nobody but the player. Unless somebody else is named, it is she who is shown at home.
    public void DressFreely(Character? heroine = null)
    {
        (CurrentCharacter, DressSceneType) = (heroine ?? Player.Me.HeroineAtHome, DressScene.Free);
        UI_ViewChangeEquip.Open(HavePreview: true);
    }

    /// She who is shown at home stands there in all that the player has of a suit. A few are nothing but hair and ears, and go with what she wears.
    public void DressIn(SuitData suit)
    {
        var heroine = Player.Me.HeroineAtHome;
        EquipItem[] pieces = [.. suit.EquipTemplateIDs.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>()];
        var others = pieces.Covered().IsDressed() ? [] : heroine.CurrentEquipSolution?.EquipItems ?? [];
        (CurrentCharacter, DressSceneType) = (heroine, DressScene.Free);
        UI_ViewChangeEquip.Open(HavePreview: true, cacheData: UI_ViewChangeEquip.Wearing(heroine.DressAround(pieces.Concat(others))));
    }

    /// What her figure wears becomes her outfit. If the server refuses, she keeps the old one.
    public async Task SaveOutfit(Character heroine)
    {
        var outfit = heroine.CurrentEquipSolution!;
        EquipItem[] before = [.. outfit.EquipItems];
        var view = outfit.BackgroundImage;
        DressingEvents.Save_EquipSolution_Event.Fire(new(heroine.Id));
        try
        {
            await PlayerManager.Instance.SaveEquipSolution(heroine);
        }
        catch (Refused)
        {
            outfit.ClearAllEquip();
            foreach (var equip in before) outfit.AddEquip(equip);
            outfit.BackgroundImage = view;
            throw;
        }
    }
}

/// What the player has tried on without owning it.
public sealed class TryDressManager : TriedOn<TryDressManager>;

/// Each piece once, in the order in which it was first put on.
public abstract class TriedOn<T> : Manager<T> where T : TriedOn<T>, new()
{
    readonly List<EquipItem> triedOn = [];

    public IReadOnlyList<EquipItem> GetAllHistoryEquips() => triedOn;

    public void PutEquipToHistoryList(EquipItem equip)
    {
        if (!triedOn.Contains(equip)) triedOn.Add(equip);
    }

    public void ClearHistoryEquips() => triedOn.Clear();
}
