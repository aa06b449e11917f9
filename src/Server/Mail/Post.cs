namespace Hemline.GameServer;

[Stored("Player, IsTaken")]
public sealed record Mail(
    [Key] string Player, [Key] int ID, string Title, string Text, TemplateIDCount[] Items, ulong Time, bool IsTaken,
    bool IsFromFriend, int Sender, int Prop, bool IsFromFamily = false)
{
    public TemplateIDNumber[] Content => [.. Items.Select(item => new TemplateIDNumber(item.TemplateID, item.Count))];
    public bool WaitsAt(ulong now) => !IsTaken && Time + Gift_Data.Days * Calendar.DaySeconds > now;
}

/// Brings a player what she can't be handed now.
public static class Post
{
    /// The title names a letter, so that each reads her own language: texts.csv has "Letter.Title", and "Letter.Title.Text" with the value as {0}.
    public static void Send(World world, Account to, string title, string value, params TemplateIDCount[] items) =>
        Deliver(world, to, sender: 0, title, value, items);

    /// Each thing only once, with its whole number.
    public static TemplateIDCount[] Bundle(IEnumerable<TemplateIDCount> items) =>
        [.. items.GroupBy(item => item.TemplateID, item => item.Count).Select(same => new TemplateIDCount(same.Key, same.Sum()))];

    /// Lies in the friends' part of her box, under the name of who gives it.
    public static void Give(World world, Account from, Account to, params TemplateIDCount[] items) =>
        Deliver(world, to, CorrespondentTemplateData.Friend, from.Get<Profile>().Nickname, "", items);

    /// Neighbours are named in the language of whoever reads it, so their number stands inside.
    public static void Give(World world, PVPStrangerData from, Account to, params TemplateIDCount[] items) =>
        Deliver(world, to, CorrespondentTemplateData.Friend, "", from.OpenID, items);

    /// She neither has it, nor does it lie in a letter that she hasn't opened.
    public static bool Lacks(World world, Account player, int item) =>
        player.Count(item) == 0 && !world.Rows<Mail>().All(player.Id).Any(mail => mail.WaitsAt(world.Now) && mail.Items.Any(gift => gift.TemplateID == item));

    internal static void Deliver(World world, Account to, int sender, string title, string value, TemplateIDCount[] items, bool isFromFamily = false)
    {
        var number = ++to.Get<Letterbox>().LastMail;
        var isFromFriend = sender == CorrespondentTemplateData.Friend;
        world.Rows<Mail>().Save(new(to.Id, number, title, value, items, world.Now, IsTaken: false, isFromFriend, sender, Prop: 0, isFromFamily));
        to.Notify(SyncFlag.Gift);
    }
}

public sealed class Letterbox
{
    public int LastMail { get; set; }

    /// Counted in days since 1970: the first, and the last on which the town's letters were brought.
    public long FirstDay { get; set; }
    public long LastRound { get; set; }

    /// Which of her days that is, counted from 1.
    public long DayAt(ulong now) => FirstDay == 0 ? 1 : Calendar.Today(now) - FirstDay + 1;

    /// The last birthday on which somebody has written to her, and how many there have been.
    public long LastBirthday { get; set; }
    public int Birthdays { get; set; }

    /// Letters of the town that she has had.
    public List<int> Letters { get; set; } = [];
}
