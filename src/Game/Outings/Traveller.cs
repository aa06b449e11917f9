namespace Hemline;

public partial class Traveller
{
    GetExploreData Outing => ExploreManager.Instance.OutingOf(heroine.Id)!;
    ExploreTopicData Topic => ExploreTopicTemplate.Row(Outing.topic);
    bool IsBack => ExploreManager.IsBack(Outing);
    string View => $"banners/postcards/{Topic.Place}-1";
    string WalkerPicture => $"small/{heroine.Row.SD}-{(IsBack ? "cheer" : moves ? "walk" : "idle")}";
}
