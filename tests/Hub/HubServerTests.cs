/*
 * Checks what the server grants, refuses and keeps for an account: starting goods, item use,
 * names, opened systems, sign-in, moves between devices and shops behind locked doors. TestPlayer
 * acts as a client and calls the server's services, Do reaches into the stored player to prepare
 * or read data, and Refusal returns the error code of a call that must fail. In the transfer tests
 * a device name leads to a player: issue gives that player a code and password, and usecode on
 * another device links that device to the same player.
 */
using System.Security.Cryptography;
using Hemline.GameServer;

namespace Hemline.Tests;

public class HubServerTests : PlayedServer
{
    const int Tin = 202001, DollWorkshopStage = 1020105, Copied = 1, Moved = 2;

    [Fact]
    public void A_newcomer_finds_a_wardrobe_two_heroines_and_open_doors()
    {
        var mabel = SignIn("mabel");
        Assert.Equal([1, 4], mabel.Do(player => player.Get<Heroines>().All.Keys.Order().ToArray()));
        Assert.InRange(mabel.Do(player => player.Items.Count(item => item.Type == ItemType.Equip)), 60, 90);
        Assert.Equal(8, mabel.Do(player => player.Level));
        Assert.Equal(SystemStatus.Unlocked, mabel.Do(player => player.Get<Systems>().All[SystemID.Missions]));
    }

    [Fact]
    public void A_used_item_is_gone_once_and_gives_what_it_holds()
    {
        var mabel = SignIn("mabel");
        mabel.User.useitem([Tin, 2]);
        // She starts with 3 tins and 128,450 gold. Two tins pay 500 each, leaving 1 tin and
        // 129,450 gold.
        Assert.Equal((1, 128_450 + 2 * 500), (mabel.Count(Tin), mabel.Count(ItemID.Gold)));
    }

    [Theory]
    [InlineData(Tin, 4)]
    [InlineData(Tin, 0)]
    [InlineData(Tin, -1)]
    [InlineData(Tin, long.MaxValue)]
    [InlineData(7, 1)]
    [InlineData(ItemID.Gold, 1)]
    [InlineData(720012, 1)]
    public void What_she_lacks_or_what_has_no_use_is_refused(long item, long num)
    {
        // She owns three tins, so 4 is just one too many, 0 and -1 are no amounts, and
        // long.MaxValue would overflow if it were multiplied by a tin's 500. Whatever the reason
        // for refusing, tins and gold must stay as they were.
        var mabel = SignIn("mabel");
        Refusal(() => mabel.User.useitem([item, num]));
        Assert.Equal((3, 128_450), (mabel.Count(Tin), mabel.Count(ItemID.Gold)));
    }

    /// Some signs are there and nobody sees them.
    [Theory]
    [InlineData("Ro\u200Bsa", false)]
    [InlineData("\u200B", false)]
    [InlineData("\u3164", false)]
    [InlineData("\uFEFFRosa", false)]
    [InlineData("Rosa\u202E", false)]
    [InlineData("Ro\u200Dsa", false)]
    [InlineData("\uFE0F", false)]
    [InlineData("\u180B\u180C", false)]
    [InlineData("👩\u200D", false)]
    [InlineData("R 👩🏽\u200D🚀", true)]
    [InlineData("🏳\uFE0F\u200D🌈", true)]
    [InlineData("葛\U000E0100木", true)]
    [InlineData("Zoë 薔薇", true)]
    public void A_name_is_what_others_see(string name, bool isAllowed)
    {
        var mabel = SignIn("mabel");
        // It depends on the neighbours: U+200D is refused between letters or at the end and
        // allowed between two emoji, and U+FE0F is refused alone but allowed after the flag.
        if (isAllowed) mabel.User.modify_nickname(name);
        else Assert.Equal(ErrorCode.NameNotAllowed, Refusal(() => mabel.User.modify_nickname(name)));
        Assert.Equal(isAllowed, mabel.Do(player => player.Get<Profile>().Nickname) == name);
    }

