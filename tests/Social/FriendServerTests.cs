/*
 * Tests friendships on the server, between players and with the neighbours from
 * PVPStrangerTemplate who keep a newcomer company. Friends are made by invite and then operator,
 * which accepts or turns down; sendpower gives pep once a day, and delete ends it for both. Where
 * a state would take many calls, Do writes straight into a player's Friends. The neighbours share
 * the lists with players but give way to them, so some tests filter them out with Players.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class FriendServerTests : PlayedServer
{
    [Fact]
    public void Two_players_meet_help_each_other_and_part_on_both_sides()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        mabel.Friend.invite(odile.Id);
        // Asking twice leaves one request, and the numbers sent twice below also count once.
        mabel.Friend.invite(odile.Id);
        Assert.Single(odile.Friend.get().data!.applylist!, friend => friend.openid == mabel.Id);

        Assert.Contains(odile.Friend.@operator([mabel.Id, mabel.Id], approve: 1).friendlist!, friend => friend.openid == mabel.Id);
        Assert.Contains(Players(mabel), friend => friend == odile.Id);
        Assert.Equal(ErrorCode.FriendsAlready, Refusal(() => mabel.Friend.invite(odile.Id)));
        Assert.Equal(ErrorCode.HerOwnNumber, Refusal(() => mabel.Friend.invite(mabel.Id)));

        Assert.Equal([odile.Id], mabel.Friend.sendpower([odile.Id, odile.Id]));
        Assert.Equal(ErrorCode.PepIsSent, Refusal(() => mabel.Friend.sendpower([odile.Id])));
        // One gift has reached Odile, though her number stood twice in the list.
        Assert.Equal(1, odile.Gift.getcount().user_count);
        Wait(86_400);
        Assert.Equal([odile.Id], mabel.Friend.sendpower([odile.Id]));

        odile.Friend.delete(mabel.Id);
        Assert.Empty(Players(mabel));
        // Odile has sent Mabel nothing, yet the code is the same: it also answers when the number
        // is no longer among her friends.
        Assert.Equal(ErrorCode.PepIsSent, Refusal(() => odile.Friend.sendpower([mabel.Id])));
    }

    /// Neither she nor whoever asks her can be pushed over the limit.
    [Fact]
    public void A_full_list_takes_nobody_on_either_side()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        string[] crowd = [.. Enumerable.Range(0, Friend_Data.Most).Select(i => SignIn($"crowd{i}").Id)];
        // She asks while both lists have room. Then one list at a time is filled, so each refusal
        // shows whose list it was.
        odile.Friend.invite(mabel.Id);
        odile.Do(player => player.Get<Friends>().All.AddRange(crowd));
        Assert.Equal(ErrorCode.NoRoomWithHer, Refusal(() => mabel.Friend.@operator([odile.Id], approve: 1)));

        odile.Do(player => player.Get<Friends>().All.Clear());
        mabel.Do(player => player.Get<Friends>().All.AddRange(crowd));
        Assert.Equal(ErrorCode.NoRoomForFriends, Refusal(() => mabel.Friend.@operator([odile.Id], approve: 1)));
        Assert.Equal(Friend_Data.Most, mabel.Friend.get().data!.friendlist!.Length);
        // Two refused answers have not used up the request, so it can be accepted once there is
        // room.
        Assert.Contains(mabel.Friend.get().data!.applylist!, friend => friend.openid == odile.Id);
    }

    /// They wave, ask and answer as players do, and make room for these.
    [Fact]
    public void Nobody_is_introduced_to_whoever_has_no_heroine_yet()
    {
        // The time is read before a new server takes the old one's place, and its clock is then
        // moved on by as much. There, players have no heroine until init_role.
        var now = (uint)Now;
        TestServer.Start(isSettled: false).Clock.Skip(now);
        var (mabel, ines) = (SignIn("mabel"), SignIn("ines"));
        mabel.Tick();
        // Without a heroine she is in no recommendation, and can't be found or looked at even by
        // her exact number.
        Assert.DoesNotContain(mabel.Id, ines.Friend.recommend().datas.Select(card => card.openid));
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => ines.Friend.search(mabel.Id)));
        Assert.Equal(ErrorCode.NobodyThere, Refusal(() => ines.User.getPlayerProfile(mabel.Id)));

        mabel.User.init_role(1);
        mabel.Tick();
        Assert.Contains(mabel.Id, ines.Friend.recommend().datas.Select(card => card.openid));
        Assert.Equal(mabel.Id, ines.User.getPlayerProfile(mabel.Id).openid);
    }

    [Fact]
    public void Whoever_begins_alone_has_neighbours()
    {
        var mabel = SignIn("mabel");
        var all = mabel.Friend.get().data!;
        Assert.All(all.friendlist!.Concat(all.applylist!), friend => Assert.NotNull(PVPStrangerTemplate.Find(friend.openid)));
        var friend = all.friendlist![0].openid;

        mabel.Friend.sendpower([friend]);
        // A neighbour returns pep at once, so Mabel has a gift waiting without anybody else
        // playing.
        Assert.Equal(1, mabel.Gift.getcount().user_count);
        Assert.NotEmpty(mabel.User.getplayerview(friend).equips);
        Assert.Equal(friend, mabel.User.getPlayerProfile(friend).openid);
        // Whom she turns down is gone, and the other one still waits.
        Assert.Equal([all.applylist![1].openid], mabel.Friend.@operator([all.applylist[0].openid], approve: 0).applylist!.Select(left => left.openid));
        // Three neighbours were there from the start, and the one she accepts makes four.
        Assert.Equal(4, mabel.Friend.@operator([all.applylist[1].openid], approve: 1).friendlist!.Length);
        Assert.DoesNotContain(mabel.Friend.delete(friend).friendlist!, left => left.openid == friend);

        string[] players = [.. Enumerable.Range(0, 6).Select(i => SignIn($"crowd{i}").Id)];
        mabel.Do(player => player.Get<Friends>().All.AddRange(players));
        // With six players on her list no neighbour is shown any more.
        Assert.Equal(players, mabel.Friend.get().data!.friendlist!.Select(left => left.openid));
    }

    /// However many move in and out, and whatever the clock does.
    [Fact]
    public void Neighbours_give_pep_only_so_often_a_day()
    {
        var mabel = SignIn("mabel");
        mabel.Friend.get();
        foreach (var neighbour in PVPStrangerTemplate.All.Take(20))
        {
            // Each time another neighbour takes the place of the last, so twenty different ones
            // are sent pep, but only six gifts come back that day.
            mabel.Do(player => player.Get<Friends>().Neighbours = [neighbour.OpenID]);
            mabel.Friend.sendpower([neighbour.OpenID]);
        }
        Assert.Equal(6, mabel.Gift.getcount().user_count);

        string[] last = [.. mabel.Do(player => player.Get<Friends>().Neighbours)];
        Wait(86_400);
        mabel.Friend.sendpower(last);
        // The clock goes back a day after pep was sent and then forward again. Neither the earlier
        // day nor the return to the later one counts as new.
        TestServer.Current.Clock.Skip(-86_400);
        Assert.Equal(ErrorCode.PepIsSent, Refusal(() => mabel.Friend.sendpower(last)));
        Wait(86_400);
        Assert.Equal(ErrorCode.PepIsSent, Refusal(() => mabel.Friend.sendpower(last)));
    }

    [Fact]
    public void A_player_who_asks_comes_in_when_neighbours_no_longer_can()
    {
        var (mabel, odile) = (SignIn("mabel"), SignIn("odile"));
        string[] neighbours = [.. PVPStrangerTemplate.All.Take(7).Select(neighbour => neighbour.OpenID)];
        // Five neighbours are friends already and two more ask, so these two and Odile can be
        // answered in one call.
        mabel.Do(player => (player.Get<Friends>().Neighbours, player.Get<Friends>().Applied) = ([.. neighbours[..5]], [.. neighbours[5..]]));
        odile.Friend.invite(mabel.Id);
        // The neighbours stand before Odile in the list, and must not keep her from being
        // accepted.
        mabel.Friend.@operator([.. neighbours[5..], odile.Id], approve: 1);
        Assert.Equal([odile.Id], Players(mabel));
        Assert.Equal(neighbours[0], mabel.Friend.search(neighbours[0]).openid);
    }

    /// <summary>
    /// Leaves out whoever is found in PVPStrangerTemplate, so that what remains are players who
    /// have signed in.
    /// </summary>
    static string[] Players(TestPlayer player) => [.. player.Friend.get().data!.friendlist!.Select(friend => friend.openid).Where(openid => PVPStrangerTemplate.Find(openid) == null)];
}
