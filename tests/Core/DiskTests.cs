/*
 * Checks that Device.Keep and Log.Warn swallow a write that fails: an exception out of either
 * would fail the test.
 */
namespace Hemline.Tests;

/// Where the game may not write.
public class DiskTests
{
    /// A folder stands in the way of the file, so even an administrator can't write it.
    [Fact]
    public void What_cant_be_kept_stops_nobody()
    {
        var folder = Scratch.Folder();
        Directory.CreateDirectory(Path.Combine(folder, "window.json", "taken"));
        Device.Keep(Path.Combine(folder, "window.json"), [1]);
        // Counts files only, so the folder window.json passes, but a half-written file left beside
        // it would not.
        Assert.Empty(Directory.GetFiles(folder));
        // Now a plain file stands where the path needs a folder.
        File.WriteAllText(Path.Combine(folder, "file"), "");
        Device.Keep(Path.Combine(folder, "file", "window.json"), [1]);
    }

    [Fact]
    public void A_full_disk_takes_no_warnings_and_the_program_goes_on()
    {
        // The console belongs to the whole test process, so both writers are put back whatever
        // happens.
        var (output, errors) = (Console.Out, Console.Error);
        Console.SetError(new FullDisk());
        try
        {
            // Proves that this writer really throws; otherwise the silence of Log.Warn below would
            // mean nothing.
            Assert.Throws<IOException>(() => Console.Error.WriteLine("lost"));
            Output.MayBeLost();
            Log.Warn("lost");
        }
        finally
        {
            Console.SetOut(output);
            Console.SetError(errors);
        }
    }

    sealed class FullDisk : StringWriter
    {
        public override void Write(char letter) => throw new IOException("No space left on device");
        public override void Write(string? text) => throw new IOException("No space left on device");
        public override void WriteLine(string? line) => throw new IOException("No space left on device");
    }
}
