namespace Hemline.GameServer;

/// Brings what the town writes, every morning at seven. Whoever comes later finds it in the box.
public sealed class Postwoman(Account player, World world) : ILogin, IHeartbeat
{
    const int Seven = 7 * 3600, LongAway = 7, Late = 7;

    string Birthday => player.Get<FirstSteps>().Birthday;

    public void LogIn(LoginResponseData_Player login) => login.birthday = Birthday;

    public void Beat()
    {
        var box = player.Get<Letterbox>();
        var morning = Calendar.Today(world.Now - Seven);
        player.BeatAt(Calendar.Tomorrow(world.Now - Seven) + Seven);
        if (box.FirstDay == 0) (box.FirstDay, box.LastRound) = (Calendar.Today(world.Now), morning);
        // A clock that was ahead mustn't silence the town.
        (box.FirstDay, box.LastRound) = (Math.Min(box.FirstDay, Calendar.Today(world.Now)), Math.Min(box.LastRound, morning));
        if (morning == box.LastRound) return;

        var (day, away) = (morning - box.FirstDay + 1, morning - box.LastRound);
        if (away >= LongAway) KeepWhatWaits(box.LastRound);
        box.LastRound = morning;
        foreach (var letter in LetterTemplate.All.Where(letter => letter.Day <= day && letter.Cause != LetterCause.Birthday && !box.Letters.Contains(letter.ID) && Happened(letter, away)))
        {
            box.Letters.Add(letter.ID);
            Post.Deliver(world, player, letter.Sender, $"{letter.ID}", "", letter.Items);
        }
        Congratulate(box, morning, day);
    }

    /// What a letter brings isn't gone because she was away: those that lay in the box then, or came since, have all their days before them.
    void KeepWhatWaits(long lastHere)
    {
        var mails = world.Rows<Mail>();
        var oldest = Calendar.StartOf(lastHere) - Gift_Data.Days * Calendar.DaySeconds;
        foreach (var mail in mails.Where($"Player = {player.Id} AND IsTaken = 0 AND IsFromFriend = 0 AND Time > {oldest}").Where(mail => mail.Items.Length > 0)) mails.Save(mail with { Time = world.Now });
        player.Notify(SyncFlag.Gift);
    }

    /// Every year somebody else writes, and to whoever was away up to a week late.
    void Congratulate(Letterbox box, long morning, long day)
    {
        var letters = LetterTemplate.All.Where(letter => letter.Cause == LetterCause.Birthday && letter.Day <= day).ToArray();
        if (letters.Length == 0) return;
        var last = box.LastBirthday <= morning ? box.LastBirthday : 0;
        for (var date = morning; date > Math.Max(morning - Late, Math.Max(last, box.FirstDay - 1)); date--)
        {
            if (!Hemline.Birthday.IsOn(Birthday, Calendar.Date(date))) continue;
            var letter = letters[box.Birthdays++ % letters.Length];
            box.LastBirthday = date;
            Post.Deliver(world, player, letter.Sender, $"{letter.ID}", "", letter.Items);
            return;
        }
    }

    bool Happened(LetterTemplateData letter, long away) => letter.Cause switch
    {
        LetterCause.None => true,
        LetterCause.Won when letter.Param > 0 => player.Get<Stages>().IsCleared(letter.Param),
        LetterCause.Won => HasGrade(StagePingjia.A, StagePingjia.SS),
        LetterCause.Lost => HasGrade(StagePingjia.F, StagePingjia.F),
        LetterCause.Finest => HasGrade(StagePingjia.SS, StagePingjia.SS),
        LetterCause.Return => away >= LongAway,
        _ => false,
    };

    /// In a contest: a story has no grade.
    bool HasGrade(StagePingjia least, StagePingjia most) =>
        player.Get<Stages>().Grades.Any(stage => (int)least <= stage.Value && stage.Value <= (int)most && StageTemplate.GetData(stage.Key) is { IsFight: true });
}
