namespace Hemline;

/// The drawings from which figures were last put together. Whoever takes one has it alone until she puts it back, so a change
/// of shoes reads only the shoes.
static class LayerShelf
{
    const long Room = 24_000_000;

    static readonly Lock door = new();

    /// The one that was put back last comes last.
    static readonly OrderedDictionary<string, LoadedPicture> shelf = [];
    static long used;
    static int generation;

    /// To be handed in again, so that a drawing from before a new delivery isn't put back.
    public static int Generation => generation;

    public static LoadedPicture? Take(string path)
    {
        lock (door)
        {
            if (!shelf.Remove(path, out var picture)) return null;
            used -= BytesOf(picture);
            return picture;
        }
    }

    public static void PutBack(LoadedPicture picture, int taken)
    {
        lock (door)
        {
            if (taken != generation || !shelf.TryAdd(picture.Path, picture))
            {
                picture.Image.Dispose();
                return;
            }
            used += BytesOf(picture);
            while (used > Room) ThrowAway(shelf.GetAt(0).Value);
        }
    }

    public static void Clear()
    {
        lock (door)
        {
            generation++;
            while (shelf.Count > 0) ThrowAway(shelf.GetAt(0).Value);
        }
    }

    static void ThrowAway(LoadedPicture picture)
    {
        shelf.Remove(picture.Path);
        used -= BytesOf(picture);
        picture.Image.Dispose();
    }

    static long BytesOf(LoadedPicture picture) => picture.Image.Info.BytesSize;
}
