namespace Hemline;

/// What the album holds for the player, and what of it she hasn't looked at yet.
public sealed class AlbumManager : Manager<AlbumManager>
{
    /// Her postcards have changed while she reads them.
    public static readonly Event UpdateDiaryStatusEvent = new("UI_AlbumDiary_UpdateDiaryStatusEvent");

    /// She has read a postcard.
    public async void SendUpdatePostCardStatus(int templateId)
    {
        Player.Me.Postcard = (await Server.Common.update_postcard(templateId)).items ?? [];
        UpdateDiaryStatusEvent.Fire();
    }
}
