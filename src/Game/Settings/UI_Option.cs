namespace Hemline;

public partial class UI_Option
{
    const int Notifications = 2;
    const double BetweenSamples = 0.12;
    const string VoiceSample = "sound/effects/message";

    static AudioManager Audio => AudioManager.Instance;

    /// That page is there only for whom the game can wake.
    bool IsNotifications => type == Notifications && FirebaseManager.CanNotify;

    float Music
    {
        get => Audio.MusicVolume;
        set
        {
            Audio.MusicVolume = value;
            Save();
        }
    }

    /// Effects and voices are mostly silent here, so each new volume is tried out at once.
    float Sound
    {
        get => Audio.SoundVolume;
        set
        {
            Audio.SoundVolume = value;
            Audio.PlaySound("sound/effects/choose", notWithin: BetweenSamples);
            Save();
        }
    }

    float Voice
    {
        get => Audio.VoiceVolume;
        set
        {
            Audio.VoiceVolume = value;
            if (!Audio.Playing.Contains(VoiceSample)) _ = Audio.PlayVoice(VoiceSample);
            Save();
        }
    }

    protected override void OnOpening() => UIManager.Close(nameof(UI_Menu));

    /// For everybody on this device, and for the next start.
    static void Save() => PlayerPrefsEX.SetFloatArray(AudioManager.VolumeKey, [Audio.MusicVolume, Audio.SoundVolume, Audio.VoiceVolume], isGlobal: true);
}
