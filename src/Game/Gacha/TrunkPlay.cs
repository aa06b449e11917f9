namespace Hemline;

/// How the Trunk opens, step by step. The finer what is inside, the longer it takes.
public sealed class TrunkPlay(GachaDrawItemData[] items) : Scope
{
    public enum Step { OnItsWay, Shut, Stirring, Unlocked, Loose, Open, Away }

    /// Seconds for each kind: how long it stirs, from the latch to the moment when the cloth goes, and when the chord begins that falls on it.
    static readonly (double Stirs, double Opens, double Chord)[] paces = [(1.5, 1.2, 1.0), (1.9, 1.8, 1.56), (2.4, 2.6, 2.1)];

    const double Patience = 0.4, PatienceForTrunk = 3;

    static readonly string[] shut = ["banners/draw/trunk-body", "banners/draw/trunk-lid", "banners/draw/trunk-straps", "banners/draw/trunk-lock"];

    readonly TaskCompletionSource skipped = new();

    /// The best piece decides.
    public int Tier { get; } = items.Max(item => item.Tier);
    public Step Now { get; private set; }
    public bool IsOpen => Now >= Step.Open;
    public bool HasLid => !IsOpen && Now != Step.OnItsWay;
    public string Line { get; } = LinneaLines.Before((Fineness)items.Max(item => item.Tier));

    /// Ends at the moment when the cloth goes, or at once when the player skips.
    public async Task Play()
    {
        var (stirs, opens, chord) = paces[Tier - 1];
        await Load();
        Go(Step.Shut);
        await Wait(0.5);
        Go(Step.Stirring, Tier > (int)Fineness.Plain ? "sound/effects/twinkle" : "");
        await Wait(stirs);

        Go(Step.Unlocked, $"sound/effects/trunk_open_{Tier}");
        AudioManager.Instance.StepBack(opens + 1.5);
        ChimeIn(chord);
        await Wait(opens * 0.2);
        Go(Step.Loose);
        await Wait(opens * 0.2);
        Go(Step.Open);
        await Wait(opens * 0.6);
        Go(Step.Away, "sound/effects/cloth_away");
        Now = Step.Away;
    }

    /// All that is first seen in the moment in which it opens.
    internal string[] Inside => field ??= [.. new[] { "open", "glow", "things", "straps-loose", "lock-open" }.Select(part => $"banners/draw/trunk-{part}"), $"banners/draw/parcel-{Tier}"];

    /// Nobody sees the Trunk put together. What else isn't there by then is done without.
    async Task Load()
    {
        string[] pictures =
        [
            .. shut, .. Inside, $"banners/draw/parcel-{Tier}-open",
            .. items.Select(item => $"banners/draw/card-frame-{item.Tier}"), .. items.Select(item => $"icons/marks/rarity-{Math.Max(1, item.item.Quality)}"),
            .. items.SelectMany(item => Garment.PicturesOf(item.item.TemplateID)),
        ];
        var begun = Clock.Time;
        double Latest() => begun + (skipped.Task.IsCompleted || Pictures.AreHere(shut) ? Patience : PatienceForTrunk);
        while (!Pictures.AreHere(pictures) && Clock.Time < Latest()) await Seconds(0);
    }

    public void Skip()
    {
        AudioManager.Instance.StopSound();
        skipped.TrySetResult();
    }

    async void ChimeIn(double seconds)
    {
        await Wait(seconds);
        AudioManager.Instance.PlaySound($"sound/effects/reveal_{Tier}");
    }

    void Go(Step next, string sound = "")
    {
        if (skipped.Task.IsCompleted) return;
        Now = next;
        AudioManager.Instance.PlaySound(sound);
    }

    Task Wait(double seconds) => Call(Task.WhenAny(Loop.Seconds(seconds), skipped.Task));
}
