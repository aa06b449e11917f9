namespace Hemline;

/// Short sounds. Their names are those of the files in content/sound/effects.
public static class Sound
{
    static int played;

    /// For whoever has a loudspeaker.
    public static event Action<string>? Played;

    /// From 0 to 1.
    public static float Volume { get; set; } = 1;

    public static void Play(string effect)
    {
        played++;
        Played?.Invoke(effect);
    }

    /// A press sounds, unless what it does has a sound of its own.
    internal static void Press(Action code)
    {
        var before = played;
        code();
        if (played == before) Play("tap");
    }
}
