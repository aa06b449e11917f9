namespace Hemline;

/// For the gallery: what players have on the thread after their first days.
static class SNSSamples
{
    /// Read to its end, and still to be read.
    public static SNSData OldChat => Make(2, SNSDataStatus.Complete, 1, 2, 3, 5, 8, 9, 10, 11, 12, 14, 16);
    public static SNSData NewChat => Make(6, SNSDataStatus.Get);
    public static SNSData Call => Make(SNSTemplateData.FirstCall, SNSDataStatus.Get);

    static SNSData Make(int id, SNSDataStatus status, params int[] path)
    {
        var row = SNSDataTemplate.Row(id);
        var data = new SNSData(row, NPCTemplate.Row(row.NpcID));
        data.UpdateServerData(new(id, status, (ulong)Clock.Now, [.. path.Select(step => new SNSPathData(step, (ulong)Clock.Now))]));
        return data;
    }
}
