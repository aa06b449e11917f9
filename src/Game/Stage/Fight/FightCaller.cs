namespace Hemline;

/// Calls the contest as the town's caller does: who is ahead, and by how much.
public static class FightCaller
{
    /// A win by less than this share of the points is one by a stitch.
    const double Stitch = 0.05;

    /// Before the round that decides: what is still missing.
    public static string? BeforeDecision(FightManager fight, FightRound round, string own, string rival)
    {
        if (round != Decisive(fight.Rounds)) return null;
        var lead = fight.LeftShowTotalScore - fight.RightShowTotalScore;
        // A tie is the player's, so her rival needs a point more.
        return lead < 0 ? Texts.UI_NewFight.CallDecision(own, -lead) : Texts.UI_NewFight.CallDecision(rival, lead + 1);
    }

    /// The last round in which whoever is behind gets anything. The first one is never it.
    static FightRound? Decisive(FightRound[] rounds)
    {
        var (lead, found) = (0L, (FightRound?)null);
        foreach (var round in rounds)
        {
            if (round.Index > 0 && (lead < 0 ? round.Left : round.Right) > 0) found = round;
            lead += round.Left - round.Right;
        }
        return found;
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
