using System.Security.Cryptography;
using System.Text;

namespace Hemline;

/// Enciphers the text of tables, so that nobody reads it by accident. The key stands in a file of its own: eight letters, and eight to begin with.
public sealed record TableKey(string Key, string Start)
{
    public static TableKey Read(string house) => File.ReadAllLines(Path.Combine(house, "settings", "table-key.txt")) is [var key, var start, ..]
        ? new(key, start)
        : throw new FormatException("table-key.txt needs two lines");

    public byte[] Encipher(string text)
    {
        using var des = Cipher();
        return des.EncryptCbc(Encoding.UTF8.GetBytes(text), Encoding.UTF8.GetBytes(Start));
    }

    public string Decipher(byte[] file)
    {
        using var des = Cipher();
        return Encoding.UTF8.GetString(des.DecryptCbc(file, Encoding.UTF8.GetBytes(Start)));
    }

    DES Cipher()
    {
        var des = DES.Create();
        des.Key = Encoding.UTF8.GetBytes(Key);
        return des;
    }
}
