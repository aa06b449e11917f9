/*
 * Turns a drawing into an animated WebP and mixes the sounds that it names into an Ogg track. The
 * constructor reads length and sounds and collects faults; Make then takes both results from the
 * memory, which calls Draw or Mix for what it lacks. After a fault nothing is made: Pictures and
 * Track stay empty although IsMade becomes true, so Faults must be looked at too.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// A drawing that moves, with the sounds that it names. The game plays an animated WebP, and an Ogg beside it.
sealed partial class Film
{
    const int Width = 720, FramesPerSecond = 12, Quality = 97;

    readonly SourceFile drawing;
    readonly Memory memory;
    readonly (SourceFile File, double Begin, float Volume)[] sounds;
    readonly double seconds;

    public Film(SourceFile drawing, ContentFolder content, Memory memory)
    {
        (this.drawing, this.memory) = (drawing, memory);
        Faults.AddRange(drawing.Faults);
        seconds = Length().Match(drawing.Text) is { Success: true } length ? Number(length.Groups[1]) : 0;
        // A length written as 0 ends here as well, since it would give no frames.
        if (seconds == 0) Faults.Add(drawing.Fault(0, "a film says how long it is: <svg data-seconds=\"12\" …>"));

        var heard = content.In("content/sound", ".ogg").ToDictionary(file => file.Path);
        // A lookup gives an empty sequence for a missing key, so a film without sounds needs no
        // case of its own.
        var named = SoundUse().Matches(drawing.Text).ToLookup(sound => heard.ContainsKey(sound.Groups[1].Value));
        Faults.AddRange(named[false].Select(sound => drawing.Fault(sound.Index, Suggestion.Missing("sound", sound.Groups[1].Value, heard.Keys))));
        sounds = [.. named[true].Select(sound => (heard[sound.Groups[1].Value], Number(sound.Groups[2]), (float)Number(sound.Groups[3])))];
    }

    public void Make()
    {
        // All that the result depends on; of this code that is its numbers.
        var ingredients = $"{Path} {drawing.Hash} {Width} {FramesPerSecond} {Quality} {string.Concat(sounds.Select(sound => sound.File.Hash))}";
        // When and how loud the sounds are is covered by the drawing's hash. The words in front
        // keep pictures and track apart in the memory.
        if (Faults.Count == 0) (Pictures, Track) = (memory.Remember($"film {ingredients}", Draw), memory.Remember($"track {ingredients}", Mix));
        IsMade = true;
    }

    public List<Fault> Faults { get; } = [];
    public string Path => drawing.Path;
    public byte[] Pictures { get; private set; } = [];
    public byte[] Track { get; private set; } = [];
    public bool IsMade { get; private set; }

    /// What is heard in a film is a sound by the film's name.
    public SoundData Sound => new($"sound/{Path}", (float)seconds, 0, 0, Varies: false);

    byte[] Draw()
    {
        // Part of a frame is cut off: 2.3 seconds make 27 frames.
        var frames = new SKImage[(int)(seconds * FramesPerSecond)];
        // Each worker draws with an SvgDrawing of its own, and puts frames at their index, so
        // their order doesn't depend on who is done first.
        Parallel.For(0, frames.Length, () => new SvgDrawing(drawing.Text), (frame, _, svg) =>
        {
            frames[frame] = Draw(svg, (double)frame / FramesPerSecond);
            return svg;
        }, svg => svg.Dispose());

        using var file = SKWebpEncoder.EncodeAnimated(
            [.. frames.Select(frame => new SKWebpEncoderFrame(frame, TimeSpan.FromSeconds(1.0 / FramesPerSecond)))],
            new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossy, Quality))
            ?? throw new InvalidDataException($"{drawing.Name} can't be packed");
        foreach (var frame in frames) frame.Dispose();
        return file.ToArray();
    }

    static SKImage Draw(SvgDrawing svg, double seconds)
    {
        // The height follows from the width: 360 by 640 is scaled by 2, to 720 by 1280.
        var scale = Width / svg.Size.Width;
        using var surface = SKSurface.Create(new SKImageInfo(Width, (int)(svg.Size.Height * scale)));
        surface.Canvas.Scale(scale);
        svg.Draw(surface.Canvas, seconds);
        return surface.Snapshot();
    }

    byte[] Mix()
    {
        var track = new Soundtrack(seconds);
        foreach (var (file, begin, volume) in sounds) track.Add(file.Bytes, begin, volume);
        return track.ToOgg();
    }

    /// <summary>
    /// Without the invariant culture, "1.5" would be read as 15 on a German system.
    /// </summary>
    static double Number(Group written) => double.Parse(written.ValueSpan, CultureInfo.InvariantCulture);

    [GeneratedRegex(@"<svg [^>]*data-seconds=""([\d.]+)""")]
    private static partial Regex Length();

    /// <summary>
    /// The attributes are found only in this order and spacing.
    /// </summary>
    [GeneratedRegex(@"<audio href=""([^""]*)"" begin=""([\d.]+)s"" volume=""([\d.]+)""/>")]
    private static partial Regex SoundUse();
}
