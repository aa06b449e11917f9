namespace Hemline;

/// Where a push service would find this device. Whoever builds one in writes its token here; the stand-in has none.
public static class FirebaseManager
{
    public static string Token { get; set; } = "";

    public static bool CanNotify => Token != "";
}
