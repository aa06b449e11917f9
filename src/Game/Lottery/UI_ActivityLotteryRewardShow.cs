/*
 * Dresses a model of the player's current character in the suit that is the season's first award,
 * and lights the scene once it is open.
 */
namespace Hemline;

public partial class UI_ActivityLotteryRewardShow
{
    CharacterModel? model;
    bool isLit;

    static ActivityLotteryTemplateData Season => ActivityLotteryManager.Instance.Season;
    static SuitData? Suit => SuitTemplate.GetData(Season.FirstAward);

    protected override string? WhyOver => ActivityLotteryManager.Instance.WhyOver;

    /// Whoever has looked at the suit finds the other prizes again.
    protected override bool ComesBack => true;

    protected override void OnOpening()
    {
        // A first award that is no suit leaves the model null.
        if (Suit is { } suit) model = Own(new CharacterModel(CharacterManager.CreateCharacter(Player.Me.CurrentShowCharacter.Id, suit.EquipTemplateIDs)));
    }

    protected override void OnOpen() => isLit = true;
}
