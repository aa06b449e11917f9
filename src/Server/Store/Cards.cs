namespace Hemline.GameServer;

/// The cards of one player, by their items. They pay each day and are kind to her meanwhile.
public sealed class Cards
{
    public Dictionary<int, HeldCard> All { get; set; } = [];

    internal IEnumerable<int> At(ulong now) => All.Where(card => now < card.Value.EndTime).Select(card => card.Key);

    internal IEnumerable<ulong> EndsBefore(ulong now) => All.Values.Where(card => card.EndTime <= now).Select(card => card.EndTime - 1);

    /// The first of its days is today, so a card for a week pays seven times. What is left of another one isn't lost.
    internal void Extend(int card, int num, ulong now)
    {
        var held = All.GetValueOrDefault(card) ?? new(0, 0);
        All[card] = held with { EndTime = Math.Max(Calendar.Tomorrow(now) - Calendar.DaySeconds, held.EndTime) + checked((ulong)(StoreVIPCardTemplate.Row(card).LastTime * num)) * 86_400, IsOver = false };
    }

    internal Dictionary<string, VIPCardData> Tell(ulong now) => All.ToDictionary(card => $"{card.Key}", card => card.Value switch
    {
        var held => new VIPCardData(card.Key, held.EndTime, HasPaidToday(held, now) ? 1 : 0, held.Collected),
    });

    internal static bool HasPaidToday(HeldCard card, ulong now) => Calendar.Today(card.Collected) == Calendar.Today(now);
}

/// IsOver: her client knows that it has ended.
public sealed record HeldCard(ulong EndTime, ulong Collected, bool IsOver = false);
