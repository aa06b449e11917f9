/*
 * Asks whether a pattern shall take half this season, and lists what its piece would then lack.
 */
namespace Hemline;

public partial class UI_ActivityCompose_Confirm
{
    Want[] missing = [];

    protected override string? WhyOver => ActivityComposeManager.Instance.Season == null ? Texts.UI_ClothingActivity.OutOfSeason : null;

    protected override void OnOpening()
    {
        // Must come before the count below, which reads its prices through CostsOf.
        ActivityComposeManager.Instance.Preview = target.TemplateID;
        missing = Want.InOrder(EquipMakingProgressCalculator.GetEquipMakingProgressIgnoreAlreadyHave(target.TargetEquip.TemplateID).Missing.Where(entry => entry.Value > 0));
    }

    /// <summary>
    /// Else an unchosen pattern would go on showing half prices.
    /// </summary>
    protected override void OnClose() => ActivityComposeManager.Instance.Preview = 0;

    void Choose()
    {
        ActivityComposeManager.Instance.SetHalfBlueprint(target);
        Close();
    }
}
