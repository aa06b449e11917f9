using System.Text.Json;
using Hemline.GameServer;

namespace Hemline.Tests;

/// A player without a window: mabel.Salon.buyfood(301, num: 3). She has a bad line, on which every call arrives twice, at two servers of one town.
public sealed class TestPlayer : Caller
{
    readonly CallServer server = TestServer.Current;
    Letter last = Letter.Empty;
    int calls;

    public TestPlayer(string device) => Line = new(letter => TestServer.Next(server).Answer(last = letter), LocalGame.PrivateKey, device);

    public SignedLine Line { get; }

    public string Id => Line.Account;

    public LoginResponseData_Player SignIn()
    {
        var login = User.get(firebaseid: "", restype: 1);
        (Line.Account, Line.Nonce) = (login.accountid, login.noncestr);
        return login;
    }

    protected override T Ask<T>(Request request)
    {
        var text = Line.Send(request, Line.NextSequence(++calls), (long)server.Clock.At(Letter.Empty)).Result;
        var answer = Answers.Read<T>(text);
        if (answer.Status != 0) throw new Refused(answer.Status);
        if (!request.IsBeforeLogin && request.Module != "developer") Assert.Equal(text, TestServer.Next(server).Answer(last).Result);
        return answer.Data;
    }

    /// A pack from the shop, for what it costs now.
    public Shop_PurchaseInfo Buy(int pack, int num)
    {
        var row = GiftShopTemplate.Row(pack);
        return Shop.purchase(pack, row.ShopID, num, row.PriceNow);
    }

    /// For money, as she has paid it to the store.
    public PostIAPPurchaseResponseData Pay(string product) => Bring(TestStore.pay(product), product);
    public PostIAPPurchaseResponseData Bring(TestPayment paid, string product) => Payment.validate(product, paid.transactionid, paid.receipt, "Unknown");

    /// What has come about for her since the last heartbeat.
    public ulong Tick() => Game.tick(missed: null).sync_flag;
    public bool Hears(ulong flag) => (Tick() & flag) != 0;

    /// Reads or changes her behind the game's back.
    public T Do<T>(Func<Account, T> work) => server.For(Id, (player, _) => work(player)).Result;

    public void Do(Action<Account> work) => Do(player =>
    {
        work(player);
        return true;
    });

    /// Fifty of her clients do the same. How many of them aren't refused?
    public async Task<int> AtOnce(Action<Account, World> call) => (await Task.WhenAll(Enumerable.Range(0, 50).Select(_ => Task.Run(async () =>
    {
        try
        {
            return await TestServer.Next(server).For(Id, (player, world) =>
            {
                call(player, world);
                return 1;
            });
        }
        catch (Refused)
        {
            return 0;
        }
    })))).Sum();

    /// What the game has written to her, by its title.
    public Mail[] Letters(string title) =>
        server.For(Id, (_, world) => world.Rows<Mail>().Where($"Player = {Id}").Where(mail => mail.Title == title).ToArray()).Result;

    public int Count(int item) => Do(player => player.Count(item));

    /// She has won the contest before which nobody knows of that activity.
    public void HearOf(ActivityMainData activity) => Do(player => player.Get<Stages>().Grades[activity.OpenLimit] = (int)StagePingjia.SS);

    /// How that activity stands for her; null if she has no part in it.
    public T? StateOf<T>(int activity) where T : class => Activity.getAllActivityInfo().GetValueOrDefault($"{activity}") is { } state ? JsonSerializer.Deserialize<T>(state) : null;

    /// Gives her what she lacks of these, and says by which numbers she owns them.
    public long[] Own(params int[] items) => Do(player =>
    {
        foreach (var item in items.Where(item => player.Count(item) == 0)) player.Grant(item);
        return items.Select(item => player.Items.First(owned => owned.TemplateID == item).Guid).ToArray();
    });
}
