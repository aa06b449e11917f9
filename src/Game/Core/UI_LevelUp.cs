/*
 * Celebrates the levels from oldLevel to newLevel one at a time in a single window. OnOpening
 * folds the frame at the old level and OnOpen unfolds it. Next folds it, steps on and unfolds it
 * again, or closes the window.
 */
namespace Hemline;

public partial class UI_LevelUp
{
    const double MainFrameSpeed = 0.5;
    const float Folded = 0.01f;
    const int MostRewards = 3;

    /// The level that is being left, and how many have been celebrated.
    int level, shown;

    /// <summary>
    /// Past the table's end the last row stands in, so After has a row even on the last level.
    /// </summary>
    static LevelUpData RowOf(int level) => LevelUpTemplate.GetData(level) ?? LevelUpTemplate.All[^1];
    LevelUpData Before => RowOf(level);
    LevelUpData After => RowOf(level + 1);
    TemplateIDCount[] Rewards => [.. Before.LevelUpReward.Take(MostRewards)];

    protected override bool ComesAgain => true;

    protected override void OnOpening()
    {
        level = oldLevel;
        controls.MainFrame.Scale = Folded;
    }

    protected override void OnOpen()
    {
        if (oldLevel >= newLevel)
        {
            Close();
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/rank_up");
        Unfold();
    }

    async void Unfold()
    {
        using (Block()) await Move(controls.MainFrame, scale: 1, seconds: MainFrameSpeed);
        shown++;
    }

    async void Next()
    {
        // From 3 to 5, Next steps once to show 4 to 5, then closes.
        if (level + 1 >= newLevel)
        {
            Close();
            return;
        }
        using (Block()) await Move(controls.MainFrame, scale: Folded, seconds: MainFrameSpeed);
        level++;
        Unfold();
    }
}
