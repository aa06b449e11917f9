namespace Hemline;

/// What developers and tours ask of the server. A server for players knows none of it.
[Module("developer")]
public interface IDeveloper
{
    /// So many fit into a tile.
    public const int MostAtOnce = 999_999;

    /// With keeptime it is gone after so many seconds.
    Reply additem(int itemid, int num, ulong keeptime = 0);

    /// The attachment is written like a cell: 100001,5;100003,1.
    void addgift(string title, string attachment, GiftTypeEnum type);

    AddMyShopCustomerResponseData addcustomer();

    /// As if she had been through every lesson.
    void setguidemask();

    void clock(uint seconds);
    void fail(string call, int code);
    void drop(int answers);
    void set(string memory, string json);
    void takeover();
}

/// How many wait now.
public sealed record AddMyShopCustomerResponseData(int count);

public static partial class ErrorCode
{
    public const int NoSuchItem = 367001;
    public const int NoSuchCount = 367002;
}
