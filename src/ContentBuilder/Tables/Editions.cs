/*
 * Reads the yearly plan and adds dated copies of table rows, so that seasons and events return up
 * to a last year. The plan's lines are checked against a snapshot of the tables, then go one of
 * two ways: a line without a number repeats the tail of a whole table, a line with one copies that
 * row together with the family of rows tied to it. The nested Columns knows by reflection what the
 * columns of a row type name, and rebuilds a row; Later says how each value changes on the way.
 * Both ways meet in Copy, and mistakes in the plan are blamed on its lines.
 */
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Hemline.ContentBuilding;

/// Lets rows come round, as words/feasts/year.csv says. Each time there is a copy of the row and of all that belongs to it, with later times and higher numbers.
/// So the game reads plain rows, and whatever it remembers by a number begins anew.
sealed partial class Editions(ContentFolder content, Tables tables, CampaignReader campaign)
{
    const string Plan = "content/words/feasts/year.csv", Activities = "activity.main", Shops = "activityshop_base", Raffles = "activitylottery", Roads = "chapters", Packs = "giftshop.main";
    /// <summary>
    /// No copy is made for a start after this year, which also ends the loops that count the turns.
    /// </summary>
    const int LastYear = 2038;

    /// <summary>
    /// Kept because Columns are built by reflection and asked for again for every row that is
    /// searched.
    /// </summary>
    readonly Dictionary<ITable, Columns> columns = [];

    public void Add()
    {
        // What has been added comes round no further.
        var written = tables.All.ToDictionary(table => table, table => table.Everything.ToArray());
        // A second line for the same row would make copies with the same numbers, so pairs of
        // table and id are remembered.
        HashSet<(string, int)> planned = [];
        foreach (var (plan, line) in content.ReadIfThere(Plan, new YearTemplateDataSerializer()))
        {
            // Tables are matched by the name that NameOf takes from their file; null here is
            // blamed further down.
            var table = written.Keys.FirstOrDefault(table => NameOf(table) == plan.table);
            // The order matters: the table is known to exist before its rows are searched, and id
            // 0 has gone to GoOn before a key is compared, so a row whose key reads as 0 is never
            // taken for the one that is meant.
            if (!planned.Add((plan.table, plan.id))) line.Blame("id", "another line says already when this comes round");
            else if (plan.days.Length == 0) line.Blame("days", "this never comes round: write days like 04-27, or a rhythm like +112");
            else if (table == null) line.Blame("table", Suggestion.Missing("table", plan.table, written.Keys.Select(NameOf)));
            else if (plan.id == 0) GoOn(table, written[table], plan, line);
            else if (Array.Find(written[table], row => ColumnsOf(table).KeyOf(row) == plan.id) is { } row) ComeRound(written, table, row, plan, line);
            else line.Blame("id", Suggestion.Missing(plan.table, $"{plan.id}", table.Keys));
        }
    }

    /// Seasons that follow one another: those of the last so many days begin again and again, with the next numbers.
    void GoOn(ITable table, object[] rows, YearData plan, CsvLine line)
    {
        // Rows have to stand in the order of their start, since the last one counts as the latest.
        var (shape, days) = (ColumnsOf(table), RhythmOf(plan));
        if (days == 0 || rows.Length == 0)
        {
            line.Blame("days", "a table without a row's number goes on in a rhythm, like +336");
            return;
        }
        var last = shape.StartOf(rows[^1]);
        // The bound is strict. With rows starting on days 0, 28 … 308 and a rhythm of 336, those
        // after day -28 count, which makes 12; one on day -28 itself is the same season as the
        // last and stays out.
        object[] round = [.. rows.Where(row => shape.StartOf(row) > last.AddDays(-days))];
        // The gaps that the written rows have between them are the measure for the gap before the
        // first copy. A negative one is an overlap.
        var pauses = rows.Zip(rows.Skip(1), (row, next) => shape.StartOf(next).DayNumber - shape.EndOf(row).DayNumber).ToArray();
        // If the first starts on day 0, the last ends on day 335 and the rhythm is 336, this is 1.
        var pause = shape.StartOf(round[0]).DayNumber + days - shape.EndOf(rows[^1]).DayNumber;
        // Zero is among the gaps compared, so following on without a break always passes, and an
        // overlap passes if the written rows overlap as much.
        if (pause < pauses.Append(0).Min()) line.Blame("days", $"the first of them would begin again {-pause} days before the last one ends");
        else if (pause > pauses.Append(0).Max()) line.Blame("days", $"there would be nothing for {pause} days before the first of them begins again");
        // With the rows' own numbers in this set, Copy raises them. Each time adds the size of the
        // round: of 12 rows, number 1 becomes 13, then 25.
        var its = round.Select(row => (plan.table, shape.KeyOf(row))).ToHashSet();
        for (var times = 1; last.AddDays(times * days).Year <= LastYear; times++)
            foreach (var row in round) table.Add(shape.Copy(row, new(times * round.Length, (long)times * days * Calendar.DaySeconds, its, [])));
    }

