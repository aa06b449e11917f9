/*
 * Adds decoded sounds together in two arrays of samples, one for each ear, and encodes them as Ogg
 * Vorbis. Every Add comes before ToOgg, which is called once: it fades the samples in place, and a
 * second call would fade them again. The encoder turns blocks of samples into packets, and the
 * stream gathers these into pages.
 */
using NVorbis;
using OggVorbisEncoder;

namespace Hemline.ContentBuilding;

/// Sounds laid over one another. What still sounds at the end fades.
sealed class Soundtrack(double seconds)
{
    const int Rate = 44_100, Channels = 2, AtOnce = 1024;
    const float Quality = 0.4f;
    const double FadeSeconds = 1.5;

    readonly float[][] ears = [new float[(int)(seconds * Rate)], new float[(int)(seconds * Rate)]];

    int Length => ears[0].Length;

    public void Add(byte[] ogg, double begin, float volume)
    {
        using var sound = new VorbisReader(new MemoryStream(ogg));
        var samples = new float[AtOnce * sound.Channels];
        var place = (int)(begin * Rate);
        // Samples of all channels alternate, so i moves on by a whole group while place moves by
        // one. A sound with one channel goes to both ears, as ear % 1 is 0. What reaches beyond
        // the end is dropped.
        while (place < Length && sound.ReadSamples(samples, 0, samples.Length) is var read and > 0)
            for (var i = 0; i < read && place < Length; i += sound.Channels, place++)
                for (var ear = 0; ear < Channels; ear++) ears[ear][place] += samples[i + ear % sound.Channels] * volume;
    }

    public byte[] ToOgg()
    {
        Fade();
        using var file = new MemoryStream();
        var info = VorbisInfo.InitVariableBitRate(Channels, Rate, Quality);
        var stream = new OggStream(1);
        stream.PacketIn(HeaderPacketBuilder.BuildInfoPacket(info));
        stream.PacketIn(HeaderPacketBuilder.BuildCommentsPacket(new Comments()));
        stream.PacketIn(HeaderPacketBuilder.BuildBooksPacket(info));
        // Ogg Vorbis wants the sound to begin on a fresh page, so the headers are flushed first.
        Write(stream, file, all: true);

        var encoder = ProcessingState.Create(info);
        for (var place = 0; place < Length; place += AtOnce)
        {
            encoder.WriteData(ears, Math.Min(AtOnce, Length - place), place);
            Encode(encoder, stream, file);
        }
        // Only now does the encoder give out the last packets.
        encoder.WriteEndOfStream();
        Encode(encoder, stream, file);
        Write(stream, file, all: true);
        return file.ToArray();
    }

    void Fade()
    {
        // Counted from the end: the last sample becomes 0, the one 33,075 before it is halved. A
        // shorter track fades over its whole length.
        var fading = (int)Math.Min(Length, FadeSeconds * Rate);
        foreach (var ear in ears)
            for (var left = 0; left < fading; left++) ear[^(left + 1)] *= (float)left / fading;
    }

    static void Encode(ProcessingState encoder, OggStream stream, MemoryStream file)
    {
        while (!stream.Finished && encoder.PacketOut(out var packet))
        {
            stream.PacketIn(packet);
            Write(stream, file, all: false);
        }
    }

    static void Write(OggStream stream, MemoryStream file, bool all)
    {
        while (stream.PageOut(out var page, all))
        {
            file.Write(page.Header);
            file.Write(page.Body);
        }
    }
}
