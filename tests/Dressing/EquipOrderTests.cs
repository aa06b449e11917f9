/*
 * Checks the order in which clothes are listed and how a search by attributes picks them. The
 * items are built from rows of the real table, with only the time and the mark for new ones set by
 * hand.
 */
namespace Hemline.Tests;

public class EquipOrderTests : PlayedGame
{
    const int Plain = 720001, Fine = 720012;

    [Theory]
    // New ones first; then the key, falling or rising; then stars, names and numbers.
    [InlineData(EquipListSortType.Quality, SortAorD.DescekndingOrder, "new, old fine, fine, plain")]
    [InlineData(EquipListSortType.Quality, SortAorD.AscendingOrder, "new, plain, old fine, fine")]
    [InlineData(EquipListSortType.NewGet, SortAorD.AscendingOrder, "new, old fine, plain, fine")]
    [InlineData(EquipListSortType.History, SortAorD.AscendingOrder, "plain, new, old fine, fine")]
    public void Clothes_stand_in_the_order_that_the_player_likes(EquipListSortType type, SortAorD order, string expected)
    {
        var names = new Dictionary<EquipItem, string>
        {
            [Item(Plain, time: 20)] = "plain",
            [Item(Plain, time: 40, isNew: true)] = "new",
            [Item(Fine, time: 10)] = "old fine",
            [Item(Fine, time: 30)] = "fine",
        };
        // Rising by NewGet, the times 10, 20 and 30 give old fine, plain, fine, while "new" has 40
        // and still leads. History pays no heed to newFirst: there plain stands before new.
        var sorted = EquipOrder.Sort(names.Keys, new(type, order), default, newFirst: true);
        Assert.Equal(expected, string.Join(", ", sorted.Select(equip => names[equip])));
    }

    [Fact]
    public void Both_qualities_of_a_topic_find_what_has_one_of_them()
    {
        int[] wanted = [.. StageTemplate.All.First(stage => stage.IsFight).Atrributes.Select(attribute => attribute.Key).Take(2)];
        EquipItem[] all = [.. EquipItemTemplate.All.Select(piece => new EquipItem(piece))];
        EquipItem[] Found(bool isForTopic) => [.. EquipItemManager.SearchEquip(all, new(SearchType.Attribute, wanted) { IsForTopic = isForTopic })];
        Assert.Equal(all.Count(piece => piece.Attributes.Any(attribute => wanted.Contains(attribute.Id))), Found(true).Length);
        // Outside a topic the search is stricter; the exact number hangs on the table, so only a
        // limit of half is asked for.
        Assert.InRange(Found(false).Length, 0, Found(true).Length / 2);
    }

    /// <summary>
    /// A Property of 1 is what makes an item count as new.
    /// </summary>
    static EquipItem Item(int template, ulong time, bool isNew = false) =>
        new(EquipItemTemplate.Row(template)) { GetTime = time, Property = isNew ? 1u : 0 };
}
