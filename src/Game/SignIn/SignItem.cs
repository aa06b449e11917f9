namespace Hemline;

/// One day of a calendar of gifts.
public sealed record SignItem(int Number, TemplateIDCount Item, bool IsSigned, bool CanSign, bool CanReSign = false);
