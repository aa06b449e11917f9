/*
 * Walks from the dressing room through the gallery editor, dresses another heroine there, and
 * returns to save. It compares the outfits before the walk with those after a restart, so that
 * only what was really kept counts.
 */
namespace Hemline.Tests;

/// From the dressing room into a room of the gallery, and back.
public class PreviewTests : PlayedGame
{
    const string Dressing = "UI_ViewChangeEquip", Editor = "UI_VisitGallery_Design";

    [Fact]
    public void The_dressing_room_comes_back_with_the_heroine_who_left_it()
    {
        var host = Player.Me.HeroineAtHome;
        var before = Outfits();
        Tap("UI_MainCity/BtnHome");
        WaitFor("UI_EquipList");
        Tap("UI_EquipList/PartList[1]");
        Tap("UI_EquipList/EquipList[3]");
        Wait(1);
        Tap($"{Dressing}/BtnPreview");
        WaitFor(Editor);
        Tap($"{Editor}/Tabs[1]");
        Tap($"{Editor}/VisitGalleryItemList[2]");
        Tap($"{Editor}/CharacterChangeClothBtn");
        Tap("UI_VisitGallery_EnterCharacterConfirm/EnterCharacterOkBtn");
        WaitFor("UI_EquipList");
        // Without another heroine in between, the end of the test would prove nothing.
        Assert.NotSame(host, FittingRoomManager.Instance.CurrentCharacter);
        Tap($"{Dressing}/BtnBack");
        WaitFor(Editor);
        Tap($"{Editor}/MyReturnBtn");
        Tap("UI_MessageBox/BtnOK");
        WaitFor("UI_EquipList");
        Tap($"{Dressing}/BtnSaveFree");
        Wait(1);

        Restart();
        // Tuples compare by value, so Except leaves only heroines whose outfit changed: the host
        // alone.
        Assert.Equal([host.Id], Outfits().Except(before).Select(outfit => outfit.Heroine));
    }

    /// <summary>
    /// Sorted and joined into text, because arrays would compare by reference and the order of
    /// pieces mustn't count.
    /// </summary>
    static (int Heroine, string Pieces)[] Outfits() =>
        [.. Player.Me.Characters.Select(heroine => (heroine.Id, string.Join(',', heroine.EquipSolution1.EquipItems.Select(piece => piece.TemplateID).Order())))];
}
