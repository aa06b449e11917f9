using Hemline;

// tour --tour FILE --shots DIR [--lang en|ja]          played by a script, without a screen; several, with commas between them, get a folder each
// tour --tour FILE --window                            the same in a real window, on the real clock and with sound
// tour --monkey SEED STEPS --shots DIR                 played at random, until something goes wrong
// tour --gallery [--only UI_Login2,UI_Mission]         one window after the other, as its samples fill it
// tour --gallery --shots DIR [--lang en|ja]            the same as pictures; with --lang en,ja also side by side on sheets
// tour --gallery --shots DIR --part 2/4                a quarter of them and no sheets, for four that work side by side
// tour --story 12 [--lang en|ja]                       that story; Page Down begins it anew
// … --small                                            tours and galleries take pictures of half the size, in half the time
Output.MayBeLost();
var language = Value("--lang");
var only = Value("--only")?.Split(',');
var shots = Value("--shots") ?? Path.Combine(GameStart.Folder, "obj", "shots");
var building = Task.Run(() => House.IsShipped ? null : new BuilderProcess(GameStart.Folder, GameStart.Delivery));

if (args.Contains("--small")) Screen.Fit((int)Screen.Width / 2, (int)Screen.Height / 2);
if (Value("--tour") != null) return Tell(WhenBuilt(args.Contains("--window") ? PlayInWindow : Play));
if (Value("--monkey") is { } seed)
    return Tell(WhenBuilt(() => Monkey.Play(int.Parse(seed), int.Parse(Value("--monkey", 2) ?? "1000"), shots, language ?? "en")));
if (Value("--story") is { } story)
    return Show(window => Gallery.Tell(window, language ?? NativeWindow.Language, int.Parse(story)));
if (!args.Contains("--gallery")) return Tell("Say --tour FILE, --monkey SEED STEPS, --gallery or --story NUMBER; docs/tours.md says more");
return Value("--shots") != null
    ? Tell(WhenBuilt(() => Gallery.Save(shots, (language ?? "en").Split(','), only, Value("--part"))))
    : Show(window => Gallery.Start(window, language ?? NativeWindow.Language, only));

string? Play() => Tour.Play(Value("--tour")!.Split(','), shots, language ?? "en");

string? PlayInWindow()
{
    using var window = PlayedGame.RealWindow = new(Screen.Pixels.Width, Screen.Pixels.Height);
    using var speaker = SdlSpeaker.Open();
    if (speaker == null) return "Nothing can sound here. With SDL_AUDIO_DRIVER=dummy the game plays to nobody";
    Speaker.Current = speaker;
    return Play();
}

int Show(Action<NativeWindow> start)
{
    using var window = NativeWindow.ForThisScreen();
    using var speaker = SdlSpeaker.Open();
    Speaker.Current = speaker ?? Speaker.Current;
    Look.Load(GameStart.Sources);
    var first = new FirstPicture(language ?? NativeWindow.Language);
    if (!window.WaitFor(building, (canvas, seconds) => first.Draw(canvas, default, seconds))) return 0;
    using var builder = building.Result;
    start(window);
    using var watcher = builder == null ? null : new SourceWatcher(builder);
    window.Run();
    return 0;
}

string? WhenBuilt(Func<string?> play)
{
    using var builder = building.GetAwaiter().GetResult();
    return play();
}

string? Value(string option, int place = 1) => Array.IndexOf(args, option) is >= 0 and var at ? args.ElementAtOrDefault(at + place) : null;

// The last line says what failed.
static int Tell(string? failure)
{
    if (failure != null) Console.Error.WriteLine(failure);
    return failure == null ? 0 : 1;
}
