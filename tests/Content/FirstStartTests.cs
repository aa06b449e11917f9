/*
 * Builds the same small content twice, once undisturbed and once with an order for one picture,
 * and compares the delivered files. During the second build a callback notes which pictures the
 * table names and which already have their sheet.
 */
using Hemline.ContentBuilding;

namespace Hemline.Tests;

/// A game that runs while its pictures are still being drawn.
public class FirstStartTests
{
    [Fact]
    public void What_a_game_asks_for_is_delivered_before_the_rest_and_in_the_end_all_is_the_same()
    {
        const string Asked = "icons/clothes/dress/mint-tea", Later = "portraits/half/odette";
        using var content = new SmallContent();
        content.Build("patient");
        var whole = content.Files();
        Directory.Delete(content.Delivered, recursive: true);

        // Both sets only grow over the calls, so a picture missing from the first at the end was
        // never seen delivered by the callback.
        HashSet<string> here = [], known = [];
        var orders = new Orders(() =>
        {
            var files = new ContentStore(content.Delivered, "en");
            foreach (var picture in content.Table<PictureTemplate>("pictures").Rows)
            {
                known.Add(picture.Path);
                if (files.Find(picture.Sheet) != null) here.Add(picture.Path);
            }
        });
        orders.Add(Asked);
        content.Build("hurried", orders);

        Assert.Contains(Asked, here);
        Assert.DoesNotContain(Later, here);
        Assert.Contains(Later, known);
        Assert.Equal(whole, content.Files());
    }
}
