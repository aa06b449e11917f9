namespace Hemline;

/// Those who live in the town have been on every stage before the player, and stand in its ranking: somebody to pass, and somebody ahead.
public static class Townspeople
{
    /// In a ranking they have their number behind this sign, and no name of their own. Who also comes to the fish hall has the one from there, in every ranking.
    const char Sign = '@';
    const int LeastExp = 9_000, ExpOfEach = 260;

    /// How far each came on the way from beating the rival to an SS.
    static readonly float[] results = [1.12f, 0.91f, 0.68f, 0.47f, 0.29f, 0.12f];

    /// On each stage others are the best. Neighbours whom the player knows have been there, too.
    public static StageRank_Data[] On(StageData stage, IEnumerable<PVPStrangerData> neighbours)
    {
        var (least, best) = (stage.ScoreFor(StagePingjia.A), stage.ScoreFor(StagePingjia.SS));
        NPCData[] people = [.. NPCTemplate.All.Where(person => person.IsShow == 1)];
        if (best <= least || people.Length < results.Length) return [];
        StageRank_Data[] known =
        [
            .. from result in results.Index()
               let person = people[(result.Index + stage.StageID) % people.Length]
               let name = NameOf(person.ID)
               select new StageRank_Data(name, (int)(least + (best - least) * result.Item) + person.ID * 7, "", "", FrameOf(name), ExpOf(name)),
        ];
        return [.. known, .. neighbours.Select(neighbour => neighbour.On(stage)).OfType<StageRank_Data>().ExceptBy(known.Select(person => person.openid), neighbour => neighbour.openid)];
    }

    /// Who comes to the fish hall, and those of whom one hears without it.
    public static IEnumerable<string> Everybody =>
        [.. PVPStrangerTemplate.All.Select(stranger => stranger.OpenID), .. NPCTemplate.All.Where(person => person.IsShow == 1).Select(person => NameOf(person.ID)).Where(name => name[0] == Sign)];

    public static string NameOf(int person) =>
        NPCTemplate.GetData(person) is { Stranger: > 0 and var stranger } ? PVPStrangerTemplate.Row(stranger).OpenID : $"{Sign}{person}";

    /// Null if it is a player, or a neighbour of whom nothing is told.
    public static NPCData? Find(string openid) =>
        PVPStrangerTemplate.Find(openid) is { } stranger ? NPCTemplate.All.FirstOrDefault(person => person.Stranger == stranger.ID)
        : openid.StartsWith(Sign) && int.TryParse(openid[1..], out var id) ? NPCTemplate.GetData(id) : null;

    public static int ExpOf(string openid) => PVPStrangerTemplate.Find(openid)?.Exp ?? LeastExp + (Find(openid)?.ID ?? 0) * ExpOfEach;
    public static int FrameOf(string openid) => PVPStrangerTemplate.Find(openid)?.Frame ?? 0;
}
