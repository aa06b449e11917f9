namespace Hemline.GameServer;

public static class Leftovers
{
    /// What is left of so many copies of each piece, and hers now. Every copy has luck of its own.
    public static TemplateIDNumber[] Unpick(this Account player, IEnumerable<(int Piece, int Count)> pieces)
    {
        var left = new SortedDictionary<int, int>();
        foreach (var (piece, count) in pieces)
        {
            var row = EquipDecomposeTemplate.Row(piece);
            foreach (var item in row.FixedDrop) Add(item.TemplateID, checked(item.Count * count));
            foreach (var item in row.RandomDrop)
                for (var copy = 0; copy < count; copy++) Add(item.TemplateID, item.MinCount + player.Random(item.MaxCount - item.MinCount + 1));
        }
        return [.. left.Where(item => item.Value > 0).Select(item => player.Grant(item.Key, item.Value))];

        void Add(int item, int num) => left[item] = checked(left.GetValueOrDefault(item) + num);
    }
}
