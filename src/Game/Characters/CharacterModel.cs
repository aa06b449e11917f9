namespace Hemline;

/// A dressed figure. If it can be dressed, it obeys the dressing events that name its heroine until its window closes. It changes all
/// at once, when every drawing is there. What it is dressed for has a name: whatever she has begun to wear for that waits there until it is done.
public sealed class CharacterModel : Scope
{
    /// What stands around her. Those who share a stage, as for a contest, leave it at home.
    public const EquipPosition Scenery = EquipPosition.DiaoDing | EquipPosition.QianJing | EquipPosition.HouJing | EquipPosition.DiBan | EquipPosition.WaWa;

    readonly EquipSolution worn = new(0);
    readonly Dictionary<int, Shade> shades = [];
    readonly HashSet<string> unreadable = [];
    readonly string? purpose;
    int changes, version;

    public CharacterModel(CharacterBase character, EquipPosition hidden = default, string[]? feelings = null, bool canBeDressed = false)
        : this(character, character.CurrentEquipSolution?.EquipItems ?? [], character.CurrentEquipSolution?.BackgroundImage, hidden, feelings, canBeDressed) { }

    public CharacterModel(
        CharacterBase character, IEnumerable<EquipItem> equips, BackgroundImageItem? background = null, EquipPosition hidden = default,
        string[]? feelings = null, bool canBeDressed = false, string? dressedFor = null)
    {
        (Character, BackgroundItem, HiddenPlaces, Feelings) = (character, background, hidden, feelings ?? []);
        purpose = dressedFor;
        if (!character.NotShowRealEquip) EquipOn(purpose != null && Unfinished.Instance.Of(purpose) is { } begun ? begun : equips);
        Character.CoverBareParts(worn);
        Shown = Show();
        CharacterModelManager.Instance.Add(this);

        if (!canBeDressed && purpose == null) return;
        Obey(DressingEvents.Equip_On_Event, change => change.CharacterId, change => Change([], [change.Equip]));
        Obey(DressingEvents.Equip_Off_Event, change => change.CharacterId, change => Change([change.Equip], []));
        Obey(DressingEvents.Equip_On_Many_Event, change => change.CharacterId, change => Change(GetAllEquips(), change.Equips));
        Obey(DressingEvents.Equip_Off_Many_Event, change => change.CharacterId, change => Change(change.Equips, []));
        Obey(DressingEvents.Equip_Replace_Many_Event, change => change.CharacterId, change => Change(change.OldEquips, change.NewEquips));
        Obey(DressingEvents.Change_BackgroundImage_Event, change => change.CharacterId, change => ChangeBackground(change.Item));
        Obey(DressingEvents.Save_EquipSolution_Event, wish => wish.CharacterId, _ => Save());
    }

    /// Others may stand beside her.
    void Obey<T>(Event<T> what, Func<T, int> meant, Action<T> code) => Listen(what, change =>
    {
        if (meant(change) == Character.Id) code(change);
    });

    public CharacterBase Character { get; }
    public BackgroundImageItem? BackgroundItem { get; private set; }

    /// Ends when she is seen for the first time.
    public Task Shown { get; }

    /// Her drawings, back to front.
    public FigureLayer[] Layers { get; private set; } = [];
    public string? Face { get; private set; }

    /// How many seconds the figure takes for a change.
    public float Fade { get; private set; }

    /// What is worn there isn't shown: scenery would cover other figures.
    public EquipPosition HiddenPlaces { get; }

    /// The faces that she can make beside her own.
    public string[] Feelings { get; }

    /// A change is on its way. What it brings is already worn, but not seen.
    public bool IsLocked => changes > 0;

    /// In the order in which they were put on, with what she wears of her own.
    public EquipItem[] GetAllEquips() => [.. worn.EquipItems];
    public EquipItem[] GetSamePositionEquips(EquipPosition position) => [.. worn.EquipItems.Where(equip => equip.Position.Meets(position))];
    public EquipItem[] GetSameTypeEquips(EquipType type) => [.. worn.EquipItems.Where(equip => equip.EquipType == type)];
    public bool IsEquipOn(EquipItem equip) => worn.IsEquipOn(equip);
    public bool HaveEquipOnPosition(EquipPosition position) => (worn.PositionMask & position) == position;
    public bool HaveAnyEquipOnPosition(EquipPosition position) => worn.PositionMask.Meets(position);

    /// The first of them stays on. Where they leave room, her own clothes do.
    public void TryOn(IEnumerable<EquipItem> pieces) =>
        DressingEvents.Equip_Replace_Many_Event.Fire(
            new(this, Character.Id, GetAllEquips(), Character.DressAround(pieces.Concat(Character.CurrentEquipSolution?.EquipItems ?? []))));

    /// Nobody leaves the house without something above and something below.
    public bool IsDressValid() => worn.PositionMask.IsDressed();

