namespace Hemline;

/// How well somebody is dressed for where she goes.
public enum ExplorePingjia { F, A, S, SS }

/// What clothes would like to see. Place names its postcards, Scene is what it looks like; Finds is what lies about there, and how often.
[Table("explore.topic.txt")]
public sealed record ExploreTopicData(
    int ID, [Names("text")] string NameIndex, [Names("text")] string DescIndex, KeyValuePair<int, Fraction>[] Tags, KeyValuePair<int, Fraction>[] Attributes,
    [Names("avatar_categories")] int[] Categories, [Spare] KeyValuePair<ExplorePingjia, int>[] TopicScore, [Names("text")] string HintIndex, [Since(1)] string Place,
    [Since(1), Names("picture")] string Scene, [Since(1)] KeyValuePair<int, int>[] Finds) : ITopic
{
    /// Whether a piece can come along.
    public bool Takes(EquipItemTemplateData piece) => Array.Exists(Categories, category => EquipItemTypeCategoryTemplate.GetData(category)?.EquipTypes.Contains(piece.EquipType) == true);

    /// What fills the orb in the dressing room.
    public int Score_A => TopicScore.FirstOrDefault(step => step.Key == ExplorePingjia.A).Value;

    /// In whatever order the steps stand. Of two that ask for the same, the first counts.
    public ExplorePingjia GetPingjia(int score) => TopicScore.OrderByDescending(step => step.Value).FirstOrDefault(step => step.Value <= score).Key;

    public ExplorePingjia GetPingjia(IEnumerable<IEquip> outfit) => GetPingjia((int)this.Judge(outfit).GetTotalScore());
}

/// What a heroine says as she leaves. RoleID 0 is anybody.
[Table("explore.startmood.txt")]
public sealed record ExploreStartMoodData(int ID, [Names("explore.topic")] int TopicID, ExplorePingjia Mood, [Names("text")] string DescIndex, [Since(1), Names("role")] int RoleID);

/// What an outing brings: brass for each hour away, something learnt, and a find more for every so many hours. Postcard is a chance in per cent.
[Table("explore.award.txt")]
public sealed record ExploreAwardData(ExplorePingjia Pingjia, int Gold, int Exp, int HoursAFind, int Postcard);
