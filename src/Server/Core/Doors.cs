namespace Hemline.GameServer;

/// Whether anybody may play now. Two things close the doors: closed.txt beside the accounts, in which players read why, and a blocking notice on the title.
sealed class Doors(ServerOptions options)
{
    /// The title asks it what is to be read there, so it answers behind closed doors, too.
    const string Porter = "handler";

    readonly string closed = Path.Combine(options.Data, "closed.txt");
    readonly NoticeFile[] notices = [.. Mapping.NoticeFiles(options.Content).Select(file => new NoticeFile(file))];

    /// Null while there is no such file. Whoever runs the server writes it, and takes it away again.
    public string? Notice => File.Exists(closed) ? File.ReadAllText(closed).Trim() : null;

    public void Check(Letter letter, ulong now)
    {
        if (letter.Module == Porter) return;
        if (Notice != null) throw new Refused(ErrorCode.SignInAgain);
        if (Array.Exists(notices, file => file.IsBlockingAt(now))) throw new Refused(ErrorCode.Maintenance);
    }

    /// Read again whenever it has changed.
    sealed class NoticeFile(string path)
    {
        sealed record Reading(DateTime Written, LoginPopBaseInfoData[] Rows);

        Reading last = new(default, []);

        public bool IsBlockingAt(ulong now)
        {
            var file = new FileInfo(path);
            if (!file.Exists) return false;
            if (file.LastWriteTimeUtc != last.Written) last = new(file.LastWriteTimeUtc, LoginPopBaseInfoData.Read(File.ReadAllText(path)));
            return Array.Exists(last.Rows, notice => notice.IsBlocking && notice.Runs(now));
        }
    }
}
