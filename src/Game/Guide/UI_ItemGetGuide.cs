namespace Hemline;

public partial class UI_ItemGetGuide
{
    /// They are hers already; here she sees them.
    readonly TemplateIDNumber[] gifts = [.. NewcomerTemplate.All.Where(luggage => luggage.Gift > 0).Select(luggage => new TemplateIDNumber(luggage.Item, luggage.Gift))];

    protected override void OnOpening() => AudioManager.Instance.PlaySound("sound/effects/new_item");
}
