/*
 * Pays the coins, then the experience, in timed steps, and only afterwards reports everything as
 * shown.
 */
namespace Hemline;

public partial class UI_MyShop_OfflineResult
{
    bool canLeave;

    public override bool IsAllShown => canLeave;

    protected override async void OnOpen()
    {
        await Seconds(0.3);
        controls.Till.Pay();
        await Seconds(0.5);
        controls.Till.Learn();
        await Seconds(0.6);
        canLeave = true;
    }
}
