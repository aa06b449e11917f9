using SkiaSharp;

namespace Hemline;

public partial class UI_Share
{
    /// The bars take as long to leave.
    const double UntilStill = 0.3;

    SKImage? picture;
    bool isTaken, isSaved;

    /// Played games keep their pictures to themselves.
    static string Folder => Loop.IsStepped
        ? Path.Combine(Device.Folder, "pictures")
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.MyPictures, Environment.SpecialFolderOption.DoNotVerify), "Hemline");

    /// Nothing is on the picture but what she wants to show: no bars, no news, and the buttons come after it.
    protected override void OnOpening()
    {
        Own(new BorrowedBars());
        UIManager.Close(nameof(UI_SystemNotice));
        UI_ClickEffect.ClickEffectEnableEvent.Fire(false);
        AtTheEnd(() => UI_ClickEffect.ClickEffectEnableEvent.Fire(true));
    }

    protected override async void OnOpen()
    {
        await Seconds(UntilStill);
        picture = Screen.Render();
        AudioManager.Instance.PlaySound("sound/effects/camera");
        isTaken = true;
    }

    protected override void OnClose()
    {
        picture?.Dispose();
        closingCallback?.Invoke();
    }

    /// A name comes from tables and may hold what no file can be called. Nothing that lies there is written over.
    static string FreeName(string wanted)
    {
        var name = string.Join("_", wanted.Split(['/', '\\', ':', '*', '?', '"', '<', '>', '|', .. Path.GetInvalidFileNameChars()]));
        return Enumerable.Range(1, int.MaxValue).Select(number => Path.Combine(Folder, number == 1 ? $"{name}.png" : $"{name} ({number}).png")).First(file => !File.Exists(file));
    }

    void Save()
    {
        var file = FreeName($"{StringImage ?? ""} {DateTime.Now:yyyy-MM-dd HH.mm.ss}".Trim());
        try
        {
            Directory.CreateDirectory(Folder);
            Screen.Save(picture!, file);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Error($"The picture can't be saved as {file}: {error.Message}");
            MessageBox.Show(Texts.Common.Attention, Texts.UI_Share.NotSaved);
            return;
        }
        isSaved = true;
        MessageBox.ShowRoll(Texts.UI_Share.PictureSaveOver);
    }

    static void ShowFolder() => Global.OpenFolder(Folder);

    /// From there she can give it to whom she likes.
    void Copy()
    {
        using var png = picture!.Encode(SKEncodedImageFormat.Png, quality: 100);
        Device.Clipboard.Picture = png.ToArray();
        MessageBox.ShowRoll(Texts.UI_Share.Copied, "copy");
    }
}
