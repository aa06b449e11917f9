namespace Hemline;

/// A line of a conversation, with the words that she reads.
public sealed record SNSStepData(SNSStepTemplateData Row, ulong Time)
{
    public int StepID => Row.StepID;
    public SNSSpeakerType Speaker => Row.Speaker;
    public string Message => Localization.GetText(Row.MessageIndex);
    public string VoicePath => Row.VoicePath;
    public bool IsLastStep => Row.IsLast;
    public bool IsHers => Speaker == SNSSpeakerType.Player;

    /// Whoever says it: several may talk on one thread.
    public NPCData? Npc => NPCTemplate.GetData(Row.NpcID);
}

/// A conversation that has reached the player, and how far it has come. Until it is over, only her own device knows that.
public sealed class SNSData(SNSTemplateData row, NPCData npc)
{
    readonly Dictionary<int, SNSPathData> path = [];
    SNSStepTemplate? steps;

    public int ID => row.ID;
    public SNSType Type => row.Type;
    public NPCData Npc => npc;
    public string Title => Localization.GetText(row.TitleIndex);
    public ulong Time { get; private set; }
    public SNSDataStatus Status { get; private set; }

    /// 0 before anybody has said anything.
    public int CurrentStepID { get; private set; }

    public bool IsCall => Type == SNSType.PhoneCall;
    public bool IsNew => Status == SNSDataStatus.Get && path.Count == 0;

    SNSStepTemplate Steps => steps ??= TableManager.Instance.ReadFile<SNSStepTemplate>($"message{ID}.txt");

    /// What has been said, in its order.
    public IEnumerable<SNSPathData> GetPathDatas() => path.Values.OrderBy(said => said.id);
    public SNSStepData[] GetOldStepDatas() => [.. GetPathDatas().Select(said => GetStepData(said.id)).OfType<SNSStepData>()];

    SNSStepData? GetStepData(int step) => Steps.Find(step) is { } found ? new(found, path.GetValueOrDefault(step)?.ts ?? (ulong)Clock.Now) : null;

    /// What may be said now: several lines are a choice, none is the end.
    public SNSStepData[] Next
    {
        get
        {
            int[] next = CurrentStepID == 0 ? [.. Steps.Rows.Select(step => step.StepID).Order().Take(1)] : Steps.Find(CurrentStepID)?.Next ?? [];
            return next is [SNSStepTemplateData.End, ..] ? [] : [.. next.Select(GetStepData).OfType<SNSStepData>()];
        }
    }

    public void UpdateServerData(LoginResponseData_Sns record)
    {
        (Time, Status) = (record.time, record.status);
        path.Clear();
        foreach (var said in Status == SNSDataStatus.Complete ? record.talkpath ?? [] : PlayerPrefsEX.GetSNSPathData(ID)) path[said.id] = said;
        if (!IsCall) CurrentStepID = path.Keys.DefaultIfEmpty().Max();
    }

    public void SaveStepData(SNSStepData step)
    {
        path[step.StepID] = new(step.StepID, step.Time);
        CurrentStepID = step.StepID;
        if (Status != SNSDataStatus.Complete) PlayerPrefsEX.SaveSNSPathData(ID, path.Values);
    }

    /// A call begins anew each time.
    public void ClearPathData() => CurrentStepID = 0;

    /// What stands of it in a list: its first words, the latest, or in the end its title.
    public string GetNewTipsText() =>
        IsCall ? IsNew ? Texts.UI_Sns.NewPhoneCall : Title
        : Status == SNSDataStatus.Complete ? Title
        : (GetStepData(CurrentStepID) ?? Next.FirstOrDefault())?.Message ?? Title;
}
