using System.Text;

namespace Hemline;

/// By which the server knows this installation, and so the player. Whoever has it can sign in as her.
public static class DeviceId
{
    const string Key = "DeviceIdUniqueIdentifier", Guest = "VisitorID";

    static (string Id, string Token) proof = ("", "");

    public static bool IsKnown => PlayerPrefsEX.GetString(Key, isGlobal: true) != "";

    /// Nobody has signed in with an account from elsewhere.
    public static bool IsGuest => !SignInToken.IsNeededFor(PlayerPrefsEX.GetString(Key, isGlobal: true));

    /// Made at the first question. A sign-in elsewhere or a transferred account puts another in its place.
    public static string uniqueIdentifier
    {
        get
        {
            if (!IsKnown) uniqueIdentifier = Guid.NewGuid().ToString();
            return PlayerPrefsEX.GetString(Key, isGlobal: true);
        }
        set => PlayerPrefsEX.SetString(Key, value, isGlobal: true);
    }

    /// Belongs to an account that asks for one. It lies in a file of its own that only this user of the machine can read, and in no log. Empty if there is none.
    public static string SecretKey
    {
        get => File.Exists(SecretFile) ? File.ReadAllText(SecretFile) : "";
        set => Device.Keep(SecretFile, Encoding.UTF8.GetBytes(value), isSecret: true);
    }

    static string SecretFile => Path.Combine(Device.Folder, "accounts", "LoginSecretKey");

    /// Somebody has signed in elsewhere, and the token says so. The guest's id is kept, so that she finds her own things again.
    public static void ReplaceBy(string id, string token)
    {
        KeepGuest();
        (uniqueIdentifier, proof) = (id, (id, token));
    }

    /// What the login shows the server to prove that this id is hers. A guest needs nothing; and who signed in before the last start has an account on this machine.
    public static string Proof => proof.Id == uniqueIdentifier ? proof.Token : LocalAccount.TokenFor(uniqueIdentifier);

    /// Whoever is signed in elsewhere leaves that account, and is the guest who played here before.
    public static void BeGuest()
    {
        if (!IsGuest) LeaveFacebook();
        KeepGuest();
    }

    static void KeepGuest()
    {
        if (IsGuest) PlayerPrefsEX.SetString(Guest, uniqueIdentifier, isGlobal: true);
    }

    /// Who signs in there has an id that says so.
    public static bool IsFacebook => uniqueIdentifier.Contains(SignInToken.Social);

    /// Back to the guest who played here before, or to a new one.
    public static void LeaveFacebook()
    {
        PlayerPrefsEX.DeleteKey("FacebookID", isGlobal: true);
        uniqueIdentifier = PlayerPrefsEX.GetString(Guest, isGlobal: true);
    }
}
