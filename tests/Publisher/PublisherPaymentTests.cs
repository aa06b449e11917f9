/*
 * Checks payments that go through the publisher's platform, against a platform server that the
 * constructor starts over the same folder that SignInThere reads. A test walks one path: Order
 * places a payment there as the platform user, Pay posts to its transaction address, and Told
 * hands its ids to PublisherPayments.Take. True from Told means that the matter is settled, by
 * rubies or by an UnclearPayment row; false leaves the order open, so that it can be told again.
 */
using System.Text.Json.Nodes;
using Hemline.GameServer;
using Hemline.Platform;
using Nuq;

namespace Hemline.Tests;

public sealed class PublisherPaymentTests : PlayedServer, IDisposable
{
    readonly PlatformServer platform;
    readonly TestPlayer mabel;
    /// <summary>
    /// Taken after the sign-in, so that the tests measure what a payment adds and need not know the
    /// purse she starts with.
    /// </summary>
    readonly int before;

    public PublisherPaymentTests()
    {
        platform = PlatformServer.Start(Folder).Result;
        mabel = SignIn("mabel");
        before = mabel.Count(ItemID.Ruby);
    }

    static string Folder => Path.Combine(TestServer.Current.Options.Data, PublisherCallback.Papers);

    public void Dispose()
    {
        // The timeout is static and outlives the test. A failed assertion would skip the reset
        // inside the slow-platform test, so it is set back here too.
        RestApi.timeoutSeconds = 15;
        platform.DisposeAsync().AsTask().Wait();
    }

    [Fact]
    public async Task What_was_paid_there_arrives_once_however_often_it_is_told()
    {
        var order = await Order("480", 480);
        // Nothing is paid yet, and this early question must not close the order: the same one
        // succeeds below.
        Assert.False(await Told(order));

        await Pay(order);
        // Three calls at the same time answer true, yet one payment and one row's total of rubies
        // arrive.
        Assert.All(await Task.WhenAll(Told(order), Told(order), Told(order)), Assert.True);
        Assert.True(mabel.Hears(SyncFlag.Payment));
        Assert.Equal("normal_480", Assert.Single(mabel.Payment.get().datas).productid);
        Assert.Equal(before + StoreTemplate.Row("normal_480").Total, mabel.Count(ItemID.Ruby));
    }

    /// The price of 9,800 is 9,800, whatever somebody has written into her order. But her money is there, so nobody forgets it.
    [Theory]
    [InlineData("9800", 1, 1)]
    [InlineData("480", 479, 1)]
    [InlineData("480", 480, 0)]
    [InlineData("gold", 480, 1)]
    public async Task Whoever_pays_less_than_we_ask_gets_nothing_before_somebody_has_looked(string product, int price, int quantity)
    {
        // Each case breaks one thing: 1 for the 9,800, one short at 479, a quantity of 0 that
        // makes the sum 0, and a product "gold" whose price is that of the 480, so that its name
        // alone must hold it back.
        var order = await Order(product, price, quantity);
        await Pay(order);
        Assert.True(await Told(order));
        // Told again, it is still settled, and Assert.Single below shows that no second letter was
        // written.
        Assert.True(await Told(order));
        Assert.Equal(before, mabel.Count(ItemID.Ruby));
        Assert.Equal(order.paymentId, Assert.Single(mabel.Letters("Publisher.Unclear")).Text);
        Assert.Equal(mabel.Id, (await Unclear(order))?.Player);
    }

    [Fact]
    public async Task What_nobody_here_has_ordered_is_kept_and_not_told_for_ever()
    {
        var order = await Order("480", 480, player: "nobody");
        await Pay(order);
        Assert.True(await Told(order));
        // The callback named a player that doesn't exist here; the row is kept with an empty
        // player instead of that name.
        Assert.Equal("", (await Unclear(order))?.Player);
    }

    Task<UnclearPayment?> Unclear(Nuq.Payment order) => TestServer.Current.For(mabel.Id, (_, world) => world.Rows<UnclearPayment>().Find(order.paymentId!));

    [Fact]
    public async Task A_platform_that_is_slow_lies_or_breaks_down_costs_nobody_anything()
    {
        var order = await Order("480", 480);
        await Pay(order);
        // Cuts the 60 seconds of the first behaviour short; it must run out before that answer
        // comes.
        RestApi.timeoutSeconds = 0.2;
        Behaviour[] bad =
        [
            new(Seconds: 60), new(Status: 500), new(Says: "no JSON"), new(Says: "null"), new(Says: """{"entry":[{"paymentId":"another","status":2}]}"""),
            new(LosesAnswers: true),
        ];
        foreach (var behaviour in bad)
        {
            platform.Behaviour = behaviour;
            Assert.False(await Told(order));
        }
        Assert.Equal(before, mabel.Count(ItemID.Ruby));

        platform.Behaviour = new();
        RestApi.timeoutSeconds = 15;
        // The same order once more, now answered properly: the failures before gave nothing and
        // didn't close it either.
        Assert.True(await Told(order));
        Assert.Equal(before + StoreTemplate.Row("normal_480").Total, mabel.Count(ItemID.Ruby));
    }

    [Fact]
    public async Task An_order_whose_answer_is_lost_is_not_given_again()
    {
        var shop = new RequestApi(SignInThere());
        platform.Behaviour = new(LosesAnswers: true);
        await Assert.ThrowsAnyAsync<HttpRequestException>(() => shop.PostPayment(new()));
        // The caller saw an exception although the platform had entered the order. A request that
        // was sent again would have left two entries in the books.
        var books = JsonNode.Parse(File.ReadAllText(Path.Combine(Folder, "publisher-books.json")))!;
        Assert.Single(books["Payments"]!.AsObject());
    }

    async Task<Nuq.Payment> Order(string product, int price, int quantity = 1, string? player = null)
    {
        // The player's id travels inside the callback address. Told calls Take directly, so these
        // tests don't depend on anything listening there.
        var order = new Nuq.Payment { callbackUrl = PublisherCallback.For("http://127.0.0.1:9/", player ?? mabel.Id), paymentItems = [new(product, "Diamonds", price, quantity)] };
        return (await new RequestApi(SignInThere()).PostPayment(order)).GetFirstEntry()!;
    }

    /// As she does on the page.
    static Task Pay(Nuq.Payment order) => CoreApi.RawRequest(HttpMethod.Post, $"{order.transactionUrl}/Good", null, null, OAuthKind.None, new("", ""));

    static Task<bool> Told(Nuq.Payment order) => PublisherPayments.Take(TestServer.Current, order.userId!, order.paymentId!);

    static PlatformAccess SignInThere()
    {
        var access = PlatformAccess.Read(Folder)!;
        var user = new CoreApi(access.Platform, access.Settings).CheckUser("mabel-there").Result.result;
        return access with { Login = new(user.user_id, "mabel-there", new(user.oauth_token, user.oauth_token_secret)) };
    }
}
