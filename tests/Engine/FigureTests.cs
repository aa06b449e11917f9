/*
 * Follows a heroine's outfit from the dressing events through CharacterModel to the layers that
 * are drawn. The constructor dresses her and builds the model; tests then fire events through
 * PutOn and look at two things, Worn for what she has on and Shows for what is seen. The two may
 * differ for a moment, since drawings are loaded first, and that is why most steps are followed by
 * a short Wait. The later tests go below the model, to FigurePictures and Painter.
 */
using SkiaSharp;

namespace Hemline.Tests;

/// What a heroine wears and what is seen of it.
public class FigureTests : PlayedGame
{
    const int Dress = 720012, OtherDress = 720007, Top = 721008, Skirt = 721009, Beret = 725021, Buns = 726011;

    readonly Character heroine;
    readonly CharacterModel model;

    /// <summary>
    /// She is dressed before the model is built, so Dress is her saved outfit and the one that
    /// IsDirty compares with.
    /// </summary>
    public FigureTests()
    {
        heroine = CharacterManager.CreateCharacter(1);
        heroine.EquipOn(Item(Dress));
        model = new(heroine, canBeDressed: true);
        Wait(0.1);
    }

    static EquipItem Item(int id) => EquipItemManager.Instance.GetOrCreateEquipItem(id);

    void PutOn(int id) => PutOn(Item(id));
    /// <summary>
    /// The event is static and reaches every model that listens; the heroine's Id tells whom it is
    /// meant for.
    /// </summary>
    void PutOn(EquipItem equip) => DressingEvents.Equip_On_Event.Fire(new(this, heroine.Id, equip));
    /// <summary>
    /// Default pieces are left out, so that the ids can be compared with what a test put on.
    /// </summary>
    int[] Worn => [.. model.GetAllEquips().Where(equip => !equip.IsDefaultEquip).Select(equip => equip.TemplateID)];
    /// <summary>
    /// Matches any part of the path: "body/base" is also found in "body/base-bottom", so denying it
    /// rules out both.
    /// </summary>
    bool Shows(string drawing) => model.Layers.Any(layer => layer.Picture.Contains(drawing));

    [Fact]
    public void The_old_dress_is_seen_until_the_new_one_is_there()
    {
        // At once the new dress is worn and the model is locked, while the layers still show the
        // old one. Both agree again after the wait.
        PutOn(OtherDress);
        Assert.True(model.IsLocked);
        Assert.Equal([OtherDress], Worn);
        Assert.True(Shows("dress/rose-tea") && !Shows("dress/mulberry-gown"));

        Wait(0.1);
        Assert.False(model.IsLocked);
        Assert.True(Shows("dress/mulberry-gown") && !Shows("dress/rose-tea"));
    }

    /// In a shop window several stand side by side, and a rival may have the same name.
    [Fact]
    public void Only_the_heroine_who_is_meant_changes_her_dress()
    {
        var place = UIManager.GetUI<UI_Scene>()!.BackgroundImagePath;
        // The neighbour can be dressed but is another character. The rival is the same character,
        // but her model is made without canBeDressed.
        var (neighbour, rival) = (CharacterManager.CreateCharacter(2, [Dress]), CharacterManager.CreateCharacter(1, [Dress]));
        // A background of the rival's own, which must not find its way into the scene.
        rival.EquipSolution1.BackgroundImage = (BackgroundImageItem)ItemManager.CreateItem(202103)!;
        CharacterModel[] others = [new(neighbour, canBeDressed: true), new(rival)];
        PutOn(OtherDress);
        Wait(0.1);
        Assert.Equal([OtherDress], Worn);
        Assert.All(others, other => Assert.Contains(other.GetAllEquips(), equip => equip.TemplateID == Dress));
        Assert.Equal(place, UIManager.GetUI<UI_Scene>()!.BackgroundImagePath);
    }

