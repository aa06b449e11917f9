namespace Hemline.GameServer;

// A stage as a matter between friends.
public sealed partial class StageModule
{
    readonly Friends friends = player.Get<Friends>();

    /// She among them, if there are any.
    StageRank_Data[] FriendsOn(StageData stage)
    {
        StageRank_Data[] others =
        [
            .. friends.All.Select(friend => scores.Find(stage.StageID, friend)).OfType<StageScore>().Select(Describe),
            .. Townspeople.On(stage, friends.Company()).IntersectBy(friends.Everybody(), person => person.openid),
        ];
        return others.Length > 0 && scores.Find(stage.StageID, player.Id) is { } own ? [.. others, Describe(own)] : others;
    }

    /// Somebody who stood above her until now. On her first time here nobody did.
    bool HasPassedFriend(StageData stage, int before) =>
        before > 0 && FriendsOn(stage).Any(friend => friend.openid != player.Id && before <= friend.score && friend.score < stages.Scores[stage.StageID]);
}
