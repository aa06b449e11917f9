using System.Globalization;

namespace Hemline.GameServer;

public sealed partial class DanceModule(Account player, World world) : IDance, IActivityState
{
    readonly Dances dances = player.Get<Dances>();
    readonly DancesToday today = player.Get<DancesToday>(Every.Day);

    public object? StateOf(ActivityMainData activity) => activity.Type == ActivityType.Dance ? player.BoughtIn(activity.ID) : null;

    /// Each ball begins with an empty dance card. Only the stories are known already.
    ActivityMainData Enter(int danceid)
    {
        if (ActivityMainTemplate.GetData(danceid) is not { Type: ActivityType.Dance } ball || !ball.IsOpenAt(world.Now)) throw new Refused(ErrorCode.ActivityOver);
        if (!player.HasHeardOf(ball)) throw new Refused(ErrorCode.NotOpen);
        if (dances.Ball != ball.ID) (dances.Ball, dances.Run, dances.Best) = (ball.ID, null, []);
        return ball;
    }

    ActivityMainData Enter() => Enter((ActivityMainTemplate.GetInShopTimeData(ActivityType.Dance, world.Now) ?? throw new Refused(ErrorCode.ActivityOver)).ID);

    /// Whoever is still dancing when the ball ends may finish.
    ActivityMainData EnterToDance() => Enter() is var ball && world.Now < ball.EndTime ? ball : throw new Refused(ErrorCode.ActivityOver);

    static DanceStageData StageOf(int npc) => DanceStageTemplate.All.FirstOrDefault(stage => stage.NPC_ID == npc) ?? throw new Refused(ErrorCode.NotOpen);

    public GetDanceAllData getdance(int danceid)
    {
        var ball = Enter(danceid);
        var ranks = Ranks.Own(ball);
        return new(
            DanceStageTemplate.All.Select(stage => stage.NPC_ID).Distinct().ToDictionary(npc => $"{npc}", Describe), Best, [.. dances.Stories], player.BoughtIn(danceid),
            ranks.world_rankindex, ranks.world_ranktotal);
    }

    Dictionary<string, GetDanceModeHighScore> Best => dances.Best.ToDictionary(best => $"{best.Key}", best => new GetDanceModeHighScore(best.Value.Score, best.Value.Equips));

    GetDanceData Describe(int npc)
    {
        var run = dances.Run?.Npc == npc ? dances.Run : null;
        return new(today.Danced.GetValueOrDefault(npc), run == null ? 1 : GetDanceData.IsOpen, today.Resets.GetValueOrDefault(npc), run?.Events ?? []);
    }

    GetDanceStageData Describe(DanceOfHers run)
    {
        var partner = Describe(run.Npc);
        return new(partner.complete, partner.count, run.Events, Best, partner.reset);
    }

    /// Whoever is asked while another one waits for the next step has been chosen.
    public GetDanceStageData getstage(int npcid)
    {
        EnterToDance();
        if (today.Danced.GetValueOrDefault(npcid) >= StageOf(npcid).GameCount) throw new Refused(ErrorCode.LimitReached);
        dances.Run = new() { Npc = npcid, Events = Compose(npcid).ToDictionary(step => $"{step.ID}", _ => 0) };
        return Describe(dances.Run);
    }

    /// A partner has several evenings in store. Each is danced until it has ended well, and then they come round, as luck will have it and never one twice running:
    /// the same stories, but asked in another way, so that another answer is the best.
    IEnumerable<IDanceStep> Compose(int npc)
    {
        var evenings = DanceRun.EveningsOf(npc);
        var next = Array.Find(evenings, evening => !evening.SelectMany(forms => forms).OfType<DanceChangeEquipModeData>().Any(topic => topic.IsKnownBy(dances.Stories)));
        if (next == null)
        {
            IDanceStep[][][] others = [.. evenings.Where(evening => evenings.Length == 1 || evening[0][0].ID != dances.Last.GetValueOrDefault(npc))];
            next = others[player.Random(others.Length)];
        }
        dances.Last[npc] = next[0][0].ID;
        var isNew = next[0][0] is DanceStoryModeData opening && !dances.Stories.Contains(opening.StoryID);
        return [.. next.Select(forms => Remember(forms, isNew ? forms[0] : Another(forms)))];
    }

    /// Not the one that she had last.
    IDanceStep Another(IDanceStep[] forms)
    {
        IDanceStep[] others = [.. forms.Where(form => form.ID != dances.Forms.GetValueOrDefault(forms[0].ID, forms[0].ID))];
        return others.Length == 0 ? forms[0] : others[player.Random(others.Length)];
    }

    IDanceStep Remember(IDanceStep[] forms, IDanceStep chosen)
    {
        dances.Forms[forms[0].ID] = chosen.ID;
        return chosen;
    }

