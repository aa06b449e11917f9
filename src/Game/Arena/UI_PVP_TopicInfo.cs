namespace Hemline;

public partial class UI_PVP_TopicInfo
{
    /// Further down it is told as a share of all.
    const int LastNamedPlace = 1000;

    CharacterModel heroine = null!;

    static PVPManager Arena => PVPManager.Instance;
    static PVPInfoResponseData? Info => Arena.Info;
    static PVPRankLevelData? Level => Arena.RankLevelData;
    static PVPTopicData Topic => Arena.TopicData;
    static ulong TopicEnd => PVPTopicTemplate.EndAt((ulong)Clock.Now);

    /// Its last day. Nobody has to dress in a hurry, or for what is over.
    static string Until => Localization.GetText($"UI_PVP_TopicInfo.Until.{Calendar.DayOfWeek(TopicEnd - 1)}");
    static string Next => Texts.UI_PVP_TopicInfo.Next(PVPTopicTemplate.At(TopicEnd).Name);

    static string FightCount => Info == null ? "" : Arena.WhyOver ?? Texts.UI_PVP_TopicInfo.FightCountLabel(Arena.AvailableBattleNum, Arena.BattleLimit);

    static bool CanBuy => Arena is { AvailableBattleNum: 0, PurchasesLeft: > 0 };
    static string Place => PlaceOf(Info!.world_rankindex, Info.world_ranktotal);

    public static string PlaceOf(int place, int of) => place switch
    {
        < 1 => Texts.UI_PVP_RankList.NoRankNum,
        <= LastNamedPlace => Texts.UI_PVP_TopicInfo.WorldRankIndexText(place),
        _ => $"{Math.Clamp((int)(place * 100f / of), 1, 99)}%",
    };

    /// She came with the state from the hub; whoever was sent here from elsewhere asks for it now.
    protected override async void OnOpening()
    {
        heroine = Own(new CharacterModel(Player.Me.CurrentShowCharacter, CharacterModel.Scenery));
        if (Info == null) await Call(Arena.GetPVPInfo());
    }
}
