/*
 * Handles sweeps and the buying of further tries. SweepOnce and SweepMany both end in Sweep, which
 * checks that the contest is possible, asks StageManager and shows the result. BuyTries leads over
 * a price hint to Reset.
 */
namespace Hemline;

/// What has been won well needn't be played again: encores, and attempts that are bought back.
public partial class UI_StageInfo
{
    const int MostSweeps = 10;

    bool CanSweep => stage.TriesLeft > 0;
    bool CanSweepMany => CanSweep && Grade == StagePingjia.SS;

    void SweepOnce() => Sweep(1, null);

    /// As often as the day and the player's pep allow, and no longer than she needs.
    void SweepMany()
    {
        if (Grade < StagePingjia.SS)
        {
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
            MessageBox.Show(Texts.Common.Notice, Texts.UI_StageInfo.MoreSaodangBtnHintText);
            return;
        }
        var wanted = Math.Min(MostSweeps, stage.TriesLeft);
        // With 45 pep and a price of 6, 7 sweeps are payable. A free contest would divide by zero,
        // so only the tries limit it.
        var payable = stage.StageInfo.Power > 0 ? Player.Me.Power / stage.StageInfo.Power : wanted;
        // At least one is asked for, so that with too little pep Sweep still reaches IsPossible,
        // which tells her why.
        Sweep(Math.Max(1, Math.Min(wanted, payable)), checkTarget is { Missing: > 0 } ? checkTarget : null);
    }

    async void Sweep(int count, ItemTarget? target)
    {
        if (!StageStart.IsPossible(stage)) return;
        var result = await Call(StageManager.Instance.Sweep(stageID, count, target));
        // Sweeps may stop early: 10 asked and 6 done leave 4. Without a sweepnum, all count as
        // done.
        var left = count - (result.sweepnum ?? count);
        UI_StageSweepResult.Open(stageID, result.items, result.roleexp, left > 0 ? target : null, left);
        await Call(UIManager.Closed(nameof(UI_StageSweepResult)));
        ShowRewards();
        LookForTarget();
    }

    int ResetsLeft => stage.StageInfo.MaxResetCount - (stage.Status?.reset ?? 0);

    void BuyTries()
    {
        if (ResetsLeft < 1)
        {
            MessageBox.ShowRoll(Texts.UI_StageInfo.NoLimitHintText, "lock");
            return;
        }
        // The price is looked up for the coming reset: after 2 resets, for the third.
        var price = Curve.At(stage.StageInfo.ResetCost, stage.Status!.reset + 1);
        UI_DiamondBuyHint.Open(Texts.UI_StageInfo.ResetHintText(price), price, () => Reset(price),
            Texts.UI_PowerBuy.CountText(ResetsLeft));
    }

    async void Reset(int price)
    {
        if (Player.Me.Diamond < price) await Call(Utility.OpenNoDiamondTips());
        else await Call(StageManager.Instance.ResetStageLimit(stageID));
    }
}
