using System.Text.RegularExpressions;

namespace Hemline.ContentBuilding;

/// Somebody who can stand on a story's stage, under the name that the story's lines give her. Some have a second dress.
sealed record StoryPerson(int Id, string Name, string Body, string Faces, string Gown = "")
{
    const int InGown = 1000;

    /// Without what she wears: a heroine's number.
    public int Role => Id % InGown;

    public StoryPerson InOtherDress => this with { Id = Id + InGown, Body = Gown };

    /// The player's own heroine brings her faces by name; everyone else has drawings of them.
    public string FaceOf(string face) => Faces == "@" ? "@" + face : $"{Faces}-{face}";
}

/// Everybody whom writers can call on.
sealed class StoryCast(CharacterTemplate heroines, NPCTemplate townspeople)
{
    const int Chosen = 10, FirstOfTown = 100;

    readonly StoryPerson[] people =
    [
        .. heroines.Rows.Select(row => new StoryPerson(row.Id, row.NameSign, row.StoryCharacterPrefab, "heroine/layers/face/" + row.SD, row.StoryCharacterPrefab2)),
        .. townspeople.Rows.Where(row => row.NpcPrefab != "").Select(row => new StoryPerson(FirstOfTown + row.ID, row.NameIndex, row.NpcPrefab, row.NpcPrefab)),
    ];

    readonly StoryPerson chosen = new(Chosen, "@ShowCharacterName", "@PlayerSelect", "@", "@PlayerSelect2");

    public IEnumerable<string> Names => people.SelectMany(person => NamesOf(person.Body)).Select(name => char.ToUpperInvariant(name[0]) + name[1..]);

    /// By either of their names, as "Wren" or "Tobias".
    public StoryPerson? Find(string name) => name is "{heroine}" or "chosen heroine"
        ? chosen
        : Array.Find(people, person => NamesOf(person.Body).Contains(name.ToLowerInvariant()));

    static string[] NamesOf(string body) => Path.GetFileName(body).Split('-');
}

/// What stands on the stage between two lines.
sealed record StoryScene
{
    public string Place { get; set; } = "";
    public string? Veil { get; set; }
    public bool HasPanel { get; set; }
    public Dictionary<StoryPerson, string> Places { get; init; } = [];

    /// As far as that is known: it isn't where two roads meet.
    public Dictionary<StoryPerson, string> Faces { get; init; } = [];

    /// Who wears her other dress, from the moment when a direction says so.
    public HashSet<StoryPerson> InGown { get; init; } = [];

    public StoryScene Copy() => this with { Places = new(Places), Faces = new(Faces), InGown = [.. InGown] };
}

/// Obeys a story's directions: "Scene: street. Music: story_playful. Perpetua right." People come and go, change their faces and clothes,
/// and make room for one another. What it doesn't understand is for the reader's imagination.
sealed partial class StoryDirector(StoryCast cast, Action<StoryStepData> add, Action<string> blame)
{
    const string LeftSide = "left", RightSide = "right", Middle = "middle";

