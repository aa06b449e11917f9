namespace Hemline;

/// Somebody on whose number the cat sat down, or thereabouts.
public sealed class LotteryWinner(RewardListData data)
{
    public int Prize => data.rewardlevel;
    public string Name { get; } = Contestants.NameOf(data.openid, data.nickname);
    public string Detail => Texts.UI_Friend.PlayerLv(LevelUpTemplate.GetLevel(data.exp));
    public string HeadPath => Contestants.HeadOf(data.openid, data.hashkey);
    public int Frame => data.headframe;
    public int Tickets => data.havelotterynum;
    public bool IsNeighbour { get; } = PVPStrangerTemplate.Find(data.openid) != null;
    public bool IsMe => data.openid == Player.Me.OpenId;

    public static string TitleOf(int prize) => Localization.GetText($"LotteryPrize.{prize}");

    /// What is said to whoever has won it.
    public static string WordsOf(int prize) => Localization.GetText($"Letter.Lottery.{prize}.Text");
}
