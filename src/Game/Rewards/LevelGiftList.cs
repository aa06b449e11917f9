/*
 * Puts gifts still to be got before those already got, lower levels first, sorted once and then
 * kept.
 */
namespace Hemline;

public partial class LevelGiftList
{
    LevelGift[] Sorted => field ??= [.. gifts.OrderBy(gift => gift.IsGot).ThenBy(gift => gift.Level)];
}
