namespace Hemline;

public partial class GachaEnd
{
    string Title => Pool!.TenDraws < 10 ? Texts.UI_Gacha.ExTenBtn : Texts.GachaResult.Again;
    GachaData? Pool => GachaManager.Instance.GetGachaData(draw.GachaID);

    bool CanDrawAgain => Pool is { IsOver: false, IsEmpty: false };

    /// Who can't pay any more isn't asked to.
    bool IsAsked => CanDrawAgain && Pool!.PriceOf(isTen: true).CanPay;
}
