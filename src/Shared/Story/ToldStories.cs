namespace Hemline;

public sealed partial record LoginResponseData_Player
{
    /// What she has been told without asking for it.
    public int[] toldstories { get; set; } = [];
}

/// Stories move along the road from version to version. What was heard on an earlier one isn't told again.
public static class EarlierRoad
{
    const int SecondContest = 1010102, AfterSecond = 13;

    /// Once the whole first morning was told before any contest. Each bit stood for the end of a story.
    static readonly (int Bit, int Story)[] morning = [(FirstMorning.River, 2), (FirstMorning.Dressed, 4), (FirstMorning.Born, 5), (FirstMorning.Parcel, 6)];

    /// What was told then before or after a contest.
    static readonly (int Contest, int Story)[] contests =
    [
        (1010101, 12), (SecondContest, AfterSecond), (1010105, 17), (1010108, 18), (1010110, 14), (1010203, 19), (1010206, 15),
        (1020101, 20), (1020104, 21), (1020107, 22), (1020110, 16),
    ];

    /// By whoever had learnt and won so much.
    public static IEnumerable<int> Heard(ulong learnt, Func<int, bool> hasWon) =>
    [
        .. morning.Where(step => (learnt & 1UL << step.Bit) != 0).SelectMany(step => FirstMorning.InAnyWords(step.Story)),
        .. contests.Where(contest => hasWon(contest.Contest)).Select(contest => contest.Story),
    ];

    /// Once the number of a contest was kept for the story that followed it.
    public static IEnumerable<int> StoriesOf(int kept) => StageTemplate.GetData(kept) is not { } contest ? [kept]
        : kept == SecondContest ? [AfterSecond] : FirstMorning.InAnyWords(contest.NextStoryID);
}

public partial interface IUser
{
    void storytold([Comma] int[] stories);
}
