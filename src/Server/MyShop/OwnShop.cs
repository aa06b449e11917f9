using System.Text.Json.Serialization;

namespace Hemline.GameServer;

/// A player's shop, and everything that has happened in it.
public sealed class OwnShop
{
    public string Name { get; set; } = "";
    public int Exp { get; set; }

    /// Who waits, by the numbers of their rows. New ones come to the end.
    public List<int> Line { get; set; } = [];

    /// From when on the next one is on her way.
    public ulong LastArrival { get; set; }

    /// How often each has been here. Whoever was here least comes first.
    public Dictionary<int, int> Visits { get; set; } = [];

    /// How many of her wishes each has had answered. The next one follows only then.
    public Dictionary<int, int> Answered { get; set; } = [];

    /// The day on which somebody last came with each wish.
    public Dictionary<int, long> Asked { get; set; } = [];
    public Dictionary<int, RareFriend> Friends { get; set; } = [];

    /// Whom the player invites when she invites somebody rare. 0 is nobody, and null is whoever comes first.
    public int? Vip { get; set; }

    public ulong OnlineIncome { get; set; }
    public ulong OfflineIncome { get; set; }
    public int Customers { get; set; }

    public SeasonBook Season { get; set; } = new();

    /// Of the other seasons. A clock that was ahead comes back to them, and none pays twice.
    public List<SeasonBook> Closed { get; set; } = [];

    /// What stands in the window while she is away.
    public WindowRun? Run { get; set; }

    /// By topic.
    public Dictionary<int, WindowOutfit> BestOutfits { get; set; } = [];

    /// The table says so, and it may say something else tomorrow.
    [JsonIgnore]
    public MyShopLevelData Level => MyShopLevelTemplate.Of(Exp);
}

/// What a shop has earned in one season.
public sealed class SeasonBook
{
    public int ID { get; set; }
    public ulong OnlineIncome { get; set; }
    public ulong OfflineIncome { get; set; }
    public int Customers { get; set; }

    /// She has had her prize.
    public bool IsPaid { get; set; }

    public long Income() => (long)(OnlineIncome + OfflineIncome);
}

/// Understood is on how many of her visits. Rewards are those that have been taken.
public sealed class RareFriend
{
    const int ExpForEach = 100;

    public int Understood { get; set; }
    public List<int> Rewards { get; set; } = [];

    public int Exp => Understood * ExpForEach;
    public RareCustomterExpOrGotReward ToReply() => new(Exp, [.. Rewards]);
}

/// An outfit in the window, from the second in which it was put there. It ends after so many seconds, or with the season.
public sealed record WindowRun(ulong Start, ulong End, int Topic, int Score, long[]? Equips)
{
    public ulong SecondsAt(ulong now) => Math.Max(Start, Math.Min(now, End)) - Start;
}

public sealed record WindowOutfit(int Score, long[] Equips);
