namespace Hemline;

/// Cordelia's shop from behind the counter: as found, as loved, as famous.
static class ShopPlace
{
    const int Loved = 4, Famous = 8;

    public static string Picture => MyShopManager.Instance.ShopLevel switch
    {
        < Loved => "scenes/my-shop",
        < Famous => "scenes/my-shop-better",
        _ => "scenes/my-shop-best",
    };

    public static void Show() => UI_Scene.Change_Scene_Background_Event.Fire(Picture);
}
