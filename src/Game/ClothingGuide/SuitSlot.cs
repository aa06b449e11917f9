namespace Hemline;

public partial class SuitSlot
{
    SuitData? dream;

    SuitData? Suit => ClothingGuideManager.Instance.SuitIn(slot);

    /// It stays the same while the page is open.
    SuitData? Dream => dream ??= ClothingGuideManager.Instance.DreamOf(slot);
}
