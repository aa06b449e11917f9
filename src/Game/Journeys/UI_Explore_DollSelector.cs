/*
 * Lets the player choose one of a heroine's dolls and send it off, or pay for more journeys today.
 * The dolls are listed once on opening, while the counts are read from the manager each time and
 * so follow its Detail.
 */
namespace Hemline;

public partial class UI_Explore_DollSelector
{
    const float OutOfSight = 1100;

    EquipItem[] dolls = [];
    EquipItem? chosen;

    static NewExploreManager Manager => NewExploreManager.Instance;
    int Left => Manager.GetExploreCount(CharacterId);
    int Resets => Manager.GetResetCount(CharacterId);
    string Showcase => ExploreDollAttributeTemplate.GetData(chosen!.TemplateID)?.ShowPrefab ?? chosen.IconPath;
    TemplateIDCount[] Rewards => ExploreDollStarLevelTemplate.GetData(chosen!.Quality)?.Reward ?? [];

    protected override string? WhyOver => ActivityManager.WhyOver(NewExploreManager.Activity);

    protected override void OnOpening()
    {
        dolls = NewExploreManager.GetDolls(CharacterId);
        // The best doll, as GetDolls sorts them. It is null if she has none, but the showcase, the
        // rewards and leaving all count on one.
        chosen = dolls.FirstOrDefault();
    }

    protected override async void OnOpen()
    {
        // Without Detail the manager would say that 0 journeys are left.
        if (Manager.Detail == null) await Call(Manager.GetDetail());
    }

    public bool IsChosen(EquipItem doll) => doll == chosen;
    public void Select(EquipItem doll) => chosen = doll;

    async void Leave()
    {
        await Call(Manager.Start(CharacterId, chosen!));
        AudioManager.Instance.PlaySound("sound/effects/bell");
        // Touches are blocked until the doll is out of sight, so nobody can send it twice.
        using (Block()) await Call(Move(controls.dollShowPoint, x: -OutOfSight, seconds: 0.7, ease: Ease.InQuad));
        UIManager.Return();
    }

    void AskForMore()
    {
        if (Resets == 0)
        {
            MessageBox.ShowRoll(Texts.UI_Explore.ResetSurplusCountLimitTips);
            return;
        }
        // The day is taken when the question is put, so that LetLeaveAgain can tell whether
        // midnight passed before the answer.
        var (price, asked) = (ExploreCostTemplate.Cost.ResetCostNum.Count, Calendar.Today((ulong)Clock.Now));
        UI_DiamondBuyHint.Open(Texts.UI_Explore.ResetSurplusCountTips, price, () => LetLeaveAgain(asked), picture: chosen!.IconPath, countText: Texts.UI_Explore.ResetSurplusCountTimes(Resets));
    }

    /// At midnight all of them can leave again, and nobody need pay for it.
    async void LetLeaveAgain(long asked)
    {
        if (asked == Calendar.Today((ulong)Clock.Now)) await Call(Manager.Reset(CharacterId));
        else
        {
            MessageBox.ShowRoll(Texts.UI_Explore.ResetSurplusCountNextDayTips, "clock");
            await Call(Manager.GetDetail());
        }
    }
}
