namespace Hemline;

public partial class UI_DecomposeResult
{
    /// The small things go without a word.
    string Farewell => Localization.Find($"Unpicked.{kind:D}") ?? Texts.UI_DecomposeResult.Thanks;
}
