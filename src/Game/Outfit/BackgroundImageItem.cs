namespace Hemline;

/// A picture behind a dressed figure. Crude: it waits for the inventory's own.
public sealed class BackgroundImageItem(int templateID, string imagePath)
{
    public long Guid { get; set; }
    public int TemplateID => templateID;
    public string ImagePath => imagePath;
}