    [Fact]
    public void A_client_opens_only_what_her_stages_have_opened()
    {
        const string Wish = "26,1;17,0;nonsense;99,2";
        var mabel = SignIn("mabel");
        // The wish holds pairs of system and status, divided by semicolons. One part is no pair at
        // all, and the others are still answered.
        var statuses = mabel.User.setsystem(Wish);
        Assert.False(statuses.ContainsKey("26"));
        Assert.Equal(SystemStatus.Unlocked, statuses["17"]);

        mabel.Do(player => player.Get<Stages>().Grades[DollWorkshopStage] = 1);
        Assert.Equal(SystemStatus.NewUnlocked, mabel.User.setsystem(Wish)["26"]);
    }

    [Fact]
    public void An_account_from_elsewhere_opens_only_to_its_own_key()
    {
        using ECDsa mine = ECDsa.Create(ECCurve.NamedCurves.nistP256), other = ECDsa.Create(ECCurve.NamedCurves.nistP256);
        var device = SignInToken.Social + SignInToken.IdOf(mine);
        // The last two are properly signed, one by a key that the device's name wasn't made from,
        // the other by the right key but for a different name.
        string[] forged = ["", "x.y", SignInToken.Sign(other, device), SignInToken.Sign(mine, device + "0")];

        Assert.All(forged, token => Assert.Equal(ErrorCode.SignInNotProven, Refusal(() => LogInWith(token))));
        LogInWith(SignInToken.Sign(mine, device));

        void LogInWith(string token) => new TestPlayer(device) { Line = { SignIn = token } }.SignIn();
    }

    [Fact]
    public void Who_has_logged_out_is_heard_no_more()
    {
        var mabel = SignIn("mabel");
        mabel.Common.delete();
        Assert.Equal(ErrorCode.SignInAgain, Refusal(() => mabel.Tick()));
        (mabel.Line.Nonce, mabel.Line.Device) = ("", "");
        Assert.Equal(ErrorCode.SignInAgain, Refusal(() => mabel.Tick()));
    }

    [Fact]
    public void A_moved_account_leaves_its_old_device()
    {
        var mabel = SignIn("old phone");
        var desk = new TestPlayer("desk");
        var (code, password) = mabel.Common.issue(Moved);
        // A note that is found after a week opens nothing.
        Wait(7 * Calendar.DaySeconds);
        Assert.Equal(ErrorCode.WrongCode, Refusal(() => desk.Common.usecode(code, password, Moved)));

        (code, password) = mabel.Common.issue(Moved);
        Assert.Equal(ErrorCode.WrongCode, Refusal(() => desk.Common.usecode(code, "WRONG", Moved)));
        mabel.Developer.drop(1);
        // The password is taken in lower case too, and the one wrong try before did no harm. A
        // code for a move works once, so the same words fail in the next line.
        desk.Common.usecode(code, password.ToLowerInvariant(), Moved);
        Assert.Equal(ErrorCode.WrongCode, Refusal(() => desk.Common.usecode(code, password, Moved)));

        Assert.Equal(ErrorCode.SignInAgain, Refusal(() => mabel.Tick()));
        Assert.Equal(mabel.Id, SignIn("desk").Id);
        Assert.NotEqual(mabel.Id, SignIn("old phone").Id);
    }

    /// Of its password, the version before kept no more than its SHA-256.
    [Fact]
    public async Task A_code_from_the_version_before_still_opens()
    {
        var phone = SignIn("old phone");
        await TestServer.Current.For(phone.Id, (_, world) =>
        {
            world.Rows<TransferCode>().Save(new("ABCDEFGHJK", "65db9b71e23857fe5cf65d1d7c1cc18125214655aff8756d7b433e2603de37a1", phone.Id, Leaving: "", Now));
            return true;
        });
        // The stored row holds only a hash, so the typed password has to be hashed the old way
        // before it can be compared.
        new TestPlayer("desk").Common.usecode("ABCDEFGHJK", "RIBBON22", Copied);
        Assert.Equal(phone.Id, SignIn("desk").Id);
    }

