namespace Hemline;

public partial class KVDNBottomBar
{
    /// She may always furnish. To hang it up, she may have to wait until tomorrow.
    static void Furnish()
    {
        if (VisitGalleryViewManager.Instance.SurplusPublish < 1) MessageBox.ShowRoll(Texts.UI_KVDN_SurpluspublishNoenough);
        var heroine = Player.Me.CurrentShowCharacter;
        VisitGalleryDesignManager.Instance.Open(heroine, heroine.EquipSolution1.EquipItems, heroine.EquipSolution1.BackgroundImage);
    }
}
