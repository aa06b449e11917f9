namespace Hemline.GameServer;

/// Townspeople look into her rooms: most of them soon after a room was hung up, the last one ten days later. Who comes, when, and what she thinks of it
/// follows from the room. So nobody has to be there when it happens: her next heartbeat lets in whoever has come since.
public sealed class GalleryGuests(Account player, World world, GalleryWorks works)
{
    const ulong Days = 10, Never = ulong.MaxValue;

    /// Of a hundred, so many would look into an empty room, and more for everything that there is to see.
    const int Curious = 20, ForAThing = 4, ForALight = 8, ForCompany = 6;

    /// Of a hundred who like it, so many follow her from then on. The first one does it sooner.
    const int Loyal = 12, HeartsForTheFirst = 4;

    readonly GalleryVisits visits = player.Get<GalleryVisits>();

    /// Whether somebody has come.
    public bool LetIn()
    {
        // Nobody has come yet who was let in by a clock that was ahead.
        if (visits.GuestsUntil > world.Now) (visits.GuestsUntil, visits.NextGuest) = (world.Now, 0);
        if (world.Now < visits.NextGuest) return false;
        var (before, next) = (visits.Guests, Never);
        foreach (var work in works.HungSince(player.Id, visits.GuestsUntil - Math.Min(visits.GuestsUntil, Days * Calendar.DaySeconds)))
        {
            var room = Room.Of(work);
            PVPStrangerData[] guests = [.. PVPStrangerTemplate.All.Where(person => room.Draws(person)).OrderBy(person => room.Comes(person))];
            var there = guests.Count(person => room.Comes(person) <= world.Now);
            if (there < guests.Length) next = Math.Min(next, room.Comes(guests[there]));
            if (there > work.Guests) Welcome(work, room, guests[work.Guests..there], there);
        }
        (visits.GuestsUntil, visits.NextGuest) = (world.Now, next);
        return visits.Guests > before;
    }

    void Welcome(GalleryWork work, Room room, PVPStrangerData[] guests, int there)
    {
        PVPStrangerData[] pleased = [.. guests.Where(room.Pleases)];
        works.Save(work with { Guests = there, Views = work.Views + guests.Length, Praise = work.Praise + pleased.Length });
        (visits.Guests, visits.LastGuest) = (visits.Guests + guests.Length, (pleased.LastOrDefault() ?? guests[^1]).OpenID);

        var author = works.Author(player.Id);
        var fans = author.Fans;
        foreach (var (hearts, person) in pleased.Index())
            if ((room.Luck(person, 4) < Loyal || visits.Fans.Count == 0 && work.Praise + hearts >= HeartsForTheFirst) && visits.Fans.Add(person.ID)) fans++;
        works.Save(author with { Praise = author.Praise + pleased.Length, Fans = fans, LastPraise = pleased.Length > 0 ? world.Now : author.LastPraise });
    }

    /// A room as somebody sees it who comes in.
    sealed record Room(int Number, ulong Time, int Interest, EquipItemTemplateData[] Pieces)
    {
        public static Room Of(GalleryWork work)
        {
            var bytes = new byte[work.Data.Length];
            var record = Convert.TryFromBase64String(work.Data, bytes, out var length) ? VisitGalleryServerData.Deserialize(bytes[..length]) : null;
            if (record == null) return new(work.ViewID, work.Time, Curious, []);
            var interest = Curious + ForAThing * record.GetItemData.Length + (record.PostProfileID == 0 ? 0 : ForALight) + ForCompany * (record.GetCharacterData.Length - 1);
            var pieces = record.GetItemData.Select(item => item.TemplateID).Concat(record.GetCharacterData.SelectMany(heroine => heroine.Equips));
            return new(work.ViewID, work.Time, interest, [.. pieces.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>().Where(piece => !piece.IsDefaultEquip)]);
        }

        /// From 0 to 99, and always the same for her and this room.
        public int Luck(PVPStrangerData person, int question) => (int)(Mix((ulong)Number * 1_000 + (ulong)person.ID * 10 + (ulong)question) % 100);

        public bool Draws(PVPStrangerData person) => Luck(person, 1) < Interest;

        public ulong Comes(PVPStrangerData person)
        {
            var late = (Luck(person, 2) * 100 + Luck(person, 5)) / 10_000.0;
            return Time + (ulong)(Days * Calendar.DaySeconds * late * late);
        }

        /// What is to her taste is worth a heart, and so is a whim.
        public bool Pleases(PVPStrangerData person)
        {
            const int Whim = 15, Most = 85;
            var liked = Pieces.Sum(piece => person.Taste.Count(taste => piece.Tags.Contains(taste) || piece.Attributes.Any(attribute => attribute.Key == taste)));
            return Luck(person, 3) < Math.Min(Most, Whim + 200 * liked / Math.Max(1, Pieces.Length * person.Taste.Length));
        }

        static ulong Mix(ulong number)
        {
            number = unchecked((number + 1) * 0x9E3779B97F4A7C15);
            number = unchecked((number ^ number >> 30) * 0xBF58476D1CE4E5B9);
            return number ^ number >> 31;
        }
    }
}
