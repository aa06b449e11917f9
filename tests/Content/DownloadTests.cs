/*
 * Installs two small files, spoils one on the disk and follows the store through a plain reading
 * and a tidying. Only the tidying may notice the damage, after which the file counts as missing.
 */
namespace Hemline.Tests;

public class DownloadTests
{
    [Fact]
    public void What_the_disk_has_spoilt_is_fetched_again()
    {
        var store = new ContentStore(GameStart.Delivery, "en", Scratch.Folder());
        ListedFile[] files = [Download("sound"), Download("spoilt")];
        store = store.Install(files);
        // As long as before: a look at the length finds nothing.
        Files.Write(store.PathOf(files[1]), new byte[files[1].Length]);
        Assert.False(store.ReadAgain().IsIncomplete);

        store.Tidy();

        Assert.True(store.ReadAgain().IsIncomplete);
        Assert.Equal(["sound"], store.ReadAgain().Downloaded.Keys);

        // The list entry carries the hash of the very bytes written, so both files begin
        // undamaged.
        ListedFile Download(string name)
        {
            byte[] bytes = [.. name.Select(letter => (byte)letter)];
            var file = new ListedFile(name, ContentFiles.Md5(bytes), bytes.Length);
            Files.Write(store.PathOf(file), bytes);
            return file;
        }
    }
}
