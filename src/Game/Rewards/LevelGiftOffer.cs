namespace Hemline;

public partial class LevelGiftOffer
{
    /// When everything has been given, the last gift stays to be seen.
    bool IsPending => gift is { IsGot: false };
    bool IsReady => gift?.IsReady == true;

    void Claim()
    {
        if (IsReady) claim();
        else MessageBox.ShowRoll(Texts.UI_RoleLevelUpReward.LevelUpRewardHint(gift!.Level), "lock");
    }
}
