namespace Hemline;

/// A work on show: its room, and what the visitor does about it. It ends with its window, or when she goes on to the next.
public sealed class WorkVisit(VisitGalleryOneWorkInfo work) : Scope
{
    const double HeartFlies = 0.7, HeartBursts = 0.8;

    static VisitGalleryViewManager Manager => VisitGalleryViewManager.Instance;

    VisitGalleryRoom? room;

    public VisitGalleryOneWorkInfo Work { get; private set; } = work;
    public VisitGalleryRoom Room => room ??= Own(HungRooms.Furnish(Work));

    /// Her heart is on its way into the room. The gallery doesn't go on meanwhile.
    public bool IsFlying { get; private set; }
    public bool IsBusy { get; private set; }
    public int Bursts { get; private set; }

    public bool IsOwn => Work.openid == Player.Me.OpenId;
    bool IsPraised => Manager.PraiseWorkListContainsID(Work.keyname);
    public bool CanBePraised => !IsPraised && !IsOwn;

    public void SayWhyNot() => MessageBox.ShowRoll(IsPraised ? Texts.UI_KVDN_PlayerInfo_Praised : Texts.UI_KVDN_PlayerInfo_PraiseNoSelf);

    public void Copy()
    {
        Device.Clipboard.Text = Work.viewid;
        MessageBox.ShowRoll(Texts.Common.CopyHintFinish);
    }

    /// Returns the work as it stands now, or null.
    public async Task<VisitGalleryOneWorkInfo?> Praise()
    {
        if (Manager.BaseData.surplus < 1)
        {
            MessageBox.ShowRoll(Texts.UI_KVDN_PlayerInfo.NoPraise);
            return null;
        }
        IsBusy = true;
        try
        {
            var answer = await Call(Manager.Praise(Work.keyname));
            Work = Work with { praisenum = answer.total };
            using (Pointer.Block())
            {
                IsFlying = true;
                await Seconds(HeartFlies);
                IsFlying = false;
                Bursts++;
                AudioManager.Instance.PlaySound("sound/effects/layer_filled");
                await Seconds(HeartBursts);
            }
            MessageBox.ShowRoll(Texts.UI_KVDN_LoopScrollTips.PraiseSucceed);
            if (answer.reward is { } reward) UI_ItemGet.Open(reward.items);
            return Work;
        }
        finally
        {
            (IsBusy, IsFlying) = (false, false);
        }
    }

    /// Returns whether it is gone.
    public async Task<bool> Delete()
    {
        IsBusy = true;
        try
        {
            if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_KVDN_PlayerInfo.DeleteTips))) return false;
            await Call(Server.Gallery.delete(Work.keyname));
            MessageBox.ShowRoll(Texts.UI_KVDN_PlayerInfo.DeleteSucceed);
            return true;
        }
        finally
        {
            IsBusy = false;
        }
    }
}