    static readonly string[] numbers = ["no", "once", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    StoryScene scene = new();

    Dictionary<StoryPerson, string> places => scene.Places;

    /// As it is now; to set it begins another road where the first one began.
    public StoryScene Scene
    {
        get => scene.Copy();
        set => scene = value.Copy();
    }

    /// Returns the pictures and sounds that it names.
    public IEnumerable<(string Kind, string Path)> Direct(string direction)
    {
        RemovePanel();
        if (Order().Matches(direction).FirstOrDefault(order => order.Groups[1].Value == "Scene") is { } place)
        {
            var veil = Order().Matches(direction).FirstOrDefault(order => order.Groups[1].Value == "Veil");
            GoTo("scenes/" + place.Groups[2].Value, veil?.Groups[2].Value);
        }
        foreach (var sentence in direction.Split(['.', ';'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            if (Order().Match(sentence) is { Success: true } order)
            {
                var (path, kind) = Obey(order.Groups[1].Value, order.Groups[2].Value, sentence);
                yield return (kind, path);
            }
            else if (sentence.Contains("music stops")) Add(StoryActionType.StopMusic);
            else if (sentence == "Flash") Add(StoryActionType.WhiteFlash, time: 0.3f, "0.12", "0.06", "0.7");
            else if (sentence.Contains("seconds")) Add(StoryActionType.HideAside, time: 2);
            else if (Feeling().Match(sentence) is { Success: true } feeling) yield return ("picture", ShowFeeling(feeling.Groups[1].Value, feeling.Groups[2].Value));
            else MovePeople(sentence);
        }
    }

    (string Path, string Kind) Obey(string what, string name, string sentence)
    {
        switch (what)
        {
            case "Scene": return ("scenes/" + name, "picture");
            case "Veil": return (name, "picture");
            case "Music":
                Add(StoryActionType.PlayMusic, 0, "sound/music/" + name);
                return ("sound/music/" + name, "sound");
            case "Panel":
                ShowPanel(name);
                return (name, "picture");
            default:
                var times = Math.Max(1, Array.FindIndex(numbers, number => sentence.Contains($", {number}")));
                for (var i = 0; i < times; i++) Add(StoryActionType.PlaySound, time: times > 1 ? 0.25f : 0, "sound/effects/" + name);
                return ("sound/effects/" + name, "sound");
        }
    }

    void Add(StoryActionType action, float time = 0, string? first = null, string? second = null, string? third = null, string? fourth = null,
        string? fifth = null, string? sixth = null, string? seventh = null) =>
        add(new(0, action, Delay: 0, time, first, second, third, fourth, fifth, sixth, seventh));

    // Places

    /// A cloth crosses the stage between two places, and nobody comes along who isn't called again.
    /// A veil makes night or dusk of a place that is drawn by day.
    void GoTo(string place, string? veil)
    {
        var hasBegun = scene.Place != "";
        if (hasBegun) Add(StoryActionType.ChangeScene, time: 0.5f, "0.45", "0.4", "0.45");
        Add(StoryActionType.LoadBackground, 0, place);
        if (veil != null) Add(StoryActionType.LoadBackgroundMask, 0, veil);
        else if (scene.Veil != null) Add(StoryActionType.HideBackgroundMask);
        (scene.Place, scene.Veil) = (place, veil);
        foreach (var person in places.Keys) Add(StoryActionType.HideCharacter, 0, $"{person.Id}");
        places.Clear();
        if (hasBegun) Add(StoryActionType.HideAside, time: 0.6f);
    }

    /// A picture between two lines, slightly askew, as if somebody had laid it there. It goes before somebody speaks.
    void ShowPanel(string path)
    {
        Add(StoryActionType.LoadComic, 0, "1", path, "860,952", "0,150", "0.9,0.9,1", "0,0,2", "0");
        Add(StoryActionType.ScaleComic, 0, "1", "0.9,0.9,1", "1,1,1", "0.5");
        Add(StoryActionType.FadeComic, time: 0.5f, "1", "0", "1", "0.4");
        scene.HasPanel = true;
    }

    void RemovePanel()
    {
        if (!scene.HasPanel) return;
        scene.HasPanel = false;
        Add(StoryActionType.FadeComic, time: 0.3f, "1", "1", "0", "0.3");
        Add(StoryActionType.DeleteComic, 0, "1");
    }

    // People

    /// "Odette and Marisol, left": whoever is named before a place goes there.
    void MovePeople(string sentence)
    {
        if (sentence.EndsWith("change places", StringComparison.Ordinal))
        {
            ChangePlaces([.. Word().Matches(sentence).Select(word => cast.Find(word.Value)).OfType<StoryPerson>().Select(person => Dressed(person)).Where(places.ContainsKey)]);
            return;
        }
        List<StoryPerson> waiting = [];
        var isOrder = false;
        foreach (Match word in Word().Matches(sentence))
        {
            if (cast.Find(word.Value) is { } person) waiting.Add(Dressed(person, Gown().IsMatch(sentence)));
            else if (word.Value is LeftSide or RightSide or Middle)
            {
                isOrder = true;
                foreach (var next in waiting) Enter(next, places.ContainsValue(word.Value) && waiting.Count > 1 ? Middle : word.Value, isHurried: Hurry().IsMatch(sentence));
                waiting.Clear();
            }
            else if (word.Value == "joins" && waiting is [var guest, ..]) Add(StoryActionType.GetCharacter, 0, $"{guest.Role}");
            else if (word.Value is "leaves" or "runs out")
            {
                isOrder = true;
                if (waiting is [var leaving, ..] && places.ContainsKey(leaving)) Leave(leaving);
            }
        }
        if (Return().IsMatch(sentence) && waiting is [var back, ..] && !places.ContainsKey(back)) Enter(back, FreePlace(), isHurried: false);
        if (!isOrder) return;
        foreach (Match name in Name().Matches(sentence))
            if (cast.Find(name.Value) == null) blame(Suggestion.Missing("person", name.Value, cast.Names));
    }

    /// As in a dance, once both have come.
    void ChangePlaces(StoryPerson[] pair)
    {
        if (pair is not [var first, var second])
        {
            blame("two people change places, who have to stand on the stage before");
            return;
        }
        Add(StoryActionType.HideAside, time: 0.5f);
        Add(StoryActionType.MoveCharacter, 0, $"{first.Id}", $"{At(places[first])},0", $"{At(places[second])},0", "0.9");
        Add(StoryActionType.MoveCharacter, 0, $"{second.Id}", $"{At(places[second])},0", $"{At(places[first])},0", "0.9");
        (places[first], places[second]) = (places[second], places[first]);
    }

    /// She wears her other dress as soon as a direction names it, and until the story ends.
    StoryPerson Dressed(StoryPerson person, bool isInGown = false)
    {
        if (isInGown && person.Gown == "") blame($"nobody has said what other dress {person.Body} has: write it in role.csv");
        else if (isInGown && scene.InGown.Add(person) && places.Remove(person)) Add(StoryActionType.HideCharacter, 0, $"{person.Id}");
        return scene.InGown.Contains(person) ? person.InOtherDress : person;
    }

    /// "Odette: love" is a bubble beside her head.
    string ShowFeeling(string name, string feeling)
    {
        var picture = "icons/marks/feeling-" + feeling;
        if (cast.Find(name) is { } person && places.ContainsKey(Dressed(person))) Add(StoryActionType.ShowEmotion, 0, picture, $"{Dressed(person).Id}", null, "1,1,1", "0,0,0", "2");
        else blame($"{name} isn't on the stage, so nobody would see what she feels");
        return picture;
    }

    string FreePlace() => Array.Find([RightSide, LeftSide, Middle], place => !places.ContainsValue(place)) ?? Middle;

    /// Two stand a step apart; a third one makes them move aside.
    int At(string place) => (place switch { LeftSide => -1, RightSide => 1, _ => 0 }) * (places.ContainsValue(Middle) ? 390 : 270);

    /// The third one stands a step further back, where no sleeve and no parasol of hers covers a face. Her eyes stay on the height of the others.
    static (string Scale, int Lift) Depth(string place) => place == Middle ? ("0.94,0.94,1", 52) : ("1,1,1", 0);

    void Enter(StoryPerson person, string place, bool isHurried)
    {
        if (places.GetValueOrDefault(person) == place) return;
        foreach (var before in places.Where(other => other.Value == place && other.Key != person).Select(other => other.Key).ToArray()) Leave(before);
        if (place == Middle) MakeRoom(() => places[person] = place);
        places[person] = place;

        var side = At(place) < 0 ? -1 : 1;
        var from = At(place) + side * (isHurried ? 600 : 90);
        var (scale, lift) = Depth(place);
        Add(StoryActionType.LoadNpc, 0, $"{person.Id}", person.Body, $"{from},{lift}", scale, "0,0,0", "0", person.FaceOf(scene.Faces[person] = scene.Faces.GetValueOrDefault(person, "calm")));
        Add(StoryActionType.MoveCharacter, 0, $"{person.Id}", $"{from},{lift}", $"{At(place)},{lift}", "0.45");
        Add(StoryActionType.FadeCharacter, time: 0.3f, $"{person.Id}", null, "1", "0.3");
    }

    void Leave(StoryPerson person)
    {
        var (place, lift) = (At(places[person]), Depth(places[person]).Lift);
        Add(StoryActionType.MoveCharacter, 0, $"{person.Id}", $"{place},{lift}", $"{place + (place < 0 ? -300 : 300)},{lift}", "0.4");
        Add(StoryActionType.FadeCharacter, time: 0.35f, $"{person.Id}", null, "0", "0.3");
        Add(StoryActionType.HideCharacter, 0, $"{person.Id}");
        if (places[person] == Middle) MakeRoom(() => places.Remove(person));
        places.Remove(person);
    }

    /// Those at the sides go where they stand after this change.
    void MakeRoom(Action change)
    {
        var before = places.Where(other => other.Value != Middle).Select(other => (Person: other.Key, From: At(other.Value))).ToArray();
        change();
        foreach (var (other, from) in before)
            if (places.TryGetValue(other, out var place) && At(place) != from)
                Add(StoryActionType.MoveCharacter, 0, $"{other.Id}", $"{from},0", $"{At(place)},0", "0.45");
    }

    /// At the end of a road: brings the stage to where the other road has left it, since the same lines follow.
    public void Meet(StoryScene other)
    {
        if ((scene.Place, scene.Veil) != (other.Place, other.Veil)) blame("the two roads end in different places: bring both to one, or give the place anew after them");
        foreach (var person in places.Keys.Except(other.Places.Keys).ToArray()) Leave(person);
        foreach (var (person, place) in other.Places.OrderBy(one => one.Value == Middle)) Enter(person, place, isHurried: false);
        foreach (var (person, _) in scene.Faces.Where(face => other.Faces.GetValueOrDefault(face.Key) != face.Value).ToArray()) scene.Faces.Remove(person);
        scene.InGown.UnionWith(other.InGown);
        scene.HasPanel |= other.HasPanel;
    }

    /// Whoever speaks is seen, and looks as the line says. Null if nobody has that name.
    public StoryPerson? Speak(string name, string face)
    {
        if (cast.Find(name) is not { } known) return null;
        RemovePanel();
        var person = Dressed(known);
        if (face == "") face = "calm";
        var changes = scene.Faces.GetValueOrDefault(person) != face;
        scene.Faces[person] = face;
        if (!places.ContainsKey(person)) Enter(person, FreePlace(), isHurried: false);
        else if (changes)
        {
            Add(StoryActionType.ChangeCharacterEmotion, 0, $"{person.Id}", person.FaceOf(face));
            // She starts when something surprises her, and can't keep still for joy.
            if (face is "surprised" or "joy") Add(StoryActionType.CharacterJump, 0, $"{person.Id}", "14", "0.2", face == "joy" ? "2" : "1");
        }
        return person;
    }

    [GeneratedRegex(@"(Scene|Veil|Music|Effect|Panel): ([^,.;\]]+)")]
    private static partial Regex Order();

    [GeneratedRegex(@"\{heroine\}|chosen heroine|runs out|[\w]+")]
    private static partial Regex Word();

    [GeneratedRegex("runs|hurries")]
    private static partial Regex Hurry();

    [GeneratedRegex(@"\bin (?:her |his )?[\w ]*(?:gown|dress)\b")]
    private static partial Regex Gown();

    [GeneratedRegex(@"^(\w+): (anger|idea|joy|love|music|question|sadness|surprise)$")]
    private static partial Regex Feeling();

    /// What begins with a great letter, but for the words with which any sentence can begin.
    [GeneratedRegex(@"\b(?!(?:The|An?|Both|They|She|He)\b)[A-Z]\w+")]
    private static partial Regex Name();

    [GeneratedRegex("comes back|looks round")]
    private static partial Regex Return();
}
