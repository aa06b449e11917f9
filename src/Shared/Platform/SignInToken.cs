using System.Security.Cryptography;
using System.Text;

namespace Hemline;

/// Proves that somebody may use the id of an account with an outside service: everybody can read such an id, only she has the token.
/// An account of this stand-in is a key pair. Its id follows from the public half, and the token is a signature of the id.
/// Where a real service signs players in, IsGood asks that service instead.
public static class SignInToken
{
    public const string Social = "fb_", Games = "gs_";

    const int IdLength = 32;

    public static bool IsNeededFor(string device) =>
        device.StartsWith(Social, StringComparison.Ordinal) || device.StartsWith(Games, StringComparison.Ordinal);

    public static string IdOf(ECDsa key) => IdOf(key.ExportSubjectPublicKeyInfo());

    public static string Sign(ECDsa key, string device) =>
        $"{Convert.ToBase64String(key.ExportSubjectPublicKeyInfo())}.{Convert.ToBase64String(key.SignData(Encoding.UTF8.GetBytes(device), HashAlgorithmName.SHA256))}";

    public static bool IsGood(string device, string token)
    {
        if (token.Split('.') is not [var key, var signature]) return false;
        try
        {
            var half = Convert.FromBase64String(key);
            using var reader = ECDsa.Create();
            reader.ImportSubjectPublicKeyInfo(half, out _);
            return device.EndsWith($"_{IdOf(half)}", StringComparison.Ordinal)
                && reader.VerifyData(Encoding.UTF8.GetBytes(device), Convert.FromBase64String(signature), HashAlgorithmName.SHA256);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            return false;
        }
    }

    static string IdOf(byte[] publicKey) => Convert.ToHexStringLower(SHA256.HashData(publicKey))[..IdLength];
}

public static partial class ErrorCode
{
    [Told(ErrorCodeHandleType.Info)] public const int SignInNotProven = 91904;
}
