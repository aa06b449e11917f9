namespace Hemline;

/// Somebody's place among others. Total is how many there are in the world; Detail stands below her name, More below her score.
public sealed record Standing(int Rank, int Total, string OpenId, string HashKey, string Name, string Detail, string Score, string More = "", int Frame = 0)
{
    const int MostCounted = 999;

    /// Far down, a place is told in per cent.
    public string Place => Rank switch
    {
        <= 0 => Texts.Common.RankOut,
        > MostCounted when Total > 0 => $"{(int)Math.Clamp(Rank * 100.0 / Total, 1, 99)}%",
        _ => $"{Rank}",
    };

    /// Who lives in the town and is no player.
    public NPCData? Person { get; } = Townspeople.Find(OpenId);

    /// Who comes to the fish hall and is no player either.
    public PVPStrangerData? Stranger { get; } = PVPStrangerTemplate.Find(OpenId);

    /// What she is known for saying. Players speak for themselves.
    public string Motto => Stranger == null ? "" : Localization.GetText(Stranger.MottoIndex);

    public bool IsPlayer => Person == null && Stranger == null;
    public string HeadPath => Person?.HeadIcon ?? Contestants.HeadOf(OpenId, HashKey);
}

/// Who stands where, and in what the one who is chosen is dressed.
public sealed class Ranking(Func<string, Task<PlayerViewData>> see) : Scope
{
    public Standing[] Standings { get; private set; } = [];

    /// The player's own place, which may lie far below the others.
    public Standing? Mine { get; private set; }
    public Standing? Chosen { get; private set; }
    public PlayerViewData? View { get; private set; }
    public CharacterModel? Model { get; private set; }
    public bool HasAnswer { get; private set; }

    public NPCData? Person => Chosen?.Person;

    /// The line was down when she asked.
    public bool IsMissing { get; private set; }
    public bool IsEmpty => HasAnswer && Standings.Length == 0;

    /// Two rankings may name the same player, and not both of them mean the same by it.
    public bool IsChosen(Standing? standing) => standing?.OpenId == Chosen?.OpenId;

    int asked;

    /// If she asks for another list before the answer has come, it is left out.
    public async void Ask<T>(Task<T> list, Func<T, (Standing[], Standing)> read)
    {
        var now = ++asked;
        (IsMissing, var isHere) = (false, false);
        try
        {
            var answer = await Call(list);
            isHere = true;
            if (now != asked) return;
            var (standings, own) = read(answer);
            Show(standings, own);
        }
        finally
        {
            // Not the other list under this one's name.
            if (now == asked && !isHere) (IsMissing, Standings, HasAnswer) = (true, [], false);
        }
    }

    public void Show(Standing[] standings, Standing own)
    {
        (Standings, Mine, HasAnswer) = (standings, Array.Find(standings, standing => standing.OpenId == own.OpenId) ?? own, true);
        Choose(standings.FirstOrDefault() ?? Mine);
    }

    /// The same people with whatever has changed. Who was chosen stays it; if she has gone, the one above her takes her place.
    public void Refresh(Standing[] standings, Standing own, string? first = null)
    {
        var place = Array.FindIndex(Standings, IsChosen);
        var (chosen, isFirst) = (Array.Find([.. standings, own], IsChosen), Chosen == null);
        (Standings, Mine, HasAnswer) = (standings, own, true);
        if (chosen != null) Chosen = chosen;
        else Choose(isFirst ? Array.Find([.. standings, own], standing => standing.OpenId == first) ?? standings.FirstOrDefault() ?? own : standings.ElementAtOrDefault(Math.Max(0, place - 1)) ?? own);
    }

    public async void Choose(Standing standing)
    {
        var isSeen = View != null && IsChosen(standing);
        Chosen = standing;
        if (isSeen) return;
        if (standing.Person != null)
        {
            (View, Model) = (null, null);
            return;
        }
        var seen = await Call(see(standing.OpenId));
        if (!IsChosen(standing)) return;
        View = seen;
        Model?.End();
        Model = Own<CharacterModel>(new(seen.roleid == 0 ? Player.Me.CurrentShowCharacter : CharacterManager.CreateCharacter(seen.roleid, seen.equips), FightRounds.Scenery));
    }

    /// Whoever has dressed for nothing yet has nothing to show.
    public void ShowOutfit()
    {
        if (View!.roleid == 0) MessageBox.Show(Texts.UI_PVP_RankList.YouNeedCompetition.title, Texts.UI_PVP_RankList.YouNeedCompetition.Itself);
        else UI_PlayerView.Open(View);
    }

    public async void ShowProfile() => UI_PersonalInfo_OtherPlayer.Open(await Call(Server.User.getPlayerProfile(View!.openid)));
}
