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

    /// Otherwise she would wait for them on a machine that draws slowly.
    [Theory]
    [InlineData("first-short")]
    [InlineData("first-long")]
    public void All_that_the_first_morning_shows_is_drawn_first(string morning)
    {
        string[] first = [.. File.ReadLines(Path.Combine(GameStart.Folder, "content", "rules", "first.csv")).Where(line => line is not ("" or ['#', ..])).Skip(1)];
        TableManager.Instance.Use(new ContentStore(GameStart.Delivery, "en"));
        first = [.. first, .. NewcomerTemplate.All.Where(luggage => luggage.Num + luggage.Gift > 0).Select(luggage => Items.IconPath(luggage.Item))];
        first = [.. first, .. first.Select(name => name.Replace("icons/clothes/", "heroine/layers/"))];
        var pictures = new PictureTemplate();
        foreach (var picture in PictureTemplate.All) pictures.Add(first.Any(picture.Path.StartsWith) ? picture : picture with { Sheet = $"later/{picture.Path}" });

        SortedSet<string> late = [];
        TableManager.Instance.With([pictures], () =>
        {
            PicturesToCome.Begin(name => late.Add(name));
            var failure = Tour.Play(Path.Combine(GameStart.Folder, "tests", "Guide", $"{morning}.txt"), Scratch.Folder());
            PicturesToCome.End();
            Assert.True(late.Count == 0, $"These are seen in the first morning, so they belong into content/rules/first.csv:\n{string.Join('\n', late)}");
            Assert.Null(failure);
            Assert.Contains(PictureTemplate.All, picture => picture.Sheet.StartsWith("later/", StringComparison.Ordinal));
        });
    }
}
