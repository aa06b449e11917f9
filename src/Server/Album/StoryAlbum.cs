namespace Hemline.GameServer;

/// What the album can tell a player again: it comes with the contests around which it is told.
public sealed class StoryAlbum(Account player) : ILogin, IChanges
{
    readonly Stages stages = player.Get<Stages>();

    int[] Open =>
    [
        .. from story in ItemTemplate.GetDatas(ItemType.Story)
           let stage = StoryPlace.Of(story)?.Stage ?? AlbumSubStoryTemplate.GetData(story.TemplateID)?.UnlockStage
           where stage != null && stages.IsCleared(stage.Value)
           select story.TemplateID,
    ];

    public void LogIn(LoginResponseData_Player login) => (login.album, login.substory) = (Open, [.. stages.SideStories]);

    public void Tell(UpdatePlayer_Data changes) => changes.album = Open;
}
