/*
 * Writes faulty templates into a temporary folder, loads them into the shared TemplateStore and
 * opens the window to see what is left of it. Save does the writing and loading, Loop.Errors
 * collects what was found wrong, and Dispose brings back the game's own templates.
 */
namespace Hemline.Tests;

/// Somebody saves a template or a look with a mistake in it, and the game goes on.
public sealed class BrokenTemplateTests : PlayedGame, IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("hemline-templates-").FullName;

    void Save(string template, string text)
    {
        File.WriteAllText(Path.Combine(folder, template), text);
        TemplateStore.Load(folder, Templates.Create, Templates.MakeWidget);
    }

    public void Dispose()
    {
        Directory.Delete(folder, recursive: true);
        // The store is static and outlives this test, so without this the next one would open the
        // broken windows.
        GameStart.ReadTemplates();
    }

    [Fact]
    public void What_is_wrong_is_marked_and_all_else_is_there()
    {
        Save("UI_SampleButtons.xml", """
            <window layer="Debug">
              <column at="fill">
                <carpet name="Nothing"/>
                <text look="nobody" wide="12" text="Common.OK"/>
                <text name="Count" text="{count}"/>
                <button name="More" look="secondary" text="Common.OK" repeat="true" click="{count++}"/>
              </column>
            </window>
            """);
        UI_SampleButtons.Open();
        WaitFor("UI_SampleButtons");
        Tap("UI_SampleButtons/More");
        Assert.Equal("1", Text("UI_SampleButtons/Count"));
        Assert.Equal(["(3,6)", "(4,6)", "(4,6)"], Loop.Errors.Select(error => error.Message["UI_SampleButtons.xml".Length..].Split(':')[0]));
        Loop.Errors.Clear();
    }

    [Fact]
    public void A_half_written_file_leaves_the_one_before()
    {
        Save("UI_SampleButtons.xml", """<window layer="Debug"><text name="Count" text="{count}"/></window>""");
        // Cut off within a tag, so it can't be parsed. The window saved just before still opens,
        // and one error is noted.
        Save("UI_SampleButtons.xml", """<window layer="Debug"><text na""");
        UI_SampleButtons.Open();
        WaitFor("UI_SampleButtons");
        Assert.Equal("0", Text("UI_SampleButtons/Count"));
        Assert.Single(Loop.Errors);
        Loop.Errors.Clear();
    }
}
