namespace Hemline;

/// Wins that end a lesson of the player's first days. What she has learnt so is never explained again.
static class FightLessons
{
    static readonly (int Index, int Flag, int Stage)[] lessons =
    [
        (1, 1, 1010101), (2, 1, 1010102), (3, 1, 1010103), (0, 1, 1010104), (5, 1, 1010104), (7, 1, 1010107), (9, 1, 1010108), (11, 1, 1010109), (21, 1, 1010202),
        (14, 1, 1010205), (17, 1, 1010204), (1, 2, 1010110), (9, 2, 1020101), (11, 2, 1010206),
    ];

    public static void Learn(StageStatusData status)
    {
        if (status.pingjia == StagePingjia.F) return;
        foreach (var (index, flag, stage) in lessons)
            if (stage == status.id && !GuideManager.Instance.CheckGuideComplete(index, flag)) _ = GuideManager.Instance.SetUpdateGuideMask(index, flag);
    }
}
