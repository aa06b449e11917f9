/*
 * Lets the player furnish a room in three stages: its things, its light, and its release on the
 * wall. The room belongs to VisitGalleryDesignManager and outlives this window, which only works
 * on it. Changes to the things call Room.Remember first, so that Undo has a state to return to.
 * The fields stage, width and isFar decide what is seen, and GoBack undoes one step of the way at
 * a time until the design itself is left.
 */
namespace Hemline;

public partial class UI_VisitGallery_Design
{
    /// Beside its tools, alone on the whole screen, and on the wall.
    const float Near = 792, Far = Screen.Width, Hung = 600;
    const int PictureQuality = 92;

    enum Stage { Things, Light, Release }

    static VisitGalleryDesignManager Design => VisitGalleryDesignManager.Instance;

    Stage stage;
    /// <summary>
    /// Resize moves it, and Top follows: 136 at Near, 136 + 120 = 256 at Hung, and 0 at Far.
    /// </summary>
    float width = Near;
    bool isFar;

    VisitGalleryRoom Room { get; set; } = null!;
    VisitGalleryObject? Current { get; set; }

    bool IsDeskSeen => stage != Stage.Release && !isFar;
    bool IsOnWall => stage == Stage.Release && !isShared;
    /// <summary>
    /// The wall has no title of its own here, so Release gets that of the light.
    /// </summary>
    string Title => stage == Stage.Things ? Texts.UI_VisitGallery_Design.Title : Texts.UI_VisitGallery_Design.LightTitle;
    static bool CanRelease => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Gallery) && VisitGalleryViewManager.KVDNSwitch;

    /// Below the bar, and without one at the edge of the screen.
    float Top => width > Near ? 136 * (Far - width) / (Far - Near) : 136 + 120 * (Near - width) / (Near - Hung);

    protected override void OnOpening()
    {
        var heroine = Player.Me.CurrentShowCharacter;
        // A room that is there already is kept, with all that was done to it before the wardrobe
        // opened.
        if (Design.Room == null) Design.Furnish(heroine, heroine.EquipSolution1.EquipItems, heroine.EquipSolution1.BackgroundImage);
        Room = Design.Room!;
        MakeTabs();
        Show(VisitGalleryListType.SelectedList);
    }

    /// Whoever has been to the wardrobe is still in the player's hand.
    protected override void OnOpen() => Select(Room.Objects.FirstOrDefault(thing => thing.IsHeroine && thing.TemplateID == dressed));

    // What can be done with a thing

    bool IsHeroine => Current?.IsHeroine == true;
    bool CanGoForward => Current != null && Room.CanGoForward(Current);
    bool CanGoBackward => Current != null && Room.CanGoBackward(Current);

    void Select(VisitGalleryObject? thing)
    {
        Current = thing;
        if (thing != null) Follow(thing);
    }

    /// <summary>
    /// Needs a selected thing; CanGoForward is false without one.
    /// </summary>
    void GoForward()
    {
        Room.Remember();
        Room.Forward(Current!);
    }

    void GoBackward()
    {
        Room.Remember();
        Room.Backward(Current!);
    }

    void Mirror()
    {
        // Figures are turned away before Room.Remember, so a refusal leaves no step to undo.
        if (Current!.Type is VisitGalleryItemType.CharacterItem or VisitGalleryItemType.NPCCG)
        {
            MessageBox.ShowRoll(Current.IsHeroine ? Texts.UI_VisitGallery_CharacterCannotFilpTips : Texts.UI_VisitGallery_NPCCannotFilpTips);
            return;
        }
        Room.Remember();
        Current.IsMirrored ^= true;
    }

    public void Remove(VisitGalleryObject thing)
    {
        if (Design.IsMain(thing))
        {
            MessageBox.ShowRoll(Texts.UI_VisitGallery_CharacterCannotDelectTips);
            return;
        }
        Room.Remember();
        Room.Remove(thing);
        if (Current == thing) Current = null;
        AudioManager.Instance.PlaySound("sound/effects/cloth_away");
        LoadTypeListItems();
    }

    void Undo()
    {
        Room.Undo();
        // The state that comes back may lack the selected thing, for instance one added since. If
        // it is still there, it stays selected.
        if (Current != null && !Room.Objects.Contains(Current)) Current = null;
        LoadTypeListItems();
    }

    async void Reset()
    {
        if (!await Call(MessageBox.Ask(Texts.Common.Confirm, Texts.UI_VisitGallery_ResetConfirm))) return;
        // Remembered before the room is laid out anew, so even a reset can be undone.
        Room.Remember();
        Current = null;
        Design.LayOut();
        LoadTypeListItems();
    }

    /// The room waits for her.
    void Dress()
    {
        if (Design.CouldOpenPopupEnterCharacterTips) UI_VisitGallery_EnterCharacterConfirm.Open(EnterCharacterChangeCloth);
        else EnterCharacterChangeCloth();
    }

    void EnterCharacterChangeCloth()
    {
        var heroine = Current!.Model!;
        // OnOpen looks for this ID to select her again when the window comes back.
        dressed = Current.TemplateID;
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine.Character, DressScene.Free);
        // Default clothes and those with a Guid of 0 are left out, so the wardrobe hears only of
        // pieces with a Guid of their own.
        long[] worn = [.. heroine.GetAllEquips().Where(equip => equip is { IsDefaultEquip: false, Guid: not 0 }).Select(equip => equip.Guid)];
        UI_ViewChangeEquip.Open(EnterFromVisitGallery: true, cacheData: new() { ["equips"] = worn });
    }

    // From one stage to the next

    void EnterLight()
    {
        Current = null;
        stage = Stage.Light;
        MakeTabs();
        Show(VisitGalleryListType.LuJingList);
    }

    void EnterThings()
    {
        Current = null;
        stage = Stage.Things;
        // Going back to the things drops the light that was chosen.
        Room.FilterID = 0;
        MakeTabs();
        Show(VisitGalleryListType.SelectedList);
    }

    async void StepBack()
    {
        Current = null;
        isFar = true;
        await Resize(Far);
    }

    async void StepNear()
    {
        isFar = false;
        await Resize(Near);
    }

    /// <summary>
    /// Starts from the present width, wherever an earlier change has left it.
    /// </summary>
    Task Resize(float to) => Change(width, to, 0.4, now => width = now);

    async void GoBack()
    {
        // The innermost comes first. With the frames open on the wall, the first step back closes
        // them, the second leads to the light, the third to the things, and only the fourth asks
        // whether to leave.
        if (isFar) StepNear();
        else if (pane == Pane.Frame) CloseFrames();
        else if (pane == Pane.Class) CloseClasses();
        else if (stage == Stage.Release) LeaveRelease();
        else if (stage == Stage.Light) EnterThings();
        else if (await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_KVDN_DesignReturnTips)))
        {
            Design.Leave();
            UIManager.Return();
        }
    }
}
