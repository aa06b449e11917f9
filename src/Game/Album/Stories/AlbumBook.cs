namespace Hemline;

/// Something to be read again: what was told around a contest, or one story. Missing says what keeps it shut.
public sealed record AlbumTale(int ID, int[] Stories, string Missing = "")
{
    public StoryCover Cover { get; } = new(Stories.FirstOrDefault());

    public bool IsOpen => Missing == "";
    public bool IsMarked => Stories.Contains(AlbumManager.ReadingMark);

    public void Read()
    {
        if (IsOpen) AlbumManager.Tell(Stories);
        else MessageBox.ShowRoll(Missing, "lock");
    }
}

/// A chapter or an event, with all that was told there. Missing says what keeps it shut.
public sealed record AlbumBook(int ID, string Title, string Picture, AlbumTale[] Tales, string Missing = "")
{
    public bool IsOpen => Missing == "";
    public bool IsMarked => Array.Exists(Tales, tale => tale.IsMarked);
    public string? Speaker => Tales.FirstOrDefault()?.Cover.Speaker;
    public int OpenTales => Tales.Count(tale => tale.IsOpen);

    /// What is still shut is passed over.
    public void ReadAll()
    {
        int[] stories = [.. Tales.Where(tale => tale.IsOpen).SelectMany(tale => tale.Stories)];
        if (stories.Length > 0) AlbumManager.Tell(stories);
        else MessageBox.ShowRoll(Texts.UI_AlbumStory.NoUnlockHintText, "lock");
    }
}
