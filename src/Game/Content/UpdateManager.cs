using System.Text;
using System.Text.Json;

namespace Hemline;

/// Knows where the servers are, and keeps the content on this device as new as theirs.
/// Nothing that can be read changes before all of an update is there.
public sealed class UpdateManager
{
    const string ResourceVersion = "ResourceVersion", ForceCheckResourceMd5 = "ForceCheckResourceMd5", LastMapping = "ServerMapping",
        ShippedVersion = "inner_resource_version";
    const int Passes = 5, FramesOfSteppedProgress = 90;

    /// A server that developers have chosen in place of the one in the mapping.
    public const string ServerAddress = "ServerAddress";

    public static readonly Event<(ulong Done, ulong All)> DownloadResourceProgressEvent = new("UpdateManager.DownloadResourceProgressEvent");
    public static readonly Event<(int Done, int All)> CheckLocalOuterMd5ProgressEvent = new("UpdateManager.CheckLocalOuterMd5ProgressEvent");

    /// What the server has and the game didn't bring along.
    ListedFile[] wanted = [];
    Task refresh = Task.CompletedTask;

    /// It goes on when the game starts again.
    static Task tidying = Task.CompletedTask;

    public static UpdateManager Instance { get; private set; } = null!;

    public UpdateManager(ServerInfo version, ContentStore content)
    {
        (ClientVersion, Content) = (version, content);
        Instance = this;
        if (PlayerPrefsEX.Unreadable == null && PlayerPrefsEX.GetString(ShippedVersion, isGlobal: true) != content.ShippedStamp) BeginNewVersion();
        Show();
    }

    void BeginNewVersion()
    {
        try
        {
            Content = Content.ForgetWhatWasShipped();
            PlayerPrefsEX.DeleteKey(ResourceVersion, isGlobal: true);
            PlayerPrefsEX.SetString(ShippedVersion, Content.ShippedStamp, isGlobal: true);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            // She hears of it as soon as there is a window, and the next start tries again.
            Log.Warn(error.Message);
        }
    }

    public ServerInfo ClientVersion { get; }
    public ContentStore Content { get; private set; }

    /// Null until the mapping has been fetched.
    public ServerMapping? ServerMapping { get; internal set; }

    /// The last attempt to fetch the mapping found nobody there.
    public bool IsOffline { get; private set; }

    /// Whoever delivers the mapping answers the game's calls, too, unless that says otherwise, or a developer does.
    public Uri GameServer => new((ChosenServer ?? ServerMapping?.AndroidGameServer ?? MappingServer).TrimEnd('/') + "/");

    /// Null if nobody has chosen one. Players' games don't ask: whoever could write there would read all their letters.
    public static string? ChosenServer =>
#if DEBUG
        Uri.TryCreate(PlayerPrefsEX.GetString(ServerAddress, isGlobal: true), UriKind.Absolute, out var chosen) ? chosen.OriginalString : null;
#else
        null;
#endif

    /// What somebody has written there may be no address at all. Then nobody answers.
    string MappingServer => Uri.TryCreate(ClientVersion.MappingURL, UriKind.Absolute, out var mapping) ? mapping.GetLeftPart(UriPartial.Authority) : "http://nobody";

    /// Where players ask for help. Null if the game runs without a content server.
    public string? InquiryPage => PageOf("inquiry");

    /// Where a publisher leads whoever has paid.
    public string? PaidPage => PageOf("paid");

    string? PageOf(string name) => ClientVersion.MappingURL == "" ? null : $"{GameServer}content/{ClientVersion.Language}/pages/{name}.txt";

    /// What still has to be fetched.
    public ListedFile[] UpdateFileInfos { get; private set; } = [];

    public bool IsUpdating { get; private set; }

    /// New tables have come, and nobody has read them yet.
    public bool NeedReloadAssets { get; internal set; }

    public bool EnableUpdate =>
        ServerMapping?.EnableUpdate ?? throw new InvalidOperationException("UpdateManager.Instance.ServerMapping is null, you should initializing it first.");

    public bool Need2Update() =>
        EnableUpdate && (Content.IsIncomplete || PlayerPrefsEX.GetString(ResourceVersion, isGlobal: true) != ServerMapping!.ResourceVersion);

    public bool HaveAnyUpdates() => Need2Update() && UpdateFileInfos.Length > 0;

    public ulong GetUpdateFileSize() => (ulong)UpdateFileInfos.Sum(file => file.Length);

