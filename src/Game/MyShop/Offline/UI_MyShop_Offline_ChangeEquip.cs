/*
 * Lets the player dress a figure for the shop's window and scores the outfit against the topic.
 * The model is the shared state: each change event leads back to Judge, which keeps the score that
 * the brass and the share are worked out from. Earlier outfits are looked up and put on through
 * PutOn, which fires the dressing event. GoOn hands topic, figure and worn pieces to the
 * confirmation.
 */
namespace Hemline;

public partial class UI_MyShop_Offline_ChangeEquip
{
    const int Makeup = 47;

    readonly MyShopOfflineCustomer figure = new();
    CharacterModel model = null!;
    int score;

    static MyShopManager Shop => MyShopManager.Instance;

    public static string PurposeOf(int topic) => $"window {topic}";

    /// What the figure had on by itself isn't the player's to show.
    EquipItem[] Worn => [.. model.GetAllEquips().Where(equip => equip is { IsDefaultEquip: false, Guid: > 0 })];

    int Brass => Curve.At(topic.Award, score);

    /// Of the most that anybody would leave for it.
    float Share => (float)score / topic.Award[^1].Key;

    protected override string? WhyOver => Shop.WhyOver;

    protected override void RegisterEvents()
    {
        Listen(DressingEvents.Equip_Changed_Event, Judge);
        Listen(DressingEvents.EquipFormerlyHistory_BtnClick, () => PutOn(Shop.GetTopicLastEquips(topic.ID), Texts.UI_MyShop_Offline_ChangeEquip.NoLastEquips));
        Listen(DressingEvents.EquipHighScore_BtnClick, PutOnBestOutfit);
    }

    protected override void OnOpening()
    {
        ShopPlace.Show();
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (figure, DressScene.MyShop);
        model = Own(new CharacterModel(figure, figure.EquipSolution1.EquipItems, dressedFor: PurposeOf(topic.ID)));
        // Judge reads the model through Worn, so it can run only once the model is there.
        Judge();
        UI_EquipList.Open(figure, model, [.. EquipItemManager.Instance.GetItems()], figure.DefaultEquips, hide_categories: [Makeup], topic: topic);
    }

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    /// <summary>
    /// Rounded down, so 12.9 points count as 12, just as in the confirmation's hint.
    /// </summary>
    void Judge() => score = (int)Math.Floor(topic.Judge(Worn).GetTotalScore());

    async void OpenSuits()
    {
        var best = await Call(Server.MyShop.get_topic_equips(topic.ID));
        if (best.equips.Length > 0) UI_DressSuitOrHistory.Open(UI_EquipList.SearchParam);
        else UI_EquipSuitList.Open(UI_EquipList.SearchParam);
    }

    async void PutOnBestOutfit()
    {
        var best = await Call(Server.MyShop.get_topic_equips(topic.ID));
        // An empty answer becomes null, which PutOn takes as nothing to wear and answers with the
        // given text.
        PutOn(best.equips is { Length: > 0 } guids ? EquipItemManager.Instance.GetItemsFromEquipHistory(guids) : null, Texts.UI_MyShop_Offline_ChangeEquip.NoHighScoreEquips);
    }

    void PutOn(EquipItem[]? outfit, string otherwise)
    {
        if (outfit == null)
        {
            MessageBox.ShowRoll(otherwise);
            return;
        }
        // While the model is locked nothing is put on, and the window with the suits isn't closed
        // either.
        if (model.IsLocked) return;
        DressingEvents.Equip_On_Many_Event.Fire(new(this, figure.Id, outfit));
        UIManager.Close(nameof(UI_DressSuitOrHistory));
    }

    void GoOn()
    {
        // Default clothes alone leave Worn empty, and that is asked before the dress as a whole is
        // checked.
        if (Worn.Length == 0) MessageBox.Info(Texts.Common.SystemPrompt, Texts.UI_Myshop_Online_ChangeEquip.GuidHintText);
        else if (!model.IsDressValid()) MessageBox.ShowDressNotValid();
        else UI_MyShop_OfflineConfirm.Open(topic, figure, Worn);
    }
}
