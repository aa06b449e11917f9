/*
 * Shows one wish activity and the pieces it asks for. OnOpening builds the list from the
 * activity's row, OnOpen scrolls it and asks the server anew what is paid, and OnClose keeps the
 * way and the sought item for OnOpening and OnOpen to use.
 */
namespace Hemline;

public partial class UI_ActivityClothingGuide
{
    ActivityClothingGuideData wish = null!;
    WishList wishes = null!;

    static ActivityClothingGuideManager Manager => ActivityClothingGuideManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    SuitData? Suit => SuitTemplate.GetData(wish.SuitID);
    bool CanClaim => Manager.HasNews(Activity);
    string Verb => Manager.IsGet(ActivityID) ? Texts.UI_Collection.Taken : Texts.Common.Claim;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        wish = ActivityClothingGuideTemplate.Of(ActivityID) ?? throw new MissingRow("ActivityClothingGuideTemplate", ActivityID);
        // The activity's ID in the key keeps the pieces counted out here apart from those of other
        // activities.
        wishes = new(wish.Targets, $"ActivityClothingGuideManager.SelectPart{ActivityID}", way: way);
    }

    /// Perhaps she has been paid on another device.
    protected override async void OnOpen()
    {
        controls.Wishes.MaterialItemList.ScrollTo(wishes.PlaceOf(sought));
        Manager.Take((await Call(Server.Work.getClothingGuideRewardInfo(showLoading: false))).zyzyreward);
    }

    protected override void OnClose() => (way, sought) = (wishes.Way?.ID ?? 0, wishes.Sought);

    async void Claim()
    {
        // CanClaim is also false once she is paid, so this must be tested first to give the right
        // hint.
        if (Manager.IsGet(ActivityID)) MessageBox.ShowRoll(Texts.UI_ActivityClothingGuide.IsGotHintText);
        else if (!CanClaim) MessageBox.ShowRoll(Texts.UI_ActivityClothingGuide.NoCollectHintText);
        else await Call(Manager.Claim(ActivityID));
    }
}
