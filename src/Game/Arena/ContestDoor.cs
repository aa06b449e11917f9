/*
 * A door to one contest: it shows the system's title, opens its window unless the unlock manager
 * refuses, and leads to the exchange shop, whose row counts only while enabled.
 */
namespace Hemline;

public partial class ContestDoor
{
    SystemData Row => SystemTemplate.GetData(system)!;
    string Title => Localization.GetText(Row.NameIndex);

    bool IsOpen => SystemUnlockManager.Instance.IsOpen(system, window);

    ExChangeShopInfo? Counter => ExChangeBaseTemplate.GetData(shop) is { IsEnable: true } row ? row : null;

    void Enter()
    {
        if (SystemUnlockManager.Instance.Refuses(system, window)) return;
        // Training is entered through its own manager and opens no window from here.
        if (system == SystemID.Training) TrainingHouseManager.Instance.Enter();
        else UIManager.Open(window);
    }

    void GoShopping() => ExchangeDoor.Of(shop).Enter();
}
