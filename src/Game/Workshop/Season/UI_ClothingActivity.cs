/*
 * Shows the wish list for the pieces of the patterns chosen this season, and leads to the sewing
 * table. OnOpening builds the list, and OnOpen scrolls it to the piece sought. OnClose keeps the
 * way and the piece as numbers, from which the list finds its place again.
 */
namespace Hemline;

public partial class UI_ClothingActivity
{
    WishList? wishes;

    static ActivityComposeManager Season => ActivityComposeManager.Instance;

    ActivityMainData Activity => ActivityMainTemplate.Row(ActivityID);
    bool IsShown => wishes != null && Season.Season != null;
    string Hint => Season.Season is { } season ? Texts.UI_ClothingActivity.NoSelectText(season.ActivityTimes) : Texts.UI_ClothingActivity.OutOfSeason;

    protected override string? WhyOver => ActivityManager.WhyOver(ActivityID);

    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        // Without a season or a choice no list is built, and IsShown stays false.
        if (Season.Season is not { } season || Season.Chosen.Length == 0) return;
        int[] pieces = [.. Season.Chosen.Select(pattern => BlueprintTemplate.Row(pattern).EquipTemplateID)];
        wishes = new(pieces, ActivityComposeManager.KeyOf(season.ID), isAnew: true, way);
    }

    protected override void OnOpen()
    {
        if (wishes != null) controls.Wishes.MaterialItemList.ScrollTo(wishes.PlaceOf(sought));
    }

    /// <summary>
    /// 0 stands for no way or no piece.
    /// </summary>
    protected override void OnClose() => (way, sought) = (wishes?.Way?.ID ?? 0, wishes?.Sought ?? 0);

    static void GoToCompose()
    {
        if (SystemUnlockManager.Instance.Refuses("11")) return;
        if (Season.IsSetFull) MessageBox.ShowRoll(Texts.UI_ActivityCompose_Confirm.SetHalfBlueprintIsFull, "scissors");
        else UI_Compose.Open();
    }
}
