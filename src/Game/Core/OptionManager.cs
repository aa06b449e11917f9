/*
 * Holds four yes-or-no settings for notifications. IsSns and IsDessert go through PlayerPrefsEX
 * under the signed-in player's key. IsExplore and IsPower are bits of one mask, which LogIn fills
 * and SetPushMask changes and sends.
 */
namespace Hemline;

/// For what the game may wake the player. The first two are kept on this device, the others by the server.
public sealed class OptionManager : Manager<OptionManager>, ILogin
{
    const int Explore = 1, Power = 2;
    const string Sns = "PushNotificationSns", Dessert = "PushNotificationDessert";

    int pushMask;

    public bool IsSns
    {
        // On until a value is stored, whereas IsDessert starts off.
        get => !PlayerPrefsEX.HasKey(Sns, isGlobal: false) || PlayerPrefsEX.GetBool(Sns, isGlobal: false);
        set => PlayerPrefsEX.SetBool(Sns, value, isGlobal: false);
    }

    public bool IsDessert
    {
        get => PlayerPrefsEX.GetBool(Dessert, isGlobal: false);
        set => PlayerPrefsEX.SetBool(Dessert, value, isGlobal: false);
    }

    public bool IsExplore
    {
        get => (pushMask & Explore) != 0;
        set => SetPushMask(Explore, value);
    }

    public bool IsPower
    {
        get => (pushMask & Power) != 0;
        set => SetPushMask(Power, value);
    }

    public void LogIn(LoginResponseData_Player login) => pushMask = login.push_mask;

    async void SetPushMask(int bit, bool value)
    {
        var before = pushMask;
        // With mask 1, Power on gives 3; Explore off then gives 2. The getters show this before
        // the server answers, and a refusal restores the old mask.
        pushMask = value ? pushMask | bit : pushMask & ~bit;
        if (pushMask == before) return;
        try
        {
            await Server.Common.setpushmask(pushMask);
        }
        catch (Refused)
        {
            pushMask = before;
        }
    }
}
