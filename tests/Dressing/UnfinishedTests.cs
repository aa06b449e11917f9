/*
 * Checks in four dressing rooms that an outfit which was begun is still worn after leaving and
 * coming back. Each room is a row of the theory, entered through Enter.
 */
namespace Hemline.Tests;

public class UnfinishedTests : PlayedGame
{
    /// <summary>
    /// The key is the name by which UIManager knows the window. The actions are run only by Enter,
    /// because xUnit reads the names before any game has started.
    /// </summary>
    static readonly Dictionary<string, Action> rooms = new()
    {
        [nameof(UI_StageChangeEquip)] = () => UI_StageChangeEquip.Open(1010101),
        [nameof(UI_MyShop_Online_ChangeEquip)] = () => UI_MyShop_Online_ChangeEquip.Open(new(MyShopCustomerTemplate.All[0])),
        [nameof(UI_MyShop_Offline_ChangeEquip)] = () => UI_MyShop_Offline_ChangeEquip.Open(MyShopTopicTemplate.All[0]),
        [nameof(UI_Appreciation_ChangeEquip)] = () => UI_Appreciation_ChangeEquip.Open(),
    };

    public static TheoryData<string> Names => [.. rooms.Keys];

    /// <summary>
    /// Sorted, so that only the pieces count and not their order.
    /// </summary>
    static int[] Worn => [.. FittingRoomManager.Instance.CurrentCharacterModel!.GetAllEquips().Select(equip => equip.TemplateID).Order()];

    [Theory, MemberData(nameof(Names))]
    public void What_she_has_begun_to_dress_in_waits_for_her(string room)
    {
        Enter(room);
        var before = Worn;
        Tap("UI_EquipList/EquipList[0]");
        Wait(1);
        var begun = Worn;
        // If the tap changed nothing, the comparison at the end would prove nothing.
        Assert.NotEqual(before, begun);

        Key("Escape");
        Wait(3);
        Assert.False(UIManager.IsOpen(room));
        Enter(room);
        Assert.Equal(begun, Worn);
    }

    void Enter(string room)
    {
        rooms[room]();
        WaitFor("UI_EquipList");
        Wait(1);
    }
}
