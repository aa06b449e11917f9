/*
 * Tells the player what a lost board still lacked, and lets her leave or start again on the game
 * window beneath.
 */
namespace Hemline;

public partial class UI_Match3_Failed
{
    const int Few = 5;

    /// <summary>
    /// Each goal's Left stops at 0, so a surplus in one can't hide what another lacks.
    /// </summary>
    int Left => target.Sum(goal => goal.Left);
    string Title => hasRung ? Texts.UI_Match3_Failed.Rung : Left <= Few ? Texts.UI_Match3_Failed.Close : Texts.UI_Match3_Failed.Title;
    string Missing => Left == 1 ? Texts.UI_Match3_Failed.MissingOne : Texts.UI_Match3_Failed.Missing(Left);

    static UI_Match3_GameUI? Game => UIManager.GetUI<UI_Match3_GameUI>();

    protected override string? WhyOver => Game?.WhySeasonOver;

    protected override void OnOpening() => AudioManager.Instance.PlaySound("sound/music/jingle_lose");

    void Leave()
    {
        Close();
        UIManager.Return();
    }

    void TryAgain()
    {
        Close();
        Game?.StartAgain();
    }
}
