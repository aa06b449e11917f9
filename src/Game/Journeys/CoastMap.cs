namespace Hemline;

public partial class CoastMap
{
    const float Margin = 24, BubbleWidth = 376, BubbleStart = 64, MapWidth = 1080;

    string DollPicture => ExploreDollAttributeTemplate.GetData(DollItem)?.HeadIcon ?? Items.IconPath(DollItem);
    int DollItem => EquipItemManager.Instance.GetEquipItem(walk!.Journey.dollguid)?.TemplateID ?? 0;

    /// When, and not how long: nothing has to be drawn anew until she goes on.
    string Says => walk!.IsUnpacked ? Texts.UI_Explore.GetAwardedTips : walk.IsBack ? Texts.UI_Explore.FinishQipaoTips : Traveller.WhenBack(walk.Journey.endtime);

    /// It leans towards the edge, where fewer names are.
    float BubbleX => Math.Clamp(walk!.Place.X - (walk.Place.X > MapWidth / 2 ? BubbleStart : BubbleWidth - BubbleStart), Margin, MapWidth - BubbleWidth - Margin);

    void TapDoll()
    {
        if (walk!.IsBack) MessageBox.ShowRoll(walk.IsUnpacked ? Texts.UI_Explore.GetAwardedTips : Texts.UI_Explore.FinishAndGetAwardTips, "doll");
    }
}
