/*
 * Each sound is a Line with its own Vorbis reader and SDL stream, bound to one device that mixes
 * them. Play builds a Line, which decodes its beginning and binds itself, and then adds it to the
 * list; from there on the timer tops up its stream until it is over. The list is also the lock for
 * the readers and streams that the timer's thread shares with callers. A Line leaves it only
 * through its own Dispose, which the speaker's Dispose calls for those still open.
 */
using NVorbis;
using SDL;
using static SDL.SDL3;

namespace Hemline;

/// The system's sound. It decodes a little ahead on a thread of its own, so that a slow frame is never heard.
public sealed unsafe class SdlSpeaker : Speaker, IDisposable
{
    /// <summary>
    /// BytesAhead is one second of stereo floats: 44,100 * 2 * 4 = 352,800 bytes, ten times the
    /// wait between looks.
    /// </summary>
    const int Rate = 44_100, Channels = 2, BytesAhead = Rate * Channels * sizeof(float);
    const int MillisecondsBetweenLooks = 100;
    const float PitchVaries = 0.02f, GainVaries = 0.12f;

    readonly SDL_AudioDeviceID device;
    readonly List<Line> lines = [];
    readonly Timer timer;

    SdlSpeaker(SDL_AudioDeviceID device)
    {
        this.device = device;
        timer = new(_ => LookAhead(), null, MillisecondsBetweenLooks, MillisecondsBetweenLooks);
    }

    /// Null where nothing can sound.
    public static SdlSpeaker? Open()
    {
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_AUDIO)) return null;
        var device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        return device == 0 ? null : new(device);
    }

    public override SpeakerLine Play(AudioClip clip, bool isLoop, float gain, SpeakerLine? inTimeWith = null)
    {
        var line = new Line(this, clip, isLoop, gain, inTimeWith as Line);
        lock (lines) lines.Add(line);
        return line;
    }

    void LookAhead()
    {
        lock (lines) lines.ForEach(line => line.LookAhead());
    }

    public void Dispose()
    {
        timer.Dispose();
        Line[] open;
        // Each Line removes itself from the list as it is disposed, so the loop needs a copy.
        lock (lines) open = [.. lines];
        foreach (var line in open) line.Dispose();
        SDL_CloseAudioDevice(device);
    }

    sealed class Line : SpeakerLine
    {
        readonly SdlSpeaker speaker;
        readonly AudioClip clip;
        readonly bool isLoop;
        readonly SDL_AudioStream* stream;
        readonly float[] samples = new float[Rate * Channels / 4];
        readonly float loudness;
        /// <summary>
        /// Where it starts, in samples per channel: where the other line is, or From * Rate wrapped
        /// at LoopEnd. A From of 10 with a LoopEnd of 300,000 gives 441,000 % 300,000 = 141,000;
        /// with a LoopEnd of 0 it is 0.
        /// </summary>
        readonly long first;
        VorbisReader? ogg;
        bool isOver;

        public Line(SdlSpeaker speaker, AudioClip clip, bool isLoop, float gain, Line? inTimeWith)
        {
            (this.speaker, this.clip, this.isLoop, first) = (speaker, clip, isLoop, inTimeWith?.Heard ?? (long)(clip.From * Rate) % Math.Max(1, clip.LoopEnd));
            var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = Channels, freq = Rate };
            stream = SDL_CreateAudioStream(&format, &format);
            // This must be set before Gain, whose setter multiplies by it.
            loudness = clip.Varies ? Around(GainVaries) : 1;
            Gain = gain;
            if (clip.Varies) SDL_SetAudioStreamFrequencyRatio(stream, Around(PitchVaries));
            // The first notes are there at once; opening a file takes a millisecond.
            LookAhead();
            // Meanwhile the other one has gone on.
            if (inTimeWith != null) Pass(inTimeWith.Heard - first);
            // Binding comes last, so the device takes nothing before the stream is filled and in
            // step.
            SDL_BindAudioStream(speaker.device, stream);
        }

        static float Around(float share) => 1 + share * (2 * Random.Shared.NextSingle() - 1);

        public override float Gain { set => SDL_SetAudioStreamGain(stream, value * loudness); }

        public override bool IsPaused
        {
            set
            {
                if (value) SDL_UnbindAudioStream(stream);
                else SDL_BindAudioStream(speaker.device, stream);
            }
        }

        /// The sample that is heard now: what waits in the stream has been read already.
        public long Heard
        {
            get
            {
                lock (speaker.lines)
                {
                    if (ogg == null) return 0;
                    // The queue holds stereo floats, 8 bytes a sample, even if the file is mono.
                    // If the reader has jumped back to a LoopStart of 20,000 and stands at 30,000
                    // with 44,100 samples queued, the difference is -14,100; adding the loop's
                    // 280,000 gives 265,900, which is still before the LoopEnd of 300,000.
                    var heard = ogg.SamplePosition - SDL_GetAudioStreamQueued(stream) / (Channels * sizeof(float));
                    return heard >= clip.LoopStart ? heard : Math.Max(0, heard + clip.LoopEnd - clip.LoopStart);
                }
            }
        }

        public void LookAhead()
        {
            try
            {
                ogg ??= Open();
                while (!isOver && SDL_GetAudioStreamQueued(stream) < BytesAhead) Decode();
            }
            catch (Exception error)
            {
                // A damaged file is silent, and the game goes on.
                isOver = true;
                Log.Warn($"{clip.Path} can't be played: {error.Message}");
            }
        }

        VorbisReader Open()
        {
            var opened = new VorbisReader(clip.File);
            // It is there already, and wouldn't find it.
            if (first > 0) opened.SamplePosition = first;
            return opened;
        }

        void Decode()
        {
            var end = clip.LoopEnd > 0 ? clip.LoopEnd : ogg!.TotalSamples;
            // Reading stops at the end exactly: 1,000 samples before it, a stereo file has room
            // for 2,000 floats. At the end room is 0, so count is 0 and the line jumps back or is
            // over.
            var room = (int)Math.Min(samples.Length, (end - ogg!.SamplePosition) * ogg.Channels);
            var count = room > 0 ? ogg.ReadSamples(samples, 0, room) : 0;
            if (count > 0) Put(ogg.Channels == Channels ? samples.AsSpan(0, count) : BothEars(samples.AsSpan(0, count)));
            else if (isLoop) ogg.SamplePosition = clip.LoopStart;
            else
            {
                isOver = true;
                SDL_FlushAudioStream(stream);
            }
        }

        static float[] BothEars(ReadOnlySpan<float> one)
        {
            var both = new float[one.Length * 2];
            for (var i = 0; i < both.Length; i++) both[i] = one[i / 2];
            return both;
        }

        /// <summary>
        /// Takes samples out of the stream unheard, at most a quarter of a second of them. The
        /// buffer can be overwritten here, since SDL has copied what was put.
        /// </summary>
        void Pass(long count)
        {
            fixed (float* room = samples)
                if (count > 0) SDL_GetAudioStreamData(stream, (nint)room, (int)Math.Min(samples.Length, count * Channels) * sizeof(float));
        }

        void Put(ReadOnlySpan<float> ready)
        {
            fixed (float* first = ready) SDL_PutAudioStreamData(stream, (nint)first, ready.Length * sizeof(float));
        }

        public override void Dispose()
        {
            lock (speaker.lines)
            {
                // A second call finds nothing to remove, so the stream is destroyed only once.
                if (!speaker.lines.Remove(this)) return;
                SDL_DestroyAudioStream(stream);
                ogg?.Dispose();
            }
        }
    }
}
