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
        /// By the item's number; 1 is one that she hasn't read.
        public Dictionary<string, int> Postcards =>
            player.Items.Where(item => item.Type == ItemType.PostCard).ToDictionary(card => $"{card.TemplateID}", card => (int)(card.Property & OwnedItem.IsNew));
    }
}
