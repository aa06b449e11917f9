/*
 * Shows one player's works and what others think of her; without an openid it is the player's own
 * page. OnOpening makes the list of works if there is none. OnOpen then asks for its first works,
 * or goes back to the one last opened if the list has its answer, and both ways lead to Meet,
 * which fetches the view and the profile. Following, avoiding and their opposites each replace the
 * view with the one they get back.
 */
namespace Hemline;

public partial class UI_VisitGallery_AllWorkDisplay
{
    VisitGalleryPlayerViewData? seen;
    OtherPlayerInfo? Card { get; set; }
    int newGuests;

    static VisitGalleryViewManager Manager => VisitGalleryViewManager.Instance;

    string OpenId => openid ?? Player.Me.OpenId;
    bool IsOwn => OpenId == Player.Me.OpenId;
    string Name => IsOwn ? Player.Me.Nickname : Contestants.NameOf(OpenId, Card?.nickname ?? "");

    public override bool IsAllShown => works!.HasAnswer && seen != null;

    protected override void OnOpening()
    {
        var whose = OpenId;
        // The id is copied first, because ShowOwn changes openid while an older list may still be
        // asked for more.
        works ??= new(index => Server.Gallery.getplayerworks(whose, index));
        if (IsOwn) newGuests = Manager.CountNewGuests();
    }

    protected override void OnOpen()
    {
        if (works!.Opened > 0) controls.PlayerWorkList.ScrollTo(works.Opened, Sight.Middle);
        if (works.HasAnswer) Meet();
        else Begin();
    }

    /// <summary>
    /// The old list has to go before OnOpening, which would keep it otherwise. Without seen,
    /// IsAllShown is false until the player's own view has come.
    /// </summary>
    public void ShowOwn()
    {
        if (IsOwn) return;
        (openid, works, seen, Card) = (null, null, null, null);
        controls.PlayerWorkList.Position = 0;
        OnOpening();
        OnOpen();
    }

    async void Begin()
    {
        await Call(works!.Begin());
        Meet();
    }

    /// Who she is, and what others think of her.
    async void Meet()
    {
        seen = await Call(Server.Gallery.getplayerview(OpenId));
        Card = await Call(Server.User.getPlayerProfile(OpenId));
    }

    /// What one of them did there. It is somebody else's turn every day.
    static string Remark => string.Format(Localization.OneOf("GalleryGuest.", Calendar.Today((ulong)Clock.Now)), Contestants.NameOf(Manager.BaseData.lastguest, ""));

    /// <summary>
    /// A dash stands for what isn't known yet, so that it doesn't pass for 0.
    /// </summary>
    static string Count(int? number) => number is { } known ? VisitGalleryViewManager.ShowKVDNNumRule(known) : "–";

    async void More() => await Call(works!.GoOn());
    public void Show(VisitGalleryWorkItemData work) => VisitGalleryViewManager.Instance.Show(work.keyname, works);

    async void Follow() => seen = await Call(Manager.Follow(OpenId));
    async void UnFollow() => seen = await Call(Server.Gallery.unfollow(OpenId));
    async void Forgive() => seen = await Call(Manager.Forgive(OpenId));

    async void Avoid()
    {
        if (await Call(MessageBox.Ask(Texts.Common.Confirm, Texts.UI_VisitGallery_AllWorkDisplay.AskAvoid(Name)))) seen = await Call(Manager.Avoid(OpenId));
    }
}
