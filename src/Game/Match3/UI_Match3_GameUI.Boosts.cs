/*
 * Carries a help from the tap on its button to the answer that the server gets. Take either adds
 * moves at once or leaves the help in Armed, where it waits for a swap or an aimed touch. A turn
 * that is made spends it, a second tap calls it off, and both go through End.
 */
namespace Hemline;

// What helps on a board. The server sets a help aside before it does anything, and hears afterwards whether it was used.
public partial class UI_Match3_GameUI
{
    const double Flight = 0.5, CountsUp = 0.3;

    static readonly int[] boosts = [TrainingHouseItem.AddMoves, TrainingHouseItem.FreeMove, TrainingHouseItem.ExplodeArea, TrainingHouseItem.BoomSingle];

    /// The one that waits for a piece; 0 is none.
    public int Armed { get; private set; }
    bool isAdding;

    static int[] Boosts => boosts;
    /// <summary>
    /// FreeMove isn't among them: its touch must reach the pieces, so that one can be pulled and
    /// Swap can force the move.
    /// </summary>
    bool IsAiming => Armed is TrainingHouseItem.ExplodeArea or TrainingHouseItem.BoomSingle;

    public bool CanTake(int boost) => Armed == 0 || Armed == boost;

    public async void Take(int boost)
    {
        if (Armed == boost)
        {
            CallOff();
            return;
        }
        if (controls.Board.IsPlaying || board.State != Match3GameState.Playing) return;
        if (TrainingHouseUtility.SelectItemUse(boost) is not { } item)
        {
            await Call(TrainingHouseUtility.Buy(boost));
            return;
        }
        var isMoves = boost == TrainingHouseItem.AddMoves;
        if (isMoves && !await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.TrainingHouse.ConfirmUseExtraMoves(TrainingHouseManager.AddMoves)))) return;
        // Awaited before anything changes here: if it throws, no help is armed and no move added.
        await Call(Tower.SendUseItem(stageID, item));
        if (isMoves) AddMoves();
        else Arm(boost);
    }

    void Arm(int boost)
    {
        Armed = boost;
        AudioManager.Instance.PlaySound("sound/effects/boost_ready");
        UI_TrainingHouse_MatchItemUse.Open(boost);
    }

    void Spend() => End(isUsed: true);
    public void CallOff() => End(isUsed: false);

    void End(bool isUsed)
    {
        // With 0 here, OnClose sends no second answer for the same help.
        Armed = 0;
        UIManager.Close(nameof(UI_TrainingHouse_MatchItemUse));
        _ = Tower.SendMatchItemConfirm(isUsed);
    }

    /// True if the touch was for the help, though it may have found nothing.
    bool Aim(int cell)
    {
        if (controls.Board.IsPlaying || cell == Grid.None) return true;
        var turn = board.Blast(cell, isArea: Armed == TrainingHouseItem.ExplodeArea);
        // Nothing came of this touch, so the help stays armed for another.
        if (!turn.IsMade) return true;
        Spend();
        Play(turn);
        return true;
    }

    /// They fly to the counter, which then runs up.
    async void AddMoves()
    {
        _ = Tower.SendMatchItemConfirm(isUsed: true);
        var added = TrainingHouseManager.AddMoves;
        // The board has the moves from here on; only the counter lags behind, and catches up one
        // by one below.
        board.AddMoves(added);
        var (from, to) = (controls.GameBoosts.PlaceOnScreen, controls.Moves.PlaceOnScreen);
        (controls.AddMoveEffect.OffsetX, controls.AddMoveEffect.OffsetY, isAdding) = (from.Left + 40, from.Top, true);
        await Move(controls.AddMoveEffect, x: to.Left + 40, y: to.Top + 40, seconds: Flight);
        isAdding = false;
        for (; added > 0; added--)
        {
            // She may have moved on meanwhile.
            moves = Math.Min(moves + 1, board.MovesLeft);
            await Seconds(CountsUp / TrainingHouseManager.AddMoves);
        }
        // PlayMusic goes by the counter, so it has to wait for it: from 3 to 8, say, the music of
        // the last moves ends.
        PlayMusic();
    }
}

public partial class UI_Match3_GameUI_GameBoosts_Item
{
    ItemBase? First => TrainingHouseUtility.SelectItemUse(boost);
    int Count => ItemManager.Instance.GetItemNum(boost);
    /// <summary>
    /// Empty without an item or an end. The rest is held at 0 before the cast, as ulong has no
    /// negatives: 30 past the end gives 0.
    /// </summary>
    string TimeLeft => First is { EndTime: > 0 } item ? TrainingHouseUtility.ItemTimeFormat((ulong)Math.Max(0, (long)item.EndTime - Clock.Now)) : "";
}
