/*
 * Works out how one prize of a level row and track stands, and answers a tap by claiming it, or by
 * showing it and saying why it can't be had.
 */
namespace Hemline;

public partial class PassPrize
{
    static BattlePassManager Manager => BattlePassManager.Instance;

    /// <summary>
    /// Null where the row has nothing on this track, so Take asks HasPrize first.
    /// </summary>
    TemplateIDCount Prize => row.RewardOf(track)!;
    bool HasPrize => row.RewardOf(track) != null;
    bool IsGot => Manager.Pass.IsGotAward(row.Level, track);
    bool CanClaim => Manager.Pass.CanClaim(row, track);
    string Mark => IsGot ? "" : ItemCell.MarkOf(Prize.TemplateID);
    bool IsLocked => Manager.Pass.buyflag < track;

    void Take()
    {
        if (!HasPrize) return;
        if (CanClaim)
        {
            Manager.SendGetReward(row.Level, track);
            return;
        }
        Gifts.LookInto(Prize.TemplateID);
        // Tested in this order: a prize already taken, then a track not bought, and whatever is
        // left is put down to the level.
        if (IsGot) MessageBox.ShowRoll(Texts.UI_BattlePass.GotAward);
        else if (IsLocked) MessageBox.ShowRoll(track == BattlePassRewardType.Primary ? Texts.UI_BattlePass.NoSatisfyLow : Texts.UI_BattlePass.NoSatisfyHigh, "lock");
        else MessageBox.ShowRoll(Texts.UI_BattlePass.NoSatisfyLevel, "lock");
    }
}
