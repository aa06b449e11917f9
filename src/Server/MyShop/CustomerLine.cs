namespace Hemline.GameServer;

/// Those who wait in a player's shop. Somebody comes every so many seconds, as long as there is a chair.
public sealed class CustomerLine(Account player, World world)
{
    /// Of those who have been here least, the next one is among so many.
    const int Near = 6;

    /// One in so many is rare.
    const int RareIn = 6;

    /// After the first week so many new wishes come in a day, so that they last for a month. The others are those that were heard longest ago.
    const int NewADay = 4, Week = 7, Fortnight = 14;

    const string New = "new wish";

    readonly OwnShop shop = player.Get<OwnShop>();

    public static uint Interval => ParameterPoolTemplate.Get<uint>("myshop_interval_customer");

    /// When somebody comes by, or null if there is no chair for her.
    public ulong? Next => shop.Line.Count < shop.Level.MaxCustomer ? shop.LastArrival + Interval : null;

    /// Brings everybody who has come since the last time. A new shop has been talked of: there, all chairs are taken.
    public void Fill()
    {
        // A clock that was ahead mustn't keep them away.
        shop.LastArrival = Math.Min(shop.LastArrival, world.Now);
        while (Next <= world.Now)
        {
            shop.LastArrival += Interval;
            Add(Draw());
        }
    }

    void Add(MyShopCustomerData customer)
    {
        if (IsNew(customer)) player.Limit(New, int.MaxValue, Every.Day);
        shop.Asked[customer.ID] = Today;
        shop.Line.Add(customer.ID);
    }

    long Today => Calendar.Today(world.Now);
    long DaysSince(MyShopCustomerData wish) => Today - shop.Asked.GetValueOrDefault(wish.ID);

    public void Invite(MyShopCustomerData? guest = null)
    {
        if (shop.Line.Count >= shop.Level.MaxCustomer) throw new Refused(ErrorCode.LineIsFull);
        Add(guest ?? Draw());
    }

    public MyShopCustomerData At(int index) =>
        index >= 0 && index < shop.Line.Count ? MyShopCustomerTemplate.Row(shop.Line[index]) : throw new Refused(ErrorCode.NobodyThere);

    public void Leave(int index)
    {
        // Only now is there a chair for somebody new.
        if (Next == null) shop.LastArrival = world.Now;
        var person = MyShopCustomerTemplate.Row(shop.Line[index]).Person;
        shop.Visits[person] = shop.Visits.GetValueOrDefault(person) + 1;
        shop.Line.RemoveAt(index);
    }

    /// Her next visit follows only once she has been understood. Null if she can't come now.
    public MyShopCustomerData? NextVisitOf(int rareCustomer)
    {
        var visits = MyShopCustomerTemplate.VisitsOf(rareCustomer);
        var isHere = shop.Line.Exists(id => MyShopCustomerTemplate.Row(id).RareCustomerId == rareCustomer);
        if (visits.Length == 0 || isHere || visits[0].UnlockLevel > shop.Level.Level || !IsTold(visits[0])) return null;
        var understood = shop.Friends.GetValueOrDefault(rareCustomer)?.Understood ?? 0;
        return understood < visits.Length ? visits[understood] : visits.MaxBy(DaysSince);
    }

    /// She has been understood, and comes with another wish next time.
    public void Answer(MyShopCustomerData customer)
    {
        if (!customer.IsRare && MyShopCustomerTemplate.WishesOf(customer.Person).ElementAtOrDefault(shop.Answered.GetValueOrDefault(customer.Person)) == customer)
            shop.Answered[customer.Person] = shop.Answered.GetValueOrDefault(customer.Person) + 1;
    }

    MyShopCustomerData Draw()
    {
        int[] here = [.. shop.Line.Select(id => MyShopCustomerTemplate.Row(id).Person)];
        if (MyShopCustomerTemplate.All.FirstOrDefault(row => row.Follows > 0 && row.Follows == here.LastOrDefault()) is { } twin && !here.Contains(twin.ID))
            return WishesOf(twin.ID).MaxBy(DaysSince)!;

        MyShopCustomerData[] wishes =
            [.. MyShopCustomerTemplate.All.Where(row => !row.IsRare && row.Again == 0 && row.Follows == 0 && !here.Contains(row.ID) && IsTold(row)).SelectMany(row => WishesOf(row.ID))];
        MyShopCustomerData[] unheard = [.. wishes.Where(IsNew).OrderBy(wish => shop.Visits.GetValueOrDefault(wish.Person)).Take(Near)];
        MyShopCustomerData[] known = [.. wishes.Where(wish => !IsNew(wish)).OrderByDescending(DaysSince).Take(Near)];
        MyShopCustomerData[] rested = [.. known.Where(wish => DaysSince(wish) >= Fortnight)];

        // Once everything has been heard, it’s a rare guest who comes in place of somebody who would repeat herself.
        var isRareDay = player.Random(RareIn) == 0 || unheard.Length + rested.Length == 0;
        if (isRareDay && RareGuests() is { Length: > 0 } rare) return player.Draw(rare, _ => 1);
        var isTimeForNews = known.Length == 0 || player.Used(New, Every.Day) < NewADay || DaysSince(known[0]) < Week;
        return player.Draw(unheard.Length > 0 && isTimeForNews ? unheard : rested.Length > 0 ? rested : known, _ => 1);
    }

    /// All that she has been understood with, and the next one.
    IEnumerable<MyShopCustomerData> WishesOf(int person) => MyShopCustomerTemplate.WishesOf(person).Take(shop.Answered.GetValueOrDefault(person) + 1);

    bool IsNew(MyShopCustomerData wish) => !shop.Asked.ContainsKey(wish.ID);

    MyShopCustomerData[] RareGuests() =>
        [.. MyShopCustomerTemplate.All.Where(row => row.IsRare).Select(row => row.RareCustomerId).Distinct().Select(NextVisitOf).OfType<MyShopCustomerData>().Where(visit => DaysSince(visit) >= Fortnight)];

    /// Nobody speaks of what the player hasn't lived through yet. To have a shop, she has come as far as its own stage.
    bool IsTold(MyShopCustomerData customer) =>
        customer.AfterStage <= SystemTemplate.Row(SystemID.MyShop).UnlockStageID || player.Get<Stages>().IsCleared(customer.AfterStage);
}
