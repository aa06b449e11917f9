namespace Hemline;

/// Whoever isn't twenty yet can spend only so much a month. The server knows her age and what she has spent.
public static class AgeGate
{
    /// Asked directly before each purchase. Whoever hasn't told her age yet does so, and then presses again.
    public static async Task<bool> LetsPass()
    {
        try
        {
            await Server.Payment.check();
            return true;
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.AgeNotTold)
        {
            UI_BuyDiamondAgeSelect.Open();
        }
        catch (Refused refusal) when (refusal.Code == ErrorCode.EnoughThisMonth)
        {
            MessageBox.Info(Texts.Common.SystemPrompt, Texts.UI_DiamondStore.ChargeLimit);
        }
        return false;
    }
}
