using System.Xml;
using System.Xml.Linq;

namespace Hemline;

/// Templates and looks. Somebody may be writing them while the game runs.
static class XmlFile
{
    static readonly Dictionary<string, XElement> lastGood = [];

    /// What can't be read is said once, and what was there before goes on.
    public static XElement? Read(string file)
    {
        try
        {
            return lastGood[file] = XElement.Load(file, LoadOptions.SetLineInfo);
        }
        catch (Exception error) when (error is XmlException || Files.IsOfTheDisk(error))
        {
            Loop.Report(new FormatException($"{Path.GetFileName(file)} can't be read: {error.Message}"));
            return lastGood.GetValueOrDefault(file);
        }
    }

    public static string Place(XElement element) =>
        element is IXmlLineInfo line && line.HasLineInfo() ? $"({line.LineNumber},{line.LinePosition})" : "";
}
