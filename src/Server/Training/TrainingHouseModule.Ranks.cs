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
        var doors = tower.Scores.Where(door => category == TrainingHouseRankCategory.Total
            || (int?)TrainingHouseStageTemplate.GetData(door.Key)?.StageType == (int)category).ToArray();
        return new(tower.Season, (int)category, player.Id, doors.Count(door => door.Value == TrainingHouseScoreType.SS), doors.Length, tower.Level);
    }

    public GetTrainingHouseRankListResponseData get_world_rank(TrainingHouseRankCategory type)
    {
        MustBeOpen();
        var (rows, mine, season) = (world.Rows<TowerScore>(), ScoreIn(type), tower.Season);
        var best = rows.Where($"Season = {season} AND Category = {(int)type} ORDER BY Score DESC, Level DESC, Player LIMIT {Ranked}");
        var better = rows.Count($"Season = {season} AND Category = {(int)type} AND (Score > {mine.Score} OR Score = {mine.Score} AND Level > {mine.Level})");
        return new([.. best.Select(SeenIn)], rows.Count($"Season = {season} AND Category = {(int)type}"), mine.Level > 0 ? better + 1 : 0);
    }

    /// She and her friends.
    public GetTrainingHouseRankListResponseData get_friend_rank(TrainingHouseRankCategory type)
    {
        MustBeOpen();
        TowerScore[] all = [.. player.Get<Friends>().All.Append(player.Id).Select(friend => RankOf(friend, type)).OfType<TowerScore>()
            .OrderByDescending(row => row.Score).ThenByDescending(row => row.Level)];
        return new([.. all.Select(SeenIn)], all.Length, Array.FindIndex(all, row => row.Player == player.Id) + 1);
    }

    TowerScore? RankOf(string who, TrainingHouseRankCategory category) => world.Rows<TowerScore>().Find(tower.Season, (int)category, who);

    TrainingHouseRankListData SeenIn(TowerScore row)
    {
        var other = world.Player(row.Player);
        var profile = other.Get<Profile>();
        return new(row.Player, profile.Head, other.Count(ItemID.Exp), other.HeadFrame, profile.Nickname, row.Level, row.Score, row.Count);
    }
}
