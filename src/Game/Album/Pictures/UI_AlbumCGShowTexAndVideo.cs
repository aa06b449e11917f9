namespace Hemline;

public partial class UI_AlbumCGShowTexAndVideo
{
    bool isSharing;

    /// Only the picture and the game's name are on what she shares.
    void Share()
    {
        isSharing = true;
        UI_Share.Open(() => isSharing = false, screenShotUI: true, StringImage: data.Caption);
    }
}
