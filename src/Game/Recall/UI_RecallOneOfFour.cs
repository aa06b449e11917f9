/*
 * Lets the player pick one suit of several as a mission's reward. RecallChoice carries the suits
 * and the one chosen; LookInto and Take both go through IsChosen, which tells her to choose first
 * if she hasn't.
 */
namespace Hemline;

/// What she takes of several suits, kept while she looks at one of them.
public sealed class RecallChoice(int activity, ActivityMissionTemplateData mission, int day)
{
    public int Activity => activity;
    public int Mission => mission.ID;
    public int Day => day;
    public SuitData[] Suits { get; } = [.. mission.Suits.Select(SuitTemplate.Row)];
    public SuitData? Chosen { get; set; }
}

public partial class UI_RecallOneOfFour
{
    void LookInto()
    {
        if (IsChosen()) UI_SuitDetailInfo.Open(id: choice.Chosen!.ID);
    }

    async void Take()
    {
        if (!IsChosen() || !await Call(MessageBox.Ask(Texts.UI_RecallOneOfFour.TitleText, Texts.UI_RecallOneOfFour.MessageBoxContent(choice.Chosen!.Name)))) return;
        // The server gets the suit's place in Suits, counted from 0, and not its ID, so that array
        // must keep the mission's order.
        await Call(RecallManager.Instance.GetMissionReward(choice.Activity, choice.Mission, choice.Day, Array.IndexOf(choice.Suits, choice.Chosen)));
        await Call(UIManager.Closed(nameof(UI_GiftItemShow)));
        Close();
        PlayerManager.CheckSuitComplete.Fire();
    }

    bool IsChosen()
    {
        if (choice.Chosen == null) MessageBox.ShowRoll(Texts.UI_RecallOneOfFour.PleaseFirstSelectAward, "hanger");
        return choice.Chosen != null;
    }
}
