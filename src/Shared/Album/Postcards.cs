namespace Hemline;

/// Every postcard that she has, by its item. 1 is one that she hasn't read.
public sealed record PostCardData(Dictionary<string, int>? items) : Reply;

public partial interface ICommon
{
    /// She has read this one.
    PostCardData update_postcard(int id);
}
