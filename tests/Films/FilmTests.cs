/*
 * Makes a film out of a small moving drawing and checks its length, its pictures, its faults, and
 * how a reader behaves with a damaged one. Drop is the drawing that the tests vary by replacing
 * text, and Make turns it into a film inside a temporary content folder that Dispose clears after
 * each test.
 */
using Hemline.ContentBuilding;
using SkiaSharp;

namespace Hemline.Tests;

public sealed class FilmTests : IDisposable
{
    /// <summary>
    /// A white ball falls from 10 to 150 on dark blue within one second. The tests swap the sound's
    /// name, because Make supplies only tap. The expected fault at column 62 counts on this first
    /// line: without the length, the audio tag begins there.
    /// </summary>
    const string Drop = """
        <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 160" data-seconds="1"><audio href="sound/effects/drop" begin="0.5s" volume="1"/>
          <rect width="90" height="160" fill="#223366"/>
          <circle cx="45" cy="10" r="9" fill="#FFFFFF"><animate attributeName="cy" values="10;150" begin="0s" dur="1s" fill="freeze"/></circle>
        </svg>
        """;

    readonly SmallContent content = new();
    public void Dispose() => content.Dispose();

    [Fact]
    public void A_drawing_that_moves_becomes_a_film_as_long_as_it_says()
    {
        using var film = SKCodec.Create(new SKMemoryStream(Make(Drop.Replace("sound/effects/drop", "sound/effects/tap")).Pictures));
        // The pictures' lengths are in milliseconds and may miss the full second by 12.
        Assert.Equal(1000, film.FrameInfo.Sum(frame => frame.Duration), tolerance: 12);
        // At its lowest the ball covers 141 to 159, so it touches 140 just before the end and not
        // at it.
        Assert.Equal((true, false), (IsDropAt(film, 0, 10), IsDropAt(film, 0, 140)));
        Assert.Equal((false, true), (IsDropAt(film, film.FrameCount - 1, 10), IsDropAt(film, film.FrameCount - 1, 140)));
    }

    [Fact]
    public void A_film_that_names_no_sound_and_no_length_says_so() => Assert.Equal(
        [
            "content/films/drop.svg(1,1): error: a film says how long it is: <svg data-seconds=\"12\" …>",
            "content/films/drop.svg(1,62): error: there is no sound 'sound/effects/tapp', did you mean 'sound/effects/tap'?",
        ],
        Make(Drop.Replace(" data-seconds=\"1\"", "").Replace("effects/drop", "effects/tapp")).Faults.Select(fault => fault.ToString()));

    /// Whoever watches it goes on from there.
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_damaged_film_says_that_it_is_over(bool hasBegun)
    {
        var film = Make(Drop.Replace("sound/effects/drop", "sound/effects/tap")).Pictures;
        var file = Path.Combine(content.House, "half.webp");
        // Each picture begins with its kind and its length.
        if (hasBegun) film.AsSpan(film.AsSpan().LastIndexOf("VP8"u8) + 8, 16).Fill(0xFF);
        // Either an empty file, which never begins, or one whose last picture alone is spoilt.
        File.WriteAllBytes(file, hasBegun ? film : []);
        var reader = new FilmReader(file);
        // Asks for second 2, past the end of this film, and looks at the damage after each
        // request, for a minute at most.
        Assert.True(SpinWait.SpinUntil(() => (reader.At(2), reader.IsDamaged).IsDamaged, TimeSpan.FromSeconds(60)));
        reader.End();
    }

    ContentBuilding.Film Make(string drawing)
    {
        content.Write("films/drop.svg", drawing);
        // The sound is copied in before the folder is read, so that the name in the drawing can be
        // found.
        Directory.CreateDirectory(Path.Combine(content.House, "content", "sound", "effects"));
        File.WriteAllBytes(Path.Combine(content.House, "content", "sound", "effects", "tap.ogg"), SmallContent.Whole.Find("content/sound/effects/tap.ogg")!.Bytes);
        var folder = new ContentFolder(content.House);
        var film = new ContentBuilding.Film(folder.Find("content/films/drop.svg")!, folder, new Memory(Path.Combine(content.House, "memory")));
        film.Make();
        return film;
    }

    /// <summary>
    /// y is in the drawing's 160 units and is scaled to the film's height. The ball is nearly pure
    /// red, green and blue together, while the ground has little red, so 200 parts them.
    /// </summary>
    static bool IsDropAt(SKCodec film, int frame, int y)
    {
        using var picture = new SKBitmap(film.Info);
        Assert.Equal(SKCodecResult.Success, film.GetPixels(film.Info, picture.GetPixels(), new SKCodecOptions(frame)));
        return picture.GetPixel(film.Info.Width / 2, film.Info.Height * y / 160).Red > 200;
    }
}
