/*
 * Checks the settings that PlayerPrefsEX keeps in settings.json below Device.Folder, through
 * changes, restarts, damage and a disk that refuses. The store can answer from memory, so Reread
 * opens the file again where a test means the disk. Files.Pause is shared by the process: a test
 * that replaces it puts it back in a finally, or later tests would wait differently.
 */
namespace Hemline.Tests;

/// What the game remembers on its device.
public class PrefsTests : PlayedGame
{
    [Fact]
    public void A_key_belongs_to_the_player_unless_it_is_global()
    {
        PlayerPrefsEX.SetString("tab", "mine", isGlobal: false);
        PlayerPrefsEX.SetString("tab", "everybody's", isGlobal: true);
        // A player's own key is stored with her OpenId and an underscore before it, which keeps
        // the two tabs apart.
        Assert.Equal("mine", PlayerPrefsEX.GetString($"{Player.Me.OpenId}_tab", isGlobal: true));

        Reread();
        Assert.Equal(("mine", "everybody's"), (PlayerPrefsEX.GetString("tab", isGlobal: false), PlayerPrefsEX.GetString("tab", isGlobal: true)));
    }

    [Fact]
    public void What_a_killed_game_left_half_written_goes_with_the_next_change()
    {
        var left = Path.Combine(Device.Folder, "settings.json.7.7.new");
        File.WriteAllText(left, "half");
        // An hour old, it can't pass for a file that another game is just writing.
        File.SetLastWriteTimeUtc(left, DateTime.UtcNow.AddHours(-1));
        PlayerPrefsEX.SetString("tab", "shoes", isGlobal: true);
        Reread();
        Assert.False(File.Exists(left));
    }

    /// From the disk, where all changes are by then.
    static void Reread() => PlayerPrefsEX.Open(Path.Combine(Device.Folder, "settings.json"));

    /// What the game has changed lies there by then, and can't be written over it.
    static string Damage(string text)
    {
        Reread();
        var file = Path.Combine(Device.Folder, "settings.json");
        File.WriteAllText(file, text);
        return file;
    }

    [Fact]
    public void Only_a_list_of_numbers_can_be_stored_empty()
    {
        PlayerPrefsEX.SetIntArray("ints", [1, 2], isGlobal: true);
        PlayerPrefsEX.SetFloatArray("floats", [0.5f], isGlobal: true);
        // The size and the 7 count only for a missing key: two stored numbers come back as two,
        // not filled up to three.
        Assert.Equal([1, 2], PlayerPrefsEX.GetIntArray("ints", otherwise: 7, size: 3, isGlobal: true));
        Assert.Equal([7, 7, 7], PlayerPrefsEX.GetIntArray("nothing", otherwise: 7, size: 3, isGlobal: true));

        Assert.True(PlayerPrefsEX.SetIntArray("ints", [], isGlobal: true));
        // False says that nothing was stored, so the 0.5 from before stays.
        Assert.False(PlayerPrefsEX.SetFloatArray("floats", [], isGlobal: true));
        Assert.Empty(PlayerPrefsEX.GetIntArray("ints", isGlobal: true));
        Assert.Equal([0.5f], PlayerPrefsEX.GetFloatArray("floats", isGlobal: true));
    }

    [Fact]
    public void A_conversation_keeps_its_path_until_it_is_over()
    {
        Assert.Empty(PlayerPrefsEX.GetSNSPathData(3));
        Assert.True(PlayerPrefsEX.SaveSNSPathData(3, [new(1, 5), new(4, 9)]));
        // An empty path is refused and leaves the saved one. In the stored text each step has a
        // line of its own, with a comma between its two numbers.
        Assert.False(PlayerPrefsEX.SaveSNSPathData(3, []));
        Assert.Equal([new(1, 5), new(4, 9)], PlayerPrefsEX.GetSNSPathData(3));
        Assert.Equal("1,5\n4,9", PlayerPrefsEX.GetString("SNSPath_3", isGlobal: false));
    }

    sealed record Receipt([Was("From")] string Shop);

    [Fact]
    public void What_was_kept_under_an_earlier_name_is_found()
    {
        PlayerPrefsEX.SetString("receipt", """{ "From": "Holt" }""", isGlobal: true);
        // Reading accepts the earlier name given by Was, while writing uses the present one, so
        // From turns into Shop as soon as the object is stored again.
        var receipt = PlayerPrefsEX.GetObject<Receipt>("receipt", isGlobal: true)!;
        Assert.Equal(new("Holt"), receipt);
        PlayerPrefsEX.SetObject("receipt", receipt, isGlobal: true);
        Assert.Equal("""{"Shop":"Holt"}""", PlayerPrefsEX.GetString("receipt", isGlobal: true));
    }

