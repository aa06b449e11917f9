namespace Hemline;

public partial class UI_Appreciation_View
{
    static readonly int[] degrees = [1, 2, 3, 4, 5];

    AppreciationViewPlayerData? contestant;
    AppreciationPraiseResponseData? praised;
    CharacterModel? model;
    int stars, praises;
    bool isShown, isThrown;

    /// A star flies, or somebody walks on. What is touched meanwhile comes too late, but she can always leave.
    bool isBusy;

    static AppreciationManager Contest => AppreciationManager.Instance;
    static AppreciationInfoResponseData Info => Contest.Info!;
    static AppreciationPraiseGiftData? Gift => Contest.Gift;
    static float GiftPart => Gift == null ? 0 : Math.Min(1, (float)Info.self_praise_count / Gift.PraiseCount);
    static string GiftText => Gift == null ? Texts.UI_Appreciation_View.NoGiftCountWarn
        : Texts.UI_Appreciation_View.NewGiftNum(Gift.PraiseCount, Gift.CountAt((ulong)Clock.Now, VIPCardManager.Instance.GetAppreciationRewardAdd));
    static string Rose => Items.IconPath((Gift ?? AppreciationPraiseGiftTemplate.All[0]).GiftItemID);

    string Name => contestant == null ? "" : Contestants.NameOf(contestant.openid, contestant.nickname);

    /// As long as she has any left, everybody may have one a day.
    bool HasVote => Contest.HasVotes && contestant is not { ispraised: 1 };
    static string WhyNot => Contest.HasVotes ? Texts.UI_Appreciation_View.NoPraiseHint : Texts.UI_Appreciation_View.NoPraiseCountWarn.Content;
    bool IsResident => contestant != null && PVPStrangerTemplate.Find(contestant.openid) != null;
    string NewPlace => UI_PVP_TopicInfo.PlaceOf(praised!.rank, praised.total_rank);

    public bool IsLit(int star) => star <= stars;
    public int Lights(int star) => IsLit(star) ? 1 : 0;

    protected override string? WhyOver => Contest.WhyNoVote;

    /// At midnight everybody may have her vote again.
    protected override void RegisterEvents() => Listen(SyncManager.On(SyncFlag.DailyReset), () => contestant = contestant == null ? null : contestant with { ispraised = 0 });

    protected override void OnOpen() => Next();

    async void Next()
    {
        if (isBusy) return;
        isBusy = true;
        try
        {
            await ShowNext();
        }
        finally
        {
            isBusy = false;
        }
    }

    /// Without an answer the wall would stay empty, so she decides whether to wait for one. After a refusal there is nothing to wait for.
    async Task<AppreciationViewPlayerData> Fetch()
    {
        while (true)
        {
            try
            {
                return await Call(Server.Appreciation.viewnext(showLoading: false));
            }
            catch (Refused refusal) when (refusal.Code == ErrorCode.NoAnswer || contestant == null)
            {
                if (refusal.Code == ErrorCode.NoAnswer && await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.Common.LinkErrorCallbackTips, UI_MessageBox.Buttons.OKCancel))) continue;
                UIManager.Return();
                throw;
            }
        }
    }

    async Task ShowNext()
    {
        var next = await Fetch();
        var before = model;
        var coming = Own<CharacterModel>(new(CharacterManager.CreateCharacter(next.roleid, next.equips), CharacterModel.Scenery));
        (isShown, praised) = (false, null);
        await Seconds(before == null ? 0 : 0.3f);
        before?.End();
        (model, contestant, stars, isShown) = (coming, next, 0, true);
        await Seconds(0.6f);
    }

    /// If her vote doesn't arrive, the stars go out again.
    public async void Praise(int number)
    {
        if (isBusy || !isShown || !HasVote) return;
        isBusy = true;
        try
        {
            await Throw(number);
            praised = await Call(Contest.Praise(contestant!.openid, number));
            praises++;
            AudioManager.Instance.PlaySound("sound/effects/vote_lands");
            await Seconds(1.5f);
            await ShowNext();
        }
        catch (Refused)
        {
            stars = 0;
            throw;
        }
        finally
        {
            isBusy = false;
        }
    }

    /// The stars light up one by one, each a note higher, and the last one flies to her.
    async Task Throw(int number)
    {
        const int Apart = 176, Below = 836;
        for (stars = 1; stars < number; stars++)
        {
            AudioManager.Instance.PlaySound($"sound/effects/vote_{stars}");
            await Seconds(0.1f);
        }
        AudioManager.Instance.PlaySound($"sound/effects/vote_{number}");
        await Seconds(0.25f);
        (controls.Thrown.OffsetX, controls.Thrown.OffsetY) = ((number - 3) * Apart, Below);
        isThrown = true;
        await Move(controls.Thrown, x: 0, y: 0, rotation: 216, seconds: 0.4);
        (isThrown, controls.Thrown.Rotation) = (false, 0);
    }

    async void ClaimGift()
    {
        if (Contest.CanClaim) await Call(Contest.GetGift());
        else MessageBox.ShowRoll(Gift == null ? Texts.UI_Appreciation_View.NoGiftCountWarn : Texts.UI_Appreciation_View.PariseCountTips(Gift.PraiseCount));
    }
}
