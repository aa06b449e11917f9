namespace Hemline;

/// Those who live in the town have been on every stage before the player, and stand in its ranking: somebody to pass, and somebody ahead.
public static class Townspeople
{
    /// In a ranking they have their number behind this sign, and no name of their own.
    const char Sign = '@';
    const int ExpOfEach = 260;

    /// How far each came on the way from beating the rival to an SS.
    static readonly float[] results = [1.12f, 0.91f, 0.68f, 0.47f, 0.29f, 0.12f];

    /// On each stage others are the best.
    public static StageRank_Data[] On(StageData stage)
    {
        var (least, best) = (stage.ScoreFor(StagePingjia.A), stage.ScoreFor(StagePingjia.SS));
        NPCData[] people = [.. NPCTemplate.All.Where(person => person.IsShow == 1)];
        return best <= least || people.Length < results.Length ? [] :
        [
            .. from result in results.Index()
               let person = people[(result.Index + stage.StageID) % people.Length]
               select new StageRank_Data(NameOf(person.ID), (int)(least + (best - least) * result.Item) + person.ID * 7, "", "", headframe: 0, person.ID * ExpOfEach),
        ];
    }

    public static string NameOf(int person) => $"{Sign}{person}";

    /// Null if it is a player.
    public static NPCData? Find(string openid) => openid.StartsWith(Sign) && int.TryParse(openid[1..], out var id) ? NPCTemplate.GetData(id) : null;
}
