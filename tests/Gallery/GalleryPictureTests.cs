/*
 * Tests the way of a picture over HTTP against a server process of its own. Reserve signs in over
 * a signed line and obtains leave to store one picture, LayDown sends a small image with that
 * leave, and Fetch asks for a file by its public name. xunit makes a new instance for each test,
 * so each has a fresh server and folder, which Dispose ends.
 */
using System.Net;
using SkiaSharp;

namespace Hemline.Tests;

/// The folder in which the pictures of works lie.
public sealed class GalleryPictureTests : IDisposable
{
    readonly ServerProcess server = new(Scratch.Folder(), "--settled");
    readonly HttpClient http = new(SafeAddress.Way());

    string Gallery => $"{server.Address}gallery";

    async Task<VisitGalleryGetUpTextureKeyData> Reserve()
    {
        // The login goes out before there is an account. Its answer supplies the account and
        // nonce, and the line needs both before it asks for the leave.
        var line = new SignedLine(server.Send, LocalGame.PrivateKey, "mabel");
        var now = DateTimeOffset.UtcNow.ToUnixTimeSeconds();
        var login = Answers.Read<LoginResponseData_Player>(await line.Send(new("user", "get") { IsBeforeLogin = true }, "1", now)).Data;
        (line.Account, line.Nonce) = (login.accountid, login.noncestr);
        return Answers.Read<VisitGalleryGetUpTextureKeyData>(await line.Send(new("gallery", "getpreurl"), "2", now)).Data;
    }

    static byte[] Picture()
    {
        using var drawn = new SKBitmap(90, 160);
        drawn.Erase(SKColors.Pink);
        return drawn.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    /// <summary>
    /// The answer is judged by its text: status 0 means that the picture was taken.
    /// </summary>
    async Task<bool> LayDown(VisitGalleryGetUpTextureKeyData leave) => (await VisitGallery.LayDown(Gallery, leave, Picture())).Contains("\"status\":0");
    async Task<HttpStatusCode> Fetch(string name) => (await http.GetAsync($"{Gallery}/{name}")).StatusCode;

    [Fact]
    public async Task A_picture_is_laid_down_once_by_whoever_has_leave_and_nothing_else_is()
    {
        var leave = await Reserve();
        Assert.False(await LayDown(leave with { tmpSecretKey = "guessed" }));
        // As long as the real name, so it is the name itself and not its length that gets refused.
        Assert.False(await LayDown(leave with { keyname = new('0', leave.keyname.Length) }));
        Assert.Equal(HttpStatusCode.NotFound, await Fetch($"{leave.keyname}.jpg"));

        Assert.True(await LayDown(leave));
        Assert.Equal(HttpStatusCode.OK, await Fetch($"{leave.keyname}.jpg"));
        // The leave was good a moment ago; using it has spent it.
        Assert.False(await LayDown(leave));
    }

    [Fact]
    public async Task The_towns_rooms_are_there_and_nothing_beside_them()
    {
        Assert.Equal(HttpStatusCode.OK, await Fetch("town-1.jpg"));
        // %2F is an encoded slash, so these names reach the server in one piece and try to step
        // out of the folder there.
        foreach (var name in new[] { "town-0.jpg", "..%2Fhemline.db", "..%2Fhemline.db.jpg", "town-1%2F..%2Fprivacy.jpg" }) Assert.Equal(HttpStatusCode.NotFound, await Fetch(name));
    }

    public void Dispose()
    {
        http.Dispose();
        server.Dispose();
    }
}
