namespace Hemline.ContentBuilding;

/// What a stage pays can be had there, so nobody needs to write that down a second time.
static class StageFinds
{
    /// The written ways to each item, and its stages.
    public static ItemDropTemplate AddTo(ItemDropTemplate written, StageTemplate stages, ItemTemplate items)
    {
        // Those of events aren't always there, so what only they pay says so itself.
        // Of a pattern nobody needs a second one, so its first win is all that counts.
        var places = stages.Rows.Where(stage => stage.IsFight)
            .SelectMany(stage => stage.SS_Reward.Where(reward => reward.TemplateID is not ItemID.Gold).Select(reward => reward.TemplateID)
                .Concat(stage.First_Reward.Select(prize => prize.TemplateID).Where(item => items.Find(item)?.Type == ItemType.Blueprint)).Select(item => (TemplateID: item, stage.StageID)))
            .ToLookup(find => find.TemplateID, find => find.StageID);

        var all = new ItemDropTemplate();
        foreach (var row in written.Rows) all.Add(row with { Stages = [.. row.Stages.Union(places[row.TemplateID])] });
        foreach (var find in places) all.Add(new(find.Key, [.. find.Distinct()], RandomShopID: [], DropWayTips: "", NormalGacha: "", ActivityGacha: "", DropWays: []));
        return all;
    }
}
