namespace Hemline;

/// Somebody who lives in the town.
[Table("NPC.txt")]
public sealed record NPCData(
    int ID, [Names("text")] string NameIndex, string InfoIndex, [Names("picture")] string HeadIcon, string TalkBg, string TalkTextColor,
    [Names("picture")] string HalfIcon, [Column("SnsIcon"), Names("picture")] string SNSIcon, [Names("picture")] string SNSTitleImage,
    [Names("text")] string TransitionDescIndex, [Names("text")] string StoryEndDescIndex, [Names("picture")] string NpcPrefab,
    [Names("picture")] string SD, [Since(1)] int IsShow);

/// What the album tells of them: up to seven entries, each once its stage is cleared. -1 asks for none.
[Table("NPCInfo.txt")]
public sealed record NPCInfoTemplateData(
    int ID, int StageID_1, string InfoIndex_1, string HeadIcon_1, string NpcPrefab_1, int StageID_2, string InfoIndex_2, string HeadIcon_2,
    string NpcPrefab_2, int StageID_3, string InfoIndex_3, string HeadIcon_3, string NpcPrefab_3, int StageID_4, string InfoIndex_4,
    string HeadIcon_4, string NpcPrefab_4, int StageID_5, string InfoIndex_5, string HeadIcon_5, string NpcPrefab_5, int StageID_6,
    string InfoIndex_6, string HeadIcon_6, string NpcPrefab_6, int StageID_7, string InfoIndex_7, string HeadIcon_7, string NpcPrefab_7)
{
    public NPCProfile[] Profiles =>
    [
        new(StageID_1, InfoIndex_1, HeadIcon_1, NpcPrefab_1), new(StageID_2, InfoIndex_2, HeadIcon_2, NpcPrefab_2),
        new(StageID_3, InfoIndex_3, HeadIcon_3, NpcPrefab_3), new(StageID_4, InfoIndex_4, HeadIcon_4, NpcPrefab_4),
        new(StageID_5, InfoIndex_5, HeadIcon_5, NpcPrefab_5), new(StageID_6, InfoIndex_6, HeadIcon_6, NpcPrefab_6),
        new(StageID_7, InfoIndex_7, HeadIcon_7, NpcPrefab_7),
    ];
}

public sealed record NPCProfile(int StageID, string InfoIndex, string HeadIcon, string NpcPrefab);
