using System.Numerics;

namespace Hemline;

public enum StageType { Fight = 1, Story, Activity }

public enum StageDifficulty { Normal = 1, Hard }

/// The grade (pingjia) of a contest. F is one that wasn't won.
public enum StagePingjia { F, A, S, SS }

/// One stop on the map: what its contest asks for, what it costs and pays, and which stories stand around it.
[Table("stage.txt", "stage_activity.txt")]
public sealed record StageData(
    int StageID, [Names("seasons")] int SeasonID, [Names("chapters")] int ChapterID, [Names] int SectionID, [Names("text")] string StageNameIndex,
    [Column("DescIndex"), Names("text")] string DescriptionIndex, [Names("story.0")] int StoryID, [Names("story.0")] int NextStoryID, [Names("monster")] int NPCID, StageType StageType,
    StageDifficulty Difficulty, [Column("StageAffixs")] KeyValuePair<int, Fraction>[] Atrributes,
    [Column("StageTagAdd")] KeyValuePair<int, Fraction>[] Tags, KeyValuePair<StagePingjia, int>[] StageScore,
    KeyValuePair<int, Fraction>[] BonusEquips, string ClearTips, [Names("role")] int CharacterId, int Power, int Limit, int MaxResetCount,
    KeyValuePair<int, int>[] ResetCost, TemplateIDCountRate[] F_Reward, TemplateIDCountRate[] A_Reward, TemplateIDCountRate[] S_Reward,
    TemplateIDCountRate[] SS_Reward, [Names("item")] int[] A_RecommendEquips, [Column("A_RecommendTips"), Names("text")] string A_RecommendTipsIndex,
    [Names("item")] int[] SS_RecommendEquips, [Column("SS_RecommendTips"), Names("text")] string SS_RecommendTipsIndex, [Names("stage")] int[] UnlockCondition, Vector2 MapPosition,
    int StageNum, int PlayerExp, int RoleExp, [Names("text")] string StageAbbreViationNameIndex, Vector2[] WayPointList,
    [Names("picture")] string StageBackground, [Column("FightBGMPath"), Names("sound")] string BGMPath, TemplateIDCount[] First_Reward, string TitleName,
    [Column("TitleName"), Names("text")] string TitleNameIndex, [Names("NPC")] int StageInfoNpcID, string StageDesc) : ITopic
{
    KeyValuePair<int, Fraction>[] ITopic.Attributes => Atrributes;
    public bool IsFight => StageType == StageType.Fight;

    /// How often it can be won again at once. An event wants to be visited.
    public int MostSweeps => StageType == StageType.Activity ? 3 : 10;

    /// The least that a grade asks for, or 0.
    public int ScoreFor(StagePingjia grade) => Array.Find(StageScore, score => score.Key == grade).Value;

    /// What advice puts on by itself, of what she has: the one thing that decides, if there is one, enough to leave the house, and half of the outfit that it names. The rest is hers to find.
    public IEnumerable<EquipItemTemplateData> Beginning(Func<int, bool> isHers)
    {
        var covered = EquipPosition.None;
        var decisive = BonusEquips.Where(bonus => bonus.Value > 1).Select(bonus => bonus.Key);
        EquipItemTemplateData[] pieces = [.. A_RecommendEquips.Where(isHers).Select(EquipItemTemplate.Row)
            .OrderByDescending(piece => decisive.Contains(piece.TemplateID)).ThenByDescending(piece => piece.Position.Meets(EquipPositions.Clothes))];
        foreach (var (index, piece) in pieces.Index())
        {
            if (index >= pieces.Length / 2 && covered.IsDressed()) yield break;
            covered |= piece.Position;
            yield return piece;
        }
    }

    /// What advice names for an SS, beside the outfit that is enough. A piece that would take points from that one is left out, unless the SS hangs on it.
    public int[] Finer()
    {
        int[] named = [.. SS_RecommendEquips.Except(A_RecommendEquips)];
        int[] worse = [.. named.Where(piece => With([piece]) < With([]))];
        return worse.Aggregate(named.Except(worse).ToArray(), (finer, piece) =>
            With(finer) < ScoreFor(StagePingjia.SS) && With([.. finer, piece]) > With(finer) ? [.. finer, piece] : finer);

        decimal With(int[] pieces)
        {
            var finer = Array.ConvertAll(pieces, EquipItemTemplate.Row);
            return this.Judge([.. finer, .. A_RecommendEquips.Select(EquipItemTemplate.Row).Where(plain => !plain.Position.Meets(finer.Covered()))]).GetTotalScore();
        }
    }

    /// An outfit against what the rival of this stage wears.
    public Contest Hold(IEnumerable<IEquip> outfit, IReadOnlyList<ISkillBonus>? skills = null)
    {
        var rival = MonsterTemplate.Row(NPCID);
        return new(this, this.Judge(outfit, skills), this.Judge(MonsterTemplate.Outfit(rival)), rival.ScoreScale);
    }
}

