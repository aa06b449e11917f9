/*
 * Drives the AudioManager of the running game and listens in two places: Playing and
 * CurrentMusicPath tell what the manager believes, while HeardSpeaker notes the gain given to each
 * line and makes no sound. The constructor puts that speaker in and starts the title piece, so a
 * test begins with Title at full volume. The waits decide what is tested: short ones look into the
 * middle of a change, long ones at what is left after it.
 */
namespace Hemline.Tests;

public class AudioTests : PlayedGame
{
    const string Title = "sound/music/title", Contest = "sound/music/contest", Ring = "sound/effects/call_ring", Tap_ = "sound/effects/tap";

    readonly HeardSpeaker speaker = new();

    /// Of the game that the fixture has started.
    static AudioManager audio => AudioManager.Instance;

    public AudioTests()
    {
        // The game gets three seconds to settle before the speaker is exchanged. Title is then
        // asked for again, because only lines begun from here on reach HeardSpeaker, and Music
        // would throw without an entry for Title.
        Wait(3);
        Speaker.Current = speaker;
        audio.PlayMusic(Title);
        Wait(1.2);
    }

    /// How loud the music is now, 1 being as loud as it was recorded.
    float Music => speaker.Lines[Title];

    [Fact]
    public void A_screen_brings_its_music_and_the_same_one_goes_on()
    {
        Assert.Equal([Title], audio.Playing);
        UI_Mission.Open();
        WaitFor("UI_Mission");
        Wait(1.2);
        Assert.Contains(Title, audio.Playing);
        Tap("UI_TopBar/BtnReturn");
        WaitFor("UI_MainCity");
        Wait(1.2);
        Assert.Contains(UIAudioTemplate.Row("UI_MainCity").AudioPath, audio.Playing);
    }

    [Fact]
    public void A_piece_that_cannot_be_had_leaves_the_one_before()
    {
        audio.PlayMusic("sound/music/nothing");
        Wait(2);
        // The path has to go back to Title too, not just the sound, and the gain must be 1 again
        // if it was lowered for the change.
        Assert.Equal((Title, 1f), (audio.CurrentMusicPath, Music));
        Assert.Equal([Title], audio.Playing);
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(2)]
    public void After_silence_a_piece_that_cannot_be_had_leaves_silence(double stopped)
    {
        // The short wait asks for the missing piece while the stop is still fresh, the long one
        // when it has settled. In neither case may the failure bring Title back.
        audio.StopMusic();
        Wait(stopped);
        audio.PlayMusic("sound/music/nothing");
        Wait(2);
        Assert.Equal("", audio.CurrentMusicPath);
        Assert.Empty(audio.Playing);
    }

