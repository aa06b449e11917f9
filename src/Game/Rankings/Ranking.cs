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

    /// Who comes to the fish hall and is no player.
    public PVPStrangerData? Stranger { get; } = PVPStrangerTemplate.Find(OpenId);

    /// Whom everybody in town knows. They are shown as they are painted, in every ranking.
    public NPCData? Person { get; } = Townspeople.Find(OpenId);

    /// What she is known for saying. Players speak for themselves.
    public string Motto => Stranger == null ? "" : Localization.GetText(Stranger.MottoIndex);

    public bool IsPlayer => Stranger == null && Person == null;
    public string HeadPath => Contestants.HeadOf(OpenId, HashKey);

    /// All of them in their order, and the player's own place.
    public static (Standing[] All, Standing Mine) Of<T>(T[] all, T mine, int rank, int total, Func<T, string> score, Func<T, string>? more = null) where T : IContestant
    {
        return ([.. all.Select((data, place) => Tell(place + 1, data))], Tell(rank, mine));

        Standing Tell(int place, T data) => new(place, total, data.openid, data.hashkey, Contestants.NameOf(data.openid, data.nickname),
            Texts.UI_TopBar.Level(LevelUpTemplate.GetLevel(data.exp)), score(data), more?.Invoke(data) ?? "", data.headframe);
    }
}

/// Who stands where, and in what the one who is chosen is dressed. First is who is chosen when the window opens.
public sealed class Ranking(Func<string, Task<PlayerViewData>> see, string? first = null) : Scope
{
    /// So many rows can be seen at once.
    const int InSight = 5;

    Action? ask;
    Func<(Standing[] All, Standing Mine)>? read;
    int asked;
    bool isLost;

    public Standing[] Standings { get; private set; } = [];

    /// The player's own place, which may lie far below the others.
    public Standing? Mine { get; private set; }
    public Standing? Chosen { get; private set; }
    public PlayerViewData? View { get; private set; }
    public CharacterModel? Model { get; private set; }
    public bool HasAnswer { get; private set; }

    /// Whether these are her friends or the whole town.
    public bool IsFriends { get; private set; }

    /// The line was down when she asked, or still is.
    public bool IsMissing => isLost || !HasAnswer && KelbraService.Instance.IsDown;
    public bool IsEmpty => HasAnswer && Standings.Length == 0;

    /// Her place stands below the list, unless she has it before her eyes there.
    public bool IsApart => Mine != null && !Standings.Take(InSight).Contains(Mine);

    public NPCData? Person => Chosen?.Person;

    /// Two rankings may name the same player, and not both of them mean the same by it.
    public bool IsChosen(Standing? standing) => standing?.OpenId == Chosen?.OpenId;

    /// Without a wish friends come first, and the town if there are none among them. If she asks for another list before the answer has come, it is left out.
    public void Ask<T>(bool? friends, Func<bool, Task<T>> list, Func<T, (Standing[] All, Standing Mine)> read)
    {
        ask = () => Fetch(friends, list, read);
        ask();
    }

    public void AskAgain() => ask?.Invoke();

    async void Fetch<T>(bool? friends, Func<bool, Task<T>> list, Func<T, (Standing[] All, Standing Mine)> read)
    {
        var now = ++asked;
        (IsFriends, isLost, var isHere) = (friends ?? true, false, false);
        try
        {
            var answer = await Call(list(IsFriends));
            if (friends == null && now == asked && read(answer).All.Length == 0)
            {
                IsFriends = false;
                answer = await Call(list(IsFriends));
            }
            isHere = true;
            if (now != asked) return;
            this.read = () => read(answer);
            var (all, mine) = Read();
            Choose(Array.Find([.. all, mine], standing => standing.OpenId == first) ?? all.FirstOrDefault() ?? mine);
            first = null;
        }
        finally
        {
            // Not the other list under this one's name.
            if (now == asked && !isHere) (isLost, Standings, HasAnswer) = (true, [], false);
        }
    }

    (Standing[] All, Standing Mine) Read()
    {
        var (all, mine) = read!();
        (Standings, Mine, HasAnswer) = (all, Array.Find(all, standing => standing.OpenId == mine.OpenId) ?? mine, true);
        return (all, Mine);
    }

    /// The same people with whatever has changed. Who was chosen stays it; if she has gone, the one above her takes her place.
    public void Refresh()
    {
        if (read == null) return;
        var place = Array.FindIndex(Standings, IsChosen);
        var (all, mine) = Read();
        if (Array.Find([.. all, mine], IsChosen) is { } chosen) Chosen = chosen;
        else Choose(all.ElementAtOrDefault(Math.Max(0, place - 1)) ?? mine);
    }

    public async void Choose(Standing standing)
    {
        var isSeen = View != null && IsChosen(standing);
        Chosen = standing;
        if (isSeen) return;
        if (standing.Person != null) Show(null, null);
        // Not all of them dress for others.
        if (standing.Person != null && standing.Stranger == null) return;
        PlayerViewData seen;
        try
        {
            seen = await Call(see(standing.OpenId));
        }
        catch (Refused)
        {
            // Not the one before under this one's name. Another tap asks again.
            if (IsChosen(standing)) Show(null, null);
            return;
        }
        if (!IsChosen(standing)) return;
        var heroine = seen.roleid == 0 ? Player.Me.CurrentShowCharacter : CharacterManager.CreateCharacter(seen.roleid, seen.equips);
        Show(seen, standing.Person == null ? new(heroine, CharacterModel.Scenery) : null);
    }

    void Show(PlayerViewData? view, CharacterModel? model)
    {
        Model?.End();
        (View, Model) = (view, model == null ? null : Own(model));
    }

    /// Whoever has dressed for nothing yet has nothing to show.
    public void ShowOutfit()
    {
        if (View!.roleid == 0) MessageBox.Show(Texts.UI_PVP_RankList.YouNeedCompetition.title, Texts.UI_PVP_RankList.YouNeedCompetition.Itself);
        else UI_PlayerView.Open(View);
    }

    public async void ShowProfile() => UI_PersonalInfo_OtherPlayer.Open(await Call(Server.User.getPlayerProfile(View!.openid)));
}
