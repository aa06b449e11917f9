namespace Hemline;

/// By which the server knows this installation, and so the player. Whoever has it can sign in as her.
public static class DeviceId
{
    const string Key = "DeviceIdUniqueIdentifier";

    /// Made at the first question. A sign-in elsewhere or a transferred account puts another in its place.
    public static string uniqueIdentifier
    {
        get
        {
            if (PlayerPrefsEX.GetString(Key, isGlobal: true) == "") uniqueIdentifier = Guid.NewGuid().ToString();
            return PlayerPrefsEX.GetString(Key, isGlobal: true);
        }
        set => PlayerPrefsEX.SetString(Key, value, isGlobal: true);
    }

    /// Who signs in there has an id that says so.
    public static bool IsFacebook => uniqueIdentifier.Contains("fb_");

    /// Back to the guest who played here before, or to a new one.
    public static void LeaveFacebook()
    {
        PlayerPrefsEX.DeleteKey("FacebookID", isGlobal: true);
        uniqueIdentifier = PlayerPrefsEX.GetString("VisitorID", isGlobal: true);
    }
}
