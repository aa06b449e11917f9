namespace Hemline;

/// A picture of the album, or a film of which it is one.
public sealed record Keepsake(ItemTemplateData Row)
{
    public static Keepsake[] All => [.. ItemTemplate.GetDatas(ItemType.AlbumCGShow).Select(row => new Keepsake(row))];

    [News(nameof(UI_AlbumCGShow)), News(nameof(UI_Album)), News(nameof(UI_Menu))]
    public static bool HaveNews => ItemManager.Instance.GetItems(ItemType.AlbumCGShow).Any(picture => picture.IsNew);

    /// Which contest brings it; 0 is none.
    int Contest => int.TryParse(Row.ExtParam1, out var contest) ? contest : 0;

    ItemBase? Owned => ItemManager.Instance.GetItem(Row.TemplateID);

    /// What no contest brings, everybody has seen; and so has whoever had won there before there was a picture of it.
    public bool IsSeen => Owned != null || Contest == 0 || StageManager.Instance.IsStageCompleted(Contest);
    public bool IsNew => Owned is { IsNew: true };
    public bool IsFilm => Film != "";
    public string Film => Row.ExtParam2;
    public string Picture => Row.IconPath;
    public string Caption => Localization.GetText(Row.DescriptionIndex);
    public string WhatIsMissing => Texts.UI_AlbumCGShow.Locked(StageTemplate.GetData(Contest) is { } stage ? Localization.GetText(stage.StageNameIndex) : "");

    /// The player has looked at it.
    public async Task See()
    {
        if (Owned is { IsNew: true } item) await ItemManager.MakeItemOld(item);
    }
}
