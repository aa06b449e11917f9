/*
 * Shows income and shop experience after a payout: Pay sets the sum, and Learn turns level and
 * share from before to after.
 */
namespace Hemline;

public partial class Till
{
    long income;
    int levelsLeft;
    bool hasLearnt;

    MyShopLevelData Before => MyShopLevelTemplate.Of(before);
    MyShopLevelData After => MyShopLevelTemplate.Of(after);
    bool HasMoreRoom => hasLearnt && After.MaxCustomer > Before.MaxCustomer;

    /// <summary>
    /// From level 3 to 5, levelsLeft starts at 2, so 3 is shown first, then 4 and 5 as the slider
    /// reports fewer left.
    /// </summary>
    int Level => hasLearnt ? After.Level - levelsLeft : Before.Level;
    float Share => MyShopLevelTemplate.DoneAt(hasLearnt ? after : before);

    public void Pay()
    {
        income = (long)gold;
        if (income > 0) AudioManager.Instance.PlaySound("sound/effects/coins");
    }

    public void Learn()
    {
        levelsLeft = After.Level - Before.Level;
        ShopExpSlider.Fill(levelsLeft, MyShopLevelTemplate.DoneAt(after), left => levelsLeft = left);
        if (After.Level > Before.Level) AudioManager.Instance.PlaySound("sound/effects/level_up");
        hasLearnt = true;
    }
}
