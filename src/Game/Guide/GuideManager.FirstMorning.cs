using System.Numerics;

namespace Hemline;

// The first morning leads from the title to a home of her own, in eight steps. Whoever leaves goes on there the next time.
public sealed partial class GuideManager
{
    const string Film = "films/first-morning";

    const int ModeMask = 3;

    /// What the first draw brings: everybody has it from her first day on.
    public const int GuideGachaItemTemplateID = 724015;

    static int ModeBit(GuideMode mode) => mode == GuideMode.Short ? 2 : 1;

    bool IsLong => PlayerGuideMode == GuideMode.Long;

    /// The first step that isn't done.
    public int StepIndex => BitOperations.TrailingZeroCount(~masks[0]);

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
        switch (StepIndex)
        {
            case 0: Tell(IsLong ? 1 : 7); break;
            case 1: Tell(IsLong ? 2 : 8); break;
            case 2: Tell(IsLong ? 3 : 9); break;
            case 3 when IsLong: Tell(4); break;
            case 5: Tell(IsLong ? 5 : 10); break;
            case 6: Tell(IsLong ? 6 : 11); break;
            case 7: NoGuideAction(); break;

            // Who is in a hurry doesn't dress anybody yet, and the first contest waits on the map.
            case 3 or 4: FinishStep(StepIndex); break;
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
        UI_Story.Open(StoryType.Guide, story);
    }

    /// What a story of this morning leads to.
    public void StoryEndAction()
    {
        switch (StepIndex)
        {
            case 0 when IsLong: UI_GuideSelectCharacter.Open(); break;
            case 0: MeetHeroine(FirstHeroines.First); break;
            case 1: ShowFilm(); break;
            case 2: UI_ChangePlayerName.Open(GuideMode: true); break;
            case 3: UI_GuideGacha.Open(); break;
            case 5: UI_GuideSelectBD.Open(); break;
            case 6: UI_ItemGetGuide.Open(); break;
            default: EnterNextGuide(); break;
        }
    }

    /// It goes on whatever the server says: the next save brings the bit along.
    public async void FinishStep(int step)
    {
        try
        {
            await SetUpdateGuideMask(step);
        }
        catch (Refused) { }
        if (!Ended) EnterNextGuide();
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

    /// What the town gives is hers before she sees the river.
    async void ShowFilm()
    {
        await Insist(() => Server.Sns.newplayeritem());
        UI_PlayVideo.Open(Film, () =>
        {
            UIManager.Close(nameof(UI_PlayVideo));
            StatisticsManager.Instance.WatchCGEvent();
            FinishStep(1);
        });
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
