/*
 * Runs a small web server in place of the platform and checks both ways of asking it: RequestApi,
 * BatchApi and CoreApi directly, and the older kit behind Nuq.Nuq. The server writes each request
 * into heard as one line and replies with whatever status and answer hold at that moment, so a
 * test sets these before it asks. The older kit takes its access from SdkPlugin, which is static:
 * it must be initialized with a Phone before Nuq.Nuq is used, and DisposeAsync signs the player
 * out again.
 */
using System.ComponentModel;
using System.Reflection;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.Logging;
using Nuq;
using Nuq.Api;

namespace Hemline.Tests;

/// What arrives at the platform.
public sealed class PublisherApiTests : IAsyncLifetime
{
    readonly WebApplication web = Build();
    readonly List<string> heard = [];
    /// <summary>
    /// Gets the path of the request and returns the body. The default is a reply without entries,
    /// which the questions about people, messages and the like can all read.
    /// </summary>
    Func<string, string> answer = _ => """{"entry":[]}""";
    int status = 200;

    static WebApplication Build()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        // Port 0 lets the system choose a free one, so tests that run side by side don't collide.
        // The real address is known only after StartAsync.
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        return builder.Build();
    }

    public async ValueTask InitializeAsync()
    {
        PlayerPrefsEX.Open(Path.Combine(Scratch.Folder(), "settings.json"));
        web.Run(async context =>
        {
            var request = context.Request;
            var signed = $"{request.Headers.Authorization}";
            // A request that names mabel as requestor is for her, any other is for us.
            var who = signed.Contains("xoauth_requestor_id=\"mabel\"") ? "for her" : "for us";
            using var body = new StreamReader(request.Body);
            var question = $"{request.Method} {context.Features.Get<IHttpRequestFeature>()!.RawTarget} {who}{(signed.Contains("oauth_token=") ? "" : ", alone")} {await body.ReadToEndAsync()}".Trim();
            // Several arrive at once.
            lock (heard) heard.Add(question);
            context.Response.StatusCode = status;
            // A 204 may not have a body, and the server would throw if one were written.
            if (status != 204) await context.Response.WriteAsync(answer(request.Path));
        });
        await web.StartAsync();
    }

    public ValueTask DisposeAsync()
    {
        // Nobody else's game has a publisher.
        SdkPlugin.Initialize(Phone.With(Access with { Login = new() }));
        return web.DisposeAsync();
    }

    /// <summary>
    /// Built anew at each use, because the address exists only once the server runs. The security
    /// token is 31 minutes old, which is old enough to be renewed before it is used.
    /// </summary>
    PlatformAccess Access => new(
        new(web.Urls.First()), new("http", new Uri(web.Urls.First()).Authority, "/api/"), new("hemline", "Hemline", "Sandbox", "key", "secret", "dev"),
        new("mabel", "mabel-there", new("token", "secret"), new("old", DateTime.UtcNow.AddMinutes(-31))));

    [Fact]
    public async Task Each_question_goes_where_the_platform_expects_it()
    {
        var (hers, ours) = (new RequestApi(Access), new BatchApi(Access));
        (Task Question, string Heard)[] asked =
        [
            (hers.GetMyProfile(), "GET /api/people/@me/@self for her"),
            (hers.GetMyFriends(new() { count = 20, startIndex = 1, fields = ["id", "nickname"], hasApp = true }), "GET /api/people/@me/@friends?fields=id%2Cnickname&count=20&startIndex=1&filterBy=hasApp&filterOp=equals&filterValue=true for her"),
            (ours.GetFriend("rose", "../odile?"), "GET /api/people/rose/@friends/..%2Fodile%3F for us, alone"),
            (hers.PostActivity(new("Sewn")), """POST /api/activities/@me/@self/@app for her {"title":"Sewn"}"""),
            (ours.PostMessage(new("Hello", "", ["rose"], [])), """POST /api/messages/@me/@outbox for her, alone {"title":"Hello","body":"","recipients":["rose"],"urls":[]}"""),
            (hers.PutInspection("7", "lace"), """PUT /api/inspection/@app/7 for her {"data":"lace"}"""),
            (hers.DeleteInspection("7", "8"), "DELETE /api/inspection/@app/7,8 for her"),
            (hers.GetThumbnail(["rose"], new() { size = ThumbnailSize.Huge, adjustVga = true }), "GET /api/thumbnail/@app/rose?size=huge&adjust_vga=on for her"),
            (hers.ExistsInMyIgnorelist("rose"), "GET /api/ignorelist/@me/@all/rose for her"),
            (new CoreApi(Access.Platform, Access.Settings).GetConfig(), """POST /v1/api/android for us, alone {"command":"Config.Get","params":{}}"""),
            (ours.GetProfile("@me"), "GET /api/people/@me/@self for her, alone"),
            (ours.GetPayment("mabel", "42"), "GET /api/payment/mabel/@self/@app/42 for us, alone"),
        ];
        // All the questions are already under way when the array has been built, and they may
        // arrive in any order. That is why both sides are sorted before they are compared.
        foreach (var (question, _) in asked) await question;
        Assert.Equal(asked.Select(each => each.Heard).Order(), heard.Order());
    }

    /// Strangers choose some of these ids.
    [Fact]
    public void An_id_that_would_lead_elsewhere_is_not_asked_for()
    {
        foreach (var id in (string[])["", ".", ".."]) Assert.Throws<ArgumentException>(() => { _ = new BatchApi(Access).GetPayment(id, "42"); });
        foreach (var id in (string[])["", ".."]) Assert.Throws<ArgumentException>(() => { _ = new RequestApi(Access).PutInspection(id, "lace"); });
        Assert.Empty(heard);
    }

    /// <summary>
    /// The entry may be an object or a list. A number is read as a text id, "1" as a total of 1,
    /// and an age of false does no harm. An empty object and an empty body both give no entry and
    /// no total.
    /// </summary>
    [Theory]
    [InlineData("""{"entry":{"id":5,"nickname":"Mabel","hasApp":true,"age":false,"birthday":"2001-04-01"},"totalResults":"1"}""", "5", 1)]
    [InlineData("""{"entry":[{"id":"a","nickname":"A"},{"id":"b","nickname":"B"}]}""", "a", null)]
    [InlineData("{}", null, null)]
    [InlineData("", null, null)]
    public async Task One_entry_several_or_none_are_read_alike(string said, string? first, int? total)
    {
        answer = _ => said;
        var people = await new RequestApi(Access).GetMyFriends();
        Assert.Equal((first, total, 200), (people.GetFirstEntry()?.id, people.totalResults, people.statusCode));
    }

    /// An old security token is renewed first, and wrapped answers are unwrapped.
    [Fact]
    public async Task A_third_server_hears_who_is_asking()
    {
        // Only the makeRequest path gets the wrapped reply, with its prefix that isn't JSON and
        // the address as key. Every other path gets a new security token.
        answer = path => path == "/gadgets/makeRequest" ? """throw 1; < don't be evil' >{"http://third.example/":{"rc":200,"body":"lace"}}"""
            : """{"code":"ok","result":{"user_id":"mabel","oauth_token":"","oauth_token_secret":"","st":"new/+"}}""";
        var said = await new BatchApi(Access).PostMakeRequest("http://third.example/", new() { ["a b"] = "1&2" });
        Assert.Equal((200, 200, "lace"), (said.statusCode, said.rc, said.body));
        // The renewal has to arrive first, since the second request carries the token that it
        // brought.
        Assert.Equal("""POST /v1/api/android for us, alone {"command":"User.St","params":{"profile_id":"mabel-there","app_id":"hemline"}}""", heard[0]);
        // Encoded twice: the pair becomes a%20b=1%262 as a form, and that whole text is then
        // escaped as the value of postData, which turns each percent sign into %25.
        Assert.Contains("&postData=a%2520b%3D1%25262&", heard[1]);
        Assert.EndsWith("&st=new/+", heard[1]);
    }

    [Fact]
    public async Task A_refusal_is_no_player()
    {
        // Any code but ok makes CheckUser throw, though the status is 200, and IsFailure must
        // recognize that exception.
        answer = _ => """{"code":"no"}""";
        Assert.True(CoreApi.IsFailure(await Assert.ThrowsAnyAsync<Exception>(() => new CoreApi(Access.Platform, Access.Settings).CheckUser("mabel-there"))));
    }

    [Fact]
    public async Task Test_accounts_sign_in_only_where_nothing_is_real()
    {
        answer = _ => """{"error":0,"data":{"memberId":"7"}}""";
        Assert.Equal("7", (await new CoreApi(Access.Platform, Access.Settings).Login("mabel", "lace", isRated: false)).data.memberId);
        Assert.Contains("message=Auth.LoginTestClient&appid=&params=%7B%22loginId%22%3A%22mabel%22%2C%22password%22%3A%22lace%22%2C%22jpStatus%22%3A%221%22%2C%22isRated%22%3A%220%22", heard[0]);
        // In release mode the call itself throws, before there is a task.
        Assert.Throws<InvalidOperationException>(() => { _ = new CoreApi(Access.Platform, Access.Settings with { developmentMode = "release" }).Login("mabel", "lace", isRated: false); });
    }

    [Fact]
    public void The_older_kit_asks_in_its_own_words()
    {
        SdkPlugin.Initialize(Phone.With(Access));
        var (hers, ours) = (Nuq.Nuq.RequestApi, Nuq.Nuq.BatchApi);
        var friends = hers.RequestFriends();
        (friends.Fields, friends.Count, friends.StartIndex, friends.HasApp) = (["id", "nickname"], 20, 1, true);
        // Taking the wish back must remove the whole filter from the address, not send it as
        // false.
        friends.HasApp = false;
        var portraits = ours.RequestThumbnail("rose", ThumbnailSize.Normal, isAdjustVga: true);
        // Replaces the single id given above, and the ids are then joined by a comma.
        portraits.Pid = ["rose", "odile"];

        (Func<NuqResponse> Question, string Heard)[] asked =
        [
            (hers.RequestProfile().Execute, "GET /api/people/@me/@self?fields= for her"),
            (friends.Execute, "GET /api/people/@me/@friends?fields=id%2Cnickname&count=20&startIndex=1 for her"),
            (hers.CheckIgnoredUser("rose").Execute, "GET /api/ignorelist/@me/@all/rose for her"),
            (hers.RequestThumbnail("rose", ThumbnailSize.Normal, isAdjustVga: false).Execute, "GET /api/thumbnail/@app/rose?size=Normal for her"),
            (portraits.Execute, "GET /api/thumbnail/@app/rose,odile?size=Normal&adjustVga=on for us, alone"),
            (hers.UpdateUserText("7", "lace").Execute, """PUT /api/inspection/@app/7 for her {"data":"lace"}"""),
            (hers.DeleteUserText("7").Execute, "DELETE /api/inspection/@app/7 for her"),
            (hers.PostActivity("Sewn").Execute, """POST /api/activities/@me/@self/hemline for her {"title":"Sewn"}"""),
            (ours.PostMessage("Hello", "", ["rose"], [new("tea", UrlType.Canvas)]).Execute, """POST /api/messages/@me/@outbox for us, alone {"title":"Hello","body":"","recipients":["rose"],"urls":[{"value":"tea","type":"canvas"}]}"""),
            (hers.PostPayment(new() { Status = PaymentStatus.Published, PaymentItems = [new("480", "Diamonds", 480, 1)] }).Execute,
                """POST /api/payment/@me/@self/@app for her {"status":1,"paymentItems":[{"itemId":"480","itemName":"Diamonds","unitPrice":480,"quantity":1}]}"""),
            (ours.RequestPayment("mabel", "42").Execute, "GET /api/payment/mabel/@self/@app/42 for us, alone"),
        ];
        // Execute waits for its answer and the questions run one after another, so heard can be
        // compared in order here.
        foreach (var (question, _) in asked) Assert.True(question().IsSuccess);
        Assert.Equal(asked.Select(each => each.Heard), heard);
    }

    [Fact]
    public void The_older_kit_reads_what_the_platform_writes()
    {
        SdkPlugin.Initialize(Phone.With(Access));
        answer = _ => """{"entry":{"textId":7,"data":"lace","status":"1","ctime":"2019-04-01T12:30:00"}}""";
        var text = Assert.Single(Nuq.Nuq.RequestApi.RequestUserText("7").Execute().UserTexts);
        Assert.Equal(("7", "lace", UserTextStatus.Completed), (text.TextId, text.Data, text.Status));
        // The converter belongs to the property, not to DateTime, so it has to be looked up
        // through TypeDescriptor. It must write the time just as the platform sent it.
        Assert.Equal("2019-04-01T12:30:00", TypeDescriptor.GetProperties(text)[nameof(text.CreatedTime)]!.Converter.ConvertToInvariantString(text.CreatedTime));

        answer = _ => """{"entry":{"id":"rose","nickname":"Rose","birthday":"2001-04-01","addresses":{"formatted":"Quince Street"}},"totalResults":3}""";
        var people = Nuq.Nuq.BatchApi.RequestFriends("mabel").Execute();
        // The total is what the platform says, even with one entry, and the missing number per
        // page becomes 0. A lone address is read as a list of one, and the birthday is a text with
        // midnight added.
        Assert.Equal((3, 0, "2001-04-01 00:00:00", "Quince Street"), (people.TotalResults, people.ItemsPerPage, people.Persons[0].Birthday, people.Persons[0].Addresses[0].Formatted));
        Assert.Equal(new DateTime(2001, 4, 1), people.Persons[0].Compat().birthday);

        // Whether that is paid, nobody knows.
        answer = _ => """{"entry":{"paymentId":"42"}}""";
        Assert.Throws<InvalidOperationException>(() => Nuq.Nuq.BatchApi.RequestPayment("mabel", "42").Execute());
    }

    [Fact]
    public void A_refusal_is_an_answer_and_guests_are_asked_in()
    {
        var phone = Phone.With(Access);
        SdkPlugin.Initialize(phone);
        (status, answer) = (405, _ => "not for guests");
        // The older kit returns a refusal as a response and doesn't throw. With 405 it also asks
        // the device, once, to open the upgrade dialog for guests.
        var refusal = Nuq.Nuq.RequestApi.RequestFriends().Execute();
        Assert.Equal((405, false, "not for guests"), (refusal.ResponseCode, refusal.IsSuccess, refusal.ErrorMessage));
        Assert.Empty(refusal.Persons);
        Assert.Equal("OpenUpgradeDialogForGuest", Assert.Single(((Phone)phone).Asked));

        status = 204;
        Assert.Null(Nuq.Nuq.RequestApi.RequestFriends().Execute().ErrorMessage);

        // The two requests above are still in the list, and the next checks need it empty to show
        // that neither was sent.
        heard.Clear();
        Assert.Throws<ArgumentException>(() => new NuqMessageRequest(Nuq.Nuq.BatchApi) { Method = "post" }.Execute());
        Assert.Throws<ArgumentException>(() => Nuq.Nuq.RequestApi.RequestFriends().Method = "");
        Assert.Empty(heard);

        using var isOver = new ManualResetEventSlim();
        answer = _ =>
        {
            // Holds the reply back until the test has seen the timeout. Set then lets this request
            // finish, so that the server can stop.
            isOver.Wait();
            return "{}";
        };
        // With the 204 from before, the server wouldn't call answer and so wouldn't wait.
        status = 200;
        var hasty = Nuq.Nuq.RequestApi.RequestFriends();
        hasty.Timeout = 50;
        Assert.Throws<TimeoutException>(() => hasty.Execute());
        isOver.Set();
    }

    [Fact]
    public void Whoever_goes_on_meanwhile_hears_what_came_of_it()
    {
        SdkPlugin.Initialize(Phone.With(Access));
        // Kept so that the finally block can put it back, or whatever runs on this thread later
        // would inherit the context of the loop.
        var outside = SynchronizationContext.Current;
        Loop.Start(stepped: true);
        try
        {
            List<string> told = [];
            Nuq.Nuq.RequestApi.RequestProfile().ExecuteAsync(response => told.Add($"{response.ResponseCode}"), _ => told.Add("error"), () => told.Add("over"));
            // The first answer must be in before answer is changed below.
            for (var frame = 0; frame < 10; frame++) Loop.Frame();
            answer = _ => "no JSON";
            Nuq.Nuq.RequestApi.RequestProfile().ExecuteAsync(_ => told.Add("success"), error => told.Add(error.GetType().Name), () => told.Add("over"));
            for (var frame = 0; frame < 10; frame++) Loop.Frame();
            // Each request tells either its success or its error, and then that it is over.
            Assert.Equal(["200", "over", "JsonException", "over"], told);
        }
        finally
        {
            SynchronizationContext.SetSynchronizationContext(outside);
        }
    }

    /// <summary>
    /// Only the code with a number before it gets the Japanese explanation, and any other text is
    /// passed on as it came.
    /// </summary>
    [Theory]
    [InlineData("INVALID_GADGET_TOKEN", "INVALID_GADGET_TOKEN")]
    [InlineData("400 INVALID_GADGET_TOKEN", "INVALID_GADGET_TOKEN セキュリティトークンが不正です")]
    [InlineData("closed", "closed")]
    public void Why_a_third_server_wasnt_asked(string said, string read)
    {
        // A fresh token is needed here. An old one would be renewed first, and that request would
        // meet the 400 as well.
        SdkPlugin.Initialize(Phone.With(Access with { Login = Access.Login with { securityToken = new("fresh", DateTime.UtcNow) } }));
        (status, answer) = (400, _ => said);
        Assert.Equal(read, Nuq.Nuq.RequestApi.PostMakeRequest("http://third.example/", []).Execute().Data);
    }

    /// A device on which the publisher's part remembers only what it was asked to do.
    public class Phone : DispatchProxy
    {
        /// <summary>
        /// DispatchProxy creates the object through a constructor without parameters, so With fills
        /// this in afterwards.
        /// </summary>
        PlatformAccess access = null!;

        public List<string> Asked { get; } = [];

        public static INativePlugin With(PlatformAccess access)
        {
            // The created object is both an INativePlugin and a Phone, which is what makes the
            // cast possible, here and in the tests that read Asked.
            var phone = Create<INativePlugin, Phone>();
            ((Phone)phone).access = access;
            return phone;
        }

        protected override object? Invoke(MethodInfo? method, object?[]? arguments)
        {
            // Recognized by its return type, whatever the method is called, and not noted, so
            // Asked holds only the other calls.
            if (method!.ReturnType == typeof(PlatformAccess)) return access;
            Asked.Add(method.Name);
            return null;
        }
    }
}
