namespace Hemline;

public partial class UI_MyShop_OfflineConfirm
{
    /// Past the dressing room, to the shop.
    const int ToShop = 1;

    CharacterModel model = null!;

    /// For her picture, nothing stands before her.
    bool isPosing;

    static MyShopManager Shop => MyShopManager.Instance;
    static ulong Minutes => Shop.OfflineAwardInterval / 60;

    /// Another letter may have come while she dressed for this one, and that one is what the street will judge by.
    string HintText => Shop.TopicData is { } letter && letter != topic
        ? Texts.UI_Myshop_OfflineConfirm.OtherLetter(letter.Name, Curve.At(letter.Award, (int)Math.Floor(letter.Judge(equips).GetTotalScore())), Minutes)
        : Texts.UI_Myshop_OfflineConfirm.HintText(Minutes, Shop.OfflineTimelimit / 3600);

    protected override string? WhyOver => Shop.WhyOver;

    protected override void OnOpening()
    {
        ShopPlace.Show();
        model = Own(new CharacterModel(character, equips));
    }

    async void Start()
    {
        var left = Shop.SeasonEndTime - (ulong)Clock.Now;
        if (left < Shop.OfflineTimelimit
            && !await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Myshop_OfflineConfirm.LimitHintText(TimeSpan.FromSeconds(left).Hours + 1)))) return;

        await Call(Shop.StartOffline(topic, equips));
        UIManager.Return(ToShop);
    }

    void Share()
    {
        isPosing = true;
        UI_Share.Open(() => isPosing = false);
    }
}
