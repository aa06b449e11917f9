namespace Hemline;

/// What a step has brought. Index counts from 1.
public sealed record DanceAward(int Index, TemplateIDCount[] Items);

public partial class UI_DanceAllAward
{
    DanceAward[] shown = [];
    bool hasLeft;

    public override bool IsAllShown => shown.Length == dance.Awards.Count;

    protected override async void OnOpen()
    {
        foreach (var (index, award) in dance.Awards.Index())
        {
            shown = [.. shown, new(index + 1, award)];
            AudioManager.Instance.PlaySound("sound/effects/new_item");
            await Seconds(0.5);
        }
        AudioManager.Instance.PlaySound("sound/music/jingle_reward");
    }

    void Leave()
    {
        if (!IsAllShown || hasLeft) return;
        hasLeft = true;
        DanceManager.Instance.StopDance();
    }
}

public partial class UI_DanceAllAward_AwardList_Item
{
    string Title => Localization.GetText($"UI_DanceAllAward.Step.{award.Index}");
}
