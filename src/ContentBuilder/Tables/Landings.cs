/*
 * Registers the words of each landing from a CSV, then points the doors of that landing at them.
 * AddTo must read the whole file first, since it fills the landings that the second loop looks up
 * by number. Furnish then makes a changed copy of each matching door.
 */
namespace Hemline.ContentBuilding;

/// Gives the doors of the clock tower the words of their landings, and dressing doors the clothes that these ask for.
sealed class Landings(ContentFolder content, Texts texts, EquipItemTemplate clothes)
{
    const string File = "content/words/seasons/floors.csv", Icons = "icons/clothes/";

    readonly Dictionary<int, (string Key, int[] Pieces)> landings = [];

    public TrainingHouseStageTemplate AddTo(TrainingHouseStageTemplate doors)
    {
        var byName = clothes.Rows.ToLookup(piece => piece.IconPath, piece => piece.TemplateID);
        foreach (var (landing, line) in content.ReadIfThere(File, new LandingTemplateDataSerializer()))
        {
            var key = $"Landing.{landing.floor}";
            texts.Add(key, landing.name_en, landing.name_ja, line);
            texts.Add($"{key}.Story", landing.en, landing.ja, line);
            foreach (var (number, (piece, english, japanese)) in landing.Riddle.Index())
            {
                texts.Add($"{key}.Hint{number + 1}", english, japanese, line);
                if (!byName.Contains(Icons + piece)) line.Blame($"piece_{number + 1}", Suggestion.Missing("piece", piece, clothes.Rows.Select(row => row.IconPath[Icons.Length..])));
            }
            // A piece that several clothes share by icon counts once, with the first ID found. One
            // that no clothes have adds no ID, and a floor written twice keeps its last line.
            landings[landing.floor] = (key, [.. landing.Riddle.SelectMany(part => byName[Icons + part.Piece].Take(1))]);
        }

        var all = new TrainingHouseStageTemplate();
        // A door whose landing has no line goes over unchanged.
        foreach (var door in doors.Rows) all.Add(landings.TryGetValue(door.Landing, out var landing) ? Furnish(door, landing.Key, landing.Pieces) : door);
        return all;
    }

    static TrainingHouseStageTemplateData Furnish(TrainingHouseStageTemplateData door, string key, int[] pieces)
    {
        var asked = door.StageType == TrainingHouseStageType.Clothes ? pieces : [];
        // With two pieces on floor 3, a dressing door gets Landing.3.Hint1 and Landing.3.Hint2;
        // other doors get empty lists.
        return door with { StageNameIndex = key, DescIndex = $"{key}.Story", StageEquipIDs = asked, HintIndexes = [.. asked.Select((_, number) => $"{key}.Hint{number + 1}")] };
    }
}
