using System.Globalization;

namespace Hemline;

/// How a background that the player doesn't have yet can be had.
public enum BGUnLockType { BuyUnLock = 1, ConditionUnLock }

/// A picture to stand before.
public sealed class BackgroundImageItem : ItemBase
{
    readonly ulong startTime, endTime;

    public BackgroundImageItem(ItemTemplateData row) : base(row)
    {
        var how = row.ExtParam2.Split(',');
        UnLockType = (BGUnLockType)(int.TryParse(how[0], CultureInfo.InvariantCulture, out var type) ? type : 0);
        UnLockInfo = how.Length > 1 ? how[1] : null;

        var times = row.ExtParam3.Split(',', StringSplitOptions.RemoveEmptyEntries);
        if (row.ExtParam3 == "") endTime = ulong.MaxValue;
        else if (times.Length == 2) (startTime, endTime) = (Time(times[0]), Time(times[1]));
        else Log.Warn($"background item ExtParam3 is error, should be two times split by ',', templateID={row.TemplateID}");
    }

    public string ImagePath => ExtParam1;
    public BGUnLockType UnLockType { get; set; }

    /// The key of a text that says how to earn it.
    public string? UnLockInfo { get; set; }

    public bool IsUnLock => Num > 0;
    public bool IsInValidTime => startTime <= (ulong)Clock.Now && (ulong)Clock.Now < endTime;

    static ulong Time(string text) => ulong.TryParse(text, CultureInfo.InvariantCulture, out var time) ? Calendar.Here(time) : 0;
}