    /// Her dress has to go, and something else of hers takes the place of its other half.
    [Theory]
    [InlineData(Top)]
    [InlineData(Skirt)]
    public void One_half_that_is_tried_on_doesnt_leave_her_in_underwear(int half)
    {
        model.TryOn([Item(half)]);
        Wait(0.1);
        Assert.Contains(half, Worn);
        Assert.True(model.IsDressValid());
        // Trying on nothing ends the trial, and the dress she really wears comes back.
        model.TryOn([]);
        Wait(0.1);
        Assert.Equal([Dress], Worn);
    }

    [Fact]
    public void What_a_finger_rests_on_is_there_when_it_lets_go()
    {
        var gown = Item(OtherDress);
        // Gets the drawings ready ahead, so that putting the gown on takes a single frame below
        // and not a wait.
        model.Expect(gown);
        Wait(0.1);
        Assert.True(Shows("dress/rose-tea"));
        PutOn(gown);
        Loop.Frame();
        Assert.True(Shows("dress/mulberry-gown"));

        // The gown is on by now, so this prepares her without it, and taking it off takes one
        // frame too.
        model.Expect(gown);
        Wait(0.1);
        DressingEvents.Equip_Off_Event.Fire(new(this, heroine.Id, gown));
        Loop.Frame();
        Assert.True(Shows("body/base") && !Shows("dress/"));
    }

    [Fact]
    public void The_last_of_two_quick_taps_is_what_she_wears()
    {
        PutOn(OtherDress);
        // Fired before the first dress has been loaded. Its late drawings must not appear over the
        // top.
        PutOn(Top);
        Wait(0.1);
        Assert.Equal([Top], Worn);
        Assert.True(Shows("top/harbour-stripes") && Shows("body/base-bottom") && !Shows("dress/"));
    }

    [Fact]
    public void What_clashes_comes_off_and_what_is_bare_is_covered()
    {
        // The top pushes out the whole dress and leaves her half bare, so the outfit isn't valid
        // until the skirt is on.
        PutOn(Top);
        Wait(0.1);
        Assert.False(model.IsDressValid());
        PutOn(Skirt);
        Wait(0.1);
        Assert.True(model.IsDressValid());
        Assert.False(Shows("body/base"));

        PutOn(Dress);
        Wait(0.1);
        Assert.Equal([Dress], Worn);
        // Dress has pushed out both halves, and so she wears again what was saved.
        Assert.False(model.IsDirty());
    }

    [Fact]
    public void A_hat_hides_the_top_knots_and_leaves_the_fringe()
    {
        PutOn(Buns);
        Wait(0.1);
        Assert.True(Shows("hair/space-buns.top"));
        PutOn(Beret);
        Wait(0.1);
        Assert.True(Shows("hair/space-buns.front") && !Shows("hair/space-buns.top"));
    }

    [Fact]
    public void Ten_steps_can_be_undone_and_redone_and_each_looks_as_before()
    {
        var seen = new List<FigureLayer[]>();
        // Eleven pieces for a history of ten: the oldest step drops out, and seen[0] is as far
        // back as undoing goes.
        foreach (var id in (int[])[OtherDress, Top, Skirt, Beret, Buns, Dress, 725013, 725014, 725017, 724017, 721005])
        {
            var piece = Item(id);
            // Has to come before PutOn, as the pieces in the same position can only be asked for
            // while they are still on.
            UndoRedoManager.Instance.AddAction(new EquipOnAction(heroine.Id, [piece], model.GetSamePositionEquips(piece.Position)));
            PutOn(piece);
            Wait(0.1);
            seen.Add(model.Layers);
        }
        Assert.Equal((10, 0), (UndoRedoManager.Instance.UndoCount, UndoRedoManager.Instance.RedoCount));
        // She stands at seen[10] now, so the first undo has to show seen[9]; redoing goes from
        // seen[1] back up to seen[10].
        for (var step = 9; step >= 0; step--) Assert.Equal(seen[step], After(UndoRedoManager.Instance.Undo));
        for (var step = 1; step <= 10; step++) Assert.Equal(seen[step], After(UndoRedoManager.Instance.Redo));
    }

