namespace Hemline.GameServer;

/// Brings what the town writes, every morning at seven. Whoever comes later finds it in the box.
public sealed class Postwoman(Account player, World world) : IHeartbeat
{
    const int Seven = 7 * 3600, LongAway = 7;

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
        box.LastRound = morning;
        foreach (var letter in LetterTemplate.All.Where(letter => letter.Day <= day && !box.Letters.Contains(letter.ID) && Happened(letter, away)))
        {
            box.Letters.Add(letter.ID);
            Post.Deliver(world, player, letter.Sender, $"{letter.ID}", "", letter.Items);
        }
    }

    bool Happened(LetterTemplateData letter, long away) => letter.Cause switch
    {
        LetterCause.None => true,
        LetterCause.Won when letter.Param > 0 => player.Get<Stages>().IsCleared(letter.Param),
        LetterCause.Won => HasGrade(StagePingjia.A, StagePingjia.SS),
        LetterCause.Lost => HasGrade(StagePingjia.F, StagePingjia.F),
        LetterCause.Finest => HasGrade(StagePingjia.SS, StagePingjia.SS),
        LetterCause.Birthday => IsBirthday(),
        LetterCause.Return => away >= LongAway,
        _ => false,
    };

    bool IsBirthday()
    {
        var today = DateTimeOffset.FromUnixTimeSeconds((long)world.Now).ToOffset(Calendar.FromUtc);
        return player.Get<FirstSteps>().Birthday == Birthday.Text(today.Month, today.Day);
    }

    /// In a contest: a story has no grade.
    bool HasGrade(StagePingjia least, StagePingjia most) =>
        player.Get<Stages>().Grades.Any(stage => (int)least <= stage.Value && stage.Value <= (int)most && StageTemplate.GetData(stage.Key) is { IsFight: true });
}
