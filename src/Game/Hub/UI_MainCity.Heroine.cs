namespace Hemline;

// She notices who looks at her.
public partial class UI_MainCity
{
    const double SaysFor = 4;

    static readonly string[] moods = [FightRounds.Pleased, FightRounds.Glad, FightRounds.Startled];

    CharacterModel heroine = null!;
    string? feeling, says;
    int greeted, wishes;

    /// What she says begins like that.
    string Hello => heroine.Character.Id switch
    {
        1 => "Hello.Odette.",
        2 => "Hello.Marisol.",
        3 => "Hello.Linnea.",
        _ => "Hello.Imani.",
    };

    /// She has many things to say, one after the other. On the player's birthday, the wish comes first.
    async void Greet()
    {
        if (feeling != null) return;
        var which = greeted++;
        says = which == 0 && HerDayManager.Instance.IsToday ? Localization.GetText($"{Hello}Wish") : InTurn.Text(Hello);
        await Show(moods[which % moods.Length]);
        says = null;
    }

    void Congratulate()
    {
        if (!HerDayManager.Instance.Begins()) return;
        wishes++;
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        Greet();
    }

    /// A face for a while, then her own again.
    async Task Show(string mood)
    {
        feeling = mood;
        await Seconds(SaysFor);
        feeling = null;
    }
}
