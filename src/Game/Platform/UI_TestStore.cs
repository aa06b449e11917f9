/*
 * Lets a card be chosen and gives it to the callback on paying; without Pay no answer comes, which
 * TestStore.Ask returns as null.
 */
namespace Hemline;

public partial class UI_TestStore
{
    static readonly TestCard[] cards = Enum.GetValues<TestCard>();

    TestCard chosen;

    StoreTemplateData Product => StoreTemplate.Row(productId);
    int Charged => isRehearsal ? Product.Money : 0;

    public bool IsChosen(TestCard card) => card == chosen;
    public void Choose(TestCard card) => chosen = card;

    void Pay()
    {
        answer?.Invoke(chosen);
        Close();
    }
}
