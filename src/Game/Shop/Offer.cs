namespace Hemline;

/// Something on a shelf, as the player finds it there: what it is, what it costs her now, and why she can't have it.
public abstract class Offer
{
    public abstract string Picture { get; }
    public abstract string Name { get; }
    public abstract int Quality { get; }
    public abstract int Count { get; }

    /// What it is, if the picture shows something else.
    public virtual string Kind => "";

    public abstract int Cost { get; }
    public abstract int Price { get; }
    public virtual int OriginalPrice => Price;

    public abstract bool IsOwned { get; }
    public abstract bool IsSoldOut { get; }
    public virtual bool IsNew => false;
    public virtual bool NeedsCard => false;

    /// She has earned enough for it, and may not know.
    public virtual bool Calls => false;

    /// What is good about its price, and how many are left or for how long. Empty where there is nothing to say.
    public virtual string Praise => "";
    public virtual string Note => "";

    public bool IsOnSale => !IsOwned && !IsSoldOut;
    public bool IsPresent => IsOnSale && Price == 0;
    public bool HasPrice => IsOnSale && Price > 0;
    public bool HadAnotherPrice => HasPrice && OriginalPrice > Price;
    public bool IsWithinReach => Player.Me.GetMoneyValue(Cost) >= Price && !NeedsCard;

    /// In a word, and in a sentence.
    public virtual string WhyNot => IsOwned ? Texts.UI_Shop.Owned : Price == 0 ? Texts.UI_Shop.Taken : Texts.UI_Shop.SoldOut;
    public virtual string Reason => IsOwned ? Texts.UI_RandomShop.BuyErrorText : Texts.UI_Shop_RemainCountNotEnough;

    public abstract void LookInto();
    public abstract void Buy();

    public void SayWhyNot() => MessageBox.ShowRoll(Reason);
}
