/*
 * Opens the gift of a reward door. The server is asked first, and only its answer makes the box
 * shake and the lid fly off; a refusal closes the window at once. Leave does nothing until the lid
 * is gone, and after the list of items the window closes by itself.
 */
namespace Hemline;

public partial class UI_TrainingHouse_Gift
{
    bool isOpening = true;
    int opened;

    /// While the server hasn't answered, nobody knows whether the gift has been taken. So nobody leaves.
    void Leave()
    {
        if (!isOpening) Close();
    }

    protected override async void OnOpen()
    {
        TrainingHouseCompleteResponse gift;
        try
        {
            gift = await Call(TrainingHouseManager.Instance.SendRewardStageComplete(stageID));
        }
        catch (Refused)
        {
            Close();
            return;
        }
        await Shake(controls.Box, units: 10);
        AudioManager.Instance.PlaySound("sound/effects/reveal_1");
        opened++;
        await Call(Task.WhenAll(
            Move(controls.Lid, y: -420, rotation: 30, opacity: 0, seconds: 0.7),
            Change(0, 1, 0.3, light => controls.Burst.Opacity = light)));
        await Seconds(0.6);
        isOpening = false;
        UI_ItemGet.Open(gift.items);
        await Call(UIManager.Closed(nameof(UI_ItemGet)));
        Close();
    }
}
