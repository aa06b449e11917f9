namespace Hemline;

/// A poster for one of the Trunk's pools.
public sealed class GachaActivity : Manager<GachaActivity>, IActivityKind
{
    public bool Is(ActivityType type) => type is ActivityType.Gacha or ActivityType.Pray;

    /// Whoever is new here can't know what else has a second bottom.
    public string TitleOf(ActivityMainData activity) => Texts.UI_Gacha.Poster(Localization.GetText(activity.TopicNameIndex));

    public void Open(ActivityMainData activity) => ActivityManager.Show(activity, new() { ["GachaID"] = Cells.Parse<int>(activity.LoadUIParam) });
}
