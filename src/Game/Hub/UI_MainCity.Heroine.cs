namespace Hemline;

// She notices who looks at her.
public partial class UI_MainCity
{
    const double SaysFor = 4;

    static readonly string[] moods = [FightRounds.Pleased, FightRounds.Glad, FightRounds.Startled];

    CharacterModel heroine = null!;
    string? feeling, says;
    int greeted, wishes;

    /// On the player's birthday that comes first.
    string[] Lines => HerDayManager.Instance.IsToday ? [Wish, .. UsualLines] : UsualLines;

    string Wish => heroine.Character.Id switch
    {
        1 => Texts.Hello.OdetteWish,
        2 => Texts.Hello.MarisolWish,
        3 => Texts.Hello.LinneaWish,
        _ => Texts.Hello.ImaniWish,
    };

    string[] UsualLines => heroine.Character.Id switch
    {
        1 => [Texts.Hello.Odette1, Texts.Hello.Odette2, Texts.Hello.Odette3],
        2 => [Texts.Hello.Marisol1, Texts.Hello.Marisol2, Texts.Hello.Marisol3],
        3 => [Texts.Hello.Linnea1, Texts.Hello.Linnea2, Texts.Hello.Linnea3],
        _ => [Texts.Hello.Imani1, Texts.Hello.Imani2, Texts.Hello.Imani3],
    };

    /// She has a few things to say, one after the other.
    async void Greet()
    {
        if (feeling != null) return;
        var which = greeted++ % Lines.Length;
        says = Lines[which];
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
