namespace Hemline;

public partial class UI_BuyDiamondAgeSelect
{
    void Choose(AgeBracket bracket)
    {
        AgeGate.Bracket = bracket;
        Close();
    }
}
