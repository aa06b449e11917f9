/*
 * Checks that stories told around contests can be read again in the album. The first test compares
 * the tables with each other, so it fails when a contest has a story that the album doesn't list.
 * The second plays a contest on the server and follows which stories and asides the player then
 * has, at once and after signing in again.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class StoryAlbumTests : PlayedServer
{
    const int Odette = 1, Dresses = 1010105, GooseStop = 1010103, SeventhSister = 130012, OneEach = 135202, Apprentice = 135203, ForgivingCorner = 135209;

    /// Whoever writes a story for the campaign, or for an event, shouldn't have to remember the album.
    [Fact]
    public void Whatever_is_told_around_a_contest_can_be_read_again()
    {
        // Stories without a place drop out here, and the set holds the contests of the rest.
        var kept = ItemTemplate.GetDatas(ItemType.Story).Select(StoryPlace.Of).OfType<StoryPlace>().Select(place => place.Stage).ToHashSet();
        string[] firstMorning = [.. ItemTemplate.GetDatas(ItemType.Story).Where(story => story.ExtParam2 == "Guide").Select(story => story.ExtParam1)];
        var told = StageTemplate.All.Where(stage => stage.StoryID > 0 || stage.NextStoryID > 0).ToLookup(stage => stage.StageType == StageType.Activity);
        // A contest may have a story before it, after it, or both. The greater number picks the
        // one that is set, since a missing one is 0: with 0 and 57 it is 57.
        Assert.All(told[false], stage => Assert.True(kept.Contains(stage.StageID) || firstMorning.Contains($"{Math.Max(stage.StoryID, stage.NextStoryID)}"), $"{stage.StageID}"));
        Assert.All(told[true], stage => Assert.Contains(AlbumPastStoryTemplate.All, story => story.StoryID == Math.Max(stage.StoryID, stage.NextStoryID)));
        Assert.All(AlbumPastStoryTemplate.All.Select(story => story.StoryID).Concat(AlbumSubStoryTemplate.All.Select(aside => aside.StoryID)),
            story => Assert.NotNull(StoryTemplate.GetData(story)));
    }

    [Fact]
    public void Stories_come_with_the_contest_and_an_aside_is_read_only_once_it_is_there()
    {
        var mabel = SignIn("mabel");
        // Asking for an aside that she hasn't got is no error, it just isn't noted.
        Assert.Empty(mabel.Stage.updatesubstory([OneEach]).substory);

        // The contest before it has to be won, or this one couldn't be started.
        mabel.Do(player => player.Get<Stages>().Grades[Dresses - 1] = 1);
        var outfit = mabel.Own(StageTemplate.Row(Dresses).A_RecommendEquips);
        var won = mabel.Stage.finishfight(mabel.Stage.startfight(Dresses, Odette, outfit).runcode, "", [0, 0, 0, 0, 0]);
        Assert.Equal([SeventhSister, OneEach, ForgivingCorner], won.sync_data!.album!);
        // The same list in the same order after signing in shows that it was saved and not only
        // announced.
        Assert.Equal([SeventhSister, OneEach, ForgivingCorner], mabel.SignIn().album);
        // Only the aside that she owns is noted. The other two are passed over without spoiling
        // the request.
        Assert.Equal([OneEach], mabel.Stage.updatesubstory([OneEach, Apprentice, 7]).substory);

        mabel.Do(player => player.Get<Stages>().Grades[GooseStop] = 1);
        // The answer is the whole list of asides read so far, not just the one asked for.
        Assert.Equal([OneEach, Apprentice], mabel.Stage.updatesubstory([Apprentice]).substory);
        Assert.Equal([OneEach, Apprentice], mabel.SignIn().substory);
    }
}
