/*
 * Shows gifts one at a time from a queue that opening fills. Each step shrinks the present one,
 * takes the next and grows it again, or closes when none is left.
 */
namespace Hemline;

public partial class UI_HalloweenStageItemGet
{
    readonly Queue<ItemBase> queue = new();
    ItemBase item = null!;
    bool isLit;

    protected override bool ComesAgain => true;

    protected override void OnOpening()
    {
        foreach (var each in Gifts.Unpack(items)) queue.Enqueue(Gifts.Create(each));
        if (!Take()) Close();
    }

    protected override void OnOpen() => isLit = true;

    async void ShowNext()
    {
        // Held until the method returns, so it spans both moves and the exchange between them.
        using var block = Block();
        await Move(controls.AnimationRoot, scale: 0, seconds: 0.2);
        if (Take()) await Move(controls.AnimationRoot, scale: 1, seconds: 0.2);
        else Close();
    }

    bool Take()
    {
        if (!queue.TryDequeue(out var next)) return false;
        item = next;
        AudioManager.Instance.PlaySound("sound/effects/new_item");
        return true;
    }
}
