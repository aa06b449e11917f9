namespace Hemline;

/// A card with a picture on one side and words on the other.
public abstract class Postcard
{
    public abstract string Words { get; }
    public abstract bool IsNew { get; }

    /// Who wrote it, and to whom. Some cards have nobody's name below them.
    public abstract string From { get; }
    public abstract string To { get; }

    /// What stands in the corner by the stamp.
    public abstract string Place { get; }

    /// She has turned it over.
    public abstract void Read();
}

/// One that somebody has sent from somewhere.
public sealed class PicturePostcard(ItemTemplateData row) : Postcard
{
    readonly string key = $"{row.TemplateID}";

    public string Picture => row.ExtParam1;
    public override string Words => Localization.GetText(row.DescriptionIndex);
    public override string From => row.ExtParam3 == "" ? "" : StoryWords.Speaker(row.ExtParam3);
    public override string To => row.ExtParam4 == "" ? Player.Me.Nickname : StoryWords.Speaker(row.ExtParam4);
    public override string Place => Localization.GetText(row.NameIndex);
    public override bool IsNew => Player.Me.Postcards.GetValueOrDefault(key) == 1;
    public override void Read() => AlbumManager.Instance.SendUpdatePostCardStatus(row.TemplateID);

    /// All of one kind, in the order of the table. Null for those that she doesn't have.
    public static PicturePostcard?[] All(PostCardType type) =>
        [.. ItemTemplate.GetDatas(ItemType.PostCard).Where(row => IsOf(row, type)).Select(row => Player.Me.Postcards.ContainsKey($"{row.TemplateID}") ? new PicturePostcard(row) : null)];

    public static bool HasNews(PostCardType type) =>
        Player.Me.Postcards.Any(card => card.Value == 1 && int.TryParse(card.Key, out var item) && ItemTemplate.GetData(item) is { } row && IsOf(row, type));

    static bool IsOf(ItemTemplateData row, PostCardType type) => int.TryParse(row.ExtParam2, out var kind) && kind == (int)type;
}

/// One on which her doll has met another player's.
public sealed class XieHouPostcard(XieHouPostcardData data, XieHouPostcardTemplateData row) : Postcard
{
    public string Guid => data.guid;
    public string Prefab => row.Perfab;
    public string InAlbumIcon => row.InAlbumIcon;
    public string SelfPose { get; } = GetWawaPose(data.doll1, row.InitiativeWawaPoseIndex);
    public string OtherPose { get; } = GetWawaPose(data.doll2, row.PassiveWawaPoseIndex);

    /// Null if the other doll belongs to a player.
    readonly NPCData? resident = Townspeople.Find(data.openid);

    string Owner => Naming.Of(data.pname1);
    string OtherOwner => resident == null ? Naming.Of(data.pname2) : Localization.GetText(resident.NameIndex);

    /// Names that players have given.
    public override string Words => Localization.Format(
        row.DescriptionIndex, [.. new[] { Owner, NameOf(data.aname1, data.doll1), OtherOwner, NameOf(data.aname2, data.doll2) }.Select(Localization.Plain)]);

    /// Dolls go by the heroines whose they are. The town's own have no heroine, and beside them hers goes by its own name, too.
    string NameOf(string heroine, int doll) =>
        resident != null ? Items.NameOf(doll)
        : heroine != "" ? heroine
        : EquipItemTemplate.GetData(doll) is { RoleSpecific: > 0 and var hers } ? Localization.GetText(CharacterTemplate.Row(hers).NameIndex)
        : Items.NameOf(doll);

    public override string From => "";
    public override string To => Owner;
    public override string Place => Utility.SecondsToDateTimeString(data.time);
    public override bool IsNew => PostcardManager.Instance.IsNewMeetPostcard(data.guid);
    public override void Read() => PostcardManager.Instance.RemoveMeetPostcardCache(data.guid);

    /// Null if this game doesn't know the card yet.
    public static XieHouPostcard? Of(XieHouPostcardData data)
    {
        if (XieHouPostcardTemplate.GetData(data.id) is { } row) return new(data, row);
        Log.Warn($"There is no postcard {data.id} on which dolls meet");
        return null;
    }

    /// Empty if there is no such doll or pose; then the card is seen without her.
    static string GetWawaPose(int doll, string pose)
    {
        if (WawaPoseTemplate.GetData(doll) is { } poses) return poses[pose];
        Log.Warn($"Doll {doll} has no pose for a postcard");
        return "";
    }
}
