namespace Hemline.GameServer;

/// Who has something to say to a player, and when. Nobody gets everything on one evening.
public sealed partial class SnsModule(Account player, World world) : ISns, ILogin, IHeartbeat
{
    const int MostADay = 2;

    readonly Conversations kept = player.Get<Conversations>();
    readonly Stages stages = player.Get<Stages>();

    public void LogIn(LoginResponseData_Player login) => login.sns = get();

    public void Beat()
    {
        if (Receive()) player.Notify(SyncFlag.Sns);
    }

    public LoginResponseData_Sns[] get()
    {
        Receive();
        return [.. kept.All.Select(one => new LoginResponseData_Sns(one.Key, one.Value.Status, one.Value.Time))];
    }

    public LoginResponseData_Sns gettalkpath(int id) => Describe(id, Find(id));

    /// What she says was said must stand in the script. The first time counts.
    public LoginResponseData_Sns complete(int id, string talkpath)
    {
        var conversation = Find(id);
        if (conversation.Read > 0)
        {
            if (SNSDataTemplate.Row(id).Type == SNSType.PhoneCall) Goals.Count(player, Goal.ReadMessage);
            return Describe(id, conversation);
        }

        SNSPathData[] path = [.. Cells.Parse<KeyValuePair<int, ulong>[]>(talkpath).Select(step => new SNSPathData(step.Key, Math.Min(step.Value, world.Now)))];
        if (!IsInTheScript(id, path)) throw new Refused(ErrorCode.NotWhatWasSaid);
        kept.All[id] = conversation = conversation with { Path = path, Read = world.Now };
        Goals.Count(player, Goal.ReadMessage);
        return Describe(id, conversation);
    }

    Conversation Find(int id) => kept.All.GetValueOrDefault(id) ?? throw new Refused(ErrorCode.NotOpen);

    static LoginResponseData_Sns Describe(int id, Conversation one) => new(id, one.Status, one.Time, one.Path);

    static bool IsInTheScript(int id, SNSPathData[] path)
    {
        var script = TableManager.Instance.ReadFile<SNSStepTemplate>($"message{id}.txt");
        int[] next = [.. script.Rows.Select(step => step.StepID).Order().Take(1)];
        foreach (var said in path)
        {
            if (!next.Contains(said.id) || script.Find(said.id) is not { } step) return false;
            next = step.Next;
        }
        return path.Length > 0 && next is [SNSStepTemplateData.End, ..];
    }

    // What begins

    bool Receive()
    {
        SetRight();
        var before = kept.All.Count;
        foreach (var row in SNSDataTemplate.All)
            if (!kept.All.Keys.Any(id => SNSDataTemplate.GetData(id)?.IsVersionOf(row) == true) && IsDue(row)) kept.All[row.ID] = new(world.Now);
        return kept.All.Count > before;
    }

    /// What happened while the clock was ahead happened today at the latest, or nobody would write until then.
    void SetRight()
    {
        foreach (var heroine in player.Get<Heroines>().All.Values) heroine.Birthday = Math.Min(heroine.Birthday, world.Now);
        foreach (var (id, one) in kept.All.Where(one => Math.Max(one.Value.Time, one.Value.Read) > world.Now).ToArray())
            kept.All[id] = one with { Time = Math.Min(one.Time, world.Now), Read = Math.Min(one.Read, world.Now) };
    }

    bool IsDue(SNSTemplateData row) =>
        MayRing(row) && Day >= row.Day && (row.Hours is not [var from, var until] || Hour >= from && Hour < until)
        && row.IsInSeason(Calendar.Date(Calendar.Today(world.Now))) && stages.IsCleared(row.After) && (row.Until == 0 || !stages.IsCleared(row.Until))
        && (row.Goal == 0 || Goals.Done(player, row.Goal) >= row.Count)
        && (row.Follows == 0 || HasRead(row.Follows) is { } last && Calendar.Today(world.Now) >= Calendar.Today(last.Read) + row.Days)
        && (row.Wish.Length == 0 || HasComeTrue(row));

    /// The first call comes as soon as she has unpacked what lay on her stairs.
    bool MayRing(SNSTemplateData row) => row.ID == SNSTemplateData.FirstCall
        ? player.Get<FirstSteps>().HasGift && (player.Get<Profile>().GuideMasks[0] & 1UL << FirstMorning.Parcel) == 0
        : Systems.IsOpen(player, SystemID.Messages) && kept.All.Values.Count(one => Calendar.Today(one.Time) == Calendar.Today(world.Now)) < MostADay;

    /// Of her life in this town.
    long Day => player.Get<Heroines>().All.Values.Select(heroine => Calendar.Today(world.Now) - Calendar.Today(heroine.Birthday) + 1).DefaultIfEmpty().Max();

    long Hour => Calendar.At(world.Now).Hour;

    /// In whichever version she got it.
    Conversation? HasRead(int conversation) =>
        kept.All.Where(one => SNSDataTemplate.GetData(one.Key)?.IsVersionOf(SNSDataTemplate.Row(conversation)) == true && one.Value.Read > 0).Select(one => one.Value).FirstOrDefault();

    bool HasComeTrue(SNSTemplateData row) =>
        HasRead(row.Asked) is { } asked && row.Wish.Any(wish => asked.Path!.Any(said => said.id == wish.Key) && Wishes.Came(player, wish.Value) >= asked.Read);
}

public sealed class Conversations
{
    public Dictionary<int, Conversation> All { get; set; } = [];
}

/// What was said, and when she had read it to its end. Until then her own device knows how far she is.
public sealed record Conversation(ulong Time, SNSPathData[]? Path = null, ulong Read = 0)
{
    public SNSDataStatus Status => Read > 0 ? SNSDataStatus.Complete : SNSDataStatus.Get;
}
