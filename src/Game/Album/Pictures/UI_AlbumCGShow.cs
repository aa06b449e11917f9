/*
 * Opens a picture or film of the album, or says what is missing while it is locked.
 */
namespace Hemline;

public partial class UI_AlbumCGShow
{
    readonly Keepsake[] pictures = Keepsake.All;

    public async void Open(Keepsake keepsake)
    {
        if (!keepsake.IsSeen)
        {
            MessageBox.ShowRoll(keepsake.WhatIsMissing, "lock");
            AudioManager.Instance.PlaySound("sound/effects/not_possible");
            return;
        }
        if (keepsake.IsFilm) UI_PlayVideo.Open(keepsake.Film);
        else UI_AlbumCGShowTexAndVideo.Open(keepsake);
        // Comes after the opening, since See makes the item old and the picture's window reads
        // IsNew for its sound.
        await Call(keepsake.See());
    }
}

public partial class UI_AlbumCGShow_DiaryList_Item
{
    string Words => keepsake.IsSeen ? keepsake.Caption : Texts.UI_AlbumCGShow.ToCome;
}
