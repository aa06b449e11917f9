namespace Hemline;

/// Everything that sounds: one piece of music, one voice, and any number of effects.
/// A path is that of a delivered sound ("sound/effects/tap") or a name from sound_names.csv.
public sealed class AudioManager : Scope
{
    public const string VolumeKey = "SoundVolumeSetting";

    const float FullMusic = 0.2f, FullSound = 0.85f, FullVoice = 0.6f, FullSpecial = 1;

    /// Beside a jingle the music steps back, and returns when it is over.
    const float BesideJingle = 0.25f;
    const double StepBackSeconds = 0.2, ReturnSeconds = 1;

    const double FadeSeconds = 0.5, SoonestRepeat = 0.04;

    /// What is cut off ends within that time, or it would end with a crack.
    const double CutSeconds = 0.08;

    static AudioManager? instance;

    /// Longer than the session: the music goes on while the player returns to the title.
    public static AudioManager Instance => instance ??= new();

    readonly Stack<string> musicStack = [];

    /// Where each piece was when another one took its place.
    readonly Dictionary<string, double> left = [];
    readonly AudioSource voice = new(FullVoice);
    readonly List<AudioSource> sounds = [], specialSounds = [];
    readonly Dictionary<string, AudioSource> tracked = [];
    readonly Dictionary<string, double> lastStarts = [];

    /// What was heard before, and what played it. In some games there is a sound in every other frame, and that must allocate nothing.
    readonly Dictionary<string, AudioClip> known = [];
    readonly List<Effect> idle = [];
    ContentStore? knownFrom;
    readonly HashSet<string> loops = [];

    AudioSource music = new(FullMusic);

    /// What the music has when it isn't fading, and how much of that is heard now.
    float wantedMusic = FullMusic, musicFade, musicRoom = 1;
    string playedMusic = "";
    bool isPaused;
    int fades, jingles, voices, soundsSincePress;

    AudioManager()
    {
        if (PlayerPrefsEX.GetFloatArray(VolumeKey, isGlobal: true) is [var musicVolume, var soundVolume, var voiceVolume])
            (MusicVolume, SoundVolume, VoiceVolume) = (musicVolume, soundVolume, voiceVolume);

        Listen(UIManager.ScreenChangedEvent, screen => PlayMusicOf(screen.UIName));
        Listen(UIManager.OpenedEvent, window => PlaySound(OpeningOf(window.Layer)));
        Listen(UIManager.ClosedEvent, window => PlaySound(OpeningOf(window.Layer) == "" ? "" : "sound/effects/window_close"));
        Listen(Pointer.PressedEvent, _ => soundsSincePress = 0);
        // What a tap does may have a sound of its own.
        Listen(Pointer.ClickedEvent, widget => PlaySound(soundsSincePress == 0 ? widget.Sound : ""));
    }

    /// For a game that starts anew.
    public static void Restart()
    {
        instance?.End();
        instance = new();
    }

    public override void End()
    {
        base.End();
        foreach (var source in sounds.Concat(specialSounds).Append(music).Append(voice)) source.Stop();
    }

    // Volumes, as the player sets them

    public float MusicVolume
    {
        get;
        set
        {
            if (field == value) return;
            field = wantedMusic = value;
            ShowFade();
        }
    } = FullMusic;

    public float SoundVolume
    {
        get;
        set
        {
            field = value;
            foreach (var source in sounds) source.Volume = value;
        }
    } = FullSound;

    public float VoiceVolume { get; set => field = voice.Volume = value; } = FullVoice;

    public float SpecialSoundVolume
    {
        get;
        set
        {
            field = value;
            foreach (var source in specialSounds) source.Volume = value;
        }
    } = FullSpecial;

    /// All that can be heard now, the music first.
    public string[] Playing =>
        [.. new[] { music, voice }.Concat(sounds).Concat(specialSounds).Where(source => source.IsPlaying).Select(source => source.Clip!.Path)];

    // Music

    /// The piece that was asked for last.
    public string CurrentMusicPath { get; private set; } = "";
    public bool IsMusicPaused => isPaused;
    (bool IsLoop, float? Volume) howToPlay;

    public void PlayMusicOf(string window)
    {
        var evening = UI_Scene.IsEvening ? UIAudioTemplate.GetData($"{window}.Evening") : null;
        if ((evening ?? UIAudioTemplate.GetData(window))?.AudioPath is { } path) GoOnWith(path);
    }

    /// A place's music goes on where she left it. From its beginning each time, she would know the first bars and never hear the last.
    public void GoOnWith(string path)
    {
        if (path != CurrentMusicPath) PlayMusic(path, goesOn: true);
    }

