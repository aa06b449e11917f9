namespace Hemline;

/// The ways into a contest: to the dressing room, or again as it was won before. Changed is told when encores have brought something.
public sealed class WaysIn(Stage stage, Func<ItemTarget?> target, Action changed) : Scope
{
    public Stage Stage => stage;

    public bool IsLimited => stage.StageInfo.Limit != -1;
    public bool HasStory => StageStory.IsKnown(stage) && stage.StoryBefore + stage.StoryAfter > 0;
    public bool HasNotes => IsLimited || HasStory;

    /// So many encores follow one press: as the day and her pep allow.
    public int Most
    {
        get
        {
            var wanted = Math.Min(stage.StageInfo.MostSweeps, stage.TriesLeft);
            return Math.Max(1, stage.StageInfo.Power > 0 ? Math.Min(wanted, Player.Me.Power / stage.StageInfo.Power) : wanted);
        }
    }

    public bool CanSweep => stage.TriesLeft > 0;
    public bool CanSweepMany => CanSweep && stage.Status?.pingjia == StagePingjia.SS;

    public void SweepOnce() => Sweep(1, null);

    /// No longer than she needs. What has been won well needn't be played again.
    public void SweepMany()
    {
        if (stage.Status?.pingjia != StagePingjia.SS)
        {
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
            MessageBox.Show(Texts.Common.Notice, Texts.UI_StageInfo.MoreSaodangBtnHintText);
            return;
        }
        Sweep(Most, target() is { Missing: > 0 } missing ? missing : null);
    }

    async void Sweep(int count, ItemTarget? wanted)
    {
        if (!StageStart.IsPossible(stage)) return;
        var result = await Call(StageManager.Instance.Sweep(stage.ID, count, wanted));
        var left = count - (result.sweepnum ?? count);
        UI_StageSweepResult.Open(stage.ID, result.items, result.roleexp, left > 0 ? wanted : null, left);
        await Call(UIManager.Closed(nameof(UI_StageSweepResult)));
        changed();
    }

    public int ResetsLeft => stage.StageInfo.MaxResetCount - (stage.Status?.reset ?? 0);

    public void BuyTries()
    {
        if (!StageStart.IsOn(stage)) return;
        if (ResetsLeft < 1)
        {
            MessageBox.ShowRoll(Texts.UI_StageInfo.NoLimitHintText, "lock");
            return;
        }
        var price = Curve.At(stage.StageInfo.ResetCost, stage.Status!.reset + 1);
        UI_DiamondBuyHint.Open(
            Texts.UI_StageInfo.ResetHintText(price), price, Reset, picture: MonsterTemplate.Row(stage.StageInfo.NPCID).HalfIcon, countText: Texts.UI_PowerBuy.CountText(ResetsLeft));
    }

    /// A new day may have brought them while she was asked.
    async void Reset()
    {
        if (!CanSweep) await Call(StageManager.Instance.ResetStageLimit(stage.ID));
    }

    public void Start()
    {
        if (!StageStart.IsPossible(stage)) return;
        StageStory.TellBefore(stage, isSkipped: StageStory.AreSkipped && StageStory.IsKnown(stage), target());
    }
}
