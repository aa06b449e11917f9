namespace Hemline;

public partial class UI_HalloweenStageEffect
{
    const double TimeToMeet = 4;

    bool isComing;

    /// On a road so dark nobody turns back.
    static void Stay() { }

    protected override async void OnOpen()
    {
        isComing = true;
        AudioManager.Instance.PlaySound("sound/effects/reveal_2");
        await Seconds(TimeToMeet);
        Close();
    }
}
