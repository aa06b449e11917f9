namespace Hemline;

/// Heads of players that this device has seen, so that they needn't be fetched again.
public static class HeadPictures
{
    /// The name comes from the server. Whatever it holds, the picture stays in its folder.
    public static void Keep(string openid, byte[] picture)
    {
        if (openid == "" || openid != Path.GetFileName(openid) || openid.Contains("..")) return;
        Device.Keep(Path.Combine(Device.Folder, "heads", openid + ".jpg"), picture);
    }
}
