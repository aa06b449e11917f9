namespace Hemline.GameServer;

/// A room that hangs in the gallery. Of its views so many were townspeople. Whoever only reads its eight digits can ask for it by them. The town's paper prints none without its owner's leave.
[Stored("Time", "Player, Time", "Class, Time", "Class, Praise", "Class, Views", "Praise", "ViewID")]
public sealed record GalleryWork(
    [Key] string Keyname, int ViewID, string Player, ulong Time, int Class, int Frame, int Attach, string Title, string Data, int Views, int Praise,
    bool MayBePrinted = false, int Guests = 0);

/// What others see of somebody's work as a whole.
[Stored]
public sealed record GalleryAuthor([Key] string Player, int Works, int Praise, int Fans, ulong LastPraise);

/// A player's leave to lay down one picture. It ends when the picture has become that of a work.
[Stored]
public sealed record GalleryPicture([Key] string Player, string Keyname, string Secret, ulong End, bool IsThere)
{
    public bool Allows(string keyname, string signature, byte[] picture, ulong now) =>
        !IsThere && now <= End && keyname == Keyname && signature == VisitGallery.Sign(Secret, Keyname, picture);
}

/// Whoever has praised a work can't do it again.
[Stored("Player, Time")]
public sealed record GalleryPraise([Key] string Player, [Key] string Keyname, ulong Time);

/// All that hangs in the gallery.
public sealed class GalleryWorks(World world)
{
    const int LongestKey = 40;

    readonly Rows<GalleryWork> works = world.Rows<GalleryWork>();
    readonly Rows<GalleryAuthor> authors = world.Rows<GalleryAuthor>();
    readonly Rows<VisitingCard> cards = world.Rows<VisitingCard>();

    public GalleryAuthor Author(string player) => authors.Find(player) ?? new(player, 0, 0, 0, 0);
    public void Save(GalleryAuthor author) => authors.Save(author);

    public GalleryWork Find(string keyname, int whenGone = ErrorCode.WorkIsGone)
    {
        var work = keyname is { Length: 8 } && int.TryParse(keyname, System.Globalization.NumberStyles.None, null, out var number)
            ? works.Where($"ViewID = {number} LIMIT 1").FirstOrDefault()
            : keyname.Length <= LongestKey ? works.Find(keyname) : null;
        return work ?? throw new Refused(whenGone);
    }

    public VisitGalleryWorkItemData[] Page(int index, Func<int, GalleryWork[]> read)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(index);
        return [.. read(checked(index * VisitGallery.WorksOnPage)).Select(Describe)];
    }

    public GalleryWork[] Newest(int from, int count) => works.Where($"Time > 0 ORDER BY Time DESC, Keyname LIMIT {count} OFFSET {from}");
    public GalleryWork[] HungSince(string player, ulong time) => works.Where($"Player = {player} AND Time >= {time} ORDER BY Time");
    public GalleryWork[] By(string player, int from) => works.Where($"Player = {player} ORDER BY Time DESC, Keyname LIMIT {VisitGallery.WorksOnPage} OFFSET {from}");

    public GalleryWork[] In(int theme, int type, int from) => type switch
    {
        1 => works.Where($"Class = {theme} ORDER BY Time DESC, Keyname LIMIT {VisitGallery.WorksOnPage} OFFSET {from}"),
        2 => works.Where($"Class = {theme} ORDER BY Views DESC, Keyname LIMIT {VisitGallery.WorksOnPage} OFFSET {from}"),
        _ => works.Where($"Class = {theme} ORDER BY Praise DESC, Keyname LIMIT {VisitGallery.WorksOnPage} OFFSET {from}"),
    };

    public VisitGalleryWorkItemData Describe(GalleryWork work) =>
        new(work.Keyname, work.Views, work.Praise, cards.Find(work.Player)?.Nickname ?? "", work.Frame, work.Player);

    public VisitGalleryOneWorkInfo Show(GalleryWork work)
    {
        var author = PVPStrangerTemplate.Find(work.Player) is { } neighbour ? neighbour.AsFriend(world.Now) : cards.Find(work.Player)?.ToReply();
        return new(
            work.Player, work.Keyname, $"{work.ViewID:D8}", work.Data, author?.hashkey ?? "", author?.exp ?? 0, author?.nickname ?? "", work.Attach, work.Title, work.Frame,
            work.Views, work.Praise, author?.headframe ?? 0);
    }

    public void Hang(GalleryWork work)
    {
        works.Save(work);
        var author = Author(work.Player);
        Save(author with { Works = author.Works + 1 });
    }

    public void TakeDown(GalleryWork work)
    {
        works.Delete(work);
        var author = Author(work.Player);
        Save(author with { Works = author.Works - 1, Praise = author.Praise - work.Praise });
    }

    public void Save(GalleryWork work) => works.Save(work);

    /// Eight digits that nobody else's work has. Who comes to see it follows from them, so they are her luck.
    public int NewNumber(Account author)
    {
        while (true)
        {
            var number = 10_000_000 + author.Random(90_000_000);
            if (works.Count($"ViewID = {number}") == 0) return number;
        }
    }

    /// Those who live here have furnished first, and go on. A call finds only what hung there before it, so this comes with signing in.
    public void HangNeighbours()
    {
        var hung = authors.Find(Everybody);
        // Towns in which all rooms have hung from the beginning don't know since when.
        var since = hung == null ? world.Now - FirstWeeks : hung.LastPraise == 0 ? world.Now : hung.LastPraise;
        var due = NeighboursRoomTemplate.All.Where(room => room.HungAt(world.Now) > since).ToArray();
        if (due.Length == 0 && hung?.LastPraise > 0) return;
        var count = NeighboursRooms;
        foreach (var room in due)
        {
            var time = room.HungAt(world.Now);
            if (works.Find(room.Keyname) is { } before) works.Save(before with { Time = time, Class = ThemeOf(room, time) });
            else
            {
                // Whoever comes later has been seen by few.
                var share = hung == null ? 1 : 8;
                var work = new GalleryWork(
                    room.Keyname, room.ViewID, room.AuthorID, time, hung == null ? room.ClassID : ThemeOf(room, time), room.FrameID, 0, "", "", room.Views / share, room.Praise / share);
                Hang(work);
                var author = Author(room.AuthorID);
                Save(author with { Praise = author.Praise + work.Praise });
                count++;
            }
        }
        Save(new GalleryAuthor(Everybody, count, 0, 0, LastPraise: world.Now));
    }

    /// Whoever comes late for her theme takes the one of the season.
    static int ThemeOf(NeighboursRoomData room, ulong time) =>
        VisitGalleryClassTemplate.Row(room.ClassID).IsOpenAt(time) ? room.ClassID : VisitGalleryClassTemplate.Open(time).Last().ClassID;

    public int NeighboursRooms => authors.Find(Everybody)?.Works ?? 0;

    /// What they have hung up in that time is there when the gallery opens.
    const ulong FirstWeeks = 10 * 7 * Calendar.DaySeconds;

    /// In her row stands how many of their rooms hang already, and when the last one came.
    const string Everybody = "";
}
