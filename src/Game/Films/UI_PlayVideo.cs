namespace Hemline;

public partial class UI_PlayVideo
{
    FilmReader? film;
    bool isAsking, isOver;

    protected override async void OnOpen()
    {
        AudioManager.Instance.PauseMusic();
        var sound = $"sound/{VideoPath}";
        var length = SoundTemplate.GetData(sound)?.Seconds ?? 0;
        film = new(UpdateManager.Instance.Content.FileOf(VideoPath));
        _ = AudioManager.Instance.PlayVoice(sound);
        var (position, last) = (0.0, Clock.Time);
        while (position < length && !isOver && !film.IsDamaged)
        {
            // No binding: the picture before is gone at once, and a window that closes in this frame would go on showing it.
            controls.videoPlayer.Frame = film.At(position);
            await Seconds(0);
            if (!isAsking) position += Clock.Time - last;
            last = Clock.Time;
        }
        Finish();
    }

    protected override void OnClose() => Fall();

    protected override void OnGone() => film?.End();

    async void Skip()
    {
        AudioManager.Instance.PauseVoice();
        isAsking = true;
        var isSure = await Call(MessageBox.Ask(Texts.UI_PlayVideo.Skip, Texts.UI_PlayVideo.SkipTips));
        isAsking = false;
        if (isSure) Finish();
        else AudioManager.Instance.ResumeVoice();
    }

    /// Whoever has seen the first film may leave any other with the back key.
    void GoBack()
    {
        if (GuideManager.Instance.CheckGuideComplete(FirstMorning.River)) Finish();
    }

    /// There is one ending, for the last picture, for the skip and for the back key.
    void Finish()
    {
        if (isOver) return;
        Fall();
        if (PlayEndCallBack == null) Close();
        else PlayEndCallBack();
    }

    /// The room is as loud as before.
    void Fall()
    {
        if (isOver) return;
        isOver = true;
        AudioManager.Instance.StopVoice();
        AudioManager.Instance.ResumeMusic();
    }
}
