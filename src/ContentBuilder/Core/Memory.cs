using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using SkiaSharp;

namespace Hemline.ContentBuilding;

/// Remembers what was made from what, for all checkouts on this machine.
/// The ingredients name everything that the result depends on; the code that draws and its library belong to them.
sealed class Memory(string folder)
{
    static readonly string program = HashOfWhatDraws();

    const int Few = 20;

    static readonly TimeSpan lasting = TimeSpan.FromDays(30);

    readonly ConcurrentDictionary<string, byte> used = [];
    int made;
    public int Made => made;

    /// More than somebody who draws has changed since the last time.
    public bool HasMadeMany => made > Few;

    /// Counts anew.
    public void Begin() => made = 0;

    public byte[] Remember(string ingredients, Func<byte[]> make)
    {
        var file = Path.Combine(folder, Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(program + ingredients))));
        used[file] = 0;
        if (File.Exists(file)) return File.ReadAllBytes(file);

        var result = make();
        Interlocked.Increment(ref made);
        try
        {
            Files.Write(file, result);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            // What can't be kept is drawn again the next time.
        }
        return result;
    }

    /// The project puts the sources of the drawing code into the program, so that a change elsewhere forgets no picture.
    static string HashOfWhatDraws()
    {
        var program = typeof(Memory).Assembly;
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.MD5);
        foreach (var name in program.GetManifestResourceNames().Order(StringComparer.Ordinal))
        {
            using var source = program.GetManifestResourceStream(name)!;
            var bytes = new byte[source.Length];
            source.ReadExactly(bytes);
            hash.AppendData(bytes);
        }
        hash.AppendData(typeof(SKCanvas).Module.ModuleVersionId.ToByteArray());
        return Convert.ToHexStringLower(hash.GetHashAndReset());
    }

    /// Forgets what is old and wasn't asked for. Younger things may belong to another branch.
    public void Tidy()
    {
        if (!Directory.Exists(folder)) return;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles())
            if (file.LastWriteTimeUtc < DateTime.UtcNow - lasting && !used.ContainsKey(Path.Combine(folder, file.Name))) file.Delete();
    }
}
