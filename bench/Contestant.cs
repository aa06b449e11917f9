/*
 * Plays one arena contestant through signed requests, with direct access to the server for what a
 * request wouldn't give her. The constructor signs her in, unlocks the arena and hands her the
 * first clothes; PlayDay then competes five times, notes the score and adds clothes. Requests pass
 * through Ask, while Know runs a question on the server itself. The owned set mirrors her wardrobe
 * and is changed in Own alone. Her counter and random numbers have no lock, so one thread at a
 * time may use her.
 */
using Hemline.GameServer;

namespace Hemline.Bench;

/// Somebody who comes to the fish hall every day. Care is how often she finds the best that she has for a place; every day brings her more clothes.
sealed class Contestant : Caller
{
    const int Odette = 1;

    readonly CallServer server = TestServer.Current;
    readonly SignedLine line;
    readonly int number, clothesADay;
    readonly double care;
    readonly Random chance;
    readonly HashSet<int> owned = [];
    int calls;

    public Contestant(int number, double care, int clothesADay)
    {
        (this.number, this.care, this.clothesADay, chance) = (number, care, clothesADay, new(number));
        // The line starts without an account. The answer to User.get supplies account and nonce,
        // which Know and the later requests need.
        line = new(server.Answer, LocalGame.PrivateKey, $"contestant-{number}");
        var login = User.get(firebaseid: "", restype: 1);
        (line.Account, line.Nonce) = (login.accountid, login.noncestr);
        User.init_role(Odette);
        Know((player, _) => player.Get<Systems>().All[SystemID.Arena] = SystemStatus.Unlocked);
        Own([.. NewcomerTemplate.All.Where(row => row.IsHers && EquipItemTemplate.GetData(row.Item) != null).Select(row => row.Item)]);
    }

    public string Name => $"{number,3}: care {care:P0}, {clothesADay,2} pieces a day";
    public double Care => care;
    public List<bool> Results { get; } = [];

    /// On the evening of each day.
    public List<int> Scores { get; } = [];
    public string Id => line.Account;

    /// In how many contests in a row she has lost.
    public int LongestDrought => Results.Aggregate((now: 0, longest: 0), (so, won) => won ? (0, so.longest) : (so.now + 1, Math.Max(so.longest, so.now + 1))).longest;

    /// Letters of the arena in her box, if she looks twice.
    public int Prizes
    {
        get
        {
            // Asked twice so that a prize paid again on the second tick would show up in the
            // count.
            Game.tick(missed: null);
            Game.tick(missed: null);
            return Know((player, world) => world.Rows<Mail>().Count($"Player = {player.Id} AND Title LIKE {"Arena.%"}"));
        }
    }

    public void PlayDay()
    {
        for (var fight = 0; fight < 5; fight++) Compete();
        Scores.Add(Pvp.getpvpinfo().rankscore);
        // Comes after the fights and the score, so new clothes count from the next day. If fewer
        // pieces are left than she should get, she gets those.
        Own([.. EquipItemTemplate.All.Where(piece => !piece.IsDefaultEquip && piece.RoleSpecific == 0 && !owned.Contains(piece.TemplateID))
            .OrderBy(_ => chance.Next()).Take(clothesADay).Select(piece => piece.TemplateID)]);
    }

    public void Compete()
    {
        Pvp.match();
        var topic = PVPTopicTemplate.Row(Pvp.getpvpinfo().topicdata.id);
        var best = Outfit.BestFor(topic, topic.ID).Where(piece => owned.Contains(piece.TemplateID));
        // Candidates are offered in three groups: those she notices, each with the chance care,
        // then the same list backwards, then all she owns. With care 1 she misses none, as
        // NextDouble stays below 1.
        EquipItemTemplateData[] worn = Outfit.Dress(best.Where(_ => chance.NextDouble() < care).Concat(best.Reverse()).Concat(owned.Select(EquipItemTemplate.Row)));
        Results.Add(Pvp.completefight(Odette, [.. worn.Select(piece => (long)piece.TemplateID)]).IsWon);
    }

    void Own(int[] pieces)
    {
        owned.UnionWith(pieces);
        // The query is lazy, and Count at the end is what makes the grants happen. Pieces that the
        // server already lists for her are passed over.
        Know((player, _) => pieces.Where(piece => player.Count(piece) == 0).Select(piece => player.Grant(piece)).Count());
    }

    T Know<T>(Func<Account, World, T> question) => server.For(line.Account, question).Result;

    protected override T Ask<T>(Request request)
    {
        // Each request takes the next number, also one that ends in Refused.
        var answer = Answers.Read<T>(line.Send(request, line.NextSequence(++calls), (long)server.Clock.At(Letter.Empty)).Result);
        return answer.Status == 0 ? answer.Data : throw new Refused(answer.Status);
    }
}
