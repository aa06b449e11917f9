namespace Hemline;

public partial class UI_Appreciation_ChangeEquip
{
    readonly Character heroine = Player.Me.CurrentShowCharacter;

    /// For whose topic she dresses. At midnight another one may begin.
    readonly int? season = Contest.Info?.seasonid;
    readonly EquipItem[] required = Array.ConvertAll(Contest.Info?.requireequip ?? [], EquipItemManager.Instance.GetOrCreateEquipItem);
    CharacterModel model = null!;
    bool isJoining;

    string Purpose => PurposeIn(season);
    string PurposeIn(int? topic) => $"vote {topic} {heroine.Id}";
    static AppreciationManager Contest => AppreciationManager.Instance;

    /// Her own hair and underwear come by themselves.
    EquipItem[] Worn => [.. model.GetAllEquips().Where(equip => !equip.IsDefaultEquip)];

    /// As long as something is asked for: what she has put on may fit the next topic, too.
    protected override string? WhyOver => Contest.Info == null || Contest.Season != null ? null : Texts.UI_PVP_TopicInfo.SeasonEnd;

    protected override void RegisterEvents() => Listen(DressingEvents.Equip_Changed_Event, Lend);

    protected override void OnOpening()
    {
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.Appreciation);
        model = Own(new CharacterModel(heroine, [.. heroine.InitEquips, .. required], dressedFor: Purpose));
        if (required.Length == 0) UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItems()], heroine.DefaultEquips);
        else UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItemsByCategoryIds(Free)], heroine.DefaultEquips, categories: Free);
    }

    protected override void OnOpen() => Lend();

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    /// The tabs whose clothes leave what the season asks for in its place.
    int[] Free =>
    [
        .. EquipItemTypeCategoryTemplate.All.Where(category => !category.Children.Any() && !Array.Exists(required, piece => category.EquipPosition.Meets(piece.Position)))
            .Select(category => category.Id),
    ];

    /// What the season asks for comes back if she takes everything off.
    void Lend()
    {
        var worn = Worn;
        if (Array.Find(required, piece => !Array.Exists(worn, equip => equip.TemplateID == piece.TemplateID)) is { } missing)
            DressingEvents.Equip_On_Event.Fire(new(this, heroine.Id, missing));
    }

    static void PutOnLast() => UI_EquipList.PutOn(Contest.GetTopicLastEquips(), Texts.UI_Appreciation_ChangeEquip.NoLastEquips);

    /// What she has put on waits there, should it fit. What was lent for the old one doesn't.
    async Task TakeToNewTopic()
    {
        EquipItem[] worn = [.. Worn.Where(equip => equip.Guid != 0)];
        Unfinished.Instance.End(Purpose);
        await Call(Contest.GetAppreciationInfo());
        Unfinished.Instance.Keep(PurposeIn(Contest.Info?.seasonid), worn);
        UIManager.Return();
    }

    /// Presses that come while she is being hung up are too late.
    async void Join()
    {
        if (isJoining) return;
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        isJoining = true;
        try
        {
            await Call(Contest.JoinMatch(heroine, Worn, season));
            Unfinished.Instance.End(Purpose);
            UIManager.Return();
        }
        catch (Refused refusal)
        {
            isJoining = false;
            if (refusal.Code != ErrorCode.OtherTopic) throw;
            await Call(UIManager.Closed(nameof(UI_MessageBox)));
            await Call(TakeToNewTopic());
        }
    }
}
