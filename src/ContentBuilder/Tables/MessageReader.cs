using System.Text.RegularExpressions;

namespace Hemline.ContentBuilding;

/// What writers have written for the thread: a table of who says what, as stories are. A line in bold is a reply. Lines with its letter
/// follow it, those without are for everybody; a letter that no reply has marks a version. Parts are conversations of their own.
sealed partial class MessageReader
{
    readonly string name;
    readonly CsvFile file;
    readonly List<Line> lines = [];

    /// The number of a line is its step: it rises along every road, and stays where only words are changed.
    sealed record Line(int Step, int Part, string Letter, bool IsReply, string Key, int Speaker, CsvLine Place);

    public MessageReader(SourceFile source, ContentFolder content, Texts texts, NPCTemplate people)
    {
        (name, file) = (Path.GetFileName(source.Path), content.Csv(source.Name));
        var (part, said) = (0, "");
        // Replies after which nobody has said anything yet.
        Dictionary<string, (CsvLine Place, int Column)> open = [];
        foreach (var (index, words) in source.Text.Split('\n').Index())
        {
            var place = new CsvLine(file, index + 1, [], []);
            if (Title().Match(words) is { Success: true } title) texts.Add($"message.{name}", title.Groups[1].Value, title.Groups[2].Value, place);
            if (PartMark().Match(words) is { Success: true } mark) part = int.Parse(mark.Groups[1].Value);
            string[] cells = [.. words.Split('|').Select(cell => cell.Trim(' ', '*', '\r'))];
            if (cells.Length < 6 || cells[3] is "" or "English" or "---" || cells[3][0] == '[') continue;

            var isReply = cells[2].StartsWith("Player, ", StringComparison.Ordinal);
            if (!isReply) said = cells[1];
            else if (lines is [.., { IsReply: false }]) Close();
            var letter = isReply ? cells[2][^1..].ToLowerInvariant() : said.TrimStart('0', '1', '2', '3', '4', '5', '6', '7', '8', '9');
            if (isReply) open[letter] = (place, words.IndexOf(cells[2], StringComparison.Ordinal) + 1);
            else if (letter == "") Close();
            else open.Remove(letter);
            var key = $"message.{name}.{said}{(isReply ? $".{letter}" : "")}";
            texts.Add(key, cells[3], cells[4], place);
            var speaker = isReply ? 0 : Find(people, cells[2].Split(' ')[0]);
            if (speaker == null) place.Blame("", $"nobody in NPC.csv is called {cells[2]}");
            lines.Add(new(lines.Count + 1, part, letter, isReply, key, speaker ?? 0, place));
        }
        Close();

        void Close()
        {
            foreach (var (letter, (place, column)) in open) place.Blame(column, $"nobody answers this reply: lines with {letter} behind their numbers follow it");
            open.Clear();
        }
    }

    /// By either of their names, as "Wren" or "Tobias".
    static int? Find(NPCTemplate people, string who) =>
        people.Rows.FirstOrDefault(person => Path.GetFileName(person.SNSIcon).Split('-').Contains(who.ToLowerInvariant()))?.ID;

    public SNSStepTemplate StepsOf(SNSTemplateData row)
    {
        var next = new Dictionary<int, List<int>>();
        // Where the next line for everybody follows, and the last line on the road of each reply.
        List<int> ends = [];
        var roads = new Dictionary<string, int>();
        Line[] said = [.. Chosen(row)];
        foreach (var line in said)
        {
            next[line.Step] = [];
            if (line.IsReply)
            {
                // The first reply to a question: whatever was asked before is over.
                if (roads.Count > 0 && !roads.Values.All(step => lines[step - 1].IsReply)) Meet();
                Follow(ends, line);
                roads[line.Letter] = line.Step;
            }
            else if (roads.TryGetValue(line.Letter, out var before))
            {
                Follow([before], line);
                roads[line.Letter] = line.Step;
            }
            else
            {
                Meet();
                Follow(ends, line);
                ends = [line.Step];
            }
        }

        var steps = new SNSStepTemplate();
        foreach (var line in said)
            steps.Add(new(line.Step, line.IsReply ? SNSSpeakerType.Player : SNSSpeakerType.Npc, line.Key, "",
                next[line.Step] is { Count: > 0 } following ? [.. following] : [SNSStepTemplateData.End], line.Speaker));
        return steps;

        void Meet()
        {
            if (roads.Count > 0) ends = [.. roads.Values];
            roads.Clear();
        }

        void Follow(List<int> before, Line line)
        {
            foreach (var step in before) next[step].Add(line.Step);
        }
    }

    /// Of the lines that come in versions only those of this one.
    IEnumerable<Line> Chosen(SNSTemplateData row)
    {
        var replies = new HashSet<string>();
        foreach (var line in lines.Where(line => line.Part == row.Part))
        {
            if (line.IsReply) replies.Add(line.Letter);
            else if (line.Letter == "") replies.Clear();
            else if (!replies.Contains(line.Letter) && line.Letter != row.Version)
            {
                if (row.Version == "") line.Place.Blame("", $"no reply leads to {line.Letter}, and conversation {row.ID} in message0.csv names no version");
                continue;
            }
            yield return line;
        }
    }

    [GeneratedRegex(@"^# \S+: (.+?) / (.+?)\s*$")]
    private static partial Regex Title();

    [GeneratedRegex(@"\*\[Part (\d+)[.,]")]
    private static partial Regex PartMark();
}
