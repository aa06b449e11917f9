namespace Hemline;

public partial class UI_TrainingHouse_Rank
{
    internal TrainingHouseRankCategory category;
    bool isFriends, hasAnswer;
    Climber[] climbers = [];
    Climber? me, chosen;
    PlayerViewData? view;
    CharacterModel? model;

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    FigureLayer[] Layers => model?.Layers ?? [];
    internal bool IsChosen(Climber climber) => climber.Data.openid == chosen?.Data.openid;

    protected override void OnOpening() => UI_TrainingHouse_Main.ShowPlace(Tower.CurLevel);
    protected override void OnOpen() => Ask();

    void Choose(TrainingHouseRankCategory wanted, bool friends)
    {
        if ((wanted, friends) == (category, isFriends) || Tower.IsCurSeasonEnd()) return;
        (category, isFriends) = (wanted, friends);
        Ask();
    }

    async void Ask()
    {
        var (wanted, friends) = (category, isFriends);
        var answer = await Call(friends ? Server.TrainingHouse.get_friend_rank(wanted) : Server.TrainingHouse.get_world_rank(wanted));
        // She has touched another tab meanwhile.
        if ((wanted, friends) != (category, isFriends)) return;
        var total = answer.world_ranktotal ?? 0;
        climbers = [.. answer.datas.Select((data, place) => new Climber(place + 1, data, total))];
        me = climbers.FirstOrDefault(climber => climber.Data.openid == Player.Me.OpenId) ?? new(answer.world_rankindex ?? 0, Myself, total);
        hasAnswer = true;
        Select(climbers.FirstOrDefault() ?? me);
    }

    TrainingHouseRankListData Myself => new(
        Player.Me.OpenId, Player.Me.HeadServer.hashkey, Player.Me.Exp, Player.Me.CurHeadframe, Player.Me.Nickname, Tower.CurLevel, Tower.GetTotalScore(category), Tower.GetStageCount(category));

    internal async void Select(Climber climber)
    {
        chosen = climber;
        var seen = await Call(Server.User.getplayerview(climber.Data.openid));
        if (chosen != climber) return;
        view = seen;
        model?.End();
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(seen.roleid, seen.equips)));
    }

    async void ShowProfile() => UI_PersonalInfo_OtherPlayer.Open(await Call(Server.User.getPlayerProfile(view!.openid)));
}
