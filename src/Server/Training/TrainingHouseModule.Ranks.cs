/*
 * Keeps a player's rows in the rankings and answers with the list of the world or of friends.
 * SaveRanks writes one row per category from the tower's medals after a door is passed. Neighbours
 * from the templates have no rows: ScoreOf works theirs out whenever a list is asked for, and both
 * lists mix them in. Score comes first and Level second, in the query as in Sorted, and the two
 * must agree.
 */
namespace Hemline.GameServer;

/// Who has the most SS medals, and among equals, who stands highest.
public sealed partial class TrainingHouseModule
{
    const int Ranked = 100;

    static readonly TrainingHouseRankCategory[] categories = Enum.GetValues<TrainingHouseRankCategory>();

    void SaveRanks()
    {
        foreach (var category in categories) world.Rows<TowerScore>().Save(ScoreIn(category));
    }

    TowerScore ScoreIn(TrainingHouseRankCategory category)
    {
        // Total takes in all doors; otherwise a door counts if its stage type has the category's
        // number. A door without a template matches no category but Total.
        var doors = tower.Scores.Where(door => category == TrainingHouseRankCategory.Total
            || (int?)TrainingHouseStageTemplate.GetData(door.Key)?.StageType == (int)category).ToArray();
        return new(tower.Season, (int)category, player.Id, doors.Count(door => door.Value == TrainingHouseScoreType.SS), doors.Length, tower.Level);
    }

    public GetTrainingHouseRankListResponseData get_world_rank(TrainingHouseRankCategory type)
    {
        MustBeOpen();
        var (rows, mine, season) = (world.Rows<TowerScore>(), ScoreIn(type), tower.Season);
        TowerScore[] town = [.. PVPStrangerTemplate.All.Select(neighbour => ScoreOf(neighbour, type)).Where(row => row.Level > 0)];
        var best = rows.Where($"Season = {season} AND Category = {(int)type} ORDER BY Score DESC, Level DESC, Player LIMIT {Ranked}").Concat(town);
        // Counts those strictly better, so equals share a place: four ahead of her make her fifth.
        // Before her first whole floor she gets place 0.
        var better = rows.Count($"Season = {season} AND Category = {(int)type} AND (Score > {mine.Score} OR Score = {mine.Score} AND Level > {mine.Level})")
            + town.Count(row => (row.Score, row.Level).CompareTo((mine.Score, mine.Level)) > 0);
        return new([.. Sorted(best).Take(Ranked).Select(SeenIn)], rows.Count($"Season = {season} AND Category = {(int)type}") + town.Length, mine.Level > 0 ? better + 1 : 0);
    }

    /// She and her friends.
    public GetTrainingHouseRankListResponseData get_friend_rank(TrainingHouseRankCategory type)
    {
        MustBeOpen();
        // Friends without a saved row fall out here. If she has none herself, FindIndex gives -1
        // and her place becomes 0.
        TowerScore[] all = [.. Sorted(player.Get<Friends>().Everybody().Append(player.Id).Select(friend => RankOf(friend, type)).OfType<TowerScore>())];
        return new([.. all.Select(SeenIn)], all.Length, Array.FindIndex(all, row => row.Player == player.Id) + 1);
    }

    /// <summary>
    /// The sort is stable, so full equals stay in the order in which they came in.
    /// </summary>
    static IEnumerable<TowerScore> Sorted(IEnumerable<TowerScore> rows) => rows.OrderByDescending(row => row.Score).ThenByDescending(row => row.Level);

    TowerScore? RankOf(string who, TrainingHouseRankCategory category) =>
        PVPStrangerTemplate.Find(who) is { } neighbour ? ScoreOf(neighbour, category) : world.Rows<TowerScore>().Find(tower.Season, (int)category, who);

    TrainingHouseStageTemplateData[][] Floors => field ??= TrainingHouseStageTemplate.FloorsOf(tower.Season);

    /// Neighbours have climbed as far as they are good at dressing, past the same doors as everybody.
    TowerScore ScoreOf(PVPStrangerData neighbour, TrainingHouseRankCategory category)
    {
        // Rounded down: 40 floors and a skill of 0.5 make level 20. If 50 doors of the category
        // lie on those floors, 25 of them count as SS.
        var level = (int)(Floors.Length * neighbour.Skill);
        var doors = Floors.Take(level).SelectMany(floor => floor)
            .Count(door => door.StageType != TrainingHouseStageType.Reward && (category == TrainingHouseRankCategory.Total || (int)door.StageType == (int)category));
        return new(tower.Season, (int)category, neighbour.OpenID, (int)(doors * neighbour.Skill), doors, level);
    }

    TrainingHouseRankListData SeenIn(TowerScore row)
    {
        if (PVPStrangerTemplate.Find(row.Player) is { } neighbour) return new(row.Player, "", neighbour.Exp, neighbour.Frame, "", row.Level, row.Score, row.Count);
        var card = world.CardOf(row.Player);
        return new(row.Player, card.Head, card.Exp, card.HeadFrame, card.Nickname, row.Level, row.Score, row.Count);
    }
}
