namespace Hemline;

/// Makes sounds audible. This one is silent: without a window, or a sound card, the game still knows what plays.
public class Speaker
{
    static readonly SpeakerLine silence = new();

    public static Speaker Current { get; set; } = new();

    public virtual SpeakerLine Play(AudioClip clip, bool isLoop, float gain, SpeakerLine? inTimeWith = null) => silence;
}

/// One sound on its way to the ear.
public class SpeakerLine : IDisposable
{
    public virtual float Gain { set { } }
    public virtual bool IsPaused { set { } }
    public virtual void Dispose() { }
}