    FigureLayer[] After(Action code)
    {
        code();
        Wait(0.1);
        return model.Layers;
    }

    [Fact]
    public async Task A_drawing_that_cannot_be_read_holds_nobody_up()
    {
        // The second drawing doesn't exist. The picture is finished all the same and names it in
        // Missing.
        var figure = FigurePictures.Get(["heroine/layers/body/head", "heroine/layers/dress/eaten-by-moths"], face: null);
        Wait(0.1);
        Assert.Equal(["heroine/layers/dress/eaten-by-moths"], (await figure).Missing);
    }

    [Fact]
    public void Whatever_fails_while_it_is_drawn_the_rest_is_seen()
    {
        var rest = new Counted();
        var around = new Box { Width = 100, Height = 100, IsLayoutRoot = true };
        // One that throws, one whose drawing is missing, and one that counts how often its turn
        // still comes.
        foreach (var widget in (Widget[])[new Counted { Fails = true }, new Figure { At = At.Fill, Layers = ["heroine/layers/dress/eaten-by-moths"] }, rest]) around.Add(widget);
        around.Arrange(new(0, 0, 100, 100));
        using var surface = SKSurface.Create(new SKImageInfo(100, 100));
        var before = surface.Canvas.SaveCount;
        for (var frame = 0; frame < 10; frame++)
        {
            Wait(0.1);
            Painter.Draw(surface.Canvas, around, 0, 0);
        }

        // Drawn in all ten frames, with the canvas back at its former depth. The same exception,
        // thrown ten times, is noted once.
        Assert.Equal((10, before), (rest.Drawn, surface.Canvas.SaveCount));
        Assert.IsType<InvalidOperationException>(Assert.Single(Loop.Errors));
    }

    sealed class Counted : Widget
    {
        public bool Fails { get; init; }
        public int Drawn { get; private set; }

        public override void Draw(SKCanvas canvas, SKRect place)
        {
            // Saved before the throw and not restored then, so the painter has to put the canvas
            // right.
            canvas.Save();
            if (Fails) throw new InvalidOperationException("torn");
            canvas.Restore();
            Drawn++;
        }
    }

    [Fact]
    public async Task What_stands_around_her_stays_when_her_dress_changes()
    {
        var (first, second) = (await With("dress/rose-tea.front"), await With("dress/mulberry-gown.front"));
        // The floor is marked as still and gets a plane of its own, whose image both figures
        // share. The plane with her body and dress is made anew.
        Assert.Same(first.Planes[0].Image, second.Planes[0].Image);
        Assert.NotSame(first.Planes[1].Image, second.Planes[1].Image);

        // Forget frees pictures without users. The second has one now, so even the floor it shares
        // with the first has to survive.
        second.Users++;
        FigurePictures.Forget();
        Assert.True(first.IsGone && first.Planes[1].Image.Handle == 0);
        Assert.All(second.Pictures, picture => Assert.NotEqual(0, picture.Handle));

        async Task<FigurePicture> With(string piece)
        {
            var figure = FigurePictures.Get([new("heroine/layers/floor/branch-line", IsStill: true), "heroine/layers/body/head", $"heroine/layers/{piece}"], face: null);
            Wait(0.1);
            return await figure;
        }
    }

    [Fact]
    public void Her_outfit_is_what_she_is_seen_in_only_after_it_was_saved()
    {
        PutOn(OtherDress);
        Assert.True(model.IsDirty());
        // Meant for another character, so her saved outfit stays as it was.
        DressingEvents.Save_EquipSolution_Event.Fire(new(CharacterId: 2));
        Assert.Equal([Dress], heroine.EquipSolution1.EquipItems.Select(equip => equip.TemplateID));
        DressingEvents.Save_EquipSolution_Event.Fire(new(heroine.Id));
        Assert.Equal([OtherDress], heroine.EquipSolution1.EquipItems.Select(equip => equip.TemplateID));
        Assert.False(model.IsDirty());
    }
}
