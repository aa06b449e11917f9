namespace Hemline;

/// The ranks that a list shows, by their number of stars.
public sealed record EquipQualitySearchParam
{
    public bool Six { get; set; }
    public bool Five { get; set; }
    public bool Four { get; set; }
    public bool Three { get; set; }
    public bool Two { get; set; }
    public bool One { get; set; }

    public bool Passes(int quality) => quality switch { 6 => Six, 5 => Five, 4 => Four, 3 => Three, 2 => Two, 1 => One, _ => false };
}

/// Takes the player's choice. False leaves the window open.
public delegate bool EquipQualityCallback(EquipQualitySearchParam param);

public partial class UI_EquipQualitySearch
{
    static readonly EquipQualitySearchParam all = new() { Six = true, Five = true, Four = true, Three = true, Two = true, One = true };

    EquipQualitySearchParam chosen = new();

    /// What the window before this one holds stays as it is until the player has confirmed.
    protected override void OnOpening() => chosen = (searchParam ?? all) with { };

    void Confirm()
    {
        if (chosen == new EquipQualitySearchParam()) MessageBox.Show(Texts.UI_EquipQualitySearch.NoSelectionWarn.Title, Texts.UI_EquipQualitySearch.NoSelectionWarn.Content);
        else if (callback?.Invoke(chosen) != false) Close();
    }
}
