/*
 * Each name that Sound.Played raises is decoded whole on a pool thread the first time, and kept as
 * a task by its path. Play awaits that task and hands the floats to Put, which takes the eight SDL
 * streams in turn. The constructor subscribes only after it has opened the streams, and Dispose
 * unsubscribes before it destroys them.
 */
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Hemline;

/// Lets the game's short sounds be heard, several at once.
public sealed class Effects : IDisposable
{
    const int Voices = 8;

    readonly Dictionary<string, Task<Samples>> read = [];
    readonly nint[] voices = new nint[Voices];
    int next;

    public unsafe Effects()
    {
        // Where nothing can sound, the game is silent.
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO)) return;
        for (var i = 0; i < Voices; i++)
        {
            voices[i] = (nint)SDL_OpenAudioDeviceStream(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null, null, 0);
            // A stream opened together with its device starts paused. One that couldn't be opened
            // stays 0, and Put lets its turn pass in silence.
            if (voices[i] != 0) SDL_ResumeAudioStreamDevice((SDL_AudioStream*)voices[i]);
        }
        Sound.Played += Play;
    }

    async void Play(string name)
    {
        var path = $"sound/effects/{name}";
        if (!read.TryGetValue(path, out var reading))
        {
            var file = UpdateManager.Instance.Content.FileOf(path);
            // The task is kept rather than its result, so a name that comes again during decoding
            // waits for the same one.
            read[path] = reading = Task.Run(() => Read(file));
        }
        Put(await reading);
    }

    static Samples Read(string file)
    {
        using var ogg = new VorbisReader(file);
        var values = new float[ogg.TotalSamples * ogg.Channels];
        // A read may bring less than was asked for, so this goes on until one brings 0.
        for (int at = 0, count = 1; count > 0; at += count) count = ogg.ReadSamples(values, at, values.Length - at);
        return new(values, ogg.Channels, ogg.SampleRate);
    }

    /// The oldest sound gives way to the newest.
    unsafe void Put(Samples sound)
    {
        var voice = (SDL_AudioStream*)voices[next++ % Voices];
        if (voice == null) return;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = sound.Channels, freq = sound.Rate };
        SDL_ClearAudioStream(voice);
        SDL_SetAudioStreamFormat(voice, &format, null);
        SDL_SetAudioStreamGain(voice, Sound.Volume);
        fixed (float* first = sound.Values) SDL_PutAudioStreamData(voice, (nint)first, sound.Values.Length * sizeof(float));
        SDL_FlushAudioStream(voice);
    }

    public unsafe void Dispose()
    {
        Sound.Played -= Play;
        foreach (var voice in voices) SDL_DestroyAudioStream((SDL_AudioStream*)voice);
    }

    sealed record Samples(float[] Values, int Channels, int Rate);
}
