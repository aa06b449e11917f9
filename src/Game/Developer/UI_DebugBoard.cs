using SkiaSharp;

namespace Hemline;

public partial class UI_DebugBoard
{
    public readonly record struct Marker(SKRect Place, int Pieces);

    readonly Marker[] markers = UIManager.GetUI<UI_Match3_GameUI>()?.PiecesInCells() ?? [];
}

public partial class UI_Match3_GameUI
{
    internal UI_DebugBoard.Marker[] PiecesInCells() => controls.Board.CountPieces();
}

public sealed partial class Board
{
    /// As the player sees them, whatever the game behind them believes. Empty cells aren't named.
    internal UI_DebugBoard.Marker[] CountPieces() =>
        [.. actors.Where(actor => actor.IsThere).CountBy(actor => actor.Cell).Select(cell => new UI_DebugBoard.Marker(PlaceOf(cell.Key), cell.Value))];
}
