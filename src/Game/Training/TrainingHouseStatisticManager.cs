namespace Hemline;

/// What happens on a board, in the order in which the server is told.
public enum TrainingHouseStatistic { Package, Striped, Marmalade, MultiColor, AddMove, FreeMove, BombExplore, Bomb, Max }

/// Counts what one play of a board was like. What goes off by itself after the last move isn't hers.
public sealed class TrainingHouseStatisticManager : Manager<TrainingHouseStatisticManager>
{
    int[] counts = new int[(int)TrainingHouseStatistic.Max];
    bool hasEnded;

    /// When a board begins. What the server hasn't heard of the last one is lost, and doesn't count here.
    public void ResetStatistic() => (counts, hasEnded) = (new int[counts.Length], false);

    public void AddStatistic(TrainingHouseStatistic type, int num = 1)
    {
        if (!hasEnded) counts[(int)type] += num;
    }

    public void AddBoost(int item)
    {
        if (item is >= TrainingHouseItem.AddMoves and <= TrainingHouseItem.BoomSingle)
            AddStatistic(TrainingHouseStatistic.AddMove + item - TrainingHouseItem.AddMoves);
    }

    public void OnMoveBonus() => hasEnded = true;

    /// Nobody waits for it.
    public async void SendStatistic(int stageID, bool isWon)
    {
        int[] message = [stageID, isWon ? 1 : 0, .. counts];
        ResetStatistic();
        await Server.TrainingHouse.stagelog(message, showLoading: false);
    }
}
