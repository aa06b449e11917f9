/*
 * Compares the friends' ranking with the town's in five places of the game: shop, Pvp, training
 * house, an activity and a stage. Both lists are fetched for the same player, so a friend's entry
 * has to equal one in the town's list.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class RankingServerTests : PlayedServer
{
    const int Coats = 2101, FirstStage = 1010101;

    [Fact]
    public void Whoever_is_a_friend_is_the_same_in_the_whole_town()
    {
        var mabel = SignIn("mabel");
        // Tobias Wren, who has a bank and a shop, and somebody of whom less is told.
        string[] friends = ["~107", "~44"];
        // Replaces her neighbours by exactly these two, which fixes how long the friends' lists
        // have to be.
        mabel.Do(player => player.Get<Friends>().Neighbours = [.. friends]);

        (object[] Friends, object[] Town)[] rankings =
        [
            (mabel.MyShop.get_friend_ranklist().datas, mabel.MyShop.get_world_ranklist(onlyme: null).datas),
            (mabel.Pvp.get_friend_ranklist().datas, mabel.Pvp.get_world_ranklist().datas),
            (mabel.TrainingHouse.get_friend_rank(TrainingHouseRankCategory.Total).datas, mabel.TrainingHouse.get_world_rank(TrainingHouseRankCategory.Total).datas),
            (mabel.Stage.get_activity_friend_rank(Coats).datas, mabel.Stage.get_activity_word_rank(Coats, num: 0).datas),
            (mabel.Stage.getstageinfo(FirstStage).friend_rank, mabel.Stage.getstageinfo(FirstStage).world_rank),
        ];
        Assert.All(rankings, ranking =>
        {
            // Subset would accept a list that lost a friend, even an empty one, so the length is
            // checked first.
            Assert.Equal(friends.Length, ranking.Friends.Length);
            Assert.Subset(ranking.Town.ToHashSet(), ranking.Friends.ToHashSet());
        });
    }
}