    public GetFinishDanceModeData event_complete(int npcid, int eventid, string data)
    {
        var ball = Enter();
        if (dances.Run is not { } run || run.Npc != npcid || run.Next != $"{eventid}" || DanceRun.Find(eventid) is not { } step) throw new Refused(ErrorCode.OutOfStep);
        var (end, isWon) = step is DanceChangeEquipModeData topic ? Judge(topic, run, data) : (EndFor(step, data), (bool?)null);

        // What has been only begun doesn't count.
        if (run.Events.Values.All(story => story == 0)) today.Danced[npcid] = today.Danced.GetValueOrDefault(npcid) + 1;
        run.Events[$"{eventid}"] = end.StoryID;
        dances.Stories.UnionWith(new[] { step.PreStoryID, end.StoryID }.Where(story => story > 0));
        if (run.Next == null) dances.Run = null;

        TemplateIDNumber[] items = [.. end.Award.Select(player.Grant)];
        Ranks.Add(ball, items);
        return new(isWon == null ? null : isWon == true ? 1 : 0, Describe(run), items, Ranks.Brought(ball, player.Id));
    }

    static DanceEnd EndFor(IDanceStep step, string data)
    {
        if (step is DanceStoryModeData) return step.Ends[0];
        return int.TryParse(data, CultureInfo.InvariantCulture, out var answer) && step.Ends.ElementAtOrDefault(answer) is { } end ? end : throw new Refused(ErrorCode.OutOfStep);
    }

    (DanceEnd End, bool? IsWon) Judge(DanceChangeEquipModeData topic, DanceOfHers run, string data)
    {
        long[] equips = [.. data.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(guid => long.TryParse(guid, CultureInfo.InvariantCulture, out var number) ? number : throw new Refused(ErrorCode.NotYours))];
        var outfit = player.Wears(player.Get<Heroines>().Shown, equips);
        if (!outfit.Covered().IsDressed()) throw new Refused(ErrorCode.DontGoTogether);

        var score = topic.ScoreOf(outfit);
        if (score > (dances.Best.GetValueOrDefault(topic.ID)?.Score ?? 0)) dances.Best[topic.ID] = new() { Score = score, Equips = equips };
        (dances.Role, dances.Outfit) = (player.Get<Heroines>().Shown, [.. outfit.Select(piece => piece.TemplateID)]);
        return score >= topic.WinScore ? (topic.Ends[1 + DanceRun.AnswerIn(run.Events)], true) : (topic.Ends[DanceChangeEquipModeData.Lost], false);
    }

    public ResetGameCountData event_reset(int npcid)
    {
        if (dances.Run?.Npc == npcid) dances.Run = null;
        return new(today.Danced.GetValueOrDefault(npcid));
    }

    public GetDanceUpdateCountData reset_count(int npcid)
    {
        EnterToDance();
        var (stage, resets) = (StageOf(npcid), today.Resets.GetValueOrDefault(npcid));
        if (resets >= stage.ResetCount) throw new Refused(ErrorCode.LimitReached);
        if (today.Danced.GetValueOrDefault(npcid) < stage.GameCount) throw new Refused(ErrorCode.OutOfStep);
        player.Pay(ItemID.Ruby, stage.ResetPrice!.Count);
        (today.Danced[npcid], today.Resets[npcid]) = (0, resets + 1);
        return new(resets + 1, 0);
    }

    public DanceRewardGetData dance_reward(int danceid, int itemid, int? num)
    {
        var (item, bought) = player.Exchange(ActivityType.Dance, danceid, itemid, num ?? 1);
        return new([item], bought);
    }

    // Who has danced most together

    EventRanks Ranks => new(player, world);

    public GetExploreRankListResponseData get_dance_world_rank(int danceid) => Ranks.World(Enter(danceid));
    public GetExploreRankListResponseData get_dance_friend_rank(int danceid) => Ranks.Friends(Enter(danceid));

    /// In what she has danced last, or as she is at home. Nobody is shown who doesn't stand in the ranking.
    public PlayerViewData getplayerview(string openid, int danceid)
    {
        if (PVPStrangerTemplate.Find(openid) is { } neighbour) return neighbour.AtHome(world.Now);
        if (openid != player.Id && Ranks.Brought(Enter(danceid), openid) == 0) throw new Refused(ErrorCode.NotRanked);
        var (other, hers) = (world.Player(openid), world.Player(openid).Get<Dances>());
        return hers.Role == 0 ? new UserModule(player, world).getplayerview(openid) : other.SeenAs(hers.Role, hers.Outfit);
    }
}

/// What a player has danced at the ball that is on, and which stories she knows from all of them.
public sealed class Dances
{
    public int Ball { get; set; }
    public DanceOfHers? Run { get; set; }
    public Dictionary<int, DanceOutfit> Best { get; set; } = [];
    public HashSet<int> Stories { get; set; } = [];

    /// By partner: with which step the last evening began.
    public Dictionary<int, int> Last { get; set; } = [];

    /// By the first form of a step: in which she has danced it last.
    public Dictionary<int, int> Forms { get; set; } = [];

    /// In what she danced last, for those who look her up in the ranking.
    public int Role { get; set; }
    public int[] Outfit { get; set; } = [];
}

public sealed class DanceOfHers
{
    public int Npc { get; set; }

    /// The steps in their order. What isn't 0 is done, and names the story that followed.
    public Dictionary<string, int> Events { get; set; } = [];

    internal string? Next => Events.FirstOrDefault(step => step.Value == 0).Key;
}

public sealed class DanceOutfit
{
    public int Score { get; set; }
    public long[] Equips { get; set; } = [];
}

/// By partner.
public sealed class DancesToday
{
    public Dictionary<int, int> Danced { get; set; } = [];
    public Dictionary<int, int> Resets { get; set; } = [];
}
