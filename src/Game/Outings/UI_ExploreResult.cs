namespace Hemline;

public partial class UI_ExploreResult
{
    CharacterModel model = null!;
    ExploreTopicData topic = null!;
    bool isOpen, hasExp, canLeave;

    /// What has come out of the parcel by now.
    TemplateIDNumber[] unpacked = [];
    int gold;

    string Parcel => $"banners/draw/parcel-{Math.Clamp(found.items.Length, 1, 3)}";

    /// Both pictures are there from the start, so that nothing flickers when one takes the place of the other.
    float Closed => isOpen ? 0 : 1;
    float Opened => 1 - Closed;
    string Place => $"banners/postcards/{topic.Place}-1";
    bool IsEmpty => canLeave && found.items.Length == 0;

    public override bool IsAllShown => canLeave;

    protected override void OnOpening()
    {
        topic = ExploreTopicTemplate.Row(outing.topic);
        // In what she left in, as far as the player still has it.
        var left = outing.equips.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>();
        model = Own(new CharacterModel(heroine, heroine.DressAround(left.Concat(heroine.InitEquips)), hidden: CharacterModel.Scenery));
    }

    protected override async void OnOpen()
    {
        await Seconds(0.5);
        await Move(controls.Parcel, scale: 1.08f, seconds: 0.15);
        isOpen = true;
        AudioManager.Instance.PlaySound("sound/effects/cloth_away");
        await Move(controls.Parcel, scale: 1, seconds: 0.15);
        await Seconds(0.2);

        gold = found.gold;
        if (gold > 0) AudioManager.Instance.PlaySound("sound/effects/coins");
        await Seconds(0.5);
        hasExp = true;
        foreach (var item in found.items)
        {
            await Seconds(0.35);
            unpacked = [.. unpacked, item];
            AudioManager.Instance.PlaySound("sound/effects/new_item");
        }
        await Seconds(0.3);
        canLeave = true;
    }
}
