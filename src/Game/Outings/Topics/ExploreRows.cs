/*
 * Gives an outing's topic its texts in the player's language, and draws at random a line for a
 * heroine's mood.
 */
namespace Hemline;

public static class ExploreRows
{
    extension(ExploreTopicData topic)
    {
        public string Name => Localization.GetText(topic.NameIndex);
        public string Desc => topic.Explain(topic.DescIndex);
        public string Hint => Localization.GetText(topic.HintIndex);
    }

    extension(ExploreStartMoodTemplate)
    {
        /// One of the lines that she has for this, or an empty text.
        public static string GetDescIndex(int topicId, ExplorePingjia mood, int role)
        {
            // Lines with RoleID 0 go with any heroine and are as likely to be drawn as her own.
            var lines = ExploreStartMoodTemplate.All.Where(line => line.TopicID == topicId && line.Mood == mood && (line.RoleID == role || line.RoleID == 0)).ToArray();
            // GetItems throws on an empty array, hence the check. While Loop.IsStepped, the fixed
            // seed makes the same lines give the same pick.
            return lines.Length > 0 ? Localization.GetText((Loop.IsStepped ? new Random(1) : Random.Shared).GetItems(lines, 1)[0].DescIndex) : "";
        }
    }
}
