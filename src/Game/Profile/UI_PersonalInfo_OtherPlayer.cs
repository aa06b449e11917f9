/*
 * Shows the profile of somebody else, who counts as a neighbour if PVPStrangerTemplate has her
 * openid, and otherwise as a player.
 */
namespace Hemline;

public partial class UI_PersonalInfo_OtherPlayer
{
    const string Street = "scenes/street";

    PVPStrangerData? Neighbour => PVPStrangerTemplate.Find(PlayerData.openid);
    string Name => Contestants.NameOf(PlayerData.openid, PlayerData.nickname);
    /// <summary>
    /// The street stands in both for an unknown background and for one without a picture.
    /// </summary>
    string View => ItemTemplate.GetData(background)?.IconPath ?? Street;

    /// What a neighbour is known for saying. Players speak for themselves.
    string Brief => Neighbour is { } neighbour ? Localization.GetText(neighbour.MottoIndex) : PlayerData.brief;

    void CopyId()
    {
        Device.Clipboard.Text = PlayerData.openid;
        MessageBox.ShowRoll(Texts.Common.CopyHintFinish);
    }
}
