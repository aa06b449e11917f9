/*
 * Shows suits one at a time on a heroine, with the pieces the player lacks in grey. Dress builds a
 * model from shownIndex and heroine, so both must be set before it is called. Leaf slides the next
 * suit in using the other figure, while ChangeHeroine swaps the model within the same figure. Both
 * wait until the new model is shown before they end the old one.
 */
namespace Hemline;

public partial class UI_SuitDetailInfo
{
    public static readonly Event<int> ChangeCharacterEvent = new("UI_SuitDetailInfo.ChangeCharacterEvent");

    /// <summary>
    /// How far from the middle a figure waits.
    /// </summary>
    const float Aside = 1500;

    SuitData[] suits = [];
    EquipItem[] pieces = [];
    int shownIndex, heroine;
    bool isChanging;

    /// Two figures take turns: one stands in the middle while the other waits beside the screen.
    readonly CharacterModel?[] models = new CharacterModel?[2];
    /// <summary>
    /// 0 or 1, the place in models of the one in the middle; 1 - front is the other.
    /// </summary>
    int front;

    FigureLayer[] LayersAt(int place) => models[place]?.Layers ?? [];
    Figure FigureAt(int place) => place == 0 ? controls.FirstFigure : controls.SecondFigure;
    bool HasNext => shownIndex + 1 < suits.Length;
    SuitData Suit => suits[shownIndex];

    protected override void RegisterEvents() => Listen(ChangeCharacterEvent, ChangeHeroine);

    protected override void OnOpening()
    {
        UI_Scene.Change_Scene_Background_Event.Fire(controls.SceneBackgroundImage);
        // A suit that no table knows doesn't keep the others from being seen.
        suits = [.. (suitArray ?? [id]).Select(suit => SuitTemplate.GetData(suit)).OfType<SuitData>()];
        heroine = Player.Me.CurrentShowCharacter.Id;
        models[front] = Dress();
    }

    /// She who wore it so far stays until the other one is dressed.
    async void ChangeHeroine(int role)
    {
        heroine = role;
        // The old model must be held here, as its place in models is about to be overwritten.
        var (before, next) = (models[front]!, Dress());
        using (Block()) await Call(next.Shown);
        models[front] = next;
        before.End();
    }

    public bool IsGrey(EquipItem equip) => !forceColourful && equip.Num == 0;

    /// She wears the whole suit.
    CharacterModel Dress()
    {
        // Pieces she doesn't own are needed as well; their Num of 0 makes them grey.
        pieces = Array.ConvertAll(Suit.EquipTemplateIDs, EquipItemManager.Instance.GetOrCreateEquipItem);
        var wearer = CharacterManager.CreateCharacter(heroine);
        var model = Own(new CharacterModel(wearer, wearer.DressAround(pieces)));
        foreach (var missing in pieces.Where(IsGrey)) model.MakeItGray(missing);
        return model;
    }

    async void Leaf(int step)
    {
        isChanging = true;
        shownIndex += step;
        var (leaving, coming) = (front, 1 - front);
        models[coming] = Dress();
        // Set before the wait, so that she doesn't turn up in the middle. With step 1 she comes
        // from 1500 and the other leaves to -1500; with -1 it is the other way round.
        FigureAt(coming).OffsetX = step * Aside;
        await Call(models[coming]!.Shown);
        // Not awaited yet, so that both figures move at once. It is awaited before End, which
        // would otherwise take her away in mid-move.
        var away = Move(FigureAt(leaving), x: -step * Aside, seconds: 0.5);
        await Move(FigureAt(coming), x: 0, seconds: 0.6);
        await away;
        models[leaving]!.End();
        front = coming;
        isChanging = false;
    }

    public void Show(EquipItem equip)
    {
        if (equip.Num > 0) UI_EquipInfo.Open(equip);
        else UI_DropWay.Open(equip.TemplateID);
    }
}