public sealed partial class StageTemplate
{
    public static IEnumerable<StageData> GetChapterStages(int chapterId, StageDifficulty difficulty) =>
        By(static stage => (stage.ChapterID, stage.Difficulty))[(chapterId, difficulty)];

    public static StageType GetTypeForStageID(int stageId) => GetData(stageId)?.StageType ?? StageType.Fight;
}

/// What the first win of a stage pays, once.
[Table("stage_first_reward.txt")]
public sealed record StageFirstRewardData(int StageId, TemplateIDCount? Reward);

/// One map with its stages.
[Table("chapters.txt", "chapters_activity.txt")]
public sealed record ChapterData(
    int ID, [Names("seasons")] int SeasonID, [Names("text")] string NameIndex, [Names("picture")] string Image, [Names("picture")] string Icon, [Names("text")] string DescribeIndex,
    [Names("suit")] int[] CollectSuit, [Since(1)] int CollectClothesNum, Vector2 NormalNextPos, Vector2 HardNextPos,
    Vector2[] NextWayPointList, string MapEffect, [Names("sound")] string BGMPath, [Names("chapters")] int PrevChapterID, string FirstRewardTalkText,
    [Column("ChapterListName"), Names("text")] string ChapterListNameIndex, [Since(2), Blank, Spare] int ClothesAStop, [Since(2), Blank, Spare] int ClothesAnAppeal);

public sealed partial class ChapterTemplate
{
    /// How many clothes somebody needs for a contest. Where a road opens step by step, each asks for some more than the one before: contests from the last gate on, appeals from the next.
    public static int ClothesFor(StageData stage)
    {
        if (stage.StageNum < 2 || GetData(stage.ChapterID) is not { } road) return 0;
        var (gate, more) = stage.Difficulty == StageDifficulty.Normal ? (GetData(road.PrevChapterID)?.CollectClothesNum ?? 0, road.ClothesAStop) : (road.CollectClothesNum, road.ClothesAnAppeal);
        return more == 0 ? 0 : gate + (stage.StageNum - 1) * more;
    }
}

[Table("seasons.txt")]
public sealed record SeasonData(int ID, [Names("text")] string NameIndex, [Column("DescIndex"), Names("text")] string DescriptionIndex);

[Table("map.txt")]
public sealed record MapData(int ID, [Names("stage")] int UnlockStage);

/// What a chapter pays for so many contests won with an SS.
[Table("SSreward.txt")]
public sealed record SSRewardData(int ID, [Names("chapters")] int ChapterID, StageDifficulty Difficulty, [Filled] int SSNum, TemplateIDCount[] Reward);

/// A rival: whose figure she has, what she wears, what her points are multiplied by, and her portrait.
[Table("monster.txt")]
public sealed record MonsterData(
    int ID, string Name, int Level, int SkillLevel, [Names] int LayerID, [Names("item")] int[] EquipList, int[] Skills, Fraction ScoreScale,
    [Since(1), Names("picture")] string HalfIcon);

public sealed partial class MonsterTemplate
{
    /// What she wears. Of two pieces for one place the later one stays.
    public static EquipItemTemplateData[] Outfit(MonsterData rival)
    {
        List<EquipItemTemplateData> worn = [];
        foreach (var piece in rival.EquipList.Select(EquipItemTemplate.GetData).OfType<EquipItemTemplateData>())
        {
            worn.RemoveAll(other => other.Position.Meets(piece.Position));
            worn.Add(piece);
        }
        return [.. worn];
    }
}
