/*
 * Looks for an opponent and offers to fight her, either after dressing or at once in the best
 * outfit. Match clears the last opponent, waits for the server and lets Present show the new one;
 * only then does IsReady allow a fight. Dress and QuickFight both go through MayFight, which also
 * offers to buy a fight when none is left. Match and Present share enemy, best and isMatching, and
 * isFighting holds off a second quick fight.
 */
namespace Hemline;

public partial class UI_PVP_Match
{
    const double LeastSearch = 1, Presentation = 0.4;

    readonly Character character = Player.Me.CurrentShowCharacter;
    CharacterModel heroine = null!;
    CharacterModel? rival;
    PVPEnemyInfo? enemy;
    decimal preview;
    EquipItem[] best = [];
    bool isMatching, isFighting;

    static PVPManager Arena => PVPManager.Instance;
    static PVPInfoResponseData Info => Arena.Info!;
    PVPTopicData Topic => enemy?.Topic ?? Arena.TopicData;

    bool IsThere => enemy != null;
    /// <summary>
    /// Present sets enemy while isMatching is still true, so for the length of Presentation the
    /// opponent is there but can't be fought yet.
    /// </summary>
    bool IsReady => IsThere && !isMatching;

    /// Of her best outfit, she may have given away too much.
    bool CanRepeat => IsReady && best.Length > 0 && heroine.IsDressValid();

    public override bool IsAllShown => IsReady;

    protected override string? WhyOver => Arena.WhyOver;

    protected override void OnOpening() => PutOnBest(Info.topicdata.equips);

    /// <summary>
    /// Nothing is ended on the first call, when there is no model yet. If nothing of the best
    /// outfit is left or fits, she wears her first solution, and best stays empty.
    /// </summary>
    void PutOnBest(long[]? outfit)
    {
        best = PVPManager.FittingFor(character, outfit);
        heroine?.End();
        heroine = Own(new CharacterModel(character, best.Length > 0 ? best : character.EquipSolution1.EquipItems, hidden: CharacterModel.Scenery));
    }

    protected override void OnOpen() => Match();

    /// Somebody who disagrees is always about. If nobody comes all the same, she is back in the hall.
    async void Match()
    {
        if (isMatching) return;
        (isMatching, enemy) = (true, null);
        AudioManager.Instance.PlaySound("sound/effects/toast");
        try
        {
            // Waits for both, so the search lasts at least LeastSearch: an answer after 0.2
            // seconds is held back until 1 second is over, and one after 3 seconds is shown at 3.
            await Call(Task.WhenAll(Arena.Match(), Loop.Seconds(LeastSearch)));
        }
        catch (Refused refusal)
        {
            // Cleared before the question, since the repeated Match would return at once while it
            // is set.
            isMatching = false;
            // Only a missing answer is worth asking about. Any other refusal, like a no, leads
            // back.
            if (refusal.Code == ErrorCode.NoAnswer && await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_PVP_Match.NobodyCame, Texts.UI_NewFight.AskAgain))) Match();
            else GoBack();
            return;
        }
        await Present(Arena.EnemyInfo!);
        isMatching = false;
        GuideManager.Instance.Begin($"{nameof(UI_PVP_Match)}.Rival");
    }

    async Task Present(PVPEnemyInfo found)
    {
        // Something else may be asked by now.
        if (!PVPManager.FittingFor(character, found.BestOutfit).SequenceEqual(best)) PutOnBest(found.BestOutfit);
        rival?.End();
        rival = Own(new CharacterModel(found.Character, CharacterModel.Scenery));
        // Goes on when the figure is shown or after LatestFigure seconds, whichever comes first,
        // so a slow figure can't hold up the match.
        await Call(Task.WhenAny(rival.Shown, Loop.Seconds(FightShow.LatestFigure)));
        (enemy, preview) = (found, Math.Floor(found.GetPreviewScore()));
        AudioManager.Instance.PlaySound("sound/effects/layer_filled");
        await Seconds(Presentation);
    }

    /// To the hall, from wherever she has come here.
    static void GoBack() => UIManager.Return();

    /// <summary>
    /// More than a question: with no fight left it opens the offer, or says that there is nothing
    /// to buy either. It returns false even if she then buys one, so she has to press again.
    /// </summary>
    bool MayFight()
    {
        if (!IsReady || isFighting) return false;
        if (Arena.AvailableBattleNum > 0) return true;
        if (Arena.PurchasesLeft > 0) OfferFight();
        else MessageBox.Show(Texts.UI_PVP_Match.NoChanceWarn.Title, Texts.UI_PVP_Match.NoChanceWarn.Content);
        return false;
    }

    void OfferFight() => UI_DiamondBuyHint.Open(
        Texts.UI_PVP_BuyFightCount.ContentTextFormat(Arena.BattleLimit), Arena.CurrentCost, Buy, picture: "icons/items/ticket-arena", countText: Texts.UI_PowerBuy.CountText(Arena.PurchasesLeft));

    async void Buy() => await Call(Arena.BuyFightCount());

    void Dress()
    {
        if (MayFight()) UI_PVP_ChangeEquip.Open();
    }

    /// In the outfit with which she has done best here.
    async void QuickFight()
    {
        if (!MayFight()) return;
        isFighting = true;
        try
        {
            // Taken before the fight, which replaces Arena.Info; the result window needs the old
            // rank as well.
            var before = Info;
            // The fight window shows her in the second solution, so the best outfit has to be put
            // there first.
            character.EquipSolution2.Wear(best);
            var result = await Call(Arena.Fight(character, best));
            UI_PVP_Fight.Open(result, before, character, Arena.EnemyInfo!, isquick: true);
        }
        finally
        {
            // Cleared after success and failure alike, so another quick fight is possible from
            // here.
            isFighting = false;
        }
    }
}
