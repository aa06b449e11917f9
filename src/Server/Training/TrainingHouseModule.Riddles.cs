/*
 * Runs a dressing door from entering to leaving, and the helps for both dressing doors and boards.
 * The state lives in tower.Riddle, which enterstage sets up and which wear and useitem fill until
 * the door is left or done. RiddleOf refuses calls for a door that isn't the opened one. A help
 * for a board goes another way: useitem lays it ready as tower.Boost, and match_item_confirm takes
 * the payment or lets it go.
 */
namespace Hemline.GameServer;

/// The dressing doors: three pieces to be found, and all that helps.
public sealed partial class TrainingHouseModule
{
    const int Whole = 10_000;

    /// Whoever comes back to the same dressing door finds what she has put on.
    public void enterstage(int stageid)
    {
        var stage = Open(stageid);
        if (stage.StageType == TrainingHouseStageType.Reward) throw new Refused(ErrorCode.NotThisDoor);
        // This looks at the keys but takes none; they are paid when the door is first passed. A
        // door that already has a medal needs none.
        if (!tower.Scores.ContainsKey(stageid) && Keys < stage.CompleteCost) throw new Refused(ErrorCode.NotEnough);
        if (stage.StageType == TrainingHouseStageType.Match) (tower.Board, tower.Begun) = (stageid, world.Now);
        else if (tower.Riddle?.Stage != stageid) tower.Riddle = new() { Stage = stageid };
    }

    public void exitstage(int stageid)
    {
        if (tower.Riddle?.Stage == stageid) tower.Riddle = null;
    }

    /// Her own piece, or one that a friend has offered.
    public void wear(int stageid, int equipid, string openid)
    {
        var stage = Open(stageid);
        var riddle = RiddleOf(stage);
        if (!stage.StageEquipIDs.Contains(equipid)) throw new Refused(ErrorCode.NotThisDoor);
        var isHers = openid == "" ? player.Count(equipid) > 0 : riddle.Lenders.GetValueOrDefault(openid)?.Contains(equipid) == true;
        if (!isHers) throw new Refused(ErrorCode.NotYours);
        // A piece must not be listed twice, since the medal is reckoned from the number of pieces
        // worn.
        if (!riddle.Worn.Contains(equipid)) riddle.PutOn(equipid);
        // Whatever she puts on ends the offers, so a second borrowed piece needs another call for
        // help.
        riddle.Lenders = [];
    }

    /// A help that could do nothing is refused, and kept. One for a board only lies ready.
    public TrainingHouseUseItemResponseData useitem(int stageid, long itemguid)
    {
        var stage = Open(stageid);
        var item = player.Items.FirstOrDefault(item => item.Guid == itemguid && item.LastsAt(world.Now)) ?? throw new Refused(ErrorCode.NotEnough);
        if (stage.StageType == TrainingHouseStageType.Match && item.Type == ItemType.TrainingHouse_Match)
        {
            (tower.Boost, tower.Spent) = (itemguid, 0);
            // Nothing is paid yet. The guid waits in Boost for match_item_confirm.
            return new(0, 0, []);
        }

        var riddle = RiddleOf(stage);
        // If the door asks for 1, 2 and 3, she wears 1 and has 2 at home, then 2 and 3 are
        // missing, 2 is owned and 3 is lacking.
        int[] missing = [.. stage.StageEquipIDs.Except(riddle.Worn)], owned = [.. missing.Where(piece => player.Count(piece) > 0)], lacking = [.. missing.Except(owned)];
        int[] choice = item.TemplateID switch
        {
            TrainingHouseItem.WearNone or TrainingHouseItem.PercentWearNone or TrainingHouseItem.Help => lacking,
            TrainingHouseItem.WearHas => owned,
            TrainingHouseItem.FadeMask => [.. missing.Except(riddle.Outlined)],
            _ => throw new Refused(ErrorCode.NotThisDoor),
        };
        if (choice.Length == 0) throw new Refused(ErrorCode.NothingToHelp);
        // If they have all come already, she sees them again for nothing.
        if (item.TemplateID == TrainingHouseItem.Help && !FindLenders(riddle, lacking)) return new(0, 0, Lenders(riddle));

        // Paid after the refusals above, so a help without a piece to work on, or a call that no
        // friend answers, costs nothing.
        player.PayFrom(itemguid, 1);
        riddle.Used[item.TemplateID] = riddle.Used.GetValueOrDefault(item.TemplateID) + 1;
        if (item.TemplateID == TrainingHouseItem.Help) return new(0, 0, Lenders(riddle));
        // By now the help is paid and counted, even if luck fails. A chance of 2,500 out of 10,000
        // succeeds for draws 0 to 2,499, one time in four.
        if (item.TemplateID == TrainingHouseItem.PercentWearNone && player.Random(Whole) >= ChanceOf(item)) return new(0, 0, []);

        var piece = player.Draw(choice, _ => 1);
        if (item.TemplateID == TrainingHouseItem.FadeMask)
        {
            // An outline is a hint and not a worn piece: it adds nothing to the medal, and PutOn
            // removes it once the piece is worn.
            riddle.Outlined.Add(piece);
            return new(0, piece, []);
        }
        riddle.PutOn(piece);
        return new(piece, 0, []);
    }

