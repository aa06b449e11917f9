/*
 * Opens the updater over a text table in which every UI_Updater value was blanked, and passes if
 * the window appears and one more second goes by without an exception.
 */
namespace Hemline.Tests;

public class UpdaterTests : PlayedGame
{
    /// Somebody has emptied its cell in the table.
    [Fact]
    public void Without_words_the_first_screen_still_opens()
    {
        var texts = new LanguageTemplate();
        foreach (var text in LanguageTemplate.All) texts.Add(text.Key.StartsWith("UI_Updater.", StringComparison.Ordinal) ? text with { Value = "" } : text);
        TableManager.Instance.With([texts], () =>
        {
            UI_Updater.Open();
            WaitFor("UI_Updater");
            Wait(1);
        });
    }
}
