namespace Hemline;

/// Calls the contest as the town's caller does: who is ahead, and by how much.
public static class FightCaller
{
    /// A win by less than this share of the points is one by a stitch.
    const double Stitch = 0.05;

    /// Before the round that decides: what is still missing. Null if there are others to come, or if whoever is behind gets nothing in it.
    public static string? BeforeDecision(FightManager fight, FightRound round, string own, string rival)
    {
        var lead = fight.LeftShowTotalScore - fight.RightShowTotalScore;
        // Whoever is behind afterwards has nothing more to come.
        var isBehindThen = lead + round.Left - round.Right < 0;
        var decides = round.Index > 0 && (lead < 0 ? round.Left : round.Right) > 0 && !fight.Rounds.Skip(round.Index + 1).Any(later => (isBehindThen ? later.Left : later.Right) > 0);
        // A tie is the player's, so her rival needs a point more.
        return !decides ? null : lead < 0 ? Texts.UI_NewFight.CallDecision(own, -lead) : Texts.UI_NewFight.CallDecision(rival, lead + 1);
    }

    /// After a round has been added to the totals.
    public static string After(FightManager fight, FightRound round, string own, string rival)
    {
        var lead = fight.LeftShowTotalScore - fight.RightShowTotalScore;
        var before = lead - (round.Left - round.Right);
        var (gap, first, second) = (Math.Abs(lead), lead >= 0 ? own : rival, lead >= 0 ? rival : own);
        if (round == fight.Rounds[^1])
        {
            return gap == 0 ? Texts.UI_NewFight.CallTie(own)
                : gap < Stitch * Math.Max(fight.LeftShowTotalScore, fight.RightShowTotalScore) ? Texts.UI_NewFight.CallStitch(first, gap)
                : Texts.UI_NewFight.CallWins(first, gap);
        }
        return gap == 0 ? Texts.UI_NewFight.CallLevel
            : before == 0 ? Texts.UI_NewFight.CallLeads(first, gap)
            : Math.Sign(before) != Math.Sign(lead) ? Texts.UI_NewFight.CallTurns(first, gap)
            : gap < Math.Abs(before) ? Texts.UI_NewFight.CallCloses(second, gap)
            : Texts.UI_NewFight.CallEscapes(first, gap);
    }
}
