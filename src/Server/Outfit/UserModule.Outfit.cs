namespace Hemline.GameServer;

public sealed partial class UserModule
{
    public void savesolution(int roleid, long[] equipid, long? backgroundid)
    {
        var heroine = player.Get<Heroines>().Find(roleid);
        player.Wears(roleid, equipid);
        if (backgroundid is { } view) heroine.Background = IsStillHers(view) ? view : 0;
        heroine.Equips = equipid;
    }

    /// A view that has run out while she dressed costs her nothing else.
    bool IsStillHers(long view) =>
        player.Items.FirstOrDefault(item => item.Guid == view && ItemTemplate.GetData(item.TemplateID)?.Type == ItemType.BackgroundImage) is { } background
            ? background.LastsAt(world.Now) : throw new Refused(ErrorCode.NotYours);

    public void make_equip_old(long[] guid) => Array.ForEach(guid, player.HasSeen);
}

static class Wearing
{
    /// The pieces behind these numbers. Refuses what hangs in another wardrobe, and what can't be worn together or by her.
    public static EquipItemTemplateData[] Wears(this Account player, int role, long[] guids)
    {
        var owned = player.Items.ToDictionary(item => item.Guid, item => item.TemplateID);
        EquipItemTemplateData[] pieces =
        [
            .. guids.Select(guid => owned.TryGetValue(guid, out var equip) && EquipItemTemplate.GetData(equip) is { } row
                ? row : throw new Refused(ErrorCode.NotYours)),
        ];
        var covered = EquipPosition.None;
        foreach (var piece in pieces)
        {
            if (covered.Meets(piece.Position) || piece.RoleSpecific != 0 && piece.RoleSpecific != role) throw new Refused(ErrorCode.DontGoTogether);
            covered |= piece.Position;
        }
        return pieces;
    }
}
