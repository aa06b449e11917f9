namespace Hemline;

public partial class UI_AlbumCGShowTexAndVideo
{
    bool isNew, isSharing;

    /// The first look at it is a special one.
    protected override void OnOpening()
    {
        isNew = data.IsNew;
        if (isNew) AudioManager.Instance.PlaySound("sound/effects/new_item");
    }

    /// Only the picture and the game's name are on what she shares.
    void Share()
    {
        isSharing = true;
        UI_Share.Open(() => isSharing = false, screenShotUI: true, StringImage: data.Caption);
    }
}
