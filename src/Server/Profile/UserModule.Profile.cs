/*
 * Shows a player the home and card of another, and lets her change her own frame, title and brief.
 * Both lookups try the table of strangers first; only a number not found there is visited as an
 * account, and Visit refuses one without a heroine. The setters write to the caller's Profile only
 * after checking that she has the thing or that the words fit. Seeing turns an account's items
 * into what is shown, for these methods and for others.
 */
namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// The heroine who stands at her home, as she is dressed there.
    public PlayerViewData getplayerview(string openid)
    {
        if (PVPStrangerTemplate.Find(openid) is { } neighbour) return neighbour.AtHome(world.Now);
        var other = world.Visit(openid);
        var shown = other.Get<Heroines>().Shown;
        var heroine = other.Get<Heroines>().Find(shown);
        // Heroines keep the numbers of single items, while the view wants template numbers. A
        // background that matches no item joins to nothing, so FirstOrDefault gives 0.
        return other.SeenAs(shown, other.TemplatesOf(heroine.Equips), other.TemplatesOf(heroine.Background).FirstOrDefault());
    }

    public OtherPlayerInfo getPlayerProfile(string openid)
    {
        if (PVPStrangerTemplate.Find(openid) is { } neighbour) return neighbour.Card(world.Now);
        var other = world.Visit(openid);
        var (profile, heroines) = (other.Get<Profile>(), other.Get<Heroines>());
        // Visit has made sure of at least one heroine, so Min has a birthday to take.
        return new(
            openid, profile.Nickname, other.Level, Belongings.CountClothes(other.Items), profile.Head, other.Count(ItemID.Exp), profile.Title,
            regtime: heroines.All.Values.Min(heroine => heroine.Birthday), profile.Brief,
            ssstageTotal: other.Get<Stages>().Grades.Values.Count(grade => grade == (int)StagePingjia.SS), shop_level: other.Get<OwnShop>().Level.Level, other.HeadFrame,
            roleexp: heroines.Find(heroines.Shown).Exp);
    }

    /// <summary>
    /// The default frame is in HeadFrames too, so she can return to it without owning it; one that
    /// has run out is refused.
    /// </summary>
    public void setheadframe(int id) =>
        player.Get<Profile>().HeadFrame = player.HeadFrames.Any(frame => frame.templateid == id) ? id : throw new Refused(ErrorCode.NotHers);

    public HeadFrameData make_headframe_old(int id)
    {
        // Marks every copy before HeadFrames is built from the items for the reply. A frame she
        // lacks marks nothing and is then refused.
        foreach (var frame in player.Items.Where(item => item.TemplateID == id && item.Type == ItemType.HeadFrame)) player.HasSeen(frame.Guid);
        return player.HeadFrames.FirstOrDefault(frame => frame.templateid == id) ?? throw new Refused(ErrorCode.NotHers);
    }

    public PlayerTitleData update_title(int id)
    {
        if (ItemTemplate.GetData(id)?.Type != ItemType.PlayerTitle || player.Count(id) == 0) throw new Refused(ErrorCode.NotHers);
        player.Get<Profile>().Title = id;
        return new(id);
    }

    public void modify_brief(string data)
    {
        // Trimmed before the checks, so that outer spaces neither count against her nor are
        // stored.
        data = data.Trim();
        if (!Introduction.Fits(data) || !Handwriting.IsFit(data)) throw new Refused(ErrorCode.WordsNotAllowed);
        player.Get<Profile>().Brief = data;
    }
}

/// All that a player learns of another one stands here.
static class Seeing
{
    /// <summary>
    /// An EndTime of 0 ranks highest in HeadFrames: of copies ending at 500, 900 and 0, the last is
    /// kept.
    /// </summary>
    extension(Account player)
    {
        /// The plain one is everybody's, and of two that end the later one counts.
        public HeadFrameData[] HeadFrames =>
        [
            new(HeadFrameData.Default, time: 0, isnew: 0),
            .. player.Items.Where(item => item.Type == ItemType.HeadFrame && item.TemplateID != HeadFrameData.Default && item.LastsAt(player.Now)).GroupBy(item => item.TemplateID).OrderBy(same => same.Key)
                .Select(same => same.MaxBy(item => item.EndTime == 0 ? ulong.MaxValue : item.EndTime)!)
                .Select(frame => new HeadFrameData(frame.TemplateID, frame.EndTime, (int)(frame.Property & OwnedItem.IsNew))),
        ];

        // The choice stays in Profile when the frame is gone, so it is checked against her items
        // at each reading.
        public int HeadFrame => player.Get<Profile>().HeadFrame is > 0 and var worn && player.Count(worn) > 0 ? worn : HeadFrameData.Default;
    }

    /// Whoever hasn't chosen a heroine yet isn't at home.
    public static Account Visit(this World world, string openid) =>
        world.Player(openid) is var other && other.Get<Heroines>().All.Count > 0 ? other : throw new Refused(ErrorCode.NobodyThere);

    public static PlayerViewData SeenAs(this Account other, int role, int[] equips, int background = 0)
    {
        var profile = other.Get<Profile>();
        return new(other.Id, profile.Nickname, role, equips, other.Count(ItemID.Exp), profile.Head, Belongings.CountClothes(other.Items),
            profile.LastLogin, profile.Title, background);
    }

    /// What lies behind these numbers in her wardrobe. What she has given away meanwhile is left out.
    public static int[] TemplatesOf(this Account other, params long[] guids) =>
        [.. guids.Join(other.Items, guid => guid, item => item.Guid, (_, item) => item.TemplateID)];
}
