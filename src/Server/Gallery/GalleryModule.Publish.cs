/*
 * Publishes a gallery work in two calls with an upload between them. getpreurl saves a
 * GalleryPicture row with a key and a secret, GalleryPictures.Take stores the file against that
 * row and sets IsThere, and completed demands that mark before it hangs the work and deletes the
 * row. Both calls test how many publishes are left, but only completed uses one up.
 */
using System.Security.Cryptography;

namespace Hemline.GameServer;

// A work comes in two steps: first its picture, then what belongs to it.
public sealed partial class GalleryModule
{
    const int SecondsToSend = 600;

    readonly Rows<GalleryPicture> pictures = world.Rows<GalleryPicture>();

    public VisitGalleryGetUpTextureKeyData getpreurl()
    {
        Systems.MustBeOpen(player, SystemID.Gallery);
        if (PublishesLeft < 1) throw new Refused(ErrorCode.NoPublishLeft);
        // What she has laid down without publishing it is written over.
        var keyname = pictures.Find(player.Id)?.Keyname ?? RandomNumberGenerator.GetHexString(GalleryPictures.KeyLength, lowercase: true);
        var (secret, end) = (RandomNumberGenerator.GetHexString(GalleryPictures.KeyLength, lowercase: true), world.Now + SecondsToSend);
        // A new secret and IsThere false void an earlier upload: the picture must be sent again
        // before completed accepts it, and an upload still under way with the old secret is
        // refused.
        pictures.Save(new(player.Id, keyname, secret, end, IsThere: false));
        return new(keyname, (long)end, (long)world.Now, player.Id, player.Id, secret, "gallery");
    }

    public VisitGalleryPushCompleteData completed(int classid, int attachid, int frameid, string data, string title, int magazine)
    {
        Systems.MustBeOpen(player, SystemID.Gallery);
        if (pictures.Find(player.Id) is not { IsThere: true } picture) throw new Refused(ErrorCode.NoPictureYet);
        if (PublishesLeft < 1) throw new Refused(ErrorCode.NoPublishLeft);
        if (classid != 0) world.MustBeOpen(VisitGalleryClassTemplate.Row(classid));
        if (attachid != 0) VisitGalleryRemarkTemplate.Row(attachid);
        title = title.Trim();
        if (title.Length is 0 or > VisitGallery.LongestTitle || !Handwriting.IsFit(title)) throw new Refused(ErrorCode.TitleNotAllowed);
        new RoomCheck(player).Pass(data);

        var frame = VisitGalleryFrameTemplate.Row(frameid);
        // Theme, title and room data have been checked by now, so a refusal there costs her
        // nothing.
        if (frame.CostNum > 0) player.Pay(frame.CostTemplateID, frame.CostNum);
        player.Limit(Published, PublishesADay, Every.Day);
        works.Hang(new(picture.Keyname, works.NewNumber(player), player.Id, world.Now, classid, frameid, attachid, title, data, Views: 0, Praise: 0, MayBePrinted: magazine == 1));
        // LetIn does nothing before NextGuest, which may be days ahead or Never. Setting it to now
        // makes the next heartbeat look for this room's guests.
        visits.NextGuest = world.Now;
        // Its key belongs to this work for good, even when it has been taken down.
        pictures.Delete(picture);
        player.Tell<GalleryModule>();
        return new();
    }
}
