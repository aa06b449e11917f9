/*
 * Shows the contest's topic, how her entry stands and the way to enter an outfit. OnOpening first
 * puts up her current character, then asks the server for the contest and, if she has joined,
 * shows the outfit she entered instead. Last it learns how long she must wait, on which IsDrying
 * and Join depend.
 */
namespace Hemline;

public partial class UI_Appreciation_TopicInfo
{
    CharacterModel heroine = null!;

    /// From when on another outfit may be entered.
    long joinAt;
    int newStars;

    static AppreciationManager Contest => AppreciationManager.Instance;
    static AppreciationInfoResponseData? Info => Contest.Info;

    /// Of the doors that open with the voting.
    static bool IsVoting => Info == null || Contest.IsVoting;

    static bool IsRated => Contest is { IsJoined: true, IsVoting: true };
    static string Place => UI_PVP_TopicInfo.PlaceOf(Info!.rank_index, Info.world_ranktotal);

    /// In the teahouse's garden she stands nearer, or she would stand on the pond.
    static float Ground => Contest.Place == "scenes/teahouse-garden" ? 440 : 520;

    static string Tip => Info == null || Contest.IsVoting ? "" : Contest.IsOpen ? Contest.WhyNotYet : Texts.UI_PPH_CloseStatus;
    static string Lent => Info is { requireequip.Length: > 0 } ? Texts.UI_Appreciation_TopicInfo.Lent(Items.NameOf(Info.requireequip[0])) : "";

    /// <summary>
    /// Without a season there is no limit to reach, so this is false.
    /// </summary>
    static bool IsFull => Contest.Season is { } season && Info!.joincount >= season.JoinLimit;
    /// <summary>
    /// Until the countdown has arrived joinAt is 0, so Left is negative and nothing counts as
    /// drying.
    /// </summary>
    long Left => joinAt - (long)Clock.Now;
    bool IsDrying => Left > 0 && !IsFull;
    /// <summary>
    /// With 125 seconds left the text gets 2 and 05.
    /// </summary>
    string Drying => Texts.UI_Appreciation_Join.JoinInterval($"{Left / 60}", $"{Left % 60:00}");

    protected override async void OnOpening()
    {
        heroine = Own(new CharacterModel(Player.Me.CurrentShowCharacter, CharacterModel.Scenery));
        await Call(Contest.GetAppreciationInfo());
        if (Contest.IsJoined)
        {
            newStars = Contest.CountNewStars();
            heroine.End();
            heroine = Own(new CharacterModel(CharacterManager.CreateCharacter(Info!.roleid, Info.equips.Select(equip => equip.templateid)), CharacterModel.Scenery));
        }
        joinAt = (long)Clock.Now + (await Call(Server.Appreciation.getlastjointime())).countdown;
    }

    async void Join()
    {
        // Only somebody who has already joined is asked first; otherwise the dressing window opens
        // at once.
        if (IsFull) MessageBox.ShowRoll(Texts.UI_Appre_TopicInfo.CannotJoinTips);
        else if (IsDrying) MessageBox.ShowRoll(Drying);
        else if (!Contest.IsJoined || await Call(MessageBox.Ask(Texts.UI_Appreciation_TopicInfo.ReJoin, Texts.UI_Appreciation_TopicInfo.ReJoinTips(Info!.praise_count)))) UI_Appreciation_ChangeEquip.Open();
    }
}
