/*
 * Sends the chosen age bracket, and closes only after the call has returned.
 */
namespace Hemline;

public partial class UI_BuyDiamondAgeSelect
{
    async void Choose(AgeBracket age)
    {
        await Call(Server.Payment.setage(age));
        Close();
    }
}
