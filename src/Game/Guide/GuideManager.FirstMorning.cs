namespace Hemline;

// The first morning leads from the title to her first win and home. Whoever leaves goes on there the next time. What else happens
// before noon is told between the next contests.
public sealed partial class GuideManager
{
    const string Film = "films/first-morning", Drawn = "GuideManager.HasDrawn";

    const int ModeMask = 3, Bakery = 31;

    /// What the first draw brings: everybody has it from her first day on.
    public const int GuideGachaItemTemplateID = 720012;

    /// In this order.
    static readonly int[] steps = [FirstMorning.Chosen, FirstMorning.Dressed, FirstMorning.Won, FirstMorning.Named, FirstMorning.AtHome];

    static int ModeBit(GuideMode mode) => mode == GuideMode.Short ? 2 : 1;

    bool IsLong => PlayerGuideMode == GuideMode.Long;

    /// She hasn't come home yet.
    public bool IsFirstMorning => !CheckGuideComplete(FirstMorning.AtHome);

    /// Whoever leaves before the mirror finds the dress among her things.
    public static bool HasDrawn
    {
        get => PlayerPrefsEX.GetBool(Drawn, isGlobal: false);
        set => PlayerPrefsEX.SetBool(Drawn, value, isGlobal: false);
    }

    /// How many steps are done, and the next one.
    public int StepIndex => steps.TakeWhile(step => CheckGuideComplete(step)).Count();
    int? Step => StepIndex < steps.Length ? steps[StepIndex] : null;

    /// What is new can be fetched meanwhile: from her own disk at once, from elsewhere if she likes.
    public async void BeginMorning()
    {
        if (UpdateManager.Instance.HaveAnyUpdates() && (UpdateManager.Instance.ClientVersion.IsAtHome || await Call(AskToDownload()))) LevelLauncher.FetchMeanwhile();
        if (PlayerGuideMode == GuideMode.None) UI_SelectGuideMode.Open();
        else EnterNextGuide();
    }

