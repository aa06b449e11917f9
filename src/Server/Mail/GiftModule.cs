/*
 * Shows a player her letters and hands out what they hold: counts at login, pages of waiting and
 * of taken ones. Two flags sort letters into three kinds, the system's being those with neither.
 * Count, Page and getattachment have to filter alike, or the numbers shown wouldn't match what can
 * be taken. Taking only marks a letter, which moves it from getlist to gethistory.
 */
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

    public GiftCountList_Data getcount() => new(Count(isTaken: false, GiftTypeEnum.GIFT_SYSTEM), Count(isTaken: false, GiftTypeEnum.GIFT_USER), Count(isTaken: false, GiftTypeEnum.GIFT_FAMILY));

    public GetAttachmentResponseData getattachment(int[] giftids, GiftTypeEnum type)
    {
        var waiting = mails.Where($"Player = {player.Id} AND IsTaken = 0 AND IsFromFriend = {type == GiftTypeEnum.GIFT_USER} AND IsFromFamily = {type == GiftTypeEnum.GIFT_FAMILY} AND Time > {Oldest} ORDER BY ID");
        // A lone 0 asks for everything of this kind. Other numbers are looked up among the waiting
        // letters only, so one that is taken or too old is silently passed over.
        Mail[] taken = giftids is [0] ? waiting : [.. waiting.Where(mail => giftids.Contains(mail.ID))];
        if (taken.Length == 0) throw new Refused(ErrorCode.LetterIsGone);
        foreach (var mail in taken) mails.Save(mail with { IsTaken = true });

        // Queries don't know yet what this call has changed.
        var count = getcount();
        // The letters just taken are therefore subtracted by hand: 5 waiting and 2 taken leave 3.
        count = type switch
        {
            GiftTypeEnum.GIFT_USER => count with { user_count = count.user_count - taken.Length },
            GiftTypeEnum.GIFT_FAMILY => count with { family_count = count.family_count - taken.Length },
            _ => count with { system_count = count.system_count - taken.Length },
        };
        return new([.. taken.SelectMany(mail => mail.Items).SelectMany(player.Give)], count);
    }

    /// What nobody has taken out for so long is gone.
    ulong Oldest => world.Now - Gift_Data.Days * Calendar.DaySeconds;

    /// <summary>
    /// Only waiting letters run out; taken ones are counted from time 0, so the history keeps them.
    /// </summary>
    int Count(bool isTaken, GiftTypeEnum type) =>
        mails.Count($"Player = {player.Id} AND IsTaken = {isTaken} AND IsFromFriend = {type == GiftTypeEnum.GIFT_USER} AND IsFromFamily = {type == GiftTypeEnum.GIFT_FAMILY} AND Time > {(isTaken ? 0 : Oldest)}");

    /// The newest first. Before the first page comes the first, and after the last the last.
    (Mail[] Page, int Pages) Page(bool isTaken, GiftTypeEnum type, int size, int index)
    {
        size = Math.Clamp(size, 1, MostPerPage);
        var pages = (Count(isTaken, type) + size - 1) / size;
        // With 101 letters at 50 a page there are 3 pages: index 9 is held to the third and skips
        // 100, index 0 skips none. An empty box has 0 pages and skips none.
        var skipped = Math.Clamp(index - 1, 0, Math.Max(pages - 1, 0)) * size;
        var page = mails.Where($"Player = {player.Id} AND IsTaken = {isTaken} AND IsFromFriend = {type == GiftTypeEnum.GIFT_USER} AND IsFromFamily = {type == GiftTypeEnum.GIFT_FAMILY} AND Time > {(isTaken ? 0 : Oldest)} ORDER BY ID DESC LIMIT {size} OFFSET {skipped}");
        // Whatever a clock that was ahead has written on them, none will have been sent tomorrow.
        return ([.. page.Select(mail => mail with { Time = Math.Min(mail.Time, world.Now) })], pages);
    }
}
