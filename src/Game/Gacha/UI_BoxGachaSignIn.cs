namespace Hemline;

public sealed record BoxDay(int Number, TemplateIDCount Reward);

public partial class UI_BoxGachaSignIn
{
    BoxDay[] days = [];

    static BoxSignInManager Manager => BoxSignInManager.Instance;

    bool CanClaim => Manager.CanClaim(id);
    string Goodbye => Manager.Claimed(id) < days.Length ? Texts.UI_BoxGachaSignIn.Tomorrow : Texts.Common.OK;

    protected override void OnOpening() => days = [.. GachaActivityTemplate.Row(id).BoxGachaSignInReward.Select((reward, place) => new BoxDay(place + 1, reward))];

    public bool IsHad(BoxDay day) => day.Number <= Manager.Claimed(id);
    public bool IsToday(BoxDay day) => CanClaim && day.Number == Manager.Claimed(id) + 1;

    async void Claim() => await Call(Manager.Claim(id));
}
