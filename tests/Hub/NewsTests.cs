/*
 * Guards against news dots that could never light, by comparing the names that the XML templates
 * ask for through HasNews with those that NewsAttribute gives on properties in the game's
 * assembly.
 */
using System.Reflection;
using System.Text.RegularExpressions;

namespace Hemline.Tests;

public partial class NewsTests
{
    [Fact]
    public void Whatever_a_dot_asks_for_some_manager_knows()
    {
        var known = typeof(Features).Assembly.GetTypes().SelectMany(type => type.GetProperties()).SelectMany(property => property.GetCustomAttributes<NewsAttribute>());
        var asked =
            from template in Directory.EnumerateFiles(GameStart.Sources, "*.xml", SearchOption.AllDirectories)
            from question in Question().Matches(File.ReadAllText(template))
            select question.Groups[1].Value;
        // Except also drops repeats, so a name missing from several templates is listed once. The
        // check goes one way: an attribute that no template asks for passes.
        var dark = asked.Except(known.Select(news => news.Window)).ToArray();
        Assert.True(dark.Length == 0, $"These dots would never be lit: write [News(\"…\")] with that name on a property of the feature's manager. {string.Join(", ", dark)}");
    }

    [GeneratedRegex(@"HasNews\('(\w+)'\)")]
    private static partial Regex Question();
}
