namespace Hemline;

/// Plays one clip at a time. What it does depends on the game's clock alone, so it is the same whether or not anybody hears it.
public sealed class AudioSource(float fullVolume)
{
    /// Above that, loud places would crackle.
    const float MostGain = 1.35f;

    SpeakerLine? line;
    double started, pausedAt;

    public AudioClip? Clip { get; private set; }
    public bool Loop { get; private set; }
    public bool IsPaused { get; private set; }
    public bool IsPlaying => Clip != null && !IsPaused && (Loop || Clock.Time - started < Clip.Seconds);

    /// How far it has come, in seconds.
    public double Heard => Clip == null ? 0 : ((IsPaused ? pausedAt : Clock.Time) - started) % Clip.Seconds;

    /// Sounds are delivered so that they are right at the volume that the player finds at first.
    public float Volume
    {
        get;
        set
        {
            field = value;
            if (line != null) line.Gain = Gain;
        }
    }

    /// Up to there every step of the player's sliders is heard.
    float Gain => Volume <= fullVolume ? Volume / fullVolume : Math.Min(MostGain, 1 + (MostGain - 1) * (Volume - fullVolume) / (1 - fullVolume));

    /// From its beginning, or from where the other one is.
    public void Play(AudioClip clip, bool isLoop, AudioSource? inTimeWith = null)
    {
        Stop();
        (Clip, Loop, started) = (clip, isLoop, inTimeWith?.started ?? Clock.Time - clip.From);
        line = Speaker.Current.Play(clip, isLoop, Gain, inTimeWith?.line);
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        (IsPaused, pausedAt) = (true, Clock.Time);
        if (line != null) line.IsPaused = true;
    }

    public void UnPause()
    {
        if (!IsPaused) return;
        started += Clock.Time - pausedAt;
        IsPaused = false;
        if (line != null) line.IsPaused = false;
    }

    public void Stop()
    {
        line?.Dispose();
        (line, Clip, IsPaused) = (null, null, false);
    }
}
