namespace Hemline.GameServer;

public sealed partial class StageModule
{
    /// She has read these. One that isn't open yet stays unread.
    public UpdateSubStoryData updatesubstory(int[] storyid)
    {
        var open = AlbumSubStoryTemplate.All.Where(aside => storyid.Contains(aside.ID) && stages.IsCleared(aside.UnlockStage)).Select(aside => aside.ID);
        stages.SideStories = [.. stages.SideStories.Union(open)];
        return new([.. stages.SideStories]);
    }
}
