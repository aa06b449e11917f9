namespace Hemline;

public partial class UI_CharacterShow
{
    const double OpensAfter = 3.5, SeenAfter = 0.5;

    /// How far each petal leans, from the first to the last: as a bud, and open.
    static readonly float[] closed = [0, -9, 9, -15, 15, -5, 6], open = [0, -34, 34, -92, 92, -66, 66];
    const float ClosedLeaf = 58, OpenLeaf = 112;

    CharacterModel model = null!;
    bool isSeen;

    Widget[] Petals => [controls.Petal0, controls.Petal1, controls.Petal2, controls.Petal3, controls.Petal4, controls.Petal5, controls.Petal6];

    protected override void OnOpening()
    {
        model = Own(new CharacterModel(character, character.EquipSolution1.EquipItems));
        (controls.Flash.Opacity, controls.Halo.Opacity) = (0, 0.2f);
        foreach (var part in Petals.Append(controls.LeafLeft).Append(controls.LeafRight)) part.Scale = 0.1f;
        Lean(closed, ClosedLeaf, seconds: 0);
    }

    protected override async void OnOpen()
    {
        AudioManager.Instance.PauseMusic();
        AudioManager.Instance.PlaySound("sound/effects/reveal_1");
        Grow();
        await Seconds(OpensAfter);
        AudioManager.Instance.PlaySound("sound/music/jingle_reward");
        Lean(open, OpenLeaf, seconds: 0.9);
        await Seconds(SeenAfter);
        isSeen = true;
        controls.Flash.Opacity = 0.9f;
        await Move(controls.Flash, opacity: 0, seconds: 0.8);
    }

    protected override void OnClose()
    {
        AudioManager.Instance.ResumeMusic();
        closedCallback?.Invoke();
    }

    async void Grow()
    {
        foreach (var part in Petals.Append(controls.LeafLeft).Append(controls.LeafRight)) _ = Move(part, scale: 1, seconds: 2.4, ease: Ease.InOutSine);
        await Move(controls.Halo, opacity: 0.9f, seconds: 2.4);
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
        await Move(controls.Halo, scale: 1.25f, seconds: 1);
    }

    void Lean(float[] angles, float leaf, double seconds)
    {
        foreach (var (petal, angle) in Petals.Zip(angles)) _ = Move(petal, rotation: angle, seconds: seconds, ease: Ease.OutBack);
        _ = Move(controls.LeafLeft, rotation: -leaf, seconds: seconds);
        _ = Move(controls.LeafRight, rotation: leaf, seconds: seconds);
    }

    /// Nobody misses the moment: until she is seen, there is no way on.
    void Leave()
    {
        if (isSeen) GoOn(character.Id, storyAction);
    }

    /// A story goes on by itself. Otherwise the shop stays open until the first three are here; then the player finds her among the others.
    public static void GoOn(int newcomer, bool isStory)
    {
        UIManager.Close(nameof(UI_CharacterShow));
        if (isStory) return;
        if (Player.Me.Characters.Count > 2) UIManager.Return(extraParam: new() { [nameof(UI_Doll.newcomer)] = newcomer });
        else if (!UIManager.IsOpen(nameof(UI_SeedShop))) UI_SeedShop.Open();
    }
}