    /// Fades out, changes the piece, and fades in. If it can't be had, the piece before comes back.
    public async void PlayMusic(string path, bool isLoop = true, float? volume = null, bool goesOn = false)
    {
        (CurrentMusicPath, howToPlay, isPaused) = (path, (isLoop, volume), false);
        if (!await FadeMusic(0)) return;
        var clip = await Load(path);
        if (CurrentMusicPath != path || isPaused || Ended) return;

        if (clip == null)
        {
            CurrentMusicPath = playedMusic;
            // What was stopped just before may still be fading out.
            if (playedMusic == "") music.Stop();
        }
        else
        {
            wantedMusic = volume ?? MusicVolume;
            left[playedMusic] = music.Heard;
            playedMusic = path;
            music.Play(goesOn ? clip with { From = left.GetValueOrDefault(path) } : clip, isLoop);
        }
        await FadeMusic(1);
    }

    /// For two pieces with the same bars: the one comes in where the other is, and while that one goes.
    public async void CrossMusic(string path)
    {
        if (isPaused || CurrentMusicPath != playedMusic)
        {
            PlayMusic(path);
            return;
        }
        (CurrentMusicPath, howToPlay) = (path, (true, null));
        var clip = await Load(path);
        if (CurrentMusicPath != path || isPaused || Ended) return;
        if (clip == null)
        {
            CurrentMusicPath = playedMusic;
            return;
        }
        var before = music;
        (music, playedMusic, musicFade) = (new(FullMusic), path, 0);
        music.Play(clip, isLoop: true, inTimeWith: before);
        FadeAway(before, FadeSeconds);
        await FadeMusic(1);
    }

    async void FadeAway(AudioSource source, double seconds)
    {
        var (volume, start) = (source.Volume, Clock.Time);
        for (var rest = 1f; rest > 0 && !Ended; rest = 1 - (float)((Clock.Time - start) / seconds))
        {
            source.Volume = volume * rest * rest;
            await Loop.Seconds(0);
        }
        source.Stop();
    }

    public async void PauseMusic()
    {
        isPaused = true;
        if (await FadeMusic(0)) music.Pause();
    }

    /// The pause may have come while the piece was changing or ending.
    public async void ResumeMusic()
    {
        isPaused = false;
        musicFade = 0;
        if (CurrentMusicPath == "") music.Stop();
        else music.UnPause();
        if (CurrentMusicPath != playedMusic) PlayMusic(CurrentMusicPath, howToPlay.IsLoop, howToPlay.Volume);
        else await FadeMusic(1);
    }

    public async void StopMusic()
    {
        CurrentMusicPath = playedMusic = "";
        if (await FadeMusic(0)) music.Stop();
    }

    /// For a while; PopMusic brings back what plays now.
    public void PushMusic(string path, bool isLoop = true, float? volume = null)
    {
        musicStack.Push(CurrentMusicPath);
        PlayMusic(path, isLoop, volume);
    }

    public void PopMusic()
    {
        if (!musicStack.TryPop(out var path)) return;
        if (path == "") StopMusic();
        else PlayMusic(path, goesOn: true);
    }

    /// False if another fade has begun since: that one decides now.
    async Task<bool> FadeMusic(float to)
    {
        var (number, from, start) = (++fades, musicFade, Clock.Time);
        while (number == fades && !Ended)
        {
            var done = (float)Math.Min(1, (Clock.Time - start) / FadeSeconds);
            musicFade = from + (to - from) * done * (2 - done);
            ShowFade();
            if (done == 1) return true;
            await Loop.Seconds(0);
        }
        return false;
    }

    void ShowFade() => music.Volume = wantedMusic * musicFade * musicRoom;

    /// Makes room in the music for so many seconds.
    public async void StepBack(double seconds)
    {
        var (number, start) = (++jingles, Clock.Time);
        for (var passed = 0.0; passed < seconds + ReturnSeconds && number == jingles && !Ended; passed = Clock.Time - start)
        {
            var far = Math.Min(passed / StepBackSeconds, (seconds + ReturnSeconds - passed) / ReturnSeconds);
            musicRoom = 1 - (1 - BesideJingle) * (float)Math.Clamp(far, 0, 1);
            ShowFade();
            await Loop.Seconds(0);
        }
        if (number != jingles) return;
        musicRoom = 1;
        ShowFade();
    }

    // Effects

    /// Refused if the same one started within so many seconds.
    public void PlaySound(string path, float? volume = null, double notWithin = SoonestRepeat)
    {
        if (path == "" || lastStarts.TryGetValue(path, out var last) && Clock.Time - last < notWithin) return;
        lastStarts[path] = Clock.Time;
        soundsSincePress++;
        if (knownFrom != UpdateManager.Instance.Content) known.Clear();
        knownFrom = UpdateManager.Instance.Content;
        if (known.TryGetValue(path, out var clip)) Start(path, clip, sounds, FullSound, volume ?? SoundVolume);
        else PlayNewSound(path, volume);
    }

