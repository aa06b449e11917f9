namespace Hemline.GameServer;

/// Whose doll is on the road, and until when.
[Stored("Finish, Start")]
public sealed record DollOnTheRoad([Key] string Player, int Doll, int Heroine, ulong Start, ulong Finish);

/// Two dolls who were on the road at the same time may have met. There is one card of it, and one of the two has it.
sealed class Meetings(Account player, World world)
{
    const int Whole = 100, MostAsked = 20, Remembered = 5;

    static ExploreCostTemplateData Cost => ExploreCostTemplate.Cost;

    /// Somebody in town has a way with the post: the card is home before the doll.
    public void WriteAhead(DollJourneys journeys)
    {
        if (player.Random(Whole) < Cost.LetterChance) journeys.Receive(Write(journeys, SomebodyInTown()));
    }

    public void Meet(DollJourneys journeys, ExploreData journey)
    {
        if (journeys.Card != null || player.Random(Whole) >= Cost.MeetChance) return;
        var others = world.Rows<DollOnTheRoad>().Where($"Start < {journey.endtime} AND Finish > {journey.starttime} AND Player <> {player.Id} LIMIT {MostAsked}");
        journeys.Card = Write(journeys, others.Length > 0 ? Describe(others[player.Random(others.Length)]) : SomebodyInTown());
    }

    /// One that she hasn't got yet and that hasn't just come, if there is any.
    XieHouPostcardData Write(DollJourneys journeys, XieHouPostcardData other)
    {
        var known = player.Get<MeetPostcards>().Saved.Select(saved => saved.Card.id).Concat(journeys.Written).ToHashSet();
        XieHouPostcardTemplateData[] cards = [.. XieHouPostcardTemplate.All.Where(card => !known.Contains(card.ID))];
        if (cards.Length == 0) cards = [.. XieHouPostcardTemplate.All];
        var card = cards[player.Random(cards.Length)].ID;
        journeys.Written = [.. journeys.Written.TakeLast(Remembered - 1), card];
        return other with
        {
            guid = $"{player.Id}.{++journeys.Cards}",
            time = world.Now,
            id = card,
            doll1 = journeys.Doll,
            pname1 = player.Get<Profile>().Nickname,
            aname1 = NameOf(player, EquipItemTemplate.Row(journeys.Doll).RoleSpecific),
        };
    }

    /// Empty until the player calls her something else. The client then knows her name in its own language.
    static string NameOf(Account owner, int heroine) => owner.Get<Heroines>().All.GetValueOrDefault(heroine)?.Name ?? "";

    XieHouPostcardData Describe(DollOnTheRoad met)
    {
        var other = world.Player(met.Player);
        return new("", 0, 0, met.Player, 0, met.Doll, "", "", other.Get<Profile>().Nickname, NameOf(other, met.Heroine));
    }

    XieHouPostcardData SomebodyInTown()
    {
        var (people, dolls) = (Array.FindAll([.. NPCTemplate.All], person => person.IsShow == 1), WawaPoseTemplate.All);
        return new("", 0, 0, Townspeople.NameOf(people[player.Random(people.Length)].ID), 0, dolls[player.Random(dolls.Count)].ID, "", "", "", "");
    }
}
