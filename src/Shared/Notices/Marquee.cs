namespace Hemline;

/// A short announcement that passes over the screen, again and again while its time runs. Text is the key of a text, or the words themselves when it is urgent.
[Table("marquee.txt")]
public sealed record MarqueeData(int ID, string Text, int Interval, int ShowTime, ulong StartTime, ulong EndTime);

/// The same as it travels: seconds from one showing to the next, and seconds in which the text passes.
public sealed record SystemNoticeGetData(string info, int interval, int showtime, ulong starttime, ulong endtime);

public partial interface IHandler
{
    SystemNoticeGetData[] marqueeinfo();
}
