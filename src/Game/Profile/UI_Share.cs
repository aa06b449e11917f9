using SkiaSharp;

namespace Hemline;

public partial class UI_Share
{
    SKImage? picture;
    bool isTaken, isSaved;

    /// Played games keep their pictures to themselves.
    static string Folder => Loop.IsStepped
        ? Path.Combine(Device.Folder, "pictures")
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Hemline");

    /// Nothing is on the picture but what she wants to show, so the buttons come after it.
    protected override async void OnOpen()
    {
        await Seconds(0.1);
        picture = Screen.Render();
        isTaken = true;
    }

    protected override void OnClose()
    {
        picture?.Dispose();
        closingCallback?.Invoke();
    }

    void Save()
    {
        var file = Path.Combine(Folder, $"{DateTime.Now:yyyy-MM-dd HH.mm.ss}.png");
        try
        {
            Directory.CreateDirectory(Folder);
            Screen.Save(picture!, file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The picture can't be saved as {file}: {error.Message}");
            MessageBox.Show(Texts.Common.Attention, Texts.UI_Share.NotSaved);
            return;
        }
        isSaved = true;
        MessageBox.ShowRoll(Texts.UI_Share.PictureSaveOver);
    }
}
