namespace Hemline;

/// Steps that her drawers cover already, of all that it takes, and what is missing. An entry of 0 has been looked for and found.
public sealed record MakingProgress(int Done, int Total, IReadOnlyDictionary<int, int> Missing);

/// How far she is from having clothes if she makes all that she lacks, and whatever they are made from. A step is one piece of material, or a pattern.
public static class EquipMakingProgressCalculator
{
    public static MakingProgress GetEquipMakingProgress(params IEnumerable<int> targets) => Compare(targets, isAnew: false);

    /// As if she had none of them.
    public static MakingProgress GetEquipMakingProgressIgnoreAlreadyHave(params IEnumerable<int> targets) => Compare(targets, isAnew: true);

    static MakingProgress Compare(IEnumerable<int> targets, bool isAnew)
    {
        int[] all = [.. targets];
        var total = all.Sum(new Count(usesDrawers: false, isAnew).StepsTo);
        var left = new Count(usesDrawers: true, isAnew);
        return new(total - all.Sum(left.StepsTo), total, left.Missing);
    }

    /// Goes through the recipes once. What one piece uses up is gone for the next.
    sealed class Count(bool usesDrawers, bool isAnew)
    {
        readonly HashSet<int> patterns = [.. Player.Me.Blueprints];
        readonly Dictionary<int, int> copies = [], left = [];

        /// Two pieces that can each be made from the other would lead round for ever.
        readonly HashSet<int> begun = [];

        public Dictionary<int, int> Missing { get; } = [];

        public int StepsTo(int piece) => usesDrawers && !isAnew && ItemManager.Instance.HaveItem(piece) ? 0 : Make(piece, 1);

        int Make(int item, int count)
        {
            var pattern = BlueprintTemplate.GetDataByEquipID(item);
            ICosts? recipe = pattern ?? (ICosts?)DyeingTemplate.GetDatasByTarget(item, (ulong)Clock.Now).FirstOrDefault();
            if (recipe == null || !begun.Add(item))
            {
                Lack(item, count);
                return count;
            }
            var steps = 0;
            if (pattern != null && patterns.Add(pattern.BlueprintTemplateID))
            {
                Lack(pattern.BlueprintTemplateID, 1);
                steps++;
            }
            if (pattern != null) recipe = ActivityComposeManager.Instance.CostsOf(pattern);
            foreach (var cost in recipe.CostItems) steps += Make(cost.TemplateID, Take(cost.TemplateID, WithOneToKeep(cost.TemplateID, cost.Count * count)));
            begun.Remove(item);
            return steps;
        }

        /// How many of them she doesn't have.
        int Take(int item, int count)
        {
            if (!usesDrawers) return count;
            var there = left.TryGetValue(item, out var rest) ? rest : Recipe.Usable(item);
            left[item] = Math.Max(there - count, 0);
            return Math.Max(count - there, 0);
        }

        /// One copy of each piece stays with her. If she has none yet, she needs one more than goes into the work.
        int WithOneToKeep(int item, int count)
        {
            if (EquipItemTemplate.GetData(item) == null) return count;
            if (!copies.ContainsKey(item)) copies[item] = ItemManager.Instance.GetItemNum(item);
            if (copies[item] > 0) return count;
            copies[item]++;
            return count + 1;
        }

        void Lack(int item, int count) => Missing[item] = Missing.GetValueOrDefault(item) + count;
    }
}
