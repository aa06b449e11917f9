namespace Hemline.ContentBuilding;

/// What a stage pays can be had there, so nobody needs to write that down a second time.
static class StageFinds
{
    /// The written ways to each item, and its stages.
    public static ItemDropTemplate AddTo(ItemDropTemplate written, StageTemplate stages)
    {
        var places = stages.Rows
            .SelectMany(stage => stage.SS_Reward.Where(reward => reward.TemplateID is not ItemID.Gold).Select(reward => (reward.TemplateID, stage.StageID)))
            .ToLookup(find => find.TemplateID, find => find.StageID);

        var all = new ItemDropTemplate();
        foreach (var row in written.Rows) all.Add(row with { Stages = [.. row.Stages.Union(places[row.TemplateID])] });
        foreach (var find in places) all.Add(new(find.Key, [.. find.Distinct()], RandomShopID: [], DropWayTips: "", NormalGacha: "", ActivityGacha: "", DropWays: []));
        return all;
    }
}
