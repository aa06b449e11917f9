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
        return new([player.Grant(reward)]);
    }

    public GetDefaultRoleID_Data set_default_role(int roleid)
    {
        var heroines = player.Get<Heroines>();
        heroines.Find(roleid);
        heroines.Shown = roleid;
        return new(roleid);
    }
}
