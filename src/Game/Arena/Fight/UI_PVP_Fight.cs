/*
 * Plays back a contest whose result is already known, then shows the outcome and, if there is one,
 * the new badge. OnOpening builds the fight and its show, OnOpen starts the show or jumps to its
 * end for a quick fight, and the fight's events call Greet and ShowResult. After that GoBack moves
 * the player on, one press at a time, and the flags isResultShown, isRising and hasSeenRise decide
 * what a press does.
 */
namespace Hemline;

public partial class UI_PVP_Fight
{
    const string Music = "sound/music/arena";
    const int BarLayer = 5000;
    const double LineSeconds = 3.5, BadgeSeconds = 1.2, StarSeconds = 0.9;
    const float ResultHeight = 736;

    PVPFightManager fight = null!;
    FightShow play = null!;
    string line = "", verdict = "";
    int stars, sewn;
    bool isResultShown, isRising, isSewn, hasSeenRise;

    PVPTopicData Topic => enemy.Topic;
    static PVPRankLevelData? LevelOf(int level) => PVPRankLevelTemplate.GetData(level);
    PVPRankLevelData? Old => LevelOf(before.ranklevel);
    PVPRankLevelData? Level => LevelOf(result.sync_pvp.ranklevel);

    /// A higher badge that she hasn't been shown yet.
    bool HasRisen => result.IsWon && !hasSeenRise && before.ranklevel < result.sync_pvp.ranklevel;
    /// <summary>
    /// The old badge stays up until ShowRankUp sets hasSeenRise, which turns HasRisen false and
    /// lets the new level through.
    /// </summary>
    PVPRankLevelData? ShownLevel => HasRisen ? Old : Level;

    /// <summary>
    /// The subtraction is turned round with the outcome, so the difference reads as a positive
    /// number: a win by 5200 to 5000 and a loss by 5000 to 5200 both tell of 200.
    /// </summary>
    string Margin => result.IsWon
        ? Texts.UI_NewFight.Lead(result.user_score, result.user_score - result.enemy_score, enemy.NickName)
        : Texts.UI_NewFight.Behind(result.user_score, result.enemy_score - result.user_score);

    /// <summary>
    /// The format has one half for gains and one for losses: from 1200 to 1250 reads +50, from 1250
    /// to 1200 reads −50, and no change leaves the text empty.
    /// </summary>
    string RankChange => (result.sync_pvp.rankscore - before.rankscore) switch
    {
        0 => "",
        var change => Texts.UI_PVP_Fight.RankChange($"{change:+#,0;−#,0}"),
    };

    /// What was really asked for, to nod at or to sigh.
    string Answer => Localization.Find($"Topic.{Topic.ID}.Right") is { } right ? Texts.UI_PVP_Fight.Answer(right) : "";

    protected override void OnOpening()
    {
        AudioManager.Instance.PushMusic(Music);
        verdict = result.IsWon ? InTurn.Text("UI_PVP_Fight.Won.") : Texts.UI_NewFight.Lost(enemy.NickName);
        // Switched before the fight and its show are given the character. OnClose switches back to
        // the first solution.
        leftCharacter.CurrentEquipSolution = leftCharacter.EquipSolution2;
        fight = new(Topic, leftCharacter, enemy.Character, result);
        play = Own(new FightShow(fight, leftCharacter, enemy.Character, Naming.Of(Player.Me.Nickname)));
        Listen(fight.PlayCharacterEnterEvent, Greet);
        Listen(fight.PlayWinLoseAnimationEvent, _ => ShowResult());
    }

    protected override void OnOpen()
    {
        play.Stage = controls.FightStage;
        if (isquick) play.BeginAtTheEnd();
        else play.Begin();
    }

    protected override void OnClose()
    {
        AudioManager.Instance.PopMusic();
        leftCharacter.CurrentEquipSolution = leftCharacter.EquipSolution1;
    }

    /// Perpetua has tomorrow's headline already.
    async void Greet()
    {
        play.Line = Localization.GetText($"Topic.{Topic.ID}.Caller");
        line = enemy.Motto;
        await Seconds(LineSeconds);
        line = "";
    }

    /// <summary>
    /// A quick fight takes the places too, but doesn't wait for them to be called. isResultShown is
    /// set only once room has been made, so until then GoBack can't leave the window.
    /// </summary>
    async void ShowResult()
    {
        line = "";
        var places = play.TakePlaces();
        if (!isquick) await Call(places);
        await Call(play.MakeRoom(ResultHeight));
        isResultShown = true;
        play.PlayJingle(result.IsWon ? "sound/music/jingle_win" : "sound/music/jingle_lose");
    }

    // A higher badge

    /// The old one comes off, if the new one is another, and the last star is sewn on.
    async void ShowRankUp()
    {
        (hasSeenRise, isRising, isSewn, stars) = (true, true, Old!.Icon == Level!.Icon, Level.StarNum - 1);
        // With the same icon isSewn is true from the start and only a star is added. A new level
        // of 3 stars begins with 2 lit, and the third follows after StarSeconds.
        if (!isSewn)
        {
            await Seconds(BadgeSeconds);
            isSewn = true;
            AudioManager.Instance.PlaySound("sound/effects/badge_sewn");
        }
        await Seconds(StarSeconds);
        stars++;
        sewn++;
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }

    /// <summary>
    /// isRising has to be asked first, because it stays true after ShowRankUp has ended: one press
    /// puts the new badge away, and the next one leaves. HasRisen is false by then, so the badge
    /// isn't shown twice.
    /// </summary>
    void GoBack()
    {
        if (isRising) isRising = false;
        // Whoever is in a hurry still sees her new badge.
        else if (isResultShown && HasRisen) ShowRankUp();
        else if (isResultShown) Leave(toMatch: false);
        else if (play.HasEntered) fight.SkipToEnd();
    }

    /// Past the dressing room, if she has come through it.
    void Leave(bool toMatch) => UIManager.Return((isquick ? 1 : 2) - (toMatch ? 1 : 0));
}