    static int ChanceOf(OwnedItem item) => Cells.Parse<int>(ItemTemplate.Row(item.TemplateID).ExtParam1);

    /// Spent only if it has been used: a game that is closed in between costs nothing.
    public Reply match_item_confirm(long guid, int state)
    {
        // She hasn't heard that it is paid.
        if (tower.Boost == 0 && state == 1 && guid == tower.Spent) return new();
        // The guid must be the one laid ready. With a state other than 1 it is put away unpaid,
        // and Spent stays 0.
        if (guid != tower.Boost) throw new Refused(ErrorCode.NotYours);
        (tower.Boost, tower.Spent) = (0, state == 1 ? guid : 0);
        if (state == 1) player.PayFrom(guid, 1);
        return new();
    }

    public void clear_helpitem(int stageid)
    {
        if (tower.Riddle?.Stage == stageid) tower.Riddle.Lenders = [];
    }

    /// Whether more is offered than before.
    bool FindLenders(Riddle riddle, int[] lacking)
    {
        var before = riddle.Lenders;
        riddle.Lenders = player.Get<Friends>().Everybody()
            .Select(friend => (friend, pieces: lacking.Where(piece => PVPStrangerTemplate.Find(friend)?.Has(piece) ?? world.Player(friend).Count(piece) > 0).ToArray()))
            .Where(lender => lender.pieces.Length > 0)
            .ToDictionary(lender => lender.friend, lender => lender.pieces);
        if (riddle.Lenders.Count == 0) throw new Refused(ErrorCode.NobodyLends);
        // If a friend offered piece 5 before and offers 5 and 7 now, that is more. If someone has
        // merely dropped out, it isn't, and the help is kept.
        return riddle.Lenders.Any(lender => lender.Value.Except(before.GetValueOrDefault(lender.Key, [])).Any());
    }

    Riddle RiddleOf(TrainingHouseStageTemplateData stage) =>
        tower.Riddle is { } riddle && riddle.Stage == stage.StageID ? riddle : throw new Refused(ErrorCode.NotThisDoor);

    ServerStageCacheData Describe(Riddle riddle) => new(
        riddle.Stage, [.. riddle.Outlined], [.. riddle.Worn], riddle.Used.ToDictionary(used => $"{used.Key}", used => used.Value), Lenders(riddle));

    TrainingHouseFriendItemList[] Lenders(Riddle riddle) => [.. riddle.Lenders.Select(lender =>
    {
        // A friend who has no row in this season's ranking is shown with zeros.
        var friend = SeenIn(RankOf(lender.Key, TrainingHouseRankCategory.Total) ?? new(tower.Season, Category: 0, lender.Key, Score: 0, Count: 0, Level: 0));
        return new TrainingHouseFriendItemList(
            friend.openid, friend.hashkey, friend.exp, friend.headframe, friend.nickname, friend.level, friend.score, friend.count, lender.Value);
    })];
}
