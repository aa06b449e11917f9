using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Hemline.GameServer;

/// The pictures of the works: a folder into which players lay them down, each once and each her own, and from which everybody fetches them.
public static class GalleryPictures
{
    public const int KeyLength = 32;
    const string Jpeg = "image/jpeg";

    public static void Map(IEndpointRouteBuilder web, CallServer game)
    {
        web.MapGet("/gallery/{keyname}.jpg", (string keyname) => IsKey(keyname) && File.Exists(PathOf(game, keyname)) ? Results.File(PathOf(game, keyname), Jpeg) : Results.NotFound());
        web.MapPost("/gallery/{keyname}.jpg", (string keyname, HttpRequest request) => Upload(game, keyname, request));
    }

    static bool IsKey(string name) => name.Length == KeyLength && name.All(char.IsAsciiHexDigitLower);
    static string PathOf(CallServer game, string keyname) => Path.Combine(game.Options.Data, "gallery", $"{keyname}.jpg");

    static async Task<IResult> Upload(CallServer game, string keyname, HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        var (id, signature) = (form["sessionToken"].ToString(), form["signature"].ToString());
        using var file = new MemoryStream();
        if (form.Files["file"] is { } sent) await sent.CopyToAsync(file);
        if (!await game.For(id, (_, world) => world.Rows<GalleryPicture>().Find(id)?.Allows(keyname, signature, file.ToArray(), world.Now) == true)) return Refuse(ErrorCode.WrongSignature);
        if (UploadedPicture.Clean(file.ToArray(), VisitGallery.PictureWidth, VisitGallery.PictureHeight) is not { } picture) return Refuse(ErrorCode.NoPicture);

        var path = PathOf(game, keyname);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        await File.WriteAllBytesAsync(path + ".new", picture);
        File.Move(path + ".new", path, overwrite: true);
        await game.For(id, (_, world) =>
        {
            var leaves = world.Rows<GalleryPicture>();
            if (leaves.Find(id) is { } leave && leave.Keyname == keyname) leaves.Save(leave with { IsThere = true });
            return true;
        });
        return Results.Json(new { status = 0 });
    }

    static IResult Refuse(int code) => Results.Json(new { status = code });
}
