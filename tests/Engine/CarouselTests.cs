/*
 * Checks the order in which StoryCarousel shows banners, by feeding it stories of single letters
 * and turning it.
 */
namespace Hemline.Tests;

public class CarouselTests
{
    /// Each letter is a banner, each word a story.
    [Theory]
    [InlineData("abc de", "c", "abcdeabc")]
    [InlineData("a", "a", "aaaaaaaa")]
    [InlineData("ab c", "b", "abcabcab")]
    public void The_middle_tells_one_story_after_another(string stories, string left, string middle)
    {
        var all = stories.Split(' ').Select(story => story.Select(banner => new LoadingStoryTemplateData(0, 0, $"{banner}")).ToArray()).ToArray();
        var picked = 0;
        // Hands out the stories in turn and starts over after the last: "abc de" gives abc, de,
        // abc.
        var carousel = new StoryCarousel(() => all[picked++ % all.Length]);
        Assert.Equal(left, carousel[0]);
        // Reads the middle before each turn, eight times for eight letters.
        Assert.Equal(middle, string.Concat(middle.Select(_ =>
        {
            var shown = carousel[1];
            carousel.Turn();
            return shown;
        })));
    }

    [Fact]
    public void Without_a_story_nothing_hangs_there() => Assert.True(new StoryCarousel(() => []).IsEmpty);
}
