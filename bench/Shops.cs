/*
 * Checks that opening a shop doesn't take much longer when it holds many more wares, for clothes
 * and then for packs. With and WithPacks build a table of the wanted size and run the work on it,
 * while Open and OpenPacks time one visit and go back to the city, so that the next visit starts
 * from the same place. The sizes take turns in each round. Medians are printed, but the exit code
 * depends on the fastest visits; turning drawers and searching are only reported.
 */
using System.Diagnostics;

namespace Hemline.Bench;

/// How soon a shop is there, and how fast one looks through it.
static class Shops
{
    const int Few = 20, Many = 500, Rounds = 9;

    public static int Measure()
    {
        var game = new PlayedGame();
        var clothes = EquipItemTemplate.All.Where(row => !row.IsDefaultEquip).ToArray();
        var (few, many) = (new double[Rounds], new double[Rounds]);
        double[] turns = [], searches = [];
        // A first visit whose time is dropped, so that what is loaded or compiled just once
        // doesn't fall on few[0].
        With(Few, () => Open(game));
        for (var i = 0; i < Rounds; i++)
        {
            With(Few, () => few[i] = Open(game));
            With(Many, () =>
            {
                // Open has taken its time before it calls this action, so the drawers and searches
                // don't count towards many[i].
                many[i] = Open(game, () =>
                {
                    // The other tables are read again in between.
                    Room.Select(Room.Tabs[2]);
                    Room.Search(null);
                    game.Wait(0.5);
                    turns = [.. turns, Time(() => Room.Select(Room.Tabs[2])), Time(() => Room.Select(Room.Tabs[0]))];
                    searches = [.. searches, Time(() => Room.Search(SearchParam.ByName("a"))), Time(() => Room.Search(new(SearchType.Attribute, AffixTemplate.All[0].Id)))];
                });
            });
        }
        Console.WriteLine($"a shop with {Many} wares opens in {Middle(many):F1} ms, one with {Few} in {Middle(few):F1} ms");
        Console.WriteLine($"another drawer with its order, until the next frame is done: {Middle(turns):F1} ms, at most {turns.Max():F1} ms; a search {Middle(searches):F1} ms, at most {searches.Max():F1} ms");
        var (fewPacks, manyPacks) = (new double[Rounds], new double[Rounds]);
        WithPacks(Few, () => OpenPacks(game));
        for (var i = 0; i < Rounds; i++)
        {
            WithPacks(Few, () => fewPacks[i] = OpenPacks(game));
            WithPacks(Many, () => manyPacks[i] = OpenPacks(game));
        }
        Console.WriteLine($"{Many} packs are there in {Middle(manyPacks):F1} ms, {Few} in {Middle(fewPacks):F1} ms, the server's answer included");
        // The minimum is the visit least disturbed by other work. The extra millisecond gives room
        // to short times: if the fastest small shop takes 3 ms, the large one may take 7.
        return many.Min() <= 2 * few.Min() + 1 && manyPacks.Min() <= 2 * fewPacks.Min() + 1 ? 0 : 1;

        void WithPacks(int packs, Action work)
        {
            var table = new GiftShopTemplate();
            var pack = GiftShopTemplate.All.First(row => row.ShopID == ShopType.Hot);
            for (var id = 1; id <= packs; id++) table.Add(pack with { ID = id, FixedAward = [new(clothes[id * 7 % clothes.Length].TemplateID, 1)] });
            TableManager.Instance.With([table], work);
        }

        void With(int wares, Action work)
        {
            var table = new ExChangeItemsTemplate();
            for (var id = 1; id <= wares; id++)
                table.Add(new(ExChangeShopInfo.Draper, id, clothes[id * 7 % clothes.Length].TemplateID, 100 + id, id % 9 == 0 ? 70 : 0, id % 30 == 0, true, ExChangeItemType.Clothes, 0, ulong.MaxValue, 0));
            TableManager.Instance.With([table], work);
        }
    }

    static ShopRoom Room => UIManager.GetUI<UI_ClothShop>()!.Room;

    static double Open(PlayedGame game, Action? inside = null)
    {
        var time = Time(() =>
        {
            UI_ClothShop.Open();
            while (UIManager.GetUI<UI_ClothShop>() is not { Root: not null }) Loop.Frame();
        });
        game.WaitFor(nameof(UI_ClothShop));
        game.Wait(1);
        inside?.Invoke();
        UIManager.Return();
        game.WaitFor("UI_MainCity");
        return time;
    }

    /// Both sizes take the same frames, so what differs is work.
    static double OpenPacks(PlayedGame game)
    {
        var time = Time(() =>
        {
            UI_Shop.Open(ShopType.Hot);
            game.WaitFor(nameof(UI_Shop));
            game.Wait(0.5);
        });
        UIManager.Return();
        game.WaitFor("UI_MainCity");
        return time;
    }

    /// <summary>
    /// One more frame is run before the clock is read, so that work put off until then is counted.
    /// </summary>
    static double Time(Action work)
    {
        var clock = Stopwatch.StartNew();
        work();
        Loop.Frame();
        return clock.Elapsed.TotalMilliseconds;
    }

    /// <summary>
    /// Nine times give the fifth smallest; the 18 turns or searches give the tenth, the higher of
    /// the two middle ones.
    /// </summary>
    static double Middle(double[] times) => times.Order().ElementAt(times.Length / 2);
}
