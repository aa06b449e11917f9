using System.Globalization;

namespace Hemline;

public partial class UI_GuideSelectBD
{
    const int LeapYear = 2000;

    static readonly string[][] days = [.. Enumerable.Range(0, 32).Select(count => Enumerable.Range(1, count).Select(day => $"{day}").ToArray())];

    readonly string[] months = [.. Enumerable.Range(1, 12).Select(month => Written(month, 1, Texts.UI_GuideSelectBD.MonthPattern))];

    /// Counted from 0, as lists do.
    int month, day;

    string[] Days => days[Birthday.DaysIn(month + 1)];
    string Date => Written(month + 1, day + 1, Texts.UI_GuideSelectBD.DayPattern);

    static string Written(int month, int day, string pattern) => new DateTime(LeapYear, month, day).ToString(pattern, CultureInfo.InvariantCulture);

    void KeepDay() => day = Math.Min(day, Days.Length - 1);

    /// The only question of that morning with a second one behind it: the town never changes what it has written down.
    async void Confirm()
    {
        var birthday = Birthday.Text(month + 1, day + 1);
        if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_GuideSelectBD.Tips(Date)))) return;
        await Call(Server.Common.setbirthday(birthday));
        HerDayManager.Instance.Take(birthday);
        AudioManager.Instance.PlaySound("sound/effects/right");
        // The server has set the bit itself.
        await Call(GuideManager.Instance.SetUpdateGuideMask(FirstMorning.Born, sendServer: false));
        Close();
    }
}
