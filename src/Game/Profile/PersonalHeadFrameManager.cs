/*
 * Keeps the player's frames by template id in Player.Me.SelfHeadFrameInfo, which the profile's
 * windows read. The login and any update that carries frames replace the whole dictionary, while
 * SetRedPoint replaces one entry.
 */
namespace Hemline;

/// What the player hangs round her portrait.
public sealed class PersonalHeadFrameManager : Manager<PersonalHeadFrameManager>, ILogin, IChanges
{
    const string HeadFrameFirstGetInFlag = "PersonalHeadFrameManager.HeadFrameFirstGetInFlag";

    /// Whoever has never looked at frames doesn't know that there are any.
    [News(nameof(UI_PersonalInfo)), News(nameof(UI_Menu))]
    public bool HasNews => !PlayerPrefsEX.GetBool(HeadFrameFirstGetInFlag, isGlobal: false);

    public static Dictionary<int, HeadFrameData> AnalysisSelfHeadFrame(HeadFrameData[] frames) => frames.ToDictionary(frame => frame.templateid);

    public void LogIn(LoginResponseData_Player login) => Player.Me.SelfHeadFrameInfo = AnalysisSelfHeadFrame(login.headframe);

    public void Take(UpdatePlayer_Data changes)
    {
        // Null leaves the frames as they are; a list has to be complete, because whatever it lacks
        // is gone afterwards.
        if (changes.headframe is { } frames) Player.Me.SelfHeadFrameInfo = AnalysisSelfHeadFrame(frames);
    }

    public void SetFirstGetIntoHeadFrame()
    {
        if (HasNews) PlayerPrefsEX.SetBool(HeadFrameFirstGetInFlag, true, isGlobal: false);
    }

    /// <summary>
    /// Time 0 has no end. Otherwise the end itself is excluded: with time 100, the frame can be
    /// used at 99 but not at 100.
    /// </summary>
    public static bool CanUse(int id) => Player.Me.SelfHeadFrameInfo.GetValueOrDefault(id) is { } frame && (frame.time == 0 || (ulong)Clock.Now < frame.time);

    public async Task SetSelfHeadFrame(int id)
    {
        // The server comes first, so if the call throws, the old frame stays on.
        await Server.User.setheadframe(id);
        Player.Me.CurHeadframe = id;
    }

    public async void SetRedPoint(int id) => Player.Me.SelfHeadFrameInfo[id] = await Server.User.make_headframe_old(id, showLoading: false);
}
