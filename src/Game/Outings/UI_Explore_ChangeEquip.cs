/*
 * Dresses a heroine for an outing and sends her off. Each Equip_Changed_Event stores what the
 * model wears in her outfit and judges it anew. Start checks the clothes, has the server begin the
 * outing, and then opens the farewell with the grade they earned.
 */
namespace Hemline;

public partial class UI_Explore_ChangeEquip
{
    CharacterModel model = null!;
    float share;

    EquipItem[] Chosen => heroine.Chosen(model.GetAllEquips());

    /// What she wears is hers until she leaves, also while there is more food to be packed.
    protected override void RegisterEvents() => Listen(DressingEvents.Equip_Changed_Event, () =>
    {
        heroine.CurrentEquipSolution!.Wear(model.GetAllEquips());
        Judge();
    });

    protected override void OnOpening()
    {
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.Explore);
        model = Own(new CharacterModel(heroine, canBeDressed: true));
        Judge();
        UI_EquipList.Open(heroine, model, [.. EquipItemManager.Instance.GetItemsByCategoryIds(topic.Categories)], heroine.InitEquips, topic.Categories,
            showShop: false, topic: topic);
    }

    protected override void OnClose() => FittingRoomManager.Instance.ClearHistoryEquips();

    void Judge()
    {
        // How much of Score_A is reached, at most 1: 600 of 800 gives 0.75. A Score_A of 0 counts
        // as reached, which also avoids dividing by it.
        share = topic.Score_A > 0 ? Math.Min(1, (float)topic.Judge(Chosen).GetTotalScore() / topic.Score_A) : 1;
        if (share >= 1) AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }

    async void Start()
    {
        if (!model.IsDressValid())
        {
            MessageBox.ShowDressNotValid();
            return;
        }
        // Read once, so that the pieces sent to the server are the ones that are graded.
        var chosen = Chosen;
        // A valid outfit can still leave nothing here, as Chosen drops default pieces and those
        // she came in.
        if (chosen.Length == 0)
        {
            MessageBox.Show(Texts.UI_Explore_ChangeEquip.NoEquipHintTitleText, Texts.UI_Explore_ChangeEquip.NoEquipHintText);
            return;
        }
        UI_EquipList.SendMessageShowMaskEvent.Fire();
        try
        {
            await Call(ExploreManager.Instance.StartExplore(heroine, topic, food, chosen));
            UI_ExploreTopic.Open(heroine, topic, topic.GetPingjia(chosen));
        }
        finally
        {
            // Also after a refusal, or the mask would stay over the list.
            UI_EquipList.CloseMaskEvent.Fire();
        }
    }
}
