namespace Hemline;

/// One day of a calendar of gifts.
public sealed record SignItem(int Number, TemplateIDCount Item, bool IsSigned, bool CanSign, bool CanReSign)
{
    /// So many have been taken, and perhaps the next one can be.
    public static SignItem[] Calendar(TemplateIDCount[] gifts, int taken, bool canSign, bool canReSign = false) =>
    [
        .. gifts.Select((gift, place) => new SignItem(
            place + 1, gift, IsSigned: place < taken, CanSign: place == taken && canSign, CanReSign: place == taken && canReSign)),
    ];
}
