namespace Hemline;

/// How the Trunk opens, step by step. The finer what is inside, the longer it takes.
public sealed class TrunkPlay(int tier) : Scope
{
    public enum Step { Shut, Stirring, Unlocked, Loose, Open, Away }

    /// Seconds for each kind: how long it stirs, from the latch to the moment when the cloth goes, and when the chord begins that falls on it.
    static readonly (double Stirs, double Opens, double Chord)[] paces = [(1.5, 1.2, 1.0), (1.9, 1.8, 1.56), (2.4, 2.6, 2.1)];

    const double Patience = 0.4;

    readonly string[] pictures =
        [.. new[] { "body", "lid", "straps", "straps-loose", "lock", "lock-open", "open", "glow", "things" }.Select(part => $"banners/draw/trunk-{part}"),
            $"banners/draw/parcel-{tier}", $"banners/draw/parcel-{tier}-open", $"banners/draw/card-frame-{tier}",
            .. Enumerable.Range(1, 6).Select(stars => $"icons/marks/rarity-{stars}")];

    readonly TaskCompletionSource skipped = new();

    public int Tier => tier;
    public Step Now { get; private set; }
    public bool IsOpen => Now >= Step.Open;
    public string Line { get; } = LinneaLines.Before((Fineness)tier);

    /// Ends at the moment when the cloth goes, or at once when the player skips.
    public async Task Play()
    {
        var (stirs, opens, chord) = paces[tier - 1];
        await Load();
        await Wait(0.5);
        Go(Step.Stirring, tier > (int)Fineness.Plain ? "sound/effects/twinkle" : "");
        await Wait(stirs);

        Go(Step.Unlocked, $"sound/effects/trunk_open_{tier}");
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

    /// What isn't there by then is done without.
    async Task Load()
    {
        for (var end = Clock.Time + Patience; !Pictures.AreHere(pictures) && Clock.Time < end;) await Seconds(0);
    }

    public void Skip()
    {
        AudioManager.Instance.StopSound();
        skipped.TrySetResult();
    }

    async void ChimeIn(double seconds)
    {
        await Wait(seconds);
        AudioManager.Instance.PlaySound($"sound/effects/reveal_{tier}");
    }

    void Go(Step next, string sound = "")
    {
        if (skipped.Task.IsCompleted) return;
        Now = next;
        AudioManager.Instance.PlaySound(sound);
    }

    Task Wait(double seconds) => Call(Task.WhenAny(Loop.Seconds(seconds), skipped.Task));
}
