using System.Numerics;

namespace Hemline;

/// A published room, as it travels and is kept. In both lists the rearmost comes first.
public sealed record VisitGalleryServerData(
    int BackGroundID, int PostProfileID, int MainCharacterID, VisitGalleryCharacterServerData[] GetCharacterData, VisitGalleryItemServerData[] GetItemData)
{
    const int Version = 1;

    /// More than the editor lets anybody place, and than a figure can wear.
    const int MostObjects = 100, MostEquips = 64;

    public byte[] Serialize()
    {
        using var bytes = new MemoryStream();
        using var file = new BinaryWriter(bytes);
        Array.ForEach([Version, BackGroundID, PostProfileID, MainCharacterID], file.Write);
        file.Write(GetCharacterData.Length);
        foreach (var (id, equips, place) in GetCharacterData)
        {
            file.Write(id);
            file.Write(equips.Length);
            Array.ForEach(equips, file.Write);
            place.Write(file);
        }
        file.Write(GetItemData.Length);
        foreach (var (id, place, front) in GetItemData)
        {
            file.Write(id);
            place.Write(file);
            file.Write(front);
        }
        return bytes.ToArray();
    }

    /// Null if these bytes are no room: anybody may have sent them.
    public static VisitGalleryServerData? Deserialize(byte[] bytes)
    {
        using var file = new BinaryReader(new MemoryStream(bytes));
        try
        {
            if (file.ReadInt32() != Version) return null;
            var room = new VisitGalleryServerData(file.ReadInt32(), file.ReadInt32(), file.ReadInt32(),
                Read(MostObjects, () => new VisitGalleryCharacterServerData(file.ReadInt32(), Read(MostEquips, file.ReadInt32), VisitGalleryPlace.Read(file))),
                Read(MostObjects, () => new VisitGalleryItemServerData(file.ReadInt32(), VisitGalleryPlace.Read(file), Finite(file.ReadSingle()))));
            return file.BaseStream.Position == bytes.Length ? room : null;
        }
        catch (Exception error) when (error is EndOfStreamException or InvalidDataException)
        {
            return null;
        }

        T[] Read<T>(int most, Func<T> read)
        {
            var count = file.ReadInt32();
            if (count < 0 || count > most) throw new InvalidDataException();
            var list = new T[count];
            for (var i = 0; i < count; i++) list[i] = read();
            return list;
        }
    }

    internal static float Finite(float number) => float.IsFinite(number) ? number : throw new InvalidDataException();
}

/// A heroine in a room. What hangs or stands around her is an object of its own.
public sealed record VisitGalleryCharacterServerData(int ID, int[] Equips, VisitGalleryPlace Place);

/// Anything else. EffectPosZ is how far behind the rest its front part lies, which can stand before a heroine.
public sealed record VisitGalleryItemServerData(int TemplateID, VisitGalleryPlace Place, float EffectPosZ);

/// In the units of the room: x to the right, y upwards, z away from whoever looks; angles in degrees, against the clock.
public readonly record struct VisitGalleryPlace(Vector3 Position, Vector3 Rotate, Vector3 Scale)
{
    /// Axis by axis.
    internal void Write(BinaryWriter file)
    {
        for (var axis = 0; axis < 3; axis++)
        {
            file.Write(Position[axis]);
            file.Write(Rotate[axis]);
            file.Write(Scale[axis]);
        }
    }

    internal static VisitGalleryPlace Read(BinaryReader file)
    {
        var (position, rotate, scale) = (Vector3.Zero, Vector3.Zero, Vector3.Zero);
        for (var axis = 0; axis < 3; axis++)
        {
            position[axis] = VisitGalleryServerData.Finite(file.ReadSingle());
            rotate[axis] = VisitGalleryServerData.Finite(file.ReadSingle());
            scale[axis] = VisitGalleryServerData.Finite(file.ReadSingle());
        }
        return new(position, rotate, scale);
    }
}
