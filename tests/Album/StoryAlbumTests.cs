using Hemline.GameServer;

namespace Hemline.Tests;

public class StoryAlbumTests : PlayedServer
{
    const int Odette = 1, LastBun = 1010101, GooseStop = 1010103, SeventhSister = 130012, HalfABun = 135201, Apprentice = 135203;

    /// Whoever writes a story for the campaign, or for an event, shouldn't have to remember the album.
    [Fact]
    public void Whatever_is_told_around_a_contest_can_be_read_again()
    {
        var kept = ItemTemplate.GetDatas(ItemType.Story).Select(StoryPlace.Of).OfType<StoryPlace>().Select(place => place.Stage).ToHashSet();
        var told = StageTemplate.All.Where(stage => stage.StoryID > 0 || stage.NextStoryID > 0).ToLookup(stage => stage.StageType == StageType.Activity);
        Assert.All(told[false], stage => Assert.Contains(stage.StageID, kept));
        Assert.All(told[true], stage => Assert.Contains(AlbumPastStoryTemplate.All, story => story.StoryID == Math.Max(stage.StoryID, stage.NextStoryID)));
        Assert.All(AlbumPastStoryTemplate.All.Select(story => story.StoryID).Concat(AlbumSubStoryTemplate.All.Select(aside => aside.StoryID)),
            story => Assert.NotNull(StoryTemplate.GetData(story)));
    }

    [Fact]
    public void Stories_come_with_the_contest_and_an_aside_is_read_only_once_it_is_there()
    {
        var mabel = SignIn("mabel");
        Assert.Empty(mabel.Stage.updatesubstory([HalfABun]).substory);

        var outfit = mabel.Own(StageTemplate.Row(LastBun).A_RecommendEquips);
        var won = mabel.Stage.finishfight(mabel.Stage.startfight(LastBun, Odette, outfit).runcode, "", [0, 0, 0, 0, 0]);
        Assert.Equal([SeventhSister, HalfABun], won.sync_data!.album!);
        Assert.Equal([SeventhSister, HalfABun], mabel.SignIn().album);
        Assert.Equal([HalfABun], mabel.Stage.updatesubstory([HalfABun, Apprentice, 7]).substory);

        mabel.Do(player => player.Get<Stages>().Grades[GooseStop] = 1);
        Assert.Equal([HalfABun, Apprentice], mabel.Stage.updatesubstory([Apprentice]).substory);
        Assert.Equal([HalfABun, Apprentice], mabel.SignIn().substory);
    }
}
