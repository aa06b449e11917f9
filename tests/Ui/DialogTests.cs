using System.Xml.Linq;

namespace Hemline.Tests;

public class DialogTests
{
    /// Pop-ups do so by themselves. Below another dialog, the key would leave the screen and the dialog would stay.
    [Fact]
    public void The_back_key_closes_every_dialog()
    {
        string[] deaf =
        [
            .. from template in Directory.EnumerateFiles(GameStart.Sources, "UI_*.xml", SearchOption.AllDirectories)
               let window = XElement.Load(template)
               where window.Element("Dialog") != null && window.Attribute("back") == null && window.Attribute("layer")?.Value is not ("Popup" or "NormalSns")
               select Path.GetFileNameWithoutExtension(template),
        ];
        Assert.True(deaf.Length == 0, $"Say back=\"{{Close()}}\" in the first line of {string.Join(", ", deaf)}");
    }
}
