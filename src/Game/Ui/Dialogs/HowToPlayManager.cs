namespace Hemline;

/// The rules of a window. A row in howtoplay.csv is all that a window needs: then its bar or its head has a button that shows them.
public sealed class HowToPlayManager : Manager<HowToPlayManager>
{
    public static bool HasRules(string uiName) => HowToPlayTemplate.GetData(uiName) != null;

    public void ShowHowToPlay(string uiName)
    {
        if (HowToPlayTemplate.GetData(uiName) is { } rules) UI_HowToPlay.Open(new(Localization.GetText(rules.TitleIndex), Localization.GetText(rules.DescIndex)));
        else Log.Warn($"howtoplay.csv has no rules for {uiName}");
    }
}

/// What the pop-up says: a rule in each line.
public sealed record HowToPlayParameter(string Title, string Content);
