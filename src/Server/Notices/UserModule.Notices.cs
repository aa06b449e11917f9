namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// What will be on is announced as something to come.
    public Notice_Data[] getnotice() =>
    [
        .. from row in NoticeTemplate.All
           where world.Now < row.EndTime
           let type = row.Type == NoticeEnum.Active && world.Now < row.StartTime ? NoticeEnum.Advance : row.Type
           select new Notice_Data(
               row.ID, type, row.Title, row.Content, row.Picture, row.Picture, row.Order, row.Jump, row.StartTime, row.EndTime, channel: []),
    ];
}
