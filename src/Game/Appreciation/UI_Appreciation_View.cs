namespace Hemline;

public partial class UI_Appreciation_View
{
    static readonly int[] degrees = [1, 2, 3, 4, 5];

    AppreciationViewPlayerData? contestant;
    AppreciationPraiseResponseData? praised;
    CharacterModel? model;
    int stars, praises;
    internal bool isShown;

    static AppreciationManager Contest => AppreciationManager.Instance;
    static AppreciationInfoResponseData Info => Contest.Info!;
    static AppreciationPraiseGiftData? Gift => Contest.Gift;
    static float GiftPart => Gift == null ? 0 : Math.Min(1, (float)Info.self_praise_count / Gift.PraiseCount);
    static string GiftText => Gift == null ? Texts.UI_Appreciation_View.NoGiftCountWarn : Texts.UI_Appreciation_View.NewGiftNum(Gift.PraiseCount);

    string Name => contestant == null ? "" : Contestants.NameOf(contestant.openid, contestant.nickname);
    bool IsResident => contestant != null && PVPStrangerTemplate.Find(contestant.openid) != null;
    string NewPlace => UI_PVP_TopicInfo.PlaceOf(praised!.rank, praised.total_rank);

    public bool IsLit(int star) => star <= stars;

    protected override void OnOpen() => Next();

    async void Next()
    {
        if (IsOver()) return;
        using (Block()) await ShowNext();
    }

    static bool IsOver()
    {
        if (!Contest.IsOpen) AppreciationManager.TellSeasonIsOver();
        return !Contest.IsOpen;
    }

    async Task ShowNext()
    {
        var next = await Call(Server.Appreciation.viewnext(showLoading: false));
        isShown = false;
        await Seconds(model == null ? 0 : 0.4f);
        model?.End();
        model = Own<CharacterModel>(new(CharacterManager.CreateCharacter(next.roleid, next.equips), FightRounds.Scenery));
        (contestant, praised, stars, isShown) = (next, null, 0, true);
        await Seconds(0.6f);
    }

    /// If her vote doesn't arrive, the stars go out again.
    public async void Praise(int number)
    {
        if (IsOver()) return;
        if (!Contest.HasVotes)
        {
            MessageBox.ShowRoll(Texts.UI_Appreciation_View.NoPraiseCountWarn.Content);
            return;
        }
        using (Block())
        {
            stars = number;
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
            await Seconds(0.6f);
            try
            {
                praised = await Call(Contest.Praise(contestant!.openid, number));
            }
            catch (Refused)
            {
                stars = 0;
                throw;
            }
            praises++;
            await Seconds(1.5f);
            await ShowNext();
        }
    }

    async void ClaimGift()
    {
        if (IsOver()) return;
        if (Contest.CanClaim) await Call(Contest.GetGift());
        else MessageBox.ShowRoll(Gift == null ? Texts.UI_Appreciation_View.NoGiftCountWarn : Texts.UI_Appreciation_View.PariseCountTips(Gift.PraiseCount));
    }
}
