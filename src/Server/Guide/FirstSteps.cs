namespace Hemline.GameServer;

/// What the player has said on her first morning.
public sealed class FirstSteps
{
    public int Heroine { get; set; }

    /// Month and day: "0315".
    public string Birthday { get; set; } = "";
    public bool HasGift { get; set; }

    /// Of everybody's first clothes and patterns, those that she has had, whatever has become of them.
    public HashSet<int> Luggage { get; set; } = [];

    /// Nobody comes home without a heroine, whatever her game says.
    public const ulong NeedHeroine = 1 << FirstMorning.Chosen | 1 << FirstMorning.AtHome;
}

public sealed partial class UserModule
{
    public GetGuideMaskData init_role(int roleid)
    {
        if (roleid is < FirstHeroines.First or > FirstHeroines.Last) throw new Refused(ErrorCode.NotOnTheFirstMorning);
        var (profile, first) = (player.Get<Profile>(), player.Get<FirstSteps>());
        if (player.Get<Heroines>().All.Count == 0)
        {
            player.Join(roleid, world.Now);
            first.Heroine = roleid;
        }
        profile.GuideMasks[0] |= 1 << FirstMorning.Chosen;
        return new(profile.GuideMasks[0], [.. player.Items.Where(item => !item.IsMoney).Select(item => item.ToReply())], player.Heroines(), profile.Head, first.Heroine);
    }
}

public sealed partial class SnsModule
{
    public NewPlayerItems newplayeritem()
    {
        var first = player.Get<FirstSteps>();
        if (first.HasGift) return new([]);
        first.HasGift = true;
        return new([.. NewcomerTemplate.All.Where(luggage => luggage.Gift > 0).Select(luggage => player.Grant(luggage.Item, luggage.Gift))]);
    }
}

public sealed partial class CommonModule
{
    public void setbirthday(string date)
    {
        if (!Birthday.IsOne(date)) throw new Refused(ErrorCode.NotOnTheFirstMorning);
        var first = player.Get<FirstSteps>();
        if (first.Birthday == "") first.Birthday = date;
        player.Get<Profile>().GuideMasks[0] |= 1 << FirstMorning.Born;
    }
}
