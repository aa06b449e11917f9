namespace Hemline;

/// What comes of the contest: points, things, experience, and the way out.
public partial class UI_NewFight
{
    const int BestKnown = 50, BestShare = 30;

    static readonly string[] rosettes = ["icons/marks/rosette-c", "icons/marks/rosette-a", "icons/marks/rosette-s", "icons/marks/rosette-ss"];

    /// What she had when they began. The game's own numbers may go on rising while she reads.
    int expBefore, level;
    long roleExpBefore;
    string hint = "";
    TemplateIDNumber[] drops = [];
    bool canLeave;

    float MoreRoom => RewardStrip.MoreRoomFor(drops.Length);

    /// All rounds are seen at once, however many there were, and two hints below them.
    float RoundHeight => fight.Rounds.Length > (hint.Contains('\n') ? 2 : 3) ? 44 : 68;

    /// What they leave free above the buttons.
    float HintRoom => 332 - fight.Rounds.Length * (RoundHeight + 4);

    /// The server's word counts, if there is one.
    bool IsWon => result?.stage_status is { } status ? status.pingjia > StagePingjia.F : fight.IsWon;
    bool HasWon => result != null && IsWon;
    bool HasLost => result != null && !IsWon;
    long RoleExp => (long)((character as Character)?.Exp ?? 0);
    string Rosette => rosettes[(int)(result!.stage_status?.pingjia ?? StagePingjia.A)];

    /// Nothing is gained any more on the last level.
    bool HasLearnt => LevelUpTemplate.GetLevel(expBefore) < LevelUpTemplate.All[^1].Level;
    bool HasRoleLearnt => !RoleLevelUpManager.IsLast(RoleLevelUpManager.Instance.GetRoleLevel((int)roleExpBefore));

    /// What is still missing for the next level, or 0 on the last one.
    static int MissingExp => LevelUpManager.IsOnLastLevel ? 0 : LevelUpManager.GetNowLevelExp(Player.Me.Exp).max - Player.Me.Exp;
    int MissingRoleExp => RoleLevelUpManager.Instance.GetNowRoleLevelExp((int)result!.roleexp) is var (done, whole) ? Math.Max(0, whole - done) : 0;

    string Margin
    {
        get
        {
            var (own, other) = (fight.LeftShowTotalScore, fight.RightShowTotalScore);
            return own >= other ? Texts.UI_NewFight.Lead(own, own - other, stage.Monster.Name) : Texts.UI_NewFight.Behind(own, other - own);
        }
    }

    /// Her place in the world, if it is worth a word.
    string Place => result switch
    {
        { world_rankindex: > 0 and <= BestKnown and var place, world_ranktotal: > 1 } => Texts.UI_ActivityDetails.RankText(place),
        { world_rankindex: > 0 and var place, world_ranktotal: > 0 and var all } when 100f * place / all is >= 1 and <= BestShare and var share =>
            Texts.UI_NewFight.RankShare($"{share:f0}"),
        _ => "",
    };

    async void Celebrate(FinishFight_Data verdict)
    {
        play.LeftCheers++;
        play.PlayJingle("sound/music/jingle_win");
        if (drops.Length < verdict.items.Length)
        {
            MessageBox.ShowRoll(Texts.UI_AlbumCGShow.GetItem, "gallery");
            AudioManager.Instance.PlaySound("sound/effects/twinkle");
        }
        if (checkTarget?.TellIfReached() == true) checkTarget = null;
        AlbumManager.Announce(stage.ID);
        controls.PlayerExpSlider.Done = ShareOfLevel(expBefore);
        controls.RoleExpSlider.Done = ShareOfRoleLevel(roleExpBefore);
        await Seconds(0.9);

        play.Feeling = FightRounds.Pleased;
        controls.PlayerExpSlider.Fill(Player.Me.Level - level, ShareOfLevel(Player.Me.Exp), left => level = Player.Me.Level - left);
        var newLevel = RoleLevelUpManager.Instance.GetRoleLevel((int)verdict.roleexp);
        controls.RoleExpSlider.Fill(newLevel - character.Level, ShareOfRoleLevel((long)verdict.roleexp));
        await Seconds(0.6);

        if (StageRankItemInfo.PassedFriend(verdict.friend_rank, stage.ID) is { } passed)
        {
            UI_Fight_Ranking.Open(passed.Self, passed.Friend);
            await Call(UIManager.Closed(nameof(UI_Fight_Ranking)));
        }
        if (LevelUpTemplate.GetLevel(expBefore) is var oldLevel && Player.Me.Level > oldLevel)
        {
            UI_LevelUp.Open(oldLevel, Player.Me.Level);
            await Call(UIManager.Closed(nameof(UI_LevelUp)));
        }
        CharacterManager.Instance.UpdateRollExp(character.Id, verdict.roleexp);
        LetGo();
    }

    /// What would have helped most is named, and every other time the stage's own hint has its say below it.
    async void Comfort(FinishFight_Data verdict)
    {
        play.PlayJingle("sound/music/jingle_lose");
        if (character is Character heroine) heroine.Exp = verdict.roleexp;
        var tries = verdict.stage_status?.totalcount ?? 1;
        var helps = NameWhatHelps();
        hint = tries % 2 == 0 ? string.Join('\n', new[] { helps, stage.ClearTips }.OfType<string>()) : helps ?? Localization.OneOf("FightLoseHintIndex.", tries / 2);
        await Seconds(0.6);
        LetGo();
    }

    string? NameWhatHelps()
    {
        EquipItem[] worn = [.. character.CurrentEquipSolution!.EquipItems];
        if (stage.Missing(character, worn) is not [var missing, .. var below]) return null;
        if (Array.Find(worn, equip => equip.Position.Meets(missing.Position)) is { } instead)
            return below is [var other] ? Texts.UI_NewFight.BetterPair(missing.Name, other.Name) : Texts.UI_NewFight.Better(missing.Name, instead.Name);
        return missing.EquipType == EquipType.XieZi ? Texts.UI_NewFight.Barefoot : Texts.UI_NewFight.Forgotten(missing.Name);
    }

    /// She has seen it all.
    void LetGo()
    {
        canLeave = true;
        StageManager.Remember(null);
    }

    static float ShareOfLevel(int exp)
    {
        var (min, max) = LevelUpManager.GetNowLevelExp(exp);
        return max > min && max < LevelUpTemplate.All[^1].Exp ? Math.Clamp((float)(exp - min) / (max - min), 0, 1) : 1;
    }

    static float ShareOfRoleLevel(long exp)
    {
        var (done, whole) = RoleLevelUpManager.Instance.GetNowRoleLevelExp((int)exp);
        return whole > 0 ? Math.Clamp((float)done / whole, 0, 1) : 1;
    }

    /// Back to the dressing room, where she still wears what she has walked in.
    void TryAgain()
    {
        if (!StageStart.IsPossible(stage)) return;
        if (IsWon && StageStory.IsNews(stage)) StageStory.TellAfter(stage, isAgain: true);
        else if (GuideManager.Instance.IsFirstMorning) GuideManager.Instance.LeaveFirstContest();
        else UIManager.Return();
    }

    void Leave()
    {
        if (IsWon && StageStory.IsDueAfter(stage)) StageStory.TellAfter(stage);
        else StageStart.Leave(stage.ID);
    }
}
