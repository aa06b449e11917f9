namespace Hemline;

public partial class UI_GiftItemShow
{
    /// Nothing that the player has received goes by unseen.
    protected override bool ComesAgain => true;
}