    [Fact]
    public void Without_room_on_the_disk_the_game_goes_on()
    {
        // Nothing can be written below a file.
        var file = Path.Combine(Device.Folder, "full");
        File.WriteAllText(file, "");
        PlayerPrefsEX.Open(Path.Combine(file, "settings.json"));
        PlayerPrefsEX.SetString("tab", "third", isGlobal: true);
        Assert.Equal("third", PlayerPrefsEX.GetString("tab", isGlobal: true));
    }

    [Fact]
    public void Damaged_settings_are_kept_aside()
    {
        var file = Damage("{ \"DeviceId\": \"4f");
        PlayerPrefsEX.Open(file);
        // This change writes a new file in the place of the damaged one; the old text, cut off
        // within a value, must be in the copy by then.
        PlayerPrefsEX.SetString("tab", "third", isGlobal: true);
        Assert.Contains("4f", File.ReadAllText(file + ".damaged"));
        PlayerPrefsEX.Open(file);
        Assert.Equal("third", PlayerPrefsEX.GetString("tab", isGlobal: true));
    }

    /// A disk loses whole blocks, and whoever writes by hand a comma.
    [Theory]
    [InlineData("""{"DeviceId":"4f","tab":"shoes","volume":12""")]
    [InlineData("""{"DeviceId":"4f","tab":"shoes"}}""")]
    [InlineData("""{"tab":"shoes","mapping":"{\u0022a\u0022:""" + "\0\0\0\0" + """\u0022b\u0022}","DeviceId":"4f"}""")]
    [InlineData("""{"DeviceId":"1a","DeviceId":"4f", "tab" : "shoes"}""")]
    public void What_is_whole_in_a_damaged_file_stays(string text)
    {
        var file = Damage(text);
        // Also after the next start.
        for (var start = 0; start < 2; start++)
        {
            PlayerPrefsEX.Open(file);
            // A number at the torn end may have lost digits, so volume is 0 and not 12. Of a key
            // that comes twice the last one counts, 4f and not 1a.
            Assert.Equal(("4f", "shoes", 0), (PlayerPrefsEX.GetString("DeviceId", isGlobal: true), PlayerPrefsEX.GetString("tab", isGlobal: true), PlayerPrefsEX.GetInt("volume", isGlobal: true)));
        }
    }

    /// As a virus scanner or a backup does.
    [Theory, InlineData(false), InlineData(true)]
    public void Settings_that_somebody_holds_are_waited_for_and_never_written_over(bool forGood)
    {
        PlayerPrefsEX.SetString("DeviceId", "4f", isGlobal: true);
        Reread();
        var (file, pause) = (Path.Combine(Device.Folder, "settings.json"), Files.Pause);
        var before = File.ReadAllText(file);
        using (var hold = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.None))
        {
            // Pause is called between two attempts. Letting go of the file there makes the next
            // attempt succeed; doing nothing lets them fail until the game gives up, and
            // Unreadable then names the file.
            Files.Pause = forGood ? () => { } : hold.Dispose;
            try
            {
                Reread();
            }
            finally
            {
                Files.Pause = pause;
            }
            Assert.Equal((forGood ? file : null, forGood ? "" : "4f"), (PlayerPrefsEX.Unreadable, PlayerPrefsEX.GetString("DeviceId", isGlobal: true)));
            // A change made while the file can't be read must stay out of it, even once it is free
            // again, or the 4f in it would be lost.
            if (forGood) PlayerPrefsEX.SetString("DeviceId", "another", isGlobal: true);
        }
        Reread();
        Assert.Equal(before, File.ReadAllText(file));
        Assert.Equal("4f", PlayerPrefsEX.GetString("DeviceId", isGlobal: true));
    }

    /// As a home on a network that isn't there yet. A link that leads to itself can't be looked into, either.
    [Fact]
    public void A_folder_that_cant_be_looked_into_isnt_taken_for_an_empty_one()
    {
        var (folder, pause) = (Path.Combine(Scratch.Folder(), "away"), Files.Pause);
        File.CreateSymbolicLink(folder, folder);
        Files.Pause = () => { };
        try
        {
            // Throws wants exactly IOException. The derived ones for a missing file or folder
            // don't pass, as they would mean that nothing is there.
            Assert.Throws<IOException>(() => Files.Read(Path.Combine(folder, "settings.json"), File.ReadAllText));
        }
        finally
        {
            Files.Pause = pause;
        }
    }
}
