/*
 * Lets an issue be read page by page, beginning where the reader last left it. Turn checks the
 * target, waits for the leaf to turn, stores the page reached and calls Finish when a forward turn
 * ends on the last page. While turning is above 0, further turns are ignored.
 */
namespace Hemline;

public partial class UI_ActivityMagazine
{
    const double TurnSeconds = 0.75;

    ActivityMagazineTemplateData issue = null!;

    /// The page that lies there, and the one that is being turned, if any.
    int page, turning;
    bool areButtonsShown = true;

    string LastPage => $"Player_browse_str{ActivityID}";

    /// Nobody skips to the end of a paper that she hasn't read.
    bool CanSkip => PastMagazine || MagazineManager.ReadAllPage(ActivityID);

    protected override void OnOpening()
    {
        issue = ActivityMagazineTemplate.GetDataByActivityID(ActivityID)!;
        // A stored page outside the issue, such as 0, is brought back into it.
        page = Math.Clamp(PlayerPrefsEX.GetInt(LastPage, isGlobal: false), 1, issue.TotalPage);
    }

    void Skip()
    {
        if (CanSkip) Turn(issue.TotalPage);
        else MessageBox.ShowRoll(Texts.UI_ActivityMagazine.CannotGoToLastPage);
    }

    async void Turn(int to)
    {
        if (turning > 0) return;
        // Skipping on page 8 of 8 asks for 8 again and is told that it is the last; in an issue of
        // one page, that it is the first.
        if (to < 1 || to == page && to == 1) MessageBox.ShowRoll(Texts.UI_ActivityMagazine.ThisIsFirstPage);
        else if (to > issue.TotalPage || to == page) MessageBox.ShowRoll(Texts.UI_ActivityMagazine.ThisIsLastPage);
        else
        {
            var isForward = to > page;
            await Call(isForward ? TurnOver(to) : TurnBack(to));
            PlayerPrefsEX.SetInt(LastPage, page, isGlobal: false);
            if (isForward && page == issue.TotalPage) await Call(MagazineManager.Instance.Finish(ActivityID));
        }
    }

    async Task TurnOver(int to)
    {
        (turning, page) = (page, to);
        await TurnLeaf(0, 1);
    }

    async Task TurnBack(int to)
    {
        turning = to;
        await TurnLeaf(1, 0);
        // Set only once the leaf is down, while TurnOver changes the page before its leaf moves.
        page = to;
    }

    async Task TurnLeaf(float from, float to)
    {
        AudioManager.Instance.PlaySound("sound/effects/page_turn");
        controls.Leaf.Lift = from;
        await Change(from, to, TurnSeconds, lift => controls.Leaf.Lift = lift, Ease.InOutSine);
        turning = 0;
    }
}
