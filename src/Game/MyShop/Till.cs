namespace Hemline;

public partial class Till
{
    long income;
    int level;
    bool hasLearnt;

    MyShopLevelData Before => MyShopLevelTemplate.Of(before);
    MyShopLevelData After => MyShopLevelTemplate.Of(after);
    bool HasMoreRoom => hasLearnt && After.MaxCustomer > Before.MaxCustomer;

    /// As it was before.
    public void Open()
    {
        level = Before.Level;
        ShopExpSlider.Done = ShareOf(before);
    }

    public void Pay()
    {
        income = (long)gold;
        if (income > 0) AudioManager.Instance.PlaySound("sound/effects/coins");
    }

    public void Learn()
    {
        ShopExpSlider.Fill(After.Level - level, ShareOf(after), left => level = After.Level - left);
        if (After.Level > Before.Level) AudioManager.Instance.PlaySound("sound/effects/level_up");
        hasLearnt = true;
    }

    static float ShareOf(int exp)
    {
        var level = MyShopLevelTemplate.Of(exp);
        var start = MyShopLevelTemplate.StartOf(level.Level);
        return Math.Min(1, (float)(exp - start) / (level.MaxExp - start));
    }
}
