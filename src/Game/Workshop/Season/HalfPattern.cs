/*
 * Lets her pick a pattern for the season's half-price set, after checking that there is room and
 * that she has it.
 */
namespace Hemline;

public partial class HalfPattern
{
    static ActivityComposeManager Season => ActivityComposeManager.Instance;

    void Choose()
    {
        if (recipe is not BlueprintItem pattern) return;
        // Without a season the set counts as full too.
        if (Season.IsSetFull) MessageBox.ShowRoll(Texts.UI_ActivityCompose_Confirm.SetHalfBlueprintIsFull, "scissors");
        else if (!pattern.Unlock) MessageBox.ShowRoll(Texts.UI_ActivityCompose_Confirm.GetBlueprintFirst, "lock");
        else UI_ActivityCompose_Confirm.Open(pattern);
    }
}
