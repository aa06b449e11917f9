namespace Hemline;

public sealed partial record LoginResponseData_Player
{
    /// What she has been told without asking for it: the stories of events by their own numbers, what follows a contest by that of the contest.
    public int[] toldstories { get; set; } = [];
}

public partial interface IUser
{
    void storytold([Comma] int[] stories);
}