    [Fact]
    public void An_old_code_takes_no_device_from_whoever_plays_there_now()
    {
        var (code, password) = SignIn("old phone").Common.issue(Moved);
        var ada = SignIn("ada's phone");
        var (hers, herPassword) = ada.Common.issue(Moved);
        // Ada's account now lives on the old phone. When the first owner's code is used, that move
        // must not clear a device which has passed to someone else.
        new TestPlayer("old phone").Common.usecode(hers, herPassword, Moved);

        new TestPlayer("desk").Common.usecode(code, password, Moved);
        Assert.Equal(ada.Id, SignIn("old phone").Id);
    }

    [Fact]
    public void A_code_ends_with_the_fifth_wrong_password()
    {
        var (code, password) = SignIn("old phone").Common.issue(Copied);
        var thief = new TestPlayer("thief");
        string[] words = [.. Enumerable.Repeat("WRONG", 5), password];
        // The order matters: five wrong tries use the code up, so the right password fails as the
        // sixth.
        Assert.All(words, word => Assert.Equal(ErrorCode.WrongCode, Refusal(() => thief.Common.usecode(code, word, type: null))));
    }

    [Fact]
    public void Of_many_codes_only_the_last_few_are_kept()
    {
        var phone = SignIn("old phone");
        // ToArray issues the eight codes here and only once, each a second after the last. Indexes
        // 3 to 7 survive, so five are kept: number 2 is refused and 3 still works.
        var all = Enumerable.Range(0, 8).Select(_ =>
        {
            Wait(1);
            return phone.Common.issue(Copied);
        }).ToArray();
        Assert.Equal(ErrorCode.WrongCode, Refusal(() => new TestPlayer("desk").Common.usecode(all[2].code, all[2].password, Copied)));
        new TestPlayer("desk").Common.usecode(all[3].code, all[3].password, Copied);
        Assert.Equal(phone.Id, SignIn("desk").Id);
    }

    /// A player's number is all that others know of her.
    [Fact]
    public async Task A_device_that_happens_to_lead_to_a_players_number_is_not_hers()
    {
        var mabel = SignIn("mabel");
        // This is the number that the thief's device would be given first. Handing it to mabel's
        // session forces a clash, so the server must find another number and keep to it at the
        // next sign-in.
        var taken = DeviceOwner.FirstPlayerOf("thief");
        await TestServer.Current.For(mabel.Id, (_, world) =>
        {
            var hers = world.Rows<GameServer.Session>().Find(mabel.Id)!;
            world.Rows<GameServer.Session>().Save(hers with { Player = taken });
            return true;
        });
        var thief = SignIn("thief");
        Assert.NotEqual(taken, thief.Id);
        Assert.Equal(thief.Id, SignIn("thief").Id);
        Assert.Equal(mabel.Id, SignIn("mabel").Id);
    }

    /// Each of these pays, so a game that was changed could ask for it before its time.
    [Fact]
    public void Nothing_is_earned_or_bought_behind_a_door_that_is_still_shut()
    {
        var mabel = SignIn("mabel");
        mabel.Do(player => player.Get<Systems>().All.Clear());
        foreach (var shop in new[] { ExChangeShopInfo.Contest, ExChangeShopInfo.Arena, ExChangeShopInfo.Gallery, ExChangeShopInfo.Tower })
        {
            var ware = ExChangeItemsTemplate.GetAllDatasInTime(shop, Now).First(ware => ware.ExChangeItemType == ExChangeItemType.Clothes);
            mabel.Do(player => player.Grant(ExChangeBaseTemplate.Row(shop).CostID, ware.Price));
            // She can pay for the ware, so the closed system must be the reason. The same purchase
            // goes through once it is opened.
            Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Shop.exchange(shop, ware.ID, 1)));
            mabel.Do(player => player.Get<Systems>().All[ExChangeBaseTemplate.Row(shop).System] = SystemStatus.NewUnlocked);
            mabel.Shop.exchange(shop, ware.ID, 1);
        }
        // The loop has opened the shops' systems, so they are shut again before the gallery and
        // the gifts are tried.
        mabel.Do(player => player.Get<Systems>().All.Clear());
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Gallery.praise(mabel.Gallery.getnewlist(0)[0].keyname)));
        Assert.Equal(ErrorCode.NotOpen, Refusal(() => mabel.Friend.sendpower([mabel.Friend.get().data!.friendlist![0].openid])));
    }
}
