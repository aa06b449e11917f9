/*
 * Lets the player look at the heroines, switch their clothes and choose one. Choosing only moves
 * the figures and changes the line; confirming locks the choice, sends it, and sets isHers once
 * the call has come back. The index in front counts from 0, while the templates and the manager
 * count from 1.
 */
namespace Hemline;

public partial class UI_GuideSelectCharacter
{
    const float Aside = 350, Further = 0.74f, Behind = -70;
    const double StepSeconds = 0.45;

    /// <summary>
    /// The slot is the heroine's number less one, the same count as SelectIDSign.
    /// </summary>
    readonly CharacterModel[] models = new CharacterModel[FirstHeroines.Last];
    string line = "";
    bool isChangeEquip, isChosen, isHers;

    /// She who stands in front, counted from 0.
    int SelectIDSign { get; set; }

    CharacterItemData Row => CharacterTemplate.Row(SelectIDSign + 1);
    string Name => Localization.GetText(Row.NameIndex);
    Widget[] Figures => [controls.Figure0, controls.Figure1, controls.Figure2];

    protected override void OnOpening()
    {
        Dress();
        line = Localization.GetText(Row.DescriptionIndex);
        StandInPlace(seconds: 0);
    }

    /// In what each of them wears on a working day, or at her best.
    void Dress()
    {
        for (var sign = 0; sign < models.Length; sign++)
        {
            var row = CharacterTemplate.Row(sign + 1);
            // A heroine without a suit in the table keeps her first clothes even when the others
            // change.
            var clothes = isChangeEquip && SuitTemplate.GetData(row.ShowSuitID) is { } suit ? suit.EquipTemplateIDs : row.InitEquips;
            // The slots are null on the first round; later the old model ends before its successor
            // takes the slot.
            models[sign]?.End();
            models[sign] = Own(new CharacterModel(CharacterManager.CreateCharacter(row.Id, clothes)));
        }
    }

    void ChangeClothes()
    {
        isChangeEquip = !isChangeEquip;
        AudioManager.Instance.PlaySound("sound/effects/cloth_silk");
        Dress();
    }

    void Choose(int sign)
    {
        if (isChosen || sign == SelectIDSign) return;
        SelectIDSign = sign;
        line = Localization.GetText(Row.DescriptionIndex);
        AudioManager.Instance.PlaySound("sound/effects/choose");
        StandInPlace(StepSeconds);
    }

    /// She who was chosen in front, the others on both sides behind her.
    void StandInPlace(double seconds)
    {
        var figures = Figures;
        controls.Stage.Clear();
        // Starts behind the chosen one and ends with her, so she is added last. With 1 chosen of
        // three, the places 1, 2 and 3 take the figures 2, 0 and 1: at x 350, at x -350, and in
        // front at 0.
        for (var place = 1; place <= figures.Length; place++)
        {
            var figure = figures[(SelectIDSign + place) % figures.Length];
            controls.Stage.Add(figure);
            var side = place == figures.Length ? 0 : place == 1 ? 1 : -1;
            _ = Move(figure, x: side * Aside, y: side == 0 ? 0 : Behind, scale: side == 0 ? 1 : Further, seconds: seconds);
            _ = Change(((Figure)figure).Light, side == 0 ? 1 : 0.85f, seconds, light => ((Figure)figure).Light = light);
        }
    }

    async void Confirm()
    {
        // Set before the wait, so that Choose ignores taps and the row sent is the one that was
        // confirmed.
        isChosen = true;
        line = Localization.GetText(Row.UnLockDescriptionIndex01);
        AudioManager.Instance.PlaySound("sound/effects/right");
        foreach (var figure in Figures)
            if (figure != Figures[SelectIDSign]) _ = Move(figure, opacity: 0, seconds: StepSeconds);
        await Call(GuideManager.Instance.SelectCharacter(SelectIDSign + 1));
        isHers = true;
    }

    void Meet() => UI_CharacterShow.Open(Player.Me.CurrentShowCharacter, GuideManager.Instance.EnterNextGuide, storyAction: true);
}
