namespace Hemline;

public partial class UI_Updater
{
    public static readonly Event<string> UpdateTextEvent = new("UI_Updater.UpdateTextEvent");
    public static readonly Event<float> UpdateProgressBarEvent = new("UI_Updater.UpdateProgressBarEvent");

    const double Hop = 0.12, Rest = 2, Glide = 1, Moment = 0.1;
    const float Hint = 0.004f, HopHeight = -25, SpaceWidth = 16, Step = 864;

    readonly StoryCarousel carousel = new(() => LoadingStoryTemplate.GetRandomStory(Loop.IsStepped ? new(1) : Random.Shared));
    string text = "";
    float progress;

    protected override void RegisterEvents()
    {
        Listen(UpdateTextEvent, words => text = words);
        Listen(UpdateProgressBarEvent, done => progress = done);
        Listen(UpdateManager.DownloadResourceProgressEvent, bytes =>
        {
            if (bytes.All == 0) return;
            progress = (float)bytes.Done / bytes.All;
            text = Texts.UI_Updater.DownloadingTextFormat(Utility.GetFileSizeString(bytes.Done), Utility.GetFileSizeString(bytes.All));
        });
        Listen(UpdateManager.CheckLocalOuterMd5ProgressEvent, files =>
        {
            if (files.All == 0) return;
            progress = (float)files.Done / files.All;
            text = Texts.UI_Updater.CheckingLocalResourceTextFormat(progress * 100);
        });
    }

    protected override void OnOpening()
    {
        foreach (var letter in Texts.UI_Updater.NowLoading)
        {
            var widget = new Text();
            Look.Dress(widget, "text", "title");
            widget.Text = letter.ToString();
            if (letter == ' ') widget.Width = SpaceWidth;
            controls.NowLoadingAniList.Add(widget);
        }
        HopInTurn();
        if (!carousel.IsEmpty) TurnBanners();
    }

    /// Each letter jumps when the one before it has landed. Without letters nothing would ever be waited for.
    async void HopInTurn()
    {
        while (controls.NowLoadingAniList.Children.Count > 0)
        {
            foreach (var letter in controls.NowLoadingAniList.Children.ToArray())
            {
                await Move(letter, y: HopHeight, seconds: Hop);
                await Move(letter, y: 0, seconds: Hop);
            }
        }
    }

    bool HavePictures => Array.TrueForAll([controls.Left, controls.Middle, controls.Right], card => card.Root.Find("Picture") is Picture { HasArrived: true });

    async void TurnBanners()
    {
        // They are drawn so faintly until their pictures are there: on a new machine those may still be being made, and no card hangs there empty.
        controls.Banners.Opacity = Hint;
        while (!HavePictures) await Seconds(Moment);
        await Change(0, 1, 0.3, seen => controls.Banners.Opacity = seen);
        while (true)
        {
            await Seconds(Rest);
            await Move(controls.Banners, x: -Step, seconds: Glide);
            // Each banner takes the place of its neighbour, and shows what that showed.
            carousel.Turn();
            controls.Banners.OffsetX = 0;
        }
    }
}
