/*
 * Describes the townspeople in two tables, one row of names and pictures for a person and one row
 * of album entries. An album row lies flat, with four columns to an entry and the entry's number
 * as their suffix. Profiles gathers those columns into NPCProfile objects, so that a reader can
 * loop over them. No stage is checked on the way: each profile carries its StageID along for
 * whoever shows it.
 */
namespace Hemline;

/// Somebody who lives in the town. Stranger is who she is in the fish hall, if she comes there.
[Table("NPC.txt")]
public sealed record NPCData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string InfoIndex, [Names("picture")] string HeadIcon, [Names("picture")] string TalkBg, [Names("colour")] string TalkTextColor,
    [Names("picture")] string HalfIcon, [Column("SnsIcon"), Names("picture")] string SNSIcon, [Names("picture")] string SNSTitleImage,
    [Names("text")] string TransitionDescIndex, [Names("text")] string StoryEndDescIndex, [Names("picture")] string NpcPrefab,
    [Names("picture")] string SD, [Since(1)] int IsShow, [Since(2), Blank, Names("pvp_strangers")] int Stranger);

/// What the album tells of them: up to seven entries, each once its stage is cleared. -1 asks for none.
[Table("NPCInfo.txt")]
public sealed record NPCInfoTemplateData(
    int ID, [Names("stage")] int StageID_1, [Names("text")] string InfoIndex_1, [Names("picture")] string HeadIcon_1, [Names("picture")] string NpcPrefab_1, [Names("stage")] int StageID_2, [Names("text")] string InfoIndex_2, [Names("picture")] string HeadIcon_2,
    [Names("picture")] string NpcPrefab_2, [Names("stage")] int StageID_3, [Names("text")] string InfoIndex_3, [Names("picture")] string HeadIcon_3, [Names("picture")] string NpcPrefab_3, [Names("stage")] int StageID_4, [Names("text")] string InfoIndex_4,
    [Names("picture")] string HeadIcon_4, [Names("picture")] string NpcPrefab_4, [Names("stage")] int StageID_5, [Names("text")] string InfoIndex_5, [Names("picture")] string HeadIcon_5, [Names("picture")] string NpcPrefab_5, [Names("stage")] int StageID_6,
    [Names("text")] string InfoIndex_6, [Names("picture")] string HeadIcon_6, [Names("picture")] string NpcPrefab_6, [Names("stage")] int StageID_7, [Names("text")] string InfoIndex_7, [Names("picture")] string HeadIcon_7, [Names("picture")] string NpcPrefab_7)
{
    /// <summary>
    /// Built anew at each read, so keep the array when looping. It has seven places even if some
    /// ask for no stage, and place i holds the columns with suffix i + 1: Profiles[2] comes from
    /// StageID_3. Three texts follow one another in each call, so a swapped pair would still
    /// compile.
    /// </summary>
    public NPCProfile[] Profiles =>
    [
        new(StageID_1, InfoIndex_1, HeadIcon_1, NpcPrefab_1), new(StageID_2, InfoIndex_2, HeadIcon_2, NpcPrefab_2),
        new(StageID_3, InfoIndex_3, HeadIcon_3, NpcPrefab_3), new(StageID_4, InfoIndex_4, HeadIcon_4, NpcPrefab_4),
        new(StageID_5, InfoIndex_5, HeadIcon_5, NpcPrefab_5), new(StageID_6, InfoIndex_6, HeadIcon_6, NpcPrefab_6),
        new(StageID_7, InfoIndex_7, HeadIcon_7, NpcPrefab_7),
    ];
}

/// <summary>
/// Compares by value: two entries with the same four values are equal, so only the place in
/// Profiles tells them apart.
/// </summary>
public sealed record NPCProfile(int StageID, string InfoIndex, string HeadIcon, string NpcPrefab);
