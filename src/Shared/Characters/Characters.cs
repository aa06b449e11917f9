using System.Numerics;

namespace Hemline;

/// A heroine. Pictures of her in stories stand in columns of their own.
[Table("role.txt", Name = "CharacterTemplate")]
public sealed record CharacterItemData(
    [Column("CharacterID")] int Id, [Names("text")] string NameIndex, [Names("text")] string DescriptionIndex, [Names("picture")] string Icon,
    [Names] int LayerID, KeyValuePair<int, int>[] Skills, int AttributeType, string AttributeName, [Names("stage")] int UnLockStage, [Filled] int CostRuby,
    [Column("DefaultEquipment"), Names("item")] int[] DefaultEquips, [Column("InitialEquipment"), Names("item")] int[] InitEquips,
    [Column("InitialSence"), Names("item")] int InitBackground, string SD, [Names("picture")] string AttributeIconIndex, [Names("picture")] string HalfIconIndex,
    [Names("text")] string GuideSelectCharacterBtnTextIndex, [Names] string StoryCharacterPrefab, [Names] string StoryCharacterPrefab2, [Names] string StoryCharacterFacePrefab,
    [Names] string StoryCharacterFacePrefab2, [Names("text")] string UnLockDescriptionIndex01, [Names("text")] string UnLockDescriptionIndex02, [Names("text")] string UnLockVoiceIndex01,
    [Names("text")] string UnLockVoiceIndex02, [Names("picture")] string SDImagePath, [Names("suit")] int ShowSuitID, string ShopFrame, string StoryMiniCharacter,
    [Names] string StoryCharacterPrefab3, [Names] string StoryCharacterFacePrefab3)
{
    /// What stands for the heroines' names in texts, since players give them others.
    public static readonly string[] NameSigns = ["@TovaneName", "@VunaName", "@DolvessaName", "@FernGlowName"];

    public string NameSign => NameSigns[Id - 1];
}

/// A piece of a bare body, drawn in the tone of a heroine's skin. An item hides the pieces of a BodyType, 0 always shows.
[Table("role_layers.txt")]
public sealed record CharacterLayerData(
    [Key] int ID, [Key, Names("picture")] string ResourcePath, float Layer, Vector2 Position, [Column("Type"), Since(1)] int BodyType);

public sealed partial class CharacterLayerTemplate
{
    /// The pieces of one body, or null.
    public static CharacterLayerData[]? GetData(int id) =>
        All.Where(layer => layer.ID == id).ToArray() is { Length: > 0 } layers ? layers : null;
}

/// One heroine of a player, as the server describes her. Reward holds the levels whose reward she has been given.
public sealed record LoginResponseData_Character(
    int id, long background, long[] equips, string name, ulong exp, ulong skill, int modify_name_count, ulong birthday, int[]? reward);

/// Who goes to contests, and who stands at home.
public sealed record GetDefaultRoleID_Data(int roleid, int home_roleid) : Reply;

/// What somebody has been given, and the new totals.
public sealed record AttachMentList_Data(TemplateIDNumber[] items) : Reply;

public partial interface IUser
{
    SkillLevelUp_Data skilllevelup(int roleid);
    AttachMentList_Data rolelevelup(int roleid, int level);
    GetDefaultRoleID_Data set_default_role(int roleid);
}

public static partial class ErrorCode
{
    public const int LevelTooLow = 91302;
    public const int NoReward = 91303;
    public const int NotYourHeroine = 91304;
}
