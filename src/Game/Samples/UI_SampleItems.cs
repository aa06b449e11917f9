/*
 * Supplies a fixed set of items, each with a number and a mark that may be empty, and shows a
 * short message as it opens.
 */
namespace Hemline;

public partial class UI_SampleItems
{
    readonly (int id, int num, string mark)[] items =
    [
        (100001, 1200, ""), (100003, 20, ""), (203001, 3, "new"), (100005, 1, "locked"),
        (720012, 1, "worn"), (720008, 2, "new"), (720013, 1, "sold-out"), (720001, 1, "owned"),
    ];
    readonly int[] carousel = [720007, 720008, 720012, 720013, 720014, 720015];
    int count = 3;

    protected override void OnOpen() => MessageBox.ShowRoll(Texts.UI_SampleItems.Saved, "check");
}