    /// Something that the server lists and that this device has in no version at all.
    public bool IsSomethingMissing => UpdateFileInfos.Any(file => Content.Find(file.Name) == null);

    /// A small text, or null after the player has been told that the line is down.
    public static async Task<string?> DownloadTextFile(string url)
    {
        if (await Loop.Outside(ContentLine.Fetch(url)) is { } bytes) return Encoding.UTF8.GetString(bytes);
        await Tell(Texts.Inner.NetworkError2);
        return null;
    }

    /// False when the mapping can't be read or doesn't know this version. The player has been told.
    public async Task<bool> GetMappingInfo()
    {
        var text = await DownloadTextFile(ClientVersion.MappingURL);
        IsOffline = text == null;
        if (text == null) return false;
        if (Take(text)) return true;
        Log.Warn("fatal error: can not get the mapping info...");
        await Tell(Texts.Inner.NetworkError);
        return false;
    }

    bool Take(string text)
    {
        if (Entry(text) is not { } mine) return false;
        ServerMapping = mine;
        PlayerPrefsEX.SetString(LastMapping, text, isGlobal: true);
        return true;
    }

    /// Without a line everything stays as it was the last time, and nothing is fetched.
    public void UseLastMapping()
    {
        var last = Entry(PlayerPrefsEX.GetString(LastMapping, isGlobal: true)) ?? new() { AppVersion = [ServerInfo.AppVersion] };
        ServerMapping = last with { EnableUpdate = false };
    }

    /// Once somebody answers a game that has started without a line. True if it has missed something.
    public async Task<bool> CatchUp()
    {
        if (await Loop.Outside(ContentLine.Fetch(ClientVersion.MappingURL)) is not { } mapping || !Take(Encoding.UTF8.GetString(mapping))) return false;
        IsOffline = false;
        return Need2Update();
    }

    ServerMapping? Entry(string text)
    {
        try
        {
            return text == "" ? null : JsonSerializer.Deserialize<Dictionary<string, ServerMapping>>(text)!.GetValueOrDefault(ClientVersion.Version);
        }
        catch (JsonException error)
        {
            Log.Warn($"{ClientVersion.MappingURL}: {error.Message}");
            return null;
        }
    }

    /// Reads the server's lists and finds out what has to be fetched. False if they can't be read.
    public async Task<bool> CheckUpdate()
    {
        if (!Need2Update())
        {
            // What an earlier update has replaced, and what the disk has spoilt. A half-finished one would still need its files.
            if (tidying.IsCompleted) tidying = Task.Run(Content.Tidy);
            return true;
        }
        // It knows only the old list, and would take what comes now for something left over.
        await Loop.Outside(Task.WhenAny(tidying));
        if (await Loop.Outside(Task.Run(ReadServerLists)) is not { } offered) return false;

        wanted = [.. offered.Where(file => Content.Shipped.GetValueOrDefault(file.Name)?.Md5 != file.Md5)];
        if (PlayerPrefsEX.GetBool(ForceCheckResourceMd5, isGlobal: true))
        {
            await CheckLocalFiles();
            PlayerPrefsEX.DeleteKey(ForceCheckResourceMd5, isGlobal: true);
        }
        FindMissing();
        if (UpdateFileInfos.Length == 0) Install();
        return true;
    }

    /// Fetches what is missing. False, and everything as it was, if that can't be done now.
    public async Task<bool> StartUpdate()
    {
        if (IsUpdating) return false;
        IsUpdating = true;
        try
        {
            for (var pass = 0; pass < Passes && UpdateFileInfos.Length > 0; pass++)
            {
                await Download(UpdateFileInfos);
                FindMissing();
            }
            if (UpdateFileInfos.Length > 0) return false;
            Install();
            return NeedReloadAssets = true;
        }
        finally
        {
            IsUpdating = false;
        }
    }

    /// Takes over what has changed on the servers while the game runs, one change after the other.
    public Task Refresh() => refresh = RefreshAfter(refresh);

    async Task RefreshAfter(Task before)
    {
        while (IsUpdating || !before.IsCompleted) await Loop.Seconds(0);
        Content = Content.ReadAgain();
        if (ClientVersion.MappingURL != "" && await GetMappingInfo() && await CheckUpdate()) await StartUpdate();
        Show();
        await LevelLauncher.ReadTables();
    }

