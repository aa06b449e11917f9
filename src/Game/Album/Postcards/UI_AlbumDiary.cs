namespace Hemline;

/// A place on the line. Without a card, only its number hangs there.
public sealed record PostcardSlot(int Number, Postcard? Card)
{
    static readonly float[] leanings = [-2, 1.5f, 1, -1.5f, 2.5f];

    /// No two that hang side by side lean alike.
    public float Lean => leanings[Number % leanings.Length];
}

public partial class UI_AlbumDiary
{
    PostcardSlot[] slots = [];

    /// Nobody is told so while they are still on their way.
    bool areNone;

    /// The server has kept them to itself, and can be asked again.
    bool areMissing;

    bool IsAwaited => slots.Length == 0 && !areNone && !areMissing;

    int Position => PostCardTemplate.All.ToList().FindIndex(kind => kind.Type == type);

    protected override void OnOpening() => Load();

    public void Select(PostCardType chosen)
    {
        type = chosen;
        Load();
    }

    void Turn(int pages) => Select(PostCardTemplate.All[Position + pages].Type);

    async void Load()
    {
        Hang(PicturePostcard.All(type));
        if (type != PostCardType.MeetPostcard) return;
        XieHouPostcard[]? meetings = null;
        try
        {
            meetings = await Call(PostcardManager.Instance.GetMeetPostcardList());
        }
        catch (Refused) { }
        // By then she may have gone on to other cards.
        if (type != PostCardType.MeetPostcard) return;
        Hang(meetings ?? []);
        areMissing = meetings == null;
        areNone = meetings?.Length == 0;
    }

    void Hang(Postcard?[] cards)
    {
        slots = [.. cards.Select((card, place) => new PostcardSlot(place + 1, card))];
        areNone = areMissing = false;
        controls.DiaryList.Position = 0;
    }
}

public partial class UI_AlbumDiary_Types_Item
{
    bool HasNews => kind.Type == PostCardType.MeetPostcard ? PostcardManager.Instance.HasNewMeetPostcard : PicturePostcard.HasNews(kind.Type);
}
