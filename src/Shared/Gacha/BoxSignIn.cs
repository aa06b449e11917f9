namespace Hemline;

/// Haveboxgachaflag is 0 while something waits to be fetched; boxgachacheckin counts what has been.
public sealed record GachaTickInfoData(int haveboxgachaflag, int boxgachacheckin);

public sealed record GetBoxGachaRewardData(TemplateIDNumber[] items, int haveboxgachaflag, int boxgachacheckin) : Reply;

public partial interface IGacha
{
    [Reads] GachaTickInfoData queryboxtick(int activityid);
    GetBoxGachaRewardData getboxtick(int activityid);
}

public static partial class ErrorCode
{
    public const int ComeTomorrow = 3021;
}
