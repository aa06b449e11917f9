namespace Hemline;

public partial class ProfileFacts
{
    /// Whoever came a moment ago by another clock has been here for a day.
    static string DaysSince(ulong time) => Texts.UI_PersonalInfo_CharacterDays(Math.Max(1, ((long)Clock.Now - (long)time) / Calendar.DaySeconds));
    string Collect => $"{Math.Min(100m * who.collect / EquipItemTemplate.GetEquipsCount(), 100):0.##}%";
}