    /// <summary>
    /// A rhythm has to be the one entry of its cell: "+112" gives 112. Calendar days, several
    /// entries or anything unreadable give 0.
    /// </summary>
    static int RhythmOf(YearData plan) => plan.days is [['+', .. var days]] && int.TryParse(days, out var count) ? count : 0;

    void ComeRound(Dictionary<ITable, object[]> written, ITable table, object first, YearData plan, CsvLine line)
    {
        // Numbers that come round, beginning with the planned row. Whatever is in here when the
        // copies are made gets raised.
        HashSet<(string Table, int Number)> its = [(NameOf(table), plan.id)];
        (ITable Table, Columns Columns, object Row)[] family;
        int known;
        // Rows that belong to known numbers may own further ones, such as a shop, whose rows
        // belong in turn. So the search is repeated until a pass finds no new number.
        do
        {
            known = its.Count;
            family = [.. from one in written let shape = ColumnsOf(one.Key) from row in one.Value where shape.BelongsTo(row, its) select (one.Key, shape, row)];
            its.UnionWith(family.SelectMany(member => member.Columns.OwnedBy(member.Row)));
        }
        while (its.Count > known);
        // The members' own numbers join too, so that what names them within the family points at
        // the copy and not at the old row.
        its.UnionWith(family.Select(member => (NameOf(member.Table), member.Columns.KeyOf(member.Row))));
        // Checked before anything is added, so a family that can't be copied whole leaves no half
        // of it behind.
        if (family.Select(member => member.Table).Append(table).FirstOrDefault(one => !ColumnsOf(one).HasNumbers) is { } unnumbered)
        {
            line.Blame("id", $"{NameOf(unnumbered)}.csv finds its rows by what they name, so none can be there twice");
            return;
        }

        var start = ColumnsOf(table).StartOf(first);
        HashSet<int> taken = [];
        // Days whose raise is no higher than that of the start are dropped: they are the written
        // row itself, or earlier. Turns are counted from the days that remain.
        foreach (var (turn, day) in DaysAfter(start, plan, line).Where(day => Edition.RaiseIn(day) > Edition.RaiseIn(start)).Index())
        {
            // Two days with one raise would give two copies the same numbers. Copies for the days
            // before it stay.
            if (!taken.Add(Edition.RaiseIn(day)))
            {
                line.Blame("days", $"{day:yyyy-MM-dd} lies in the same quarter of the year as the day before it, and would have its numbers");
                return;
            }
            // The written row is turn 0, so the first copy takes turn 1 of the prizes, as it does
            // of the contests.
            var later = new Later(Edition.RaiseIn(day), (day.DayNumber - start.DayNumber) * (long)Calendar.DaySeconds, its, PrizesOf(plan.suits, turn + 1, line));
            foreach (var member in family)
                if (later.Finish(member.Columns.Copy(member.Row is StageData contest ? campaign.InTurn(contest, turn + 1) : member.Row, later)) is { } copy) member.Table.Add(copy);
            // Unpaid is filled while the rows are copied, so it can be read only after the loop
            // over the family.
            foreach (var prize in later.Unpaid) line.Blame("suits", $"on {day:yyyy-MM-dd} nothing is paid in the place of {prize}: say what, as |{prize};160002");
        }
    }

