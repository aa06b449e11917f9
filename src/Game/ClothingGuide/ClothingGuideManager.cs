namespace Hemline;

/// The suits that she wishes for: up to four, kept on this device. One of them is shown at home.
public sealed class ClothingGuideManager : Manager<ClothingGuideManager>
{
    const string CurrentSelectIndex = "ClothingGuideManager.CurrentSelectIndex";

    static readonly string[] keys =
        ["ClothingGuideManager.SelectSuitOne", "ClothingGuideManager.SelectSuitTwo", "ClothingGuideManager.SelectSuitThree", "ClothingGuideManager.SelectSuitFour"];

    readonly int[] suits = Array.ConvertAll(keys, key => PlayerPrefsEX.GetInt(key, isGlobal: false));

    public static int[] Slots { get; } = [1, 2, 3, 4];

    public static bool IsUnlock => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.ClothingGuide);

    /// From 1 to 4.
    public int Current
    {
        get;
        set
        {
            field = value;
            PlayerPrefsEX.SetInt(CurrentSelectIndex, value, isGlobal: false);
        }
    } = Math.Clamp(PlayerPrefsEX.GetInt(CurrentSelectIndex, isGlobal: false), 1, keys.Length);

    /// The one that home shows.
    public SuitData? Target => SuitIn(Current);

    /// Null if nothing is written there, or a suit that the book no longer has.
    public SuitData? SuitIn(int slot) => SuitTemplate.GetData(suits[slot - 1]);

    /// What an empty page dreams of: some splendid suit that she neither has nor wishes for yet. Each page has another one.
    public SuitData? DreamOf(int slot) => SuitTemplate.GetAllDatas()
        .Where(suit => suit.EquipCount > 0 && !suit.IsAllCollected && !IsSetAlready(suit)).OrderByDescending(suit => suit.Quality).ThenBy(suit => suit.ID).ElementAtOrDefault(slot - 1);

    /// Then the book has no page left for wishes.
    public static bool HasEverySuit => SuitTemplate.GetAllDatas().All(suit => suit.EquipCount == 0 || suit.IsAllCollected);

    public bool IsSetAlready(SuitData suit) => suits.Contains(suit.ID);

    /// Why she can't wish for it, or null.
    public string? WhyNot(SuitData suit) =>
        !IsUnlock ? SystemUnlockManager.Instance.UnlockTip(SystemID.ClothingGuide)
        : suit.IsAllCollected ? Texts.ClothingGuideManager.SuitCollectOverText
        : IsSetAlready(suit) ? Texts.ClothingGuideManager.SetSuitAlreadyText : null;

    /// Wherever she sees a suit that she would like to have.
    public async void SetClothingGuideSuit(SuitData suit)
    {
        if (WhyNot(suit) is { } reason) MessageBox.ShowRoll(reason, "bookmark");
        else if (Slots.FirstOrDefault(slot => SuitIn(slot) == null) is not (> 0 and var free)) UI_ClothingGuideOneOfFour.Open(suit);
        else if (await MessageBox.Ask(Texts.Common.Confirm, Texts.ClothingGuideManager.SetSuitOrNot(suit.Name))) Write(suit, free);
    }

    public void Write(SuitData suit, int slot)
    {
        Keep(slot, suit.ID);
        Current = slot;
        AudioManager.Instance.PlaySound("sound/effects/ribbon_stitch");
        MessageBox.ShowRoll(Texts.UI_ClothingActivity.SetInAlready, "bookmark");
    }

    public void Clean(int slot) => Keep(slot, 0);

    void Keep(int slot, int suit)
    {
        suits[slot - 1] = suit;
        PlayerPrefsEX.SetInt(keys[slot - 1], suit, isGlobal: false);
    }

    /// How much of the work is done if she makes all that she lacks, in per cent.
    public static int ShareOf(int[] pieces)
    {
        var (done, total, _) = EquipMakingProgressCalculator.GetEquipMakingProgress(pieces);
        return done * 100 / Math.Max(1, total);
    }
}
