/*
 * Lists what a ranking pays: for Type 1 the arena, by place or by level, and otherwise
 * appreciation or the shop. Turn fetches the rows and splits them, those with a TwoIcon for the
 * podium and the rest for the lines.
 */
namespace Hemline;

public partial class UI_PVP_RankRewardInfo
{
    bool isByLevel;
    RankRewardUIConfigData[] podium = [], lines = [];

    string Title => Type == 1 ? Texts.UI_PVP_RankRewardInfo.Title : Texts.UI_PVP_RankRewardInfo.Places;

    SeasonRewardType Shown => Type switch
    {
        1 when isByLevel => SeasonRewardType.ArenaLevel,
        1 => SeasonRewardType.ArenaPlace,
        2 => SeasonRewardType.AppreciationPlace,
        _ => SeasonRewardType.ShopPlace,
    };

    protected override void OnOpening() => Turn(byLevel: false);

    void Turn(bool byLevel)
    {
        // Set before Shown is read, which depends on it for Type 1.
        isByLevel = byLevel;
        var all = PVPRewardUIConfigTemplate.Of(Shown);
        (podium, lines) = ([.. all.Where(line => line.TwoIcon != "")], [.. all.Where(line => line.TwoIcon == "")]);
    }
}
