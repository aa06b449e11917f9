namespace Hemline;

/// The player's own birthday, which home keeps with her every year.
public sealed class HerDayManager : Manager<HerDayManager>, ILogin
{
    const string Wished = "HerDayManager.Wished";

    string birthday = "";

    static long Today => Calendar.Today((ulong)Clock.Now);

    public bool IsToday => birthday != "" && Birthday.IsOn(birthday, Calendar.Date(Today));

    public void LogIn(LoginResponseData_Player login) => Take(login.birthday);
    public void Take(string day) => birthday = day;

    /// Whether she comes home for the first time on it.
    public bool Begins()
    {
        if (!IsToday || PlayerPrefsEX.GetInt(Wished, isGlobal: false) == Today) return false;
        PlayerPrefsEX.SetInt(Wished, (int)Today, isGlobal: false);
        return true;
    }
}
