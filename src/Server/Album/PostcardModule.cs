namespace Hemline.GameServer;

public sealed class PostcardModule(Account player) : IPostcard
{
    public XieHouPostcardData[] geteventccards(int? eventid) =>
        [.. player.Get<MeetPostcards>().Saved.Where(saved => eventid == null || saved.Event == eventid).Select(saved => saved.Card)];
}

/// What the player has kept of her dolls' meetings, in the order in which the album shows it.
public sealed class MeetPostcards
{
    public List<SavedMeetPostcard> Saved { get; set; } = [];
}

/// A card, and the event on which they met.
public sealed record SavedMeetPostcard(int Event, XieHouPostcardData Card);
