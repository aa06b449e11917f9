namespace Hemline;

public partial class KVDNBottomBar
{
    const string Gallery = "VisitGallery", Hub = "UI_PVP_Main";

    /// The places take each other's place. So the way back leads out of the gallery from each of them, however long she has walked about.
    static void Go(string place)
    {
        // Another's wall becomes her own.
        if (UIManager.GetUI<UI_VisitGallery_AllWorkDisplay>() is { } wall && wall.UIName == place) wall.ShowOwn();
        if (UIManager.IsOpen(place)) return;
        while (UIManager.WayBack is [{ Scene: Gallery }, ..]) UIManager.PopCacheStack();
        UIManager.Open(place);
    }

    /// Whoever has just hung something up has no other way back.
    public static void Leave()
    {
        if (UIManager.WayBack.Length > 1) UIManager.Return();
        else LeaveForHub();
    }

    public static void LeaveForHub() => UIManager.OpenTab(Hub);

    /// She may always furnish. To hang it up, she may have to wait until tomorrow.
    static void Furnish()
    {
        if (VisitGalleryViewManager.Instance.SurplusPublish < 1) MessageBox.ShowRoll(Texts.UI_KVDN_SurpluspublishNoenough);
        var heroine = Player.Me.CurrentShowCharacter;
        VisitGalleryDesignManager.Instance.Open(heroine, heroine.EquipSolution1.EquipItems, heroine.EquipSolution1.BackgroundImage);
    }
}
