using Hemline.GameServer;

namespace Hemline.Tests;

/// What a player has to wear, and how she wears it.
static class HerWardrobe
{
    const int Odette = 1;

    public static EquipItemTemplateData[] Of(Account player) =>
        [.. player.Items.Select(item => EquipItemTemplate.GetData(item.TemplateID)).OfType<EquipItemTemplateData>().Where(piece => piece.RoleSpecific is 0 or Odette)];

    /// Of two pieces for one place the first is worn.
    public static List<EquipItemTemplateData> Dress(IEnumerable<EquipItemTemplateData> pieces)
    {
        List<EquipItemTemplateData> worn = [];
        foreach (var piece in pieces)
            if (!worn.Exists(other => other.Position.Meets(piece.Position))) worn.Add(piece);
        return worn;
    }

    /// By which numbers she owns them.
    public static long[] Guids(Account player, IEnumerable<EquipItemTemplateData> pieces) => [.. pieces.Select(piece => player.Items.First(item => item.TemplateID == piece.TemplateID).Guid)];
}
