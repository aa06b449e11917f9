/*
 * Plays the ranking windows while answers from the server are lost or refused. WithoutLine runs an
 * action with the line cut and returns once the window has had time to give up; the tests then
 * look at what is shown and whether asking again brings it.
 */
namespace Hemline.Tests;

public class RankingTests : PlayedGame
{
    const string Town = "ToggleAll", Friends = "ToggleFriend";

    /// <summary>
    /// The key serves as the name of the test case, as the name to wait for and as the root of the
    /// paths of the window's parts.
    /// </summary>
    static readonly Dictionary<string, Action> rankings = new()
    {
        [nameof(UI_PVP_RankList)] = () => UI_PVP_RankList.Open(),
        [nameof(UI_Appreciation_RankList)] = () => UI_Appreciation_RankList.Open(),
        [nameof(UI_MyShop_Rank)] = () => UI_MyShop_Rank.Open(),
        [nameof(UI_TrainingHouse_Rank)] = () => UI_TrainingHouse_Rank.Open(),
        [nameof(UI_ExploreRankList)] = () => UI_ExploreRankList.Open(),
        [nameof(UI_ActivityBrush_RankList)] = () => UI_ActivityBrush_RankList.Open(),
    };

    public static TheoryData<string> Names => [.. rankings.Keys];

    [Theory, MemberData(nameof(Names))]
    public void A_ranking_that_has_not_arrived_can_be_asked_for_again(string name)
    {
        // The line is back when this returns, so the tap on AgainBtn below can succeed.
        WithoutLine(rankings[name]);
        Assert.False(Sees($"{name}/Page/RankList[0]"));
        Tap($"{name}/Page/Missing/AgainBtn");
        Wait(2);
        Assert.True(Sees($"{name}/Page/RankList[0]"));
        Assert.False(Sees($"{name}/Page/Missing"));
    }

    [Theory, InlineData(nameof(UI_PVP_RankList), Town), InlineData(nameof(UI_MyShop_Rank), Friends)]
    public void A_list_does_not_stand_under_the_name_of_another_that_was_lost(string name, string other)
    {
        // The first list arrives with the line intact. Its rows are what could wrongly stay when
        // the switch to the other list gets no answer.
        rankings[name]();
        WaitFor(name);
        Wait(2);
        WithoutLine(() => Tap($"{name}/Page/{other}"));
        Assert.False(Sees($"{name}/Page/RankList[0]"));
        Assert.True(Sees($"{name}/Page/Missing"));
    }

    [Fact]
    public void Whoever_could_not_be_fetched_wears_nobody_elses_clothes_and_is_asked_for_again()
    {
        const string Page = "UI_PVP_RankList/Page";
        UI_PVP_RankList.Open();
        WaitFor("UI_PVP_RankList");
        Tap($"{Page}/{Town}");
        Wait(2);
        Assert.True(Sees($"{Page}/BtnViewPlayer"));
        // Refuses the next call for a player's view, so the first tap on MyRankItem fails and the
        // second one gets through.
        TestServer.Current.Faults.RefuseNext("pvp/getplayerview", ErrorCode.NoAnswer);
        Tap($"{Page}/MyRankItem");
        Wait(2);
        // The figure shown before belongs to somebody else, so it must go even though nothing
        // comes in its place.
        Assert.False(Sees($"{Page}/BtnViewPlayer"));
        Assert.False(Sees($"{Page}/Heroine"));
        Tap($"{Page}/MyRankItem");
        Wait(2);
        Assert.True(Sees($"{Page}/Heroine"));
    }

    void WithoutLine(Action code)
    {
        const int GivenUp = 60;
        // A thousand stands for whatever is asked in this minute, repeated tries included. The 0
        // at the end restores the line.
        TestServer.Current.Faults.LoseNextAnswers(1_000);
        code();
        Wait(GivenUp);
        TestServer.Current.Faults.LoseNextAnswers(0);
    }
}
