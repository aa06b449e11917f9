using System.Security.Cryptography;
using System.Text;

namespace Hemline;

/// Enciphers the text of tables, so that nobody reads it by accident. The key stands in a file of its own: eight letters, and eight to begin with.
public sealed record TableKey(string Key, string Start)
{
    public static TableKey Read(string house) => File.ReadAllLines(Path.Combine(house, "settings", "table-key.txt")) is [var key, var start, ..]
        ? new(key, start)
        : throw new FormatException("table-key.txt needs two lines");

    /// Newer systems no longer have DES alone. Three times with the same key, it comes out the same.
    byte[] Thrice => Encoding.UTF8.GetBytes(Key + Key + Key);

    public byte[] Encipher(string text)
    {
        using var des = TripleDES.Create();
        using var cipher = des.CreateEncryptor(Thrice, Encoding.UTF8.GetBytes(Start));
        var bytes = Encoding.UTF8.GetBytes(text);
        return cipher.TransformFinalBlock(bytes, 0, bytes.Length);
    }

    public string Decipher(byte[] file)
    {
        using var des = TripleDES.Create();
        using var cipher = des.CreateDecryptor(Thrice, Encoding.UTF8.GetBytes(Start));
        return Encoding.UTF8.GetString(cipher.TransformFinalBlock(file, 0, file.Length));
    }
}
