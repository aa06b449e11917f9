/*
 * Runs the window of one contest, from the rival's greeting to the verdict. OnOpening builds the
 * fight and its show and attaches the listeners, and OnOpen then starts the show. When the fight
 * reports its end, End asks for the verdict while the show takes its places, and only then fills
 * the result. Until that moment, going back can only skip ahead.
 */
namespace Hemline;

public partial class UI_NewFight
{
    const string Music = "sound/music/contest";
    const double LineSeconds = 3.5;
    const float ResultHeight = 736;

    internal NewStageFightManager fight = null!;
    FightShow play = null!;
    /// <summary>
    /// Null until End has the verdict and has made room for it.
    /// </summary>
    FinishFight_Data? result;
    string line = "", lastWords = "";

    protected override void OnOpening()
    {
        AudioManager.Instance.PlayMusic(stage.StageInfo.BGMPath is { Length: > 0 } own ? own : Music);
        // Dresses her in EquipSolution2 before the show is built; OnClose puts her back into
        // EquipSolution1.
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution2;
        LevelUpManager.Instance.HasTeller = true;
        // Kept on the device, so that after a restart LogIn can match the code and HearHowItEnded
        // can show the end.
        StageManager.Remember(runcode);
        // Counts only a first attempt: a contest reopened at its end, or a stage that already has
        // a status, is left out.
        if (!isOver && stage.Status == null) StatisticsManager.Instance.StartStageEvent(stage.ID);
        fight = new(stage, character, skills);
        play = Own(new FightShow(fight, character, stage.Monster));
        Listen(fight.PlayCharacterEnterEvent, Greet);
        Listen(fight.PlayWinLoseAnimationEvent, End);
        Listen(play.Moment, Explain);
        (expBefore, roleExpBefore, level) = (Player.Me.Exp, RoleExp, Player.Me.Level);
        UI_Scene.Change_Scene_Background_Event.Fire(stage.StageInfo.StageBackground);
    }

    protected override void OnOpen()
    {
        play.Stage = controls.FightStage;
        if (isOver) play.BeginAtTheEnd();
        else play.Begin();
    }

    protected override void OnClose()
    {
        AudioManager.Instance.ResumeMusic();
        LevelUpManager.Instance.HasTeller = false;
        if (character is Character dressed) dressed.CurrentEquipSolution = dressed.EquipSolution1;
    }

    async void Greet()
    {
        // The line stands for 3.5 seconds. End clears it too, in case the contest is over sooner.
        line = stage.Monster.Say("intro", character);
        await Seconds(LineSeconds);
        line = "";
    }

    /// What happens for the first time. The contest waits meanwhile.
    static void Explain(string moment) => GuideManager.Instance.Begin($"{nameof(UI_NewFight)}.{moment}");

    // The end

    /// Whoever hasn't seen a whole contest yet, won or lost, wouldn't know what she skips.
    static bool MaySkip => GuideManager.Instance.CheckGuideComplete(25, 1) || StageManager.Instance.GetAllStageStatus().Any(status => status.totalcount > 0 && StageTemplate.Row(status.id).IsFight);

    void Skip()
    {
        if (!MaySkip) MessageBox.ShowRoll(Texts.UI_NewFight.CannotSkipFight);
        else fight.SkipToEnd();
    }

    void GoBack()
    {
        // Before the show has entered, neither branch applies and nothing happens.
        if (canLeave) Leave();
        else if (play.HasEntered) Skip();
    }

    async void End(bool isWon)
    {
        line = "";
        var answer = AskForVerdict();
        // Both run at once, and answer.Result is read only when both are done, so it doesn't
        // block.
        await Call(Task.WhenAll(answer, play.TakePlaces()));
        if (answer.Result is not { } verdict)
        {
            StageStart.Leave(stage.ID);
            return;
        }
        // A picture goes straight into the album.
        drops = [.. verdict.items.Where(item => ItemTemplate.GetData(item.templateid)?.Type != ItemType.AlbumCGShow)];
        await Call(play.MakeRoom(ResultHeight + MoreRoom));
        result = verdict;
        // The key names the rival's fate: when the player wins, she speaks her "lose" words.
        lastWords = IsWon ? stage.Monster.Say("lose", character) : stage.Monster.SayWon(character);
        if (IsWon) Celebrate(verdict);
        else Comfort(verdict);
    }

    /// The outfit has been judged from its first minute on, so the player can ask again without paying again, or leave without the answer.
    async Task<FinishFight_Data?> AskForVerdict()
    {
        while (true)
        {
            try
            {
                return await Call(fight.EndFight(runcode));
            }
            catch (Refused refusal)
            {
                // Null makes End leave the stage without a result. Other refusals let the player
                // ask again, with the same runcode.
                if (refusal.Code == ErrorCode.FightOver) return null;
                if (!await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_NewFight.NoVerdict, UI_MessageBox.Buttons.OKCancel,
                    Texts.UI_NewFight.AskAgain, Texts.UI_NewFight.Leave))) return null;
            }
        }
    }
}
