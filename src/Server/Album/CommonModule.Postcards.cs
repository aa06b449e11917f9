namespace Hemline.GameServer;

public sealed partial class CommonModule
{
    public PostCardData update_postcard(int id)
    {
        foreach (var card in player.Items.Where(item => item.TemplateID == id && item.Type == ItemType.PostCard)) player.HasSeen(card.Guid);
        return new(player.Postcards);
    }
}

static class PostcardBox
{
    extension(Account player)
    {
        /// By the item's number; 1 is one that she hasn't read. One card may lie there twice, for good and for a while.
        public Dictionary<string, int> Postcards =>
            player.Items.Where(item => item.Type == ItemType.PostCard).GroupBy(card => card.TemplateID).OrderBy(card => card.Key)
                .ToDictionary(card => $"{card.Key}", card => card.Max(copy => (int)(copy.Property & OwnedItem.IsNew)));
    }
}