    async void PlayNewSound(string path, float? volume)
    {
        if (await Load(path) is not { } clip) return;
        known[path] = clip;
        Start(path, clip, sounds, FullSound, volume ?? SoundVolume);
    }

    public async void PlaySpecialSound(string path, float? volume = null)
    {
        if (await Load(path) is { } clip) Start(path, clip, specialSounds, FullSpecial, volume ?? SpecialSoundVolume);
    }

    void Start(string path, AudioClip clip, List<AudioSource> pool, float fullVolume, float volume)
    {
        if (Ended) return;
        var effect = TakeIdle(pool) ?? new(this, pool, new(fullVolume));
        var source = effect.Source;
        (effect.Path, source.Volume) = (path, volume);
        pool.Add(source);
        source.Play(clip, isLoop: false);
        if (clip.Path.StartsWith("sound/music/", StringComparison.Ordinal)) StepBack(clip.Seconds);
        tracked.TryAdd(path, source);
        Loop.After(clip.Seconds, effect.End);
    }

    Effect? TakeIdle(List<AudioSource> pool)
    {
        for (var i = idle.Count - 1; i >= 0; i--)
        {
            if (idle[i] is var effect && effect.Pool != pool) continue;
            idle.RemoveAt(i);
            return effect;
        }
        return null;
    }

    sealed class Effect
    {
        public Effect(AudioManager manager, List<AudioSource> pool, AudioSource source)
        {
            (Pool, Source) = (pool, source);
            End = () =>
            {
                manager.Release(Path, Source);
                manager.idle.Add(this);
            };
        }

        public List<AudioSource> Pool { get; }
        public AudioSource Source { get; }
        public string Path { get; set; } = "";
        public Action End { get; }
    }

    void Release(string path, AudioSource source)
    {
        source.Stop();
        sounds.Remove(source);
        specialSounds.Remove(source);
        if (tracked.GetValueOrDefault(path) == source) tracked.Remove(path);
    }

    /// All effects and loops. A second copy of the same effect plays to its end.
    public void StopSound()
    {
        loops.Clear();
        foreach (var (path, source) in tracked.ToArray()) CutOff(path, source);
    }

    void CutOff(string path, AudioSource source)
    {
        sounds.Remove(source);
        specialSounds.Remove(source);
        tracked.Remove(path);
        FadeAway(source, CutSeconds);
    }

    public async void PlaySpecialSoundLoop(string path, float? volume = null)
    {
        if (!loops.Add(path) || await Load(path) is not { } clip) return;
        // It may have been stopped before it was there.
        if (!loops.Contains(path) || tracked.ContainsKey(path) || Ended) return;
        var source = new AudioSource(FullSpecial) { Volume = volume ?? SpecialSoundVolume };
        specialSounds.Add(source);
        tracked[path] = source;
        source.Play(clip, isLoop: true);
    }

    public void StopSpecialSoundLoop(string path)
    {
        if (loops.Remove(path) && tracked.GetValueOrDefault(path) is { } source) CutOff(path, source);
    }

    static string OpeningOf(UILayer layer) => layer switch
    {
        UILayer.Popup => "sound/effects/window_open",
        UILayer.Message => "sound/effects/dialog",
        _ => "",
    };

    // Voices

    public string CurrentVoicePath { get; private set; } = "";

    /// Cuts off the voice before. Gives its length in seconds, or 0 if it can't be had.
    public async Task<float> PlayVoice(string path, float? volume = null)
    {
        var number = ++voices;
        voice.Stop();
        if (await Load(path) is not { } clip) return 0;
        if (number != voices || Ended) return clip.Seconds;
        CurrentVoicePath = path;
        voice.Volume = volume ?? VoiceVolume;
        voice.Play(clip, isLoop: false);
        return clip.Seconds;
    }

    public void StopVoice()
    {
        voices++;
        voice.Stop();
    }

    public void PauseVoice() => voice.Pause();
    public void ResumeVoice() => voice.UnPause();

    /// Null if there is no such sound. The game goes on without it.
    static async Task<AudioClip?> Load(string path)
    {
        await Loop.Seconds(Loop.LoadSeconds);
        var sound = SoundTemplate.GetData(SoundNameTemplate.GetData(path)?.Sound ?? path);
        var file = sound == null ? "" : UpdateManager.Instance.Content.FileOf(sound.Path);
        if (File.Exists(file)) return new(sound!.Path, file, sound.Seconds, sound.LoopStart, sound.LoopEnd, sound.Varies);
        Log.Warn($"load audio failed: {path}");
        return null;
    }
}
