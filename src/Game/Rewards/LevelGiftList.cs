namespace Hemline;

public partial class LevelGiftList
{
    LevelGift[] Sorted => field ??= [.. gifts.OrderBy(gift => gift.IsGot).ThenBy(gift => gift.Level)];
}

public partial class LevelGiftList_List_Item
{
    bool IsReady => gift is { IsGot: false, IsReached: true };
}