    static IEnumerable<DateOnly> DaysAfter(DateOnly start, YearData plan, CsvLine line)
    {
        // A rhythm counts from the start itself, so its days drift through the calendar; written
        // days keep their date.
        if (RhythmOf(plan) is > 0 and var rhythm)
        {
            for (var day = start.AddDays(rhythm); day.Year <= LastYear; day = day.AddDays(rhythm)) yield return day;
            yield break;
        }
        // Begins in the year of the start, so days before it come out as well, and the caller has
        // to drop them. Month before day makes the sorted text run in calendar order.
        for (var year = start.Year; year <= LastYear; year++)
            foreach (var day in plan.days.Order())
                if (DateOnly.TryParseExact($"{year}-{day}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)) yield return date;
                else line.Blame("days", $"'{day}' is no day like 04-27, and no rhythm like +112");
    }

    /// What is paid in the place of each thing that the tables have. The pieces of a suit make room for another's, the finest for the finest; zero leaves a place empty. The suits stand among them by their own numbers.
    Dictionary<int, int> PrizesOf(int[][] places, int turn, CsvLine line)
    {
        // From what the tables pay to what is paid this time. Where two groups name the same
        // thing, the later one holds.
        var prizes = new Dictionary<int, int>();
        foreach (var turns in places)
        {
            // A group needs at least one number; the first is what the tables have. Of two, turn 1
            // takes the second, and turn 2 is back at the first.
            var (first, next) = (turns[0], turns[turn % turns.Length]);
            if (tables.Get<SuitTemplate>().Find(first) is { } usual && tables.Get<SuitTemplate>().Find(next) is { } now)
            {
                if (now.EquipCount > usual.EquipCount) line.Blame("suits", $"suit {now.ID} has {now.EquipCount} pieces, and there are places for {usual.EquipCount}");
                var pieces = Sorted(now);
                // Pieces change places by rank. If the usual suit has five and the new one four,
                // the fifth finds nothing and gets 0, which leaves its place empty.
                foreach (var (place, piece) in Sorted(usual).Index()) prizes[piece] = pieces.ElementAtOrDefault(place);
            }
            else if (!IsThing(first) || !IsThing(next)) line.Blame("suits", $"there are no two suits or two things {first} and {next}");
            prizes[first] = next;
        }
        return prizes;

        bool IsThing(int item) => tables.Get<EquipItemTemplate>().Find(item) != null || tables.Get<ItemTemplate>().Find(item) != null;
        // Pieces of equal quality keep the order that the suit lists them in.
        int[] Sorted(SuitData suit) => [.. suit.EquipTemplateIDs.OrderByDescending(piece => tables.Get<EquipItemTemplate>().Find(piece)?.Quality)];
    }

    [GeneratedRegex(@"\d+")]
    private static partial Regex Digits();

    Columns ColumnsOf(ITable table) => columns.TryGetValue(table, out var found) ? found : columns[table] = new(table.RowType, NameOf(table));
    static string NameOf(ITable table) => Tables.NameOf(table.GetFileName().FirstOrDefault() ?? "");

    /// By how much numbers are higher and times later, whose numbers those are, and what is paid instead.
    sealed record Later(int Raise, long Seconds, HashSet<(string Table, int Number)> Its, Dictionary<int, int> Prizes)
    {
        /// What was paid alone, so that its place would be seen to be empty.
        public HashSet<int> Unpaid { get; } = [];

        /// <summary>
        /// The kind of value decides, and for numbers also what the column names. In lists, a
        /// number that has become 0 and an item without a successor drop out; a single item leaves
        /// null, and is noted in Unpaid. Numbers in text are replaced one by one, and the text
        /// around them stays.
        /// </summary>
        public object? Change(object? value, string? names) => value switch
        {
            int number => Number(names, number),
            string text when names is Shops or Raffles or "suit" => Digits().Replace(text, number => $"{Number(names, int.Parse(number.Value))}"),
            int[] numbers when names != null => numbers.Select(number => Number(names, number)).Where(number => number != 0).ToArray(),
            ulong time => Time(time),
            ulong[] times => Array.ConvertAll(times, Time),
            TemplateIDCount item => Paid(item) ?? Leave(item),
            TemplateIDCount[] items => items.Select(Paid).OfType<TemplateIDCount>().ToArray(),
            _ => value,
        };

        /// <summary>
        /// Rows that give things in their own way swap them here, after Copy, because the columns
        /// alone don't show them.
        /// </summary>
        public object? Finish(object row) => row is IGives gives ? gives.With(item => Prizes.GetValueOrDefault(item, item)) : row;

        TemplateIDCount? Leave(TemplateIDCount item)
        {
            Unpaid.Add(item.TemplateID);
            return null;
        }

        TemplateIDCount? Paid(TemplateIDCount item) => Prizes.TryGetValue(item.TemplateID, out var piece) ? piece == 0 ? null : item with { TemplateID = piece } : item;
        /// <summary>
        /// Things and suits are exchanged, not raised. Other numbers rise only if their row comes
        /// round too, so a reference to a row that stays as it is still finds it.
        /// </summary>
        int Number(string? table, int number) =>
            table is "item" or "suit" ? Prizes.GetValueOrDefault(number, number) : table != null && Its.Contains((table, number)) ? number + Raise : number;

        /// Whoever stays for good begins later, and doesn't end.
        ulong Time(ulong time) => time is 0 or >= ActivityMainData.FarAway ? time : (ulong)((long)time + Seconds);
    }

    /// The columns of a record: what they name, and which of them is the row's own number.
    sealed class Columns
    {
        /// <summary>
        /// Naming one of these makes a row part of whatever it names. Columns that name another
        /// table are mere references, and draw no row into a family.
        /// </summary>
        static readonly string[] owners = [Activities, Shops, Raffles, Roads, Packs];
        /// <summary>
        /// For activities, what a column names can depend on the type of the activity, which a mark
        /// on the column can't say.
        /// </summary>
        static readonly ActivityNamesAttribute[] activityNames = [.. typeof(ActivityMainData).Assembly.GetCustomAttributes<ActivityNamesAttribute>()];

        readonly ConstructorInfo make;
        readonly (PropertyInfo Value, string? Names)[] all;
        readonly int key;

        public Columns(Type row, string table)
        {
            // Columns are the parameters of the constructor, in its order, each with a property of
            // the same name. Copy relies on that order.
            make = row.GetConstructors()[0];
            all = [.. make.GetParameters().Select(column => (row.GetProperty(column.Name!)!, column.GetCustomAttribute<NamesAttribute>()?.Kind))];
            // What a contest names is worn there, not paid.
            if (row == typeof(StageData)) all = [.. all.Select(column => column with { Names = column.Names == "item" ? null : column.Names })];
            int[] keys = [.. make.GetParameters().Index().Where(column => column.Item.GetCustomAttribute<KeyAttribute>() != null).Select(column => column.Index)];
            // Whatever is found by its owner needs no number of its own.
            key = keys.Append(0).OrderByDescending(column => owners.Contains(all[column].Names)).First();
            // A key that names nothing is the row's own number, so it gets the name of its table.
            // One that names some other table, and no owner, leaves HasNumbers false.
            all[key].Names ??= table;
            HasNumbers = all[key].Names == table || owners.Contains(all[key].Names);
        }

        public bool HasNumbers { get; }

        public int KeyOf(object row) => all[key].Value.GetValue(row) as int? ?? 0;

        /// The first of its times.
        public DateOnly StartOf(object row) => DayOf(row, all.First(column => column.Value.PropertyType == typeof(ulong)).Value);

        /// <summary>
        /// A row without an EndTime ends on the day it starts.
        /// </summary>
        public DateOnly EndOf(object row) => Array.Find(all, column => column.Value.Name == "EndTime").Value is { } end ? DayOf(row, end) : StartOf(row);

        /// <summary>
        /// Days are counted in UTC, whatever the clock of the machine says.
        /// </summary>
        static DateOnly DayOf(object row, PropertyInfo time) => DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds((long)(ulong)time.GetValue(row)!).UtcDateTime);

        /// <summary>
        /// Looks at the key and at columns that name an owner, and there at whole numbers; numbers
        /// within text don't count here.
        /// </summary>
        public bool BelongsTo(object row, HashSet<(string, int)> its) =>
            Array.Exists(all, column => (owners.Contains(column.Names) || column == all[key]) && column.Value.GetValue(row) is int number && its.Contains((column.Names!, number)));

        /// Its shop, and what its activity names besides.
        public IEnumerable<(string Table, int Number)> OwnedBy(object row) =>
            from column in all
            let names = NamesIn(row, column)
            where names == Shops || names is Raffles or Roads or Packs && row is ActivityMainData
            from Match number in Digits().Matches($"{column.Value.GetValue(row)}")
            select (names, int.Parse(number.Value));

        /// <summary>
        /// What is declared for this type of activity goes before the mark on the column.
        /// </summary>
        static string? NamesIn(object row, (PropertyInfo Value, string? Names) column) =>
            row is ActivityMainData activity && Array.Find(activityNames, one => (one.Type, one.Column) == (activity.Type, column.Value.Name)) is { } own ? own.Kind : column.Names;

        /// <summary>
        /// Makes a new row and leaves the old one as it was, which the next turn starts from again.
        /// </summary>
        public object Copy(object row, Later later) => make.Invoke([.. all.Select(column => later.Change(column.Value.GetValue(row), NamesIn(row, column)))]);
    }
}
