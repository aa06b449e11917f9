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
        web.MapGet("/gallery/{keyname}.jpg", (string keyname) => Find(game, keyname) is { } picture ? Results.File(picture, Jpeg) : Results.NotFound());
        web.MapPost("/gallery/{keyname}.jpg", (string keyname, HttpRequest request) => Upload(game, keyname, request));
    }

    /// The rooms of those who live in the town were drawn beforehand. Nothing else has a name that could lead anywhere.
    static string? PathOf(CallServer game, string keyname) =>
        NeighboursRoomTemplate.Find(keyname) is { } row ? Path.Combine(game.Options.Content, "en", "pages", $"{row.Keyname}.jpg")
        : keyname.Length == KeyLength && keyname.All(char.IsAsciiHexDigitLower) ? Path.Combine(game.Options.Data, "gallery", $"{keyname}.jpg") : null;

    static async Task<IResult> Upload(CallServer game, string keyname, HttpRequest request)
    {
        var form = await request.ReadFormAsync();
        return Results.Json(new { status = await UploadedPicture.Look(form, file => Take(game, keyname, form["sessionToken"].ToString(), form["signature"].ToString(), file)) });
    }

    /// 0 if it hangs there now.
    public static async Task<int> Take(CallServer game, string keyname, string id, string signature, byte[] file)
    {
        if (await game.For(id, (_, world) => world.Rows<GalleryPicture>().Find(id) is { } given && given.Allows(keyname, signature, file, world.Now) ? given : null) is not { } leave) return ErrorCode.WrongSignature;
        if (UploadedPicture.Clean(file, VisitGallery.PictureWidth, VisitGallery.PictureHeight) is not { } picture) return ErrorCode.NoPicture;

        // In her turn, since the room may have been hung up or taken down meanwhile.
        return await game.For(id, (_, world) =>
        {
            var leaves = world.Rows<GalleryPicture>();
            if (leaves.Find(id) is not { } now || now.Secret != leave.Secret) return ErrorCode.WrongSignature;
            Files.Write(PathOf(game, keyname)!, picture);
            leaves.Save(now with { IsThere = true });
            return 0;
        });
    }

    public static void Forget(CallServer game, string keyname)
    {
        if (PathOf(game, keyname) is { } path) Files.Delete(path);
    }

    /// Null if nothing hangs there.
    public static byte[]? Find(CallServer game, string keyname) => PathOf(game, keyname) is { } path && File.Exists(path) ? File.ReadAllBytes(path) : null;
}
