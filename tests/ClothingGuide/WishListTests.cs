/*
 * Checks the list of pieces that a suit still lacks, both as filtered by the way to get them and
 * as changed by what the player counts out. Find narrows Wants to one way until it is called with
 * null, and Count and CountAll change which pieces take part.
 */
namespace Hemline.Tests;

public class WishListTests : PlayedGame
{
    /// Whoever follows the sign on a thing finds it there, and under no sign that she doesn't see.
    [Fact]
    public void What_is_missing_is_found_by_the_way_that_its_sign_shows()
    {
        var signs = new HashSet<DropWayType>();
        foreach (var suit in SuitTemplate.GetAllDatas())
        {
            var wishes = new WishList(suit.EquipTemplateIDs, $"{suit.ID}");
            foreach (var want in wishes.Wants)
            {
                wishes.Find(want.Way);
                Assert.Contains(want, wishes.Wants);
                // A piece with several ways may stay in the list under its own plural sign.
                Assert.All(wishes.Wants, other => Assert.True(other.Way == want.Way || other.Way.Type == DropWayType.Plural));
                signs.Add(want.Way.Type);
                wishes.Find(null);
            }
        }
        // Guards against a loop that passes because nearly all pieces share one sign.
        Assert.True(signs.Count > 3, string.Join(", ", signs));
    }

    [Fact]
    public void What_she_has_is_never_asked_for_and_what_she_counts_out_stays_out()
    {
        var suit = SuitTemplate.Row(1010);
        var wishes = new WishList(suit.EquipTemplateIDs, "suit");
        var before = wishes.Wants.Length;
        var first = wishes.Pieces[0];
        wishes.Count(first);
        Assert.True(wishes.Wants.Length < before);
        // A second list under the same key must know what the first one counted out.
        Assert.False(new WishList(suit.EquipTemplateIDs, "suit").IsCounted(first));

        // With one piece out, the first call brings all back; with all in, the second takes all
        // out.
        wishes.CountAll(first);
        Assert.Equal(before, wishes.Wants.Length);
        wishes.CountAll(first);
        Assert.Empty(wishes.Wants);

        var whole = SuitTemplate.GetAllDatas().First(other => other.IsAllCollected);
        Assert.Empty(new WishList(whole.EquipTemplateIDs, "whole").Wants);
    }
}
