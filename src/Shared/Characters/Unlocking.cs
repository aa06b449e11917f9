namespace Hemline;

/// What the next heroine asks of a player who has so many already. She who comes by herself doesn't count.
[Table("role_unlock.txt")]
public sealed record RoleUnlockData(int ID, [Names("stage")] int StageID, [Filled] int CostRuby);

public sealed partial class RoleUnlockTemplate
{
    /// She is given to every player, and never sold.
    public const int GivenHeroine = 4;

    /// Null if nobody else is to be had.
    public static RoleUnlockData? NextFor(IEnumerable<int> heroines) => GetData(heroines.Count(role => role != GivenHeroine));
}

public sealed record GetBuyRoleData(LoginResponseData_Character[] characters) : Reply;

public partial interface IUser
{
    /// Without a number it is the heroine who comes by herself.
    GetBuyRoleData buyrole(int? roleid);
    LoginResponseData_Character modify_rolename(int roleid, string name);
}

public static partial class ErrorCode
{
    public const int ShopIsClosed = 92100;
}
