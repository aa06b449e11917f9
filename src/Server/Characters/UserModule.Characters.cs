namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// All her skills rise together, for the price of the first.
    public SkillLevelUp_Data skilllevelup(int roleid)
    {
        var heroine = player.Get<Heroines>().Find(roleid);
        if (heroine.SkillLevel >= RoleLevelUpTemplate.Row(heroine.Level).SkillLevel_Limit) throw new Refused(ErrorCode.LevelTooLow);

        player.Pay(ItemID.Gold, NewSkillTemplate.Row(CharacterTemplate.Row(roleid).Skills[0].Key).LevelUpCostAt(heroine.SkillLevel));
        return new(++heroine.SkillLevel);
    }

    public AttachMentList_Data rolelevelup(int roleid, int level)
    {
        var heroine = player.Get<Heroines>().Find(roleid);
        if (heroine.Level < level) throw new Refused(ErrorCode.LevelTooLow);
        if (RoleLevelUpTemplate.Row(level).RewardOf(roleid) is not { } reward || heroine.Rewards.Contains(level)) throw new Refused(ErrorCode.NoReward);

        heroine.Rewards.Add(level);
        return new([.. player.Give(reward)]);
    }

    /// Contests take whoever is away, too. Nobody can be at home and away.
    public GetDefaultRoleID_Data set_default_role(int roleid)
    {
        var heroines = player.Get<Heroines>();
        heroines.Find(roleid);
        var home = player.Get<Outings>().Away.ContainsKey(roleid) ? heroines.AtHome : roleid;
        (heroines.Shown, heroines.AtHome) = (roleid, home);
        return new(roleid, home);
    }

    /// She whom the player chose, for the price of the next. Without a number, the one who comes by herself, for nothing; she may be here already.
    public GetBuyRoleData buyrole(int? roleid)
    {
        var heroines = player.Get<Heroines>();
        var role = CharacterTemplate.Row(roleid ?? RoleUnlockTemplate.GivenHeroine);
        if (heroines.All.TryGetValue(role.Id, out var known)) return roleid == null ? new([Joining.Describe(role.Id, known)]) : throw new Refused(ErrorCode.OwnedAlready);

        var next = RoleUnlockTemplate.NextFor(heroines.All.Keys);
        var isSold = roleid != null;
        if (isSold && (next == null || role.Id == RoleUnlockTemplate.GivenHeroine)) throw new Refused(ErrorCode.ShopIsClosed);
        if (!player.Get<Stages>().IsCleared(isSold ? next!.StageID : role.UnLockStage)) throw new Refused(ErrorCode.ShopIsClosed);

        if (isSold) player.Pay(ItemID.Ruby, next!.CostRuby);
        return new([Joining.Describe(role.Id, player.Join(role.Id, world.Now))]);
    }

    public LoginResponseData_Character modify_rolename(int roleid, string name)
    {
        var heroine = player.Get<Heroines>().Find(roleid);
        heroine.Name = CheckedName(name);
        heroine.Renamed++;
        return Joining.Describe(roleid, heroine);
    }
}
