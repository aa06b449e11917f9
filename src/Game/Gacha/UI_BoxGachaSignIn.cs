namespace Hemline;

public partial class UI_BoxGachaSignIn
{
    SignItem[] days = [];

    static BoxSignInManager Manager => BoxSignInManager.Instance;
    static ulong Now => (ulong)Clock.Now;


    protected override string? WhyOver => Now < GachaActivityTemplate.Row(id).At(Now).EndTime ? null : Localization.GetText($"ErrorCode.{ErrorCode.PoolClosed}");

    protected override void OnOpening() => Show();

    void Show() => days = SignItem.Calendar(GachaActivityTemplate.Row(id).BoxGachaSignInReward, Manager.Claimed(id), Manager.CanClaim(id));

    async void Claim()
    {
        await Call(Manager.Claim(id));
        Show();
    }
}
