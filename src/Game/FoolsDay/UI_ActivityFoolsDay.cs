namespace Hemline;

/// One of the three, by its place.
public sealed record FoolsDayChapter(int Index, StoryCover Cover)
{
    public bool IsOpen => Index < FoolsDayManager.Instance.OpenCount;
    public bool IsHeard => FoolsDayManager.Instance.HasHeard(Index);
}

public partial class UI_ActivityFoolsDay
{
    const string Teahouse = "8";

    FoolsDayChapter[] chapters = [];

    ActivityMainData? Activity => ActivityMainTemplate.GetData(ActivityID) ?? FoolsDayManager.Activity;
    protected override string? WhyOver => ActivityManager.WhyOver(Activity);

    /// Whoever has heard a chapter finds the next one open.
    protected override bool ComesBack => true;

    protected override void OnOpening() => chapters = [.. FoolsDay.Stories(Activity!).Select((story, index) => new FoolsDayChapter(index, new(story)))];

    public void Hear(FoolsDayChapter chapter)
    {
        if (!chapter.IsOpen) MessageBox.ShowRoll(Texts.UI_ActivityFoolsDay.StoryNotOver, "lock");
        else UI_Story.Open(StoryType.FoolsDay, chapter.Cover.StoryID, FoolsIndex: chapter.Index);
    }

    /// There, too, something stands on its head: what is gone soonest heads the menu.
    void GoToTeahouse()
    {
        if (!SystemUnlockManager.Instance.Refuses(Teahouse)) UI_SalonShop.Open();
    }
}
