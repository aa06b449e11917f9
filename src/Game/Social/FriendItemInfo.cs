namespace Hemline;

/// Somebody in a list of people, and which place she has there.
public sealed record FriendItemInfo(int Rank, FriendList_Data Data)
{
    const int Minute = 60, Hour = 3600, Days = 30;

    public string OpenID => Data.openid;
    public string Name { get; } = Contestants.NameOf(Data.openid, Data.nickname);
    public string HeadPath => Contestants.HeadOf(Data.openid, Data.hashkey);
    public bool IsNeighbour { get; } = PVPStrangerTemplate.Find(Data.openid) != null;
    public bool CanSendPower => FriendManager.Instance.CanSendPower2Friend(Data.openid);
    public string Level => Texts.UI_Friend.PlayerLv(LevelUpTemplate.GetLevel(Data.exp));

    /// Of all clothes that there are.
    public string Collect => PartOf(EquipItemTemplate.GetEquipsCount());

    /// Whoever asks for a whole list counts the clothes once.
    public string PartOf(int all) => $"{Math.Min(100m * Data.collect / all, 100):0.##}%";

    /// Her last visit. The two clocks may differ by a second, and nobody comes tomorrow.
    public string LastSeen => Math.Max(0, (long)Clock.Now - (long)Data.lastlogintime) switch
    {
        < Minute => Texts.UI_Friend.Now,
        < Hour and var since => Texts.UI_FriendLastLoginTimeNew_1(since / Minute),
        < Calendar.DaySeconds and var since => Texts.UI_FriendLastLoginTimeNew_2(since / Hour),
        < Days * Calendar.DaySeconds and var since => Texts.UI_FriendLastLoginTimeNew_3(since / Calendar.DaySeconds),
        _ => Texts.UI_FriendLastLoginTimeNew_4,
    };
}
