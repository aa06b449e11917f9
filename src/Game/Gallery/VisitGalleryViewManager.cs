namespace Hemline;

/// The player's own numbers in the gallery.
public sealed class VisitGalleryViewManager : Manager<VisitGalleryViewManager>, ILogin, IChanges
{
    /// How many works she can still hang up today.
    public int SurplusPublish { get; private set; }

    public void LogIn(LoginResponseData_Player login) => SurplusPublish = login.gallery?.surpluspublish ?? 0;

    public void Take(UpdatePlayer_Data changes) => SurplusPublish = changes.gallery?.surpluspublish ?? SurplusPublish;
}
