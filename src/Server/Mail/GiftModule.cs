namespace Hemline.GameServer;

public sealed class GiftModule(Account player, World world) : IGift, ILogin
{
    const int MostPerPage = 50;

    readonly Rows<Mail> mails = world.Rows<Mail>();

    public void LogIn(LoginResponseData_Player login) => login.gift_count = getcount();

    public GiftList_Data getlist(int pagesize, int pageindex, GiftTypeEnum type)
    {
        var (page, pages) = Page(isTaken: false, type, pagesize, pageindex);
        return new([.. page.Select(mail => new Gift_Data(mail.ID, mail.Title, mail.Text, mail.Content, mail.Time, mail.Prop, mail.Sender))], pages);
    }

    public GiftHistoryList_Data gethistory(int pagesize, int pageindex, GiftTypeEnum type)
    {
        var (page, pages) = Page(isTaken: true, type, pagesize, pageindex);
        return new([.. page.Select(mail => new GiftHistory_Data(mail.ID, mail.Title, mail.Text, mail.Content, mail.Time, mail.Sender))], pages);
    }

    public GiftCountList_Data getcount() => Count(Waiting);

    public GetAttachmentResponseData getattachment(int[] giftids, GiftTypeEnum type)
    {
        var waiting = Waiting;
        Mail[] taken = [.. waiting.Where(mail => mail.Type == type && (giftids is [0] || giftids.Contains(mail.ID)))];
        if (taken.Length == 0) throw new Refused(ErrorCode.LetterIsGone);
        foreach (var mail in taken) mails.Save(mail with { IsTaken = true });
        return new([.. taken.SelectMany(mail => mail.Items).Select(player.Grant)], Count(waiting.Except(taken)));
    }

    /// What nobody has taken out for so long is gone.
    ulong Oldest => world.Now - Gift_Data.Days * Calendar.DaySeconds;

    Mail[] Waiting => mails.Where($"Player = {player.Id} AND IsTaken = 0 AND Time > {Oldest} ORDER BY ID");

    /// The newest first. Before the first page comes the first, and after the last the last.
    (Mail[] Page, int Pages) Page(bool isTaken, GiftTypeEnum type, int size, int index)
    {
        size = Math.Clamp(size, 1, MostPerPage);
        var (isFromFriend, after) = (type == GiftTypeEnum.GIFT_USER, isTaken ? 0 : Oldest);
        var count = mails.Count($"Player = {player.Id} AND IsTaken = {isTaken} AND IsFromFriend = {isFromFriend} AND Time > {after}");
        var pages = (count + size - 1) / size;
        var skipped = Math.Clamp(index - 1, 0, Math.Max(pages - 1, 0)) * size;
        return (mails.Where($"Player = {player.Id} AND IsTaken = {isTaken} AND IsFromFriend = {isFromFriend} AND Time > {after} ORDER BY ID DESC LIMIT {size} OFFSET {skipped}"), pages);
    }

    /// No door leads to the third kind, so nothing calls her to it.
    static GiftCountList_Data Count(IEnumerable<Mail> mails) =>
        new(mails.Count(mail => !mail.IsFromFriend), mails.Count(mail => mail.IsFromFriend), family_count: 0);
}