    static Task<bool> AskToDownload() => MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_Login2.DownloadIngame(LevelLauncher.SizeOfUpdate));

    public void EnterNextGuide()
    {
        switch (Step)
        {
            case FirstMorning.Chosen: Tell(IsLong ? 1 : 7); break;
            case FirstMorning.Dressed when IsLong && !HasDrawn: UI_GuideGacha.Open(); break;
            case FirstMorning.Dressed: UI_GuideChangeEquip.Open(); break;
            case FirstMorning.Won when StageManager.Instance.HearHowItEnded(): break;
            // The server may have heard of the win, but not of the step.
            case FirstMorning.Won when StageManager.Instance.IsStageCompleted(FirstMorning.Contest): FinishStep(FirstMorning.Won); break;
            case FirstMorning.Won when StageManager.Instance.GetStageStatusData(FirstMorning.Contest) != null: Compete(); break;
            case FirstMorning.Won: Tell(Bakery); break;
            case FirstMorning.Named: Tell(IsLong ? 3 : 9); break;
            case FirstMorning.AtHome: ComeHome(); break;
        }
    }

    /// If the server doesn't hear of it, she hasn't chosen.
    public async Task ChooseMode(GuideMode mode)
    {
        try
        {
            await SetUpdateGuideMask(ModeBit(mode), ModeMask);
        }
        catch (Refused)
        {
            masks[ModeMask] &= ~(1UL << ModeBit(mode));
            throw;
        }
    }

    /// The last story has stood behind whatever she was asked.
    static void Tell(int story)
    {
        UIManager.Close(nameof(UI_Story));
        UI_Story.Open(StoryType.Guide, story, outfit: story == Bakery ? [.. Player.Me.CurrentShowCharacter.EquipSolution1.EquipItems] : null);
    }

    /// What a story of this morning leads to.
    public void StoryEndAction()
    {
        switch (Step)
        {
            case FirstMorning.Chosen when IsLong: UI_GuideSelectCharacter.Open(); break;
            case FirstMorning.Chosen: MeetHeroine(FirstHeroines.First); break;
            case FirstMorning.Won: Compete(); break;
            case FirstMorning.Named: UI_ChangePlayerName.Open(GuideMode: true); break;
            default: EnterNextGuide(); break;
        }
    }

    /// It goes on whatever the server says: the next save brings the bit along.
    public async void FinishStep(int step)
    {
        await Keep(step);
        if (!Ended) EnterNextGuide();
    }

    async Task Keep(int step)
    {
        try
        {
            await SetUpdateGuideMask(step);
        }
        catch (Refused) { }
    }

    async void ComeHome()
    {
        await Keep(FirstMorning.AtHome);
        if (!Ended) NoGuideAction();
    }

    public async Task SelectCharacter(int roleID)
    {
        First_SelectCharacterID = roleID;
        var chosen = await Insist(() => Server.User.init_role(roleID));
        foreach (var item in chosen.items) PlayerManager.UpdateItem(item);
        Player.Me.UpdateCharacterData(chosen.characters, chosen.selectcharacterid);
        Player.Me.HeadServer = Player.Me.HeadServer with { hashkey = chosen.hashkey };
        (masks[0], First_SelectCharacterID) = (chosen.guide_mask, chosen.selectcharacterid);
    }

    async void MeetHeroine(int roleID)
    {
        await SelectCharacter(roleID);
        UI_CharacterShow.Open(Player.Me.CurrentShowCharacter, EnterNextGuide, storyAction: true);
    }

    /// She is judged in what she has just been dressed in.
    async void Compete()
    {
        var heroine = Player.Me.CurrentShowCharacter;
        heroine.EquipSolution2.Wear(heroine.EquipSolution1.EquipItems);
        var begin = await Insist(() => Server.Stage.startfight(FirstMorning.Contest, heroine.Id, heroine.EquipSolution2.Guids));
        UI_NewFight.Open(new(FirstMorning.Contest), heroine, begin.runcode, begin.skills);
    }

    /// Whoever has lost stands before the mirror once more.
    public void LeaveFirstContest()
    {
        if (StageManager.Instance.IsStageCompleted(FirstMorning.Contest)) FinishStep(FirstMorning.Won);
        else UI_GuideChangeEquip.Open();
    }

    // Between the next contests

    public int OnHerRoad(int story) => IsLong ? story : FirstMorning.LateStory(story);

    /// What she sees, says or is given at the end of that story. Null if there is nothing, or nothing any more.
    public Func<Task>? ActAfter(int story) => story switch
    {
        2 or 8 when !CheckGuideComplete(FirstMorning.River) => ShowRiver,
        5 or 10 when !CheckGuideComplete(FirstMorning.Born) => AskForBirthday,
        6 or 11 when !CheckGuideComplete(FirstMorning.Parcel) => Unpack,
        _ => null,
    };

    async Task ShowRiver()
    {
        UI_PlayVideo.Open(Film);
        await Call(UIManager.Closed(nameof(UI_PlayVideo)));
        StatisticsManager.Instance.WatchCGEvent();
        await Call(Keep(FirstMorning.River));
    }

    async Task AskForBirthday()
    {
        UI_GuideSelectBD.Open();
        await Call(UIManager.Closed(nameof(UI_GuideSelectBD)));
    }

    /// The thimble in her window rings for the first time while she still has the string in her hand.
    async Task Unpack()
    {
        await Insist(() => Server.Sns.newplayeritem());
        UI_ItemGetGuide.Open();
        await Call(UIManager.Closed(nameof(UI_ItemGetGuide)));
        await Call(SNSManager.Instance.TakeFirstCall());
        await Call(Keep(FirstMorning.Parcel));
    }

    /// There is no way round these calls. Whatever went wrong, she can ask again.
    async Task<T> Insist<T>(Func<Task<T>> call)
    {
        while (true)
        {
            try
            {
                return await Call(call());
            }
            catch (Refused) when (!Ended)
            {
                await Call(MessageBox.Show2(Texts.Common.SystemPrompt, Texts.UI_Guide.AskAgain, okText: Texts.UI_NewFight.AskAgain));
            }
        }
    }

    /// What the back key does on that morning: nothing leads back.
    public static void Stay() { }
}
