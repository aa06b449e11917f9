/*
 * Uses up a number of one item, at first all she has and at least 1. The window closes even if the
 * server refuses, but the gifts and the event follow only a success.
 */
namespace Hemline;

public partial class UI_ItemUse
{
    int num;

    protected override void OnOpening() => num = Math.Max(1, Item.Num);

    async void Use()
    {
        AttachMentList_Data contents;
        try
        {
            contents = await Call(Server.User.useitem([Item.Guid, num]));
        }
        finally
        {
            Close();
        }
        UI_ItemGet.Open(contents.items);
        UI_Item.ITEM_USE_SUCCESS.Fire();
    }
}
