/*
 * Shows the awards of a danced-out evening one by one, half a second apart, and lets the player
 * leave through StopDance once the last is there. The list items take their numbers from their
 * places in shown.
 */
namespace Hemline;

public partial class UI_DanceAllAward
{
    DanceAward[] shown = [];
    bool hasLeft;

    public int NumberOf(DanceAward award) => Array.IndexOf(shown, award) + 1;

    public override bool IsAllShown => shown.Length == dance.Awards.Count;

    protected override async void OnOpen()
    {
        foreach (var award in dance.Awards)
        {
            shown = [.. shown, award];
            AudioManager.Instance.PlaySound("sound/effects/new_item");
            await Seconds(0.5);
        }
        AudioManager.Instance.PlaySound("sound/music/jingle_reward");
    }

    void Leave()
    {
        // Before the last award has appeared a press does nothing, and afterwards only the first
        // counts.
        if (!IsAllShown || hasLeft) return;
        hasLeft = true;
        DanceManager.Instance.StopDance();
    }
}

public partial class UI_DanceAllAward_AwardList_Item
{
    int Number => window.NumberOf(award);
    string Title => Localization.GetText($"UI_DanceAllAward.Step.{award.Step}");
}
