namespace Hemline.GameServer;

public sealed partial class UserModule
{
    /// The heroine who stands at her home, as she is dressed there.
    public PlayerViewData getplayerview(string openid)
    {
        var other = world.Player(openid);
        var shown = other.Get<Heroines>().Shown;
        var heroine = other.Get<Heroines>().Find(shown);
        return other.SeenAs(shown, other.TemplatesOf(heroine.Equips), other.TemplatesOf(heroine.Background).FirstOrDefault());
    }

    public OtherPlayerInfo getPlayerProfile(string openid)
    {
        var other = world.Player(openid);
        var (profile, heroines) = (other.Get<Profile>(), other.Get<Heroines>());
        return new(
            openid, profile.Nickname, other.Level, Belongings.CountClothes(other.Items), profile.Head, other.Count(ItemID.Exp), titleid: 0,
            regtime: heroines.All.Values.Min(heroine => heroine.Birthday), brief: "",
            ssstageTotal: other.Get<Stages>().Grades.Values.Count(grade => grade == (int)StagePingjia.SS), shop_level: other.Get<OwnShop>().Level.Level, headframe: 0,
            roleexp: heroines.Find(heroines.Shown).Exp);
    }
}

/// All that a player learns of another one stands here.
static class Seeing
{
    public static PlayerViewData SeenAs(this Account other, int role, int[] equips, int background = 0)
    {
        var profile = other.Get<Profile>();
        return new(other.Id, profile.Nickname, role, equips, other.Count(ItemID.Exp), profile.Head, Belongings.CountClothes(other.Items),
            profile.LastLogin, titleid: 0, background);
    }

    /// What lies behind these numbers in her wardrobe. What she has given away meanwhile is left out.
    public static int[] TemplatesOf(this Account other, params long[] guids) =>
        [.. guids.Join(other.Items, guid => guid, item => item.Guid, (_, item) => item.TemplateID)];
}
