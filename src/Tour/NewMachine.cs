namespace Hemline;

/// A machine on which only that is drawn which is drawn before the rest. For everything else somebody would wait there, so a tour that shows it fails.
static class NewMachine
{
    public static string? Play(string file, string language, Func<string?> play)
    {
        TableManager.Instance.Use(new ContentStore(GameStart.Delivery, language));
        string[] first = [.. File.ReadLines(Path.Combine(GameStart.Folder, "content", "rules", "first.csv")).Where(line => line is not ("" or ['#', ..])).Skip(1)];
        first = [.. first, .. NewcomerTemplate.All.Where(luggage => luggage.Num + luggage.Gift > 0).Select(luggage => Items.IconPath(luggage.Item))];
        first = [.. first, .. first.Select(name => name.Replace("icons/clothes/", "heroine/layers/"))];
        var pictures = new PictureTemplate();
        foreach (var picture in PictureTemplate.All) pictures.Add(first.Any(picture.Path.StartsWith) ? picture : picture with { Sheet = $"later/{picture.Path}" });

        SortedSet<string> late = [];
        string? failure = null;
        TableManager.Instance.With([pictures], () =>
        {
            PicturesToCome.Begin(name => late.Add(name));
            failure = play();
            PicturesToCome.End();
        });
        return late.Count == 0 ? failure : $"{file} shows pictures that are drawn later. They belong into content/rules/first.csv: {string.Join(", ", late)}";
    }
}
