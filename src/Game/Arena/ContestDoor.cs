namespace Hemline;

public partial class ContestDoor
{
    SystemData Row => SystemTemplate.GetData(system)!;
    string Title => Localization.GetText(Row.NameIndex);

    bool IsOpen => SystemUnlockManager.Instance.IsOpen(system, window);

    ExChangeShopInfo? Counter => ExChangeBaseTemplate.GetData(shop) is { IsEnable: true } row ? row : null;

    void Enter()
    {
        if (!IsOpen) Refuse();
        else if (system == SystemID.Training) TrainingHouseManager.Instance.Enter();
        else UIManager.Open(window);
    }

    void Refuse()
    {
        MessageBox.ShowRoll(SystemUnlockManager.Instance.UnlockTip(system, window), "lock");
        AudioManager.Instance.PlaySound("sound/effects/not_possible");
    }

    void GoShopping() => ExchangeDoor.Of(shop).Enter();
}
