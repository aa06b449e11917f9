/*
 * Shows the sign-in days of one box and claims through the shared manager; WhyOver stays null
 * until the clock reaches EndTime.
 */
namespace Hemline;

public partial class UI_BoxGachaSignIn
{
    static BoxSignInManager Manager => BoxSignInManager.Instance;
    static ulong Now => (ulong)Clock.Now;

    SignItem[] Days => Manager.DaysOf(id);

    protected override string? WhyOver => Now < GachaActivityTemplate.Row(id).At(Now).EndTime ? null : Localization.GetText($"ErrorCode.{ErrorCode.PoolClosed}");

    async void Claim() => await Call(Manager.Claim(id));
}