    /// She wears something else than when she was last saved. Her own hair and underwear don't count: they come by themselves.
    public bool IsDirty()
    {
        var saved = Character.CurrentEquipSolution;
        return BackgroundItem?.Guid != saved?.BackgroundImage?.Guid
            || !worn.EquipItems.Where(equip => !equip.IsDefaultEquip).ToHashSet().SetEquals((saved?.EquipItems ?? []).Where(equip => !equip.IsDefaultEquip));
    }

    /// What the player hasn't got yet.
    public void MakeItGray(EquipItem equip) => SetShade(equip.TemplateID, Shade.Grey);

    /// Black and half black give away no more than the outline.
    public void SetShade(int templateID, Shade shade, float seconds = 0)
    {
        shades[templateID] = shade;
        Fade = seconds;
        ShowAgain();
    }

    /// The next line after an await runs when she is seen in it.
    public async Task EquipReplaceMany(IEnumerable<EquipItem> oldEquips, IEnumerable<EquipItem> newEquips)
    {
        changes++;
        version++;
        Fade = 0;
        foreach (var equip in oldEquips.ToArray()) worn.RemoveEquip(equip);
        EquipOn(newEquips);
        Character.CoverBareParts(worn);
        try
        {
            await Show();
            if (purpose != null) Unfinished.Instance.Keep(purpose, [.. worn.EquipItems.Where(equip => !equip.IsDefaultEquip)]);
            DressingEvents.Equip_Changed_Event.Fire();
            DressingEvents.Refresh_Equip_List_Event.Fire();
        }
        finally
        {
            changes--;
        }
    }

    /// Puts together how she will look when this piece goes on, or comes off. Nothing is seen of it yet.
    public void Expect(EquipItem equip)
    {
        var next = new EquipSolution(0);
        foreach (var other in worn.EquipItems) next.AddEquip(other);
        if (IsEquipOn(equip)) next.RemoveEquip(equip);
        else next.AddEquip(equip);
        Character.CoverBareParts(next);
        _ = PutTogether(Drawings(next));
    }

    async void Change(IEnumerable<EquipItem> oldEquips, IEnumerable<EquipItem> newEquips) => await EquipReplaceMany(oldEquips, newEquips);

    void EquipOn(IEnumerable<EquipItem> equips)
    {
        foreach (var equip in equips)
            if (!IsEquipOn(equip) && (equip.RoleSpecific == 0 || equip.RoleSpecific == Character.Id)) worn.AddEquip(equip);
    }

    /// The old clothes stay until all of the new ones are there.
    async Task Show()
    {
        while (true)
        {
            var wanted = version;
            var layers = Drawings(worn);
            var missing = (await Call(PutTogether(layers))).Missing;
            // Something else has been put on meanwhile, or something must be worn in place of what can't be read.
            if (wanted != version || missing.Count(unreadable.Add) > 0) continue;

            (Layers, Face) = (layers, FaceOf(layers));
            EquipItemManager.Instance.MakeEquipsOld(worn.EquipItems);
            return;
        }
    }

    Task<FigurePicture> PutTogether(FigureLayer[] layers) => FigurePictures.Get(layers, FaceOf(layers), Feelings);
    static string? FaceOf(FigureLayer[] layers) => FigureLayers.FaceIn(layers.Select(layer => layer.Picture));

    FigureLayer[] Drawings(EquipSolution outfit)
    {
        var seen = new EquipSolution(0);
        foreach (var equip in outfit.EquipItems)
            if (!equip.Position.Meets(HiddenPlaces) && !ItemPartTemplate.PartsOf(equip.TemplateID).Any(part => unreadable.Contains(part.Picture))) seen.AddEquip(equip);
        Character.CoverBareParts(seen);
        return
        [
            .. FigureLayers.Of(Character, [.. seen.EquipItems.Select(equip => equip.Template)]).Select(layer => layer.Piece == null
                ? new FigureLayer(layer.Picture)
                : new(layer.Picture, shades.GetValueOrDefault(layer.Piece.TemplateID), Scenery.HasFlag(layer.Piece.Position))),
        ];
    }

    async void ShowAgain()
    {
        version++;
        if (Shown.IsCompleted) await Show();
    }

    void ChangeBackground(BackgroundImageItem item)
    {
        BackgroundItem = item;
        UI_Scene.ShowView(item.ImagePath);
        CharacterModelBackgroundChangedEvent.Fire();
    }

    public static readonly Event CharacterModelBackgroundChangedEvent = new("CharacterModel.CharacterMOdelBackgroundChangedEvent");

    void Save()
    {
        if (Character.CurrentEquipSolution is not { } outfit) return;
        outfit.Wear(worn.EquipItems.Where(equip => !equip.IsDefaultEquip));
        outfit.BackgroundImage = BackgroundItem ?? outfit.BackgroundImage;
    }
}
