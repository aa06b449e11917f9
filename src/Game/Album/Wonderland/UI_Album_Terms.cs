namespace Hemline;

public partial class UI_Album_Terms
{
    /// Up to here there is room for somebody below them.
    const int Few = 5;

    /// Of those that are still to come, only the next is promised.
    readonly TermData[] words = [.. TermTemplate.All.Where(IsKnown), .. TermTemplate.All.Where(term => !IsKnown(term)).Take(1)];

    public TermData? Unfolded { get; private set; }

    /// Unfolds that word and folds the one before, or folds it.
    public void Turn(TermData term)
    {
        if (!IsKnown(term))
        {
            MessageBox.ShowRoll(Texts.UI_Album_Terms.Locked(Localization.GetText(StageTemplate.Row(term.StageID).StageNameIndex)), "lock");
            return;
        }
        AudioManager.Instance.PlaySound("sound/effects/page_turn");
        Unfolded = Unfolded == term ? null : term;
        ShowUnfolded(controls.Content, Array.IndexOf(words, Unfolded));
    }

    /// Nothing is told here before its story has been.
    public static bool IsKnown(TermData term) => StageManager.Instance.IsStageCompleted(term.StageID);
}

public partial class UI_Album_Terms_Content_Item
{
    bool IsKnown => UI_Album_Terms.IsKnown(term);
    bool IsOpen => window.Unfolded == term;
    string Word => IsKnown ? Localization.GetText(term.NameIndex) : Texts.UI_Album_Terms.Unwritten;
    string Sign => !IsKnown ? "lock" : IsOpen ? "minus" : "plus";
}
