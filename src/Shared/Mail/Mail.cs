namespace Hemline;

/// Who has sent it, and so where it lies. Nothing shows what lies in the third place.
public enum GiftTypeEnum { GIFT_SYSTEM = 1, GIFT_USER, GIFT_FAMILY }

/// Title names a letter, whose words are the texts "Letter.Title" and "Letter.Title.Text" with desc in it; a friend's gift has her name there.
/// Prop 1 or 2 marks what only owners of a card receive.
public sealed record Gift_Data(int id, string title, string desc, TemplateIDNumber[] content, ulong time, int prop, int sender)
{
    /// So long it waits in the box.
    public const int Days = 30;
}
public sealed record GiftList_Data(Gift_Data[] data, int pagecount);

/// Something that the player has taken out already.
public sealed record GiftHistory_Data(int id, string title, string desc, TemplateIDNumber[] content, ulong time, int sender);
public sealed record GiftHistoryList_Data(GiftHistory_Data[] data, int pagecount);

/// How much waits.
public sealed record GiftCountList_Data(int system_count, int user_count, int family_count);

public sealed record GetAttachmentResponseData(TemplateIDNumber[] items, GiftCountList_Data gift_count) : Reply;

[Module("gift")]
public interface IGift
{
    [Reads] GiftList_Data getlist(int pagesize, int pageindex, GiftTypeEnum type);
    [Reads] GiftHistoryList_Data gethistory(int pagesize, int pageindex, GiftTypeEnum type);
    [Reads] GiftCountList_Data getcount();

    /// The number 0 stands for all of that type.
    GetAttachmentResponseData getattachment([Comma] int[] giftids, GiftTypeEnum type);
}

public sealed partial record LoginResponseData_Player
{
    public GiftCountList_Data? gift_count { get; set; }
}

public static partial class SystemID
{
    public const string Mail = "15";
}

public static partial class SyncFlag
{
    public const ulong Gift = 4;
}

public static partial class ErrorCode
{
    public const int LetterIsGone = 675201;
}
