/*
 * Checks what the server accepts when an outfit is saved for a heroine or kept under a name, and
 * what it stores then. Pieces are named by the numbers that Own returns for the player's own
 * copies, not by those of their templates. Refusal gives the error code of a call that fails.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class OutfitServerTests : PlayedServer
{
    const int Imani = 4, TeaDress = 720012, MarketDress = 721001, TeaSocks = 720001;

    [Fact]
    public void Only_what_is_owned_and_goes_together_can_be_saved()
    {
        var mabel = SignIn("mabel");
        var (tea, market, socks) = (mabel.Own(TeaDress)[0], mabel.Own(MarketDress)[0], mabel.Own(TeaSocks)[0]);
        Save(null, tea, socks);

        Assert.Equal(ErrorCode.DontGoTogether, Refusal(() => Save(null, tea, market)));
        // 720021 is a template's number and not one from Own, so it names nothing that she has.
        Assert.Equal(ErrorCode.NotYours, Refusal(() => Save(null, tea, 720021)));
        // Another heroine's hair.
        var hers = EquipItemTemplate.All.First(piece => piece.EquipType == EquipType.TouFa && piece.RoleSpecific is not (0 or Imani)).TemplateID;
        Assert.Equal(ErrorCode.DontGoTogether, Refusal(() => Save(null, tea, mabel.Own(hers)[0])));
        // The socks are hers, but they are no view.
        Assert.Equal(ErrorCode.NotYours, Refusal(() => Save(background: socks, tea)));
        // None of the refused calls has touched what the first one saved.
        Assert.Equal([tea, socks], mabel.Do(player => player.Get<Heroines>().All[Imani].Equips));

        void Save(long? background, params long[] equips) => mabel.User.savesolution(Imani, equips, background);
    }

    /// 400,000 times the same dress would fill the disk.
    [Fact]
    public void A_kept_outfit_holds_each_piece_once()
    {
        var mabel = SignIn("mabel");
        var dress = mabel.Own(720012)[0];
        Assert.Equal(ErrorCode.NotYours, Refusal(() => mabel.User.save_customsuit(1, "Twice", [dress, dress])));
        Assert.Equal([dress], mabel.User.save_customsuit(1, "Once", [dress]).equips!);
        Assert.Equal(ErrorCode.PlaceIsLocked, Refusal(() => mabel.User.save_customsuit(CustomSuitTemplate.All.First(place => place.Level > 8).ID, "Later", [dress])));
    }

    [Fact]
    public void A_view_that_has_run_out_costs_her_nothing_but_the_view()
    {
        var mabel = SignIn("mabel");
        var (dress, view) = (mabel.Own(TeaDress)[0], ItemTemplate.All.First(item => item.Type == ItemType.BackgroundImage).TemplateID);
        var (end, guid) = (Now + 60, 0L);
        mabel.Do(player =>
        {
            player.Grant(view, endTime: end);
            guid = player.Items.Single(item => item.TemplateID == view && item.EndTime == end).Guid;
        });
        mabel.User.savesolution(Imani, [dress], guid);
        Assert.Equal(guid, mabel.Do(player => player.Get<Heroines>().All[Imani].Background));
        // The view lasts 60 seconds, so it is gone when its number is sent again. The call is
        // still accepted: the empty outfit is saved, and the background becomes 0.
        Wait(120);
        mabel.User.savesolution(Imani, [], guid);
        Assert.Equal((0, 0L), mabel.Do(player => (player.Get<Heroines>().All[Imani].Equips.Length, player.Get<Heroines>().All[Imani].Background)));
    }
}
