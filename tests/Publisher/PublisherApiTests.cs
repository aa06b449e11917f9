using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.Extensions.Logging;
using Nuq;

namespace Hemline.Tests;

/// What arrives at the platform.
public sealed class PublisherApiTests : IAsyncLifetime
{
    readonly WebApplication web = Build();
    readonly List<string> heard = [];
    Func<string, string> answer = _ => """{"entry":[]}""";

    static WebApplication Build()
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls("http://127.0.0.1:0");
        return builder.Build();
    }

    public async ValueTask InitializeAsync()
    {
        web.Run(async context =>
        {
            var request = context.Request;
            var signed = $"{request.Headers.Authorization}";
            var who = signed.Contains("xoauth_requestor_id=\"mabel\"") ? "for her" : "for us";
            using var body = new StreamReader(request.Body);
            heard.Add($"{request.Method} {context.Features.Get<IHttpRequestFeature>()!.RawTarget} {who}{(signed.Contains("oauth_token=") ? "" : ", alone")} {await body.ReadToEndAsync()}".Trim());
            await context.Response.WriteAsync(answer(request.Path));
        });
        await web.StartAsync();
    }

    public ValueTask DisposeAsync() => web.DisposeAsync();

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
        answer = path => path == "/gadgets/makeRequest" ? """throw 1; < don't be evil' >{"http://third.example/":{"rc":200,"body":"lace"}}"""
            : """{"code":"ok","result":{"user_id":"mabel","oauth_token":"","oauth_token_secret":"","st":"new/+"}}""";
        var said = await new BatchApi(Access).PostMakeRequest("http://third.example/", new() { ["a b"] = "1&2" });
        Assert.Equal((200, 200, "lace"), (said.statusCode, said.rc, said.body));
        Assert.Equal("""POST /v1/api/android for us, alone {"command":"User.St","params":{"profile_id":"mabel-there","app_id":"hemline"}}""", heard[0]);
        Assert.Contains("&postData=a%2520b%3D1%25262&", heard[1]);
        Assert.EndsWith("&st=new/+", heard[1]);
    }

    [Fact]
    public async Task A_refusal_is_no_player()
    {
        answer = _ => """{"code":"no"}""";
        Assert.True(CoreApi.IsFailure(await Assert.ThrowsAnyAsync<Exception>(() => new CoreApi(Access.Platform, Access.Settings).CheckUser("mabel-there"))));
    }

    [Fact]
    public async Task Test_accounts_sign_in_only_where_nothing_is_real()
    {
        answer = _ => """{"error":0,"data":{"memberId":"7"}}""";
        Assert.Equal("7", (await new CoreApi(Access.Platform, Access.Settings).Login("mabel", "lace", isRated: false)).data.memberId);
        Assert.Contains("message=Auth.LoginTestClient&appid=&params=%7B%22loginId%22%3A%22mabel%22%2C%22password%22%3A%22lace%22%2C%22jpStatus%22%3A%221%22%2C%22isRated%22%3A%220%22", heard[0]);
        Assert.Throws<InvalidOperationException>(() => { _ = new CoreApi(Access.Platform, Access.Settings with { developmentMode = "release" }).Login("mabel", "lace", isRated: false); });
    }
}
