namespace Hemline;

/// Another player as others see her: who she is, and the heroine whom she has dressed.
public sealed record PlayerViewData(
    string openid, string nickname, int roleid, int[] equips, int exp, string hashkey, int collect, ulong lastlogintime, int titleid, int bgid);

/// What stands on another player's card.
public sealed record OtherPlayerInfo(
    string openid, string nickname, int level, int collect, string hashkey, int exp, int titleid, ulong regtime, string brief, int ssstageTotal,
    int shop_level, int headframe, int roleexp);

public partial interface IUser
{
    [Reads] PlayerViewData getplayerview(string openid);
    [Reads] OtherPlayerInfo getPlayerProfile(string openid);
}