    /// The next check looks into every file that was downloaded.
    public static void Repair()
    {
        PlayerPrefsEX.DeleteKey(ResourceVersion, isGlobal: true);
        PlayerPrefsEX.SetBool(ForceCheckResourceMd5, true, isGlobal: true);
    }

    /// Forgets all that was downloaded. The game must start again afterwards.
    public void ClearCache()
    {
        PlayerPrefsEX.DeleteKey(ResourceVersion, isGlobal: true);
        Content.Clear();
        if (Directory.Exists(WebPictures.Folder)) Directory.Delete(WebPictures.Folder, recursive: true);
    }

    void FindMissing() => UpdateFileInfos = [.. wanted.Where(file => !Content.IsHere(file)).DistinctBy(file => file.Md5)];

    void Install()
    {
        Content = Content.Install(wanted);
        // What still lies there belongs to an older version.
        if (wanted.Length == 0) Content.Tidy();
        PlayerPrefsEX.SetString(ResourceVersion, ServerMapping!.ResourceVersion ?? "", isGlobal: true);
        Show();
    }

    void Show()
    {
        TableManager.Instance.Use(Content);
        Pictures.Use(Content);
    }

    /// Null if one of them is missing: a game without tables must not take that for news.
    async Task<ListedFile[]?> ReadServerLists()
    {
        if (await ContentLine.Fetch($"{Root}/{ContentFiles.Tables}/{ContentFiles.TableList}") is not { Length: > 0 } tables) return null;
        if (await ContentLine.Fetch($"{Root}/{BundleFolder}/{ContentFiles.BundleList}") is not { } packed) return null;
        try
        {
            return
            [
                .. Md5List.Read(Encoding.UTF8.GetString(tables)).Values.Select(file => file with { Name = $"{ContentFiles.Tables}/{file.Name}" }),
                .. Md5List.Read(ContentFiles.Unpack(packed)).Values,
            ];
        }
        catch (Exception error) when (error is FormatException or InvalidDataException or IOException)
        {
            Log.Warn($"The content server's lists can't be read: {error.Message}");
            return null;
        }
    }

    string Root => ServerMapping!.AndroidResourceServer!;
    string BundleFolder => ContentFiles.Bundles.Replace("High", ClientVersion.ResType.ToString());

    string AddressOf(ListedFile file) =>
        file.Name.StartsWith(ContentFiles.Tables + "/", StringComparison.Ordinal) ? $"{Root}/{file.Name}" : $"{Root}/{BundleFolder}/{file.Md5}";

    async Task Download(ListedFile[] files)
    {
        var received = 0L;
        var work = Parallel.ForEachAsync(files, new ParallelOptions { MaxDegreeOfParallelism = 4 }, async (file, _) =>
            await ContentLine.Download(AddressOf(file), file, Content.PathOf(file), count => Interlocked.Add(ref received, count)));
        await Watch(work, () => Interlocked.Read(ref received), files.Sum(file => file.Length),
            (done, all) => DownloadResourceProgressEvent.Fire(((ulong)done, (ulong)all)));
    }

    /// What isn't what it should be is deleted, and so fetched again.
    async Task CheckLocalFiles()
    {
        var (done, all) = (0, wanted.Where(Content.IsHere).ToArray());
        var work = Task.Run(() => Parallel.ForEach(all, file =>
        {
            if (ContentFiles.Md5(File.ReadAllBytes(Content.PathOf(file))) != file.Md5) Files.Delete(Content.PathOf(file));
            Interlocked.Increment(ref done);
        }));
        await Watch(work, () => done, all.Length, (now, total) => CheckLocalOuterMd5ProgressEvent.Fire(((int)now, (int)total)));
    }

    /// Tells in every frame how far work outside of the game has come. On a clock that is stepped by hand the work keeps pace with it.
    internal static async Task Watch(Task work, Func<long> progress, long all, Action<long, long> tell)
    {
        for (var shown = 0L; !work.IsCompleted || Loop.IsStepped && shown < all;)
        {
            var next = Math.Min(all, shown + all / FramesOfSteppedProgress + 1);
            if (Loop.IsStepped) SpinWait.SpinUntil(() => work.IsCompleted || next < all && progress() >= next);
            shown = Loop.IsStepped ? next : progress();
            tell(shown, all);
            await Loop.Seconds(0);
        }
        await work;
    }

    internal static Task Tell(string content) => Tell(Texts.Inner.ErrorTitle, content);

    /// Ends when the player has read it.
    internal static Task Tell(string title, string content) => MessageBox.Show2(title, content);
}
