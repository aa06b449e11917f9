namespace Hemline;

public partial class UI_ActivityCompose_Confirm
{
    TemplateIDCount[] missing = [];

    protected override void OnOpening()
    {
        ActivityComposeManager.Instance.Preview = target.TemplateID;
        missing =
        [
            .. EquipMakingProgressCalculator.GetEquipMakingProgressIgnoreAlreadyHave(target.TargetEquip.TemplateID).Missing
                .Where(entry => entry.Value > 0).OrderBy(entry => entry.Key).Select(entry => new TemplateIDCount(entry.Key, entry.Value)),
        ];
    }

    protected override void OnClose() => ActivityComposeManager.Instance.Preview = 0;

    void Choose()
    {
        ActivityComposeManager.Instance.SetHalfBlueprint(target);
        Close();
    }
}
