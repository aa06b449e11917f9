namespace Hemline;

/// Leads from a cold start to the title: finds the servers, brings the content up to date and reads the tables.
public sealed class LevelLauncher : Scope
{
    /// Who has come home once has them behind her. Until then, a new edition can wait.
    const int FirstSteps = 1 << FirstMorning.AtHome;

    /// Between two looks at a mapping that doesn't know this version.
    const double Pause = 2;

    public static readonly Event GetMappingInfoCompletedEvent = new("GetMappingInfoCompletedEvent");

    bool isCatchingUp;

    static UpdateManager Content => UpdateManager.Instance;

    public async void Start()
    {
        meanwhile = null;
        Listen(TickManager.ServerTickEvent, tick =>
        {
            if (Content.IsOffline) CatchUp();
            else GameManager.CheckVersion(tick.f_id);
        });
        UI_Scene.Open();
        UI_LoadingOptions.Open();
        if (PlayerPrefsEX.Unreadable is { } settings) await Refuse(Texts.Inner.FileHeld(settings));
        var statistics = StatisticsManager.Instance.Kelbra;
        statistics.Device();
        statistics.StartUp("StartUpKeys.Start");
        await CheckDisk();
        if (Content.ClientVersion.MissingFile is { } file) await Refuse(Texts.Inner.FileMissing(file));
        await FindServers();
        statistics.StartUp("StartUpKeys.GetMapping");
        if (!Content.ServerMapping!.AppVersion.Contains(ServerInfo.AppVersion)) await RefuseVersion();
        statistics.StartUp("StartUpKeys.ZEzoziInited");
        StatisticsManager.Instance.StartAttribution(isProduction: Content.ServerMapping.AdjustEnvironment == 1);

        statistics.StartUp("StartUpKeys.UIManagerInited");
        UI_Updater.Open();
        await Call(UntilOpen(nameof(UI_Updater)));
        statistics.StartUp("StartUpKeys.GetGuideMask");
        if (Content.EnableUpdate) await Update();
        statistics.StartUp("StartUpKeys.CheckLocalResources");
        await Call(ReadTables());
        if (TableManager.Instance.Unreadable is { IsEmpty: false } files) await Call(UpdateManager.Tell(Texts.Inner.TableError(string.Join(", ", files.Keys.Order()))));

        statistics.StartUp("StartUpKeys.LoadConfig");
        while (UIManager.GetUI<UI_LoadingOptions>()?.IsInUse == true) await Seconds(0.1);
        UI_Login2.Open();
        UIManager.Close(nameof(UI_Updater));
        UIManager.Close(nameof(UI_LoadingOptions));
    }

    /// On a full disk, or where nothing may be written, the game opens all the same. But its own server can't.
    async Task CheckDisk()
    {
        var probe = Path.Combine(Device.Folder, "probe");
        try
        {
            Files.Write(probe, [1]);
            File.Delete(probe);
        }
        catch (Exception error) when (Files.IsOfTheDisk(error))
        {
            Log.Warn(error.Message);
            await Call(UpdateManager.Tell(Texts.Inner.NothingIsKept(Device.Folder)));
        }
    }

    /// Without a line the game starts with the content that it has.
    async Task FindServers()
    {
        while (!await Call(Content.GetMappingInfo()) && !Content.IsOffline) await Seconds(Pause);
        if (Content.IsOffline) Content.UseLastMapping();
        GetMappingInfoCompletedEvent.Fire();
    }

    /// The line is back, and what was put in place meanwhile may have other prices.
    async void CatchUp()
    {
        if (isCatchingUp) return;
        isCatchingUp = true;
        if (await Call(Content.CatchUp())) GameManager.ForceUpdate();
        isCatchingUp = false;
    }

    /// Without her own server there is nothing to play, and without her settings nobody knows who she is.
    async Task Refuse(string why)
    {
        await Call(UpdateManager.Tell(why));
        await Call(Leave());
    }

    async Task RefuseVersion()
    {
        if (await Call(MessageBox.Show2(Texts.Inner.ErrorTitle, Texts.Inner.ErrorCode._998, UI_MessageBox.Buttons.OKCancel)))
            await Call(Global.OpenPage(Content.ServerMapping!.AndroidAppDownloadURL));
        await Call(Leave());
    }

    /// There is no way past some boxes but out of the game. Nothing behind them may begin.
    static Task Leave()
    {
        Global.ExitGameWithoutWarning();
        return new TaskCompletionSource().Task;
    }

    async Task Update()
    {
        if (!await Call(Content.CheckUpdate()))
        {
            await Call(UpdateManager.Tell(Texts.Inner.NetworkError2));
            return;
        }
        if (!Content.HaveAnyUpdates()) return;

        // A game that lacks whole rooms can't put them off.
        if (!Content.IsSomethingMissing && !await HasFinishedFirstSteps()) return;
        await Call(AskToDownload());
        if (!await Call(Content.StartUpdate())) await Call(UpdateManager.Tell(Texts.UI_Updater.Unfinished));
    }

    internal static string SizeOfUpdate => Utility.GetFileSizeString(Content.GetUpdateFileSize());

    /// What lies on her own disk costs the player nothing.
    static async Task AskToDownload()
    {
        if (Content.ClientVersion.IsAtHome || await MessageBox.Show2(
            Texts.UI_Updater.DownloadingTipsTitle, Texts.UI_Updater.DownloadingTipsContent(SizeOfUpdate), UI_MessageBox.Buttons.OKCancel,
            cancelText: Texts.UI_Updater.Quit)) return;
        await Leave();
    }

    /// What comes while the player is busy with her first steps. Null if she has said no to it, or nobody has asked.
    static Task? meanwhile;

    internal static void FetchMeanwhile() => meanwhile = Content.StartUpdate();

    /// What could wait until the first steps were done.
    internal static async Task FetchTheRest()
    {
        UI_Updater.Open();
        await UntilOpen(nameof(UI_Updater));
        if (meanwhile != null) await meanwhile;
        else if (Content.HaveAnyUpdates()) await AskToDownload();
        if (Content.HaveAnyUpdates() && !await Content.StartUpdate()) await UpdateManager.Tell(Texts.UI_Updater.Unfinished);
        await ReadTables();
        UIManager.Close(nameof(UI_Updater));
        meanwhile = null;
    }

    async Task<bool> HasFinishedFirstSteps()
    {
        try
        {
            return ((await Call(Server.Common.getguidemask())).guide_mask & FirstSteps) == FirstSteps;
        }
        catch (Refused)
        {
            return false;
        }
    }

    /// In the background, so that no frame waits for them.
    internal static async Task ReadTables()
    {
        var tables = TableManager.Instance;
        await UpdateManager.Watch(Task.Run(tables.ReadAll), () => tables.Count, tables.CountOfAll, (done, all) =>
        {
            UI_Updater.UpdateTextEvent.Fire(Texts.Common.TableUpdate(100f * done / all));
            UI_Updater.UpdateProgressBarEvent.Fire((float)done / all);
        });
        UpdateManager.Instance.NeedReloadAssets = false;
    }

    static async Task UntilOpen(string window)
    {
        do await Loop.Seconds(0);
        while (!UIManager.IsOpen(window) || Pointer.IsBlocked);
    }
}