    [Fact]
    public void Of_two_pieces_in_quick_succession_the_later_one_plays()
    {
        audio.PlayMusic(Contest);
        Wait(0.2);
        // This path is expected to end up as Title, so Title is called back while Contest is still
        // taking over from it.
        audio.PlayMusic("Audio/bg/bgm03.ogg");
        Wait(2);
        Assert.Equal([Title], audio.Playing);
        audio.PushMusic(Contest);
        Wait(2);
        Assert.Equal([Contest], audio.Playing);
        audio.PopMusic();
        // One more pop than there were pushes: the first brings Title back, the second finds
        // nothing to return to and must leave it playing.
        audio.PopMusic();
        Wait(2);
        Assert.Equal([Title], audio.Playing);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.45)]
    [InlineData(2)]
    public void Music_that_is_resumed_gets_its_full_volume_even_within_a_fade(double pause)
    {
        audio.PauseMusic();
        Wait(pause);
        audio.ResumeMusic();
        Wait(0.2);
        // Shortly after resuming, the gain must be on its way, neither silent nor full, so that
        // the new volume arrives during the fade.
        Assert.InRange(Music, 0.1f, 0.9f);
        audio.MusicVolume = 0.1f;
        Wait(1);
        // The gain is relative to the default volume of 0.2, at which it is 1, so 0.1 comes out as
        // 0.1 / 0.2 = 0.5. A fade that kept its old goal would end at 1.
        Assert.Equal(0.5f, Music, 0.001f);
        Assert.Equal([Title], audio.Playing);
    }

    [Fact]
    public void Two_pieces_with_the_same_bars_change_over_without_a_gap()
    {
        // The line of Title, kept to prove below that Contest was begun in time with this very
        // line.
        var before = speaker.Last;
        audio.CrossMusic(Contest);
        Wait(0.25);
        Assert.Equal((Contest, before), speaker.Began);
        // In mid-change the two gains add up to about 1, for instance 0.5 and 0.5, so the loudness
        // doesn't dip.
        Assert.InRange(Music + speaker.Lines[Contest], 0.9f, 1.1f);
        Assert.InRange(Music, 0.1f, 0.9f);
        Wait(0.5);
        // Joining the paths gives exactly Contest only if it plays alone, 0.75 seconds after the
        // change was asked for.
        Assert.Equal((Contest, 1f), (string.Concat(audio.Playing), speaker.Lines[Contest]));

        // Not in the middle of a change, and not from silence.
        audio.PlayMusic(Title);
        Wait(0.1);
        audio.CrossMusic(Ring);
        Wait(2);
        Assert.Equal([Ring], audio.Playing);
        audio.PauseMusic();
        Wait(1);
        audio.CrossMusic(Title);
        Wait(2);
        Assert.Equal([Title], audio.Playing);
    }

    /// The next piece was already asked for, and is still fading in or being read.
    [Theory]
    [InlineData(Ring, 0.02)]
    [InlineData(Ring, 0.3)]
    [InlineData(Ring, 0.52)]
    [InlineData("", 0.3)]
    public void A_pause_keeps_the_piece_that_was_asked_for(string next, double before)
    {
        // An empty name stands for silence. A stop is a request like any other, so after the
        // resume nothing may play, and the joined paths are "" as well.
        if (next == "") audio.StopMusic();
        else audio.PlayMusic(next);
        Wait(before);
        audio.PauseMusic();
        Wait(2);
        audio.ResumeMusic();
        Wait(2);
        Assert.Equal((next, next), (audio.CurrentMusicPath, string.Concat(audio.Playing)));
    }

    [Fact]
    public void A_loop_that_is_stopped_before_it_was_loaded_never_sounds()
    {
        audio.PlaySpecialSoundLoop(Ring);
        // No time passes between the two calls, so the stop has to cancel a loop that isn't among
        // the playing ones yet.
        audio.StopSpecialSoundLoop(Ring);
        Wait(1);
        Assert.DoesNotContain(Ring, audio.Playing);

        audio.PlaySpecialSoundLoop(Ring);
        // A minute outlasts the clip, which is gone within 20 seconds when played once as an
        // effect, so hearing it now proves that it repeats.
        Wait(60);
        Assert.Contains(Ring, audio.Playing);
        audio.StopSpecialSoundLoop(Ring);
        Assert.DoesNotContain(Ring, audio.Playing);
    }

    [Fact]
    public void The_same_effect_may_overlap_but_not_at_once()
    {
        audio.PlaySound(Ring);
        audio.PlaySound(Ring);
        Wait(0.1);
        audio.PlaySound(Ring);
        Wait(0.1);
        // Three calls, two sounds: the second came in the same instant as the first and was
        // dropped, the third came 0.1 seconds later and counts.
        Assert.Equal(2, audio.Playing.Count(path => path == Ring));
        audio.StopSound();
        // StopSound takes away one of the two. The other runs out by itself during the wait below.
        Assert.Equal(1, audio.Playing.Count(path => path == Ring));
        Wait(20);
        Assert.Equal([Title], audio.Playing);
    }

    [Fact]
    public async Task A_voice_tells_its_length_and_a_missing_one_none()
    {
        var (first, second, missing) = (audio.PlayVoice(Ring), audio.PlayVoice(Tap_), audio.PlayVoice("voice/nobody"));
        Wait(0.1);
        // The length comes from the row in SoundTemplate. A missing voice answers 0 instead of
        // throwing, so whoever awaits it just goes on.
        Assert.Equal((SoundTemplate.Row(Ring).Seconds, 0), (await first, await missing));
        Assert.Equal([Title], audio.Playing);
        Assert.True(second.IsCompleted);
    }

    [Fact]
    public void Volumes_are_kept_only_if_all_three_are_there()
    {
        // Restart makes the manager read the kept volumes anew. With two of three values the whole
        // set is dropped, so the music falls back to 0.2 and not to the 0.5 that was there.
        foreach (var (kept, music) in new[] { (new[] { 0.5f, 0.6f, 0.7f }, 0.5f), ([0.5f, 0.6f], 0.2f) })
        {
            PlayerPrefsEX.SetFloatArray(AudioManager.VolumeKey, kept, isGlobal: true);
            AudioManager.Restart();
            Assert.Equal(music, AudioManager.Instance.MusicVolume);
        }
        // The key is global, so left behind it would be read by the next manager that starts with
        // these preferences.
        PlayerPrefsEX.DeleteKey(AudioManager.VolumeKey, isGlobal: true);
    }

    /// <summary>
    /// Entries in Lines stay after a line has ended, and two lines of the same path share one. A
    /// gain found here therefore doesn't prove that something still plays; ask audio.Playing for
    /// that.
    /// </summary>
    sealed class HeardSpeaker : Speaker
    {
        public Dictionary<string, float> Lines { get; } = [];
        public SpeakerLine? Last { get; private set; }
        public (string Path, SpeakerLine? InTimeWith) Began { get; private set; }
        public override SpeakerLine Play(AudioClip clip, bool isLoop, float gain, SpeakerLine? inTimeWith = null)
        {
            Began = (clip.Path, inTimeWith);
            // The initializer runs the setter of Gain, so the path is in Lines as soon as Play
            // returns.
            return Last = new Line(this, clip.Path) { Gain = gain };
        }

        sealed class Line(HeardSpeaker speaker, string path) : SpeakerLine
        {
            public override float Gain { set => speaker.Lines[path] = value; }
        }
    }
}
