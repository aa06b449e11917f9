namespace Hemline;

/// A reply that may carry what changed for the player. That is merged before anyone sees the reply.
public record Reply
{
    public UpdatePlayer_Data? sync_data { get; set; }
}

/// New totals, never differences. What is null hasn't changed. Each feature adds its part in its own folder.
public sealed partial record UpdatePlayer_Data
{
    public int? gold { get; set; }

    /// All that she has ever learnt.
    public int? exp { get; set; }
    public int? free_ruby { get; set; }
    public int? buy_ruby { get; set; }
    public int? power { get; set; }
    public int? powerlimit { get; set; }

    /// How many different pieces of clothing she has.
    public int? collect { get; set; }

    public DropItem_Data[]? items { get; set; }

    /// Guids of items of which nothing is left.
    public long[]? zero { get; set; }

    /// Story items gained.
    public int[]? album { get; set; }

    /// These two come whole.
    public int[]? blueprint { get; set; }
    public Dictionary<string, int>? postcard { get; set; }
}

/// One owned item, as it is now.
public sealed record DropItem_Data(long guid, int id, int num, ulong time, ItemType type, uint property, ulong? endtime);

/// So many of an item, as the server sends it.
public sealed record TemplateIDNumber(int templateid, int num)
{
    /// She had that piece already. It was unpicked, and this is what she got instead.
    public TemplateIDNumber[]? left { get; init; }
}

/// A reply with presents, even if she has paid for them.
public interface IPresents
{
    TemplateIDNumber[] items { get; }
}

/// A reply that says what the player has got for her money.
public interface IPurchase
{
    TemplateIDNumber items { get; }
}
