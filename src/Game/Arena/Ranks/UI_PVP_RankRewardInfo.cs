namespace Hemline;

public partial class UI_PVP_RankRewardInfo
{
    bool isByLevel;
    RankRewardUIConfigData[] lines = [];

    string Title => Type == 1 ? Texts.UI_PVP_RankRewardInfo.Title : Texts.UI_PVP_RankRewardInfo.Places;

    SeasonRewardType Shown => Type switch
    {
        1 when isByLevel => SeasonRewardType.ArenaLevel,
        1 => SeasonRewardType.ArenaPlace,
        2 => SeasonRewardType.AppreciationPlace,
        _ => SeasonRewardType.ShopPlace,
    };

    protected override void OnOpening() => lines = PVPRewardUIConfigTemplate.Of(Shown);

    void Turn(bool byLevel)
    {
        isByLevel = byLevel;
        lines = PVPRewardUIConfigTemplate.Of(Shown);
    }
}
