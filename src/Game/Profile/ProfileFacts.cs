namespace Hemline;

public partial class ProfileFacts
{
    /// Whoever came a moment ago by another clock has been here for a day.
    long Days => Math.Max(1, ((long)Clock.Now - (long)who.regtime) / Calendar.DaySeconds);
    string Collect => $"{Math.Min(100m * who.collect / EquipItemTemplate.GetEquipsCount(), 100):0.##}%";
}
