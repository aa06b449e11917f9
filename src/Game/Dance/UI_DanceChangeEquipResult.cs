namespace Hemline;

public partial class UI_DanceChangeEquipResult
{
    CharacterModel model = null!;
    bool canLeave, hasLeft;
    int applause;

    string Words => isWon ? Texts.UI_DanceChangeEquipResult.WinWords : Texts.UI_DanceChangeEquipResult.LoseWords;

    public override bool IsAllShown => canLeave;

    protected override void OnOpening() => model = Own(new CharacterModel(Player.Me.CurrentShowCharacter, outfit));

    protected override async void OnOpen()
    {
        AudioManager.Instance.PlaySound(isWon ? "sound/music/jingle_win" : "sound/music/jingle_lose");
        if (isWon) applause++;
        else _ = Shake(controls.Partner);
        await Seconds(0.5);
        if (end.Award.Length > 0)
        {
            UI_ItemGet.Open([.. end.Award.Select(award => new TemplateIDNumber(award.TemplateID, award.Count))]);
            await Call(UIManager.Closed(nameof(UI_ItemGet)));
        }
        canLeave = true;
    }

    void GoOn()
    {
        if (!canLeave || hasLeft) return;
        hasLeft = true;
        dance.GoOn(end, showsAward: false);
    }
}
