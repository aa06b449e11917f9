namespace Hemline;

/// The same question as EquipMakingProgressCalculator answers, for somebody who has nothing at all: no drawer and no pattern is looked into.
public static class EquipMakingProgressCalculator_Debug
{
    public static MakingProgress TestGetEquipMakingProgress(int templateID)
    {
        var walk = new Walk();
        walk.Need(templateID, 1);
        return new(Done: 0, walk.Costs.Values.Sum(), walk.Costs);
    }

    sealed class Walk
    {
        readonly HashSet<int> patterns = [];

        /// Two pieces that can each be made from the other would lead round for ever.
        readonly HashSet<int> begun = [];

        /// In the order in which they were first needed.
        public OrderedDictionary<int, int> Costs { get; } = [];

        public void Need(int item, int count)
        {
            var pattern = BlueprintTemplate.GetDataByEquipID(item);
            var recipe = pattern != null ? ActivityComposeManager.Instance.CostsOf(pattern) : DyeingTemplate.GetDatasByTarget(item, (ulong)Clock.Now).FirstOrDefault();
            BlameMarks(item, pattern != null, recipe != null);
            if (recipe == null || !begun.Add(item))
            {
                Add(item, count);
                return;
            }
            if (pattern != null && patterns.Add(pattern.BlueprintTemplateID)) Add(pattern.BlueprintTemplateID, 1);
            // Of clothes, one stays with her.
            foreach (var cost in recipe.CostItems) Need(cost.TemplateID, checked(cost.Count * count) + (EquipItemTemplate.GetData(cost.TemplateID) == null ? 0 : 1));
            begun.Remove(item);
        }

        /// The game asks the recipes alone, so a way that the table promises and no recipe keeps would stay unknown.
        static void BlameMarks(int item, bool hasPattern, bool hasRecipe)
        {
            if (ItemDropTemplate.GetData(item)?.DropWays is not { } ways) return;
            if (!hasPattern && ways.GetValueOrDefault(DropWayType.WorkshopCompose) > 0) Log.Error($"equip[TemplateID={item}] have dropway composing, but can't find it's Blueprint config.");
            else if (!hasRecipe && ways.GetValueOrDefault(DropWayType.WorkshopDyeing) > 0) Log.Error($"equip[TemplateID={item}] have dropway dyeing, but can't find it's Blueprint config.");
        }

        void Add(int item, int count) => Costs[item] = Costs.GetValueOrDefault(item) + count;
    }
}
