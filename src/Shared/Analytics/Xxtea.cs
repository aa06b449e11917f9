using System.Buffers.Binary;

namespace Hemline;

/// The cipher that the analytics collector reads. The key is in every copy of the game, so it is TLS that keeps a secret, not this.
public static class Xxtea
{
    const uint Delta = 0x9E3779B9;

    /// Their length follows the bytes as one more word.
    public static byte[] Encrypt(byte[] bytes, byte[] key)
    {
        var words = new uint[Math.Max(2, (bytes.Length + 3) / 4 + 1)];
        Read(bytes, words);
        words[^1] = (uint)bytes.Length;
        var k = KeyOf(key);
        var (sum, last) = (0u, words[^1]);
        for (var round = Rounds(words); round > 0; round--)
        {
            sum += Delta;
            for (var at = 0; at < words.Length; at++) last = words[at] += Mix(sum, words[(at + 1) % words.Length], last, at, k);
        }
        return Write(words, words.Length * 4);
    }

    /// Null if it was enciphered with another key, or not at all.
    public static byte[]? Decrypt(byte[] bytes, byte[] key)
    {
        if (bytes.Length < 8 || bytes.Length % 4 != 0) return null;
        var words = new uint[bytes.Length / 4];
        Read(bytes, words);
        var k = KeyOf(key);
        var next = words[0];
        for (var sum = Rounds(words) * Delta; sum != 0; sum -= Delta)
        {
            for (var at = words.Length - 1; at >= 0; at--)
                next = words[at] -= Mix(sum, next, words[(at + words.Length - 1) % words.Length], at, k);
        }
        var unused = (words.Length - 1) * 4L - words[^1];
        return unused is >= 0 and < 4 ? Write(words, (int)words[^1]) : null;
    }

    static uint Rounds(uint[] words) => 6 + 52 / (uint)words.Length;

    static uint Mix(uint sum, uint next, uint last, int at, uint[] key) =>
        ((last >> 5 ^ next << 2) + (next >> 3 ^ last << 4)) ^ ((sum ^ next) + (key[at & 3 ^ (int)(sum >> 2 & 3)] ^ last));

    /// The first 16 bytes, or as many as there are.
    static uint[] KeyOf(byte[] key)
    {
        var words = new uint[4];
        Read(key.AsSpan(0, Math.Min(key.Length, 16)), words);
        return words;
    }

    static void Read(ReadOnlySpan<byte> bytes, uint[] words)
    {
        for (var at = 0; at < bytes.Length; at++) words[at / 4] |= (uint)bytes[at] << at % 4 * 8;
    }

    static byte[] Write(uint[] words, int length)
    {
        var bytes = new byte[words.Length * 4];
        for (var at = 0; at < words.Length; at++) BinaryPrimitives.WriteUInt32LittleEndian(bytes.AsSpan(at * 4), words[at]);
        return bytes[..length];
    }
}
