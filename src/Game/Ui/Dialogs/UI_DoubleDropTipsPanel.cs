/*
 * Shows a short tip about a double reward, at the place its opener gives and with the title and
 * text that belong to the type of activity.
 */
namespace Hemline;

public partial class UI_DoubleDropTipsPanel
{
    string title = "", tips = "";

    /// <summary>
    /// The height changes its sign on the way: a vector2 of (100, 200) gives the offsets 100 and
    /// -200. A type without a case of its own gets no words.
    /// </summary>
    protected override void OnOpening()
    {
        // Counted from the middle of the screen, upwards.
        (controls.Rect.OffsetX, controls.Rect.OffsetY) = (vector2.X, -vector2.Y);
        (title, tips) = type switch
        {
            ActivityDoubleRewardType.PVP_DoublePT => (Texts.UI_DoubleDropTipsPanel.PVPTitleText, Texts.UI_DoubleDropTipsPanel.PVPTipsText),
            ActivityDoubleRewardType.Appreciation_DoublePT => (Texts.UI_DoubleDropTipsPanel.AppreciationTitleText, Texts.UI_DoubleDropTipsPanel.AppreciationTipsText),
            ActivityDoubleRewardType.HardStage_EquipDoubleDrop => (Texts.UI_DoubleDropTipsPanel.ItemTitleText, Texts.UI_DoubleDropTipsPanel.ItemTipsText),
            ActivityDoubleRewardType.Stage_CoinDoubleDrop => (Texts.UI_DoubleDropTipsPanel.CoinTitleText, Texts.UI_DoubleDropTipsPanel.CoinTipsText),
            _ => ("", ""),
        };
    }
}
