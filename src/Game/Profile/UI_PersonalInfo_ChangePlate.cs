namespace Hemline;

public partial class UI_PersonalInfo_ChangePlate
{
    /// For contests, and for everything else.
    int page = 1;

    static int Worn => Player.Me.CurrentUseTitleID;

    /// What she hasn't earned yet lies there in grey, so that she knows what the town looks at.
    ItemTemplateData[] Titles =>
        [.. ItemTemplate.GetDatas(ItemType.PlayerTitle).Where(title => title.ExtParam1 == $"{page}").OrderByDescending(IsHers).ThenByDescending(title => title.TemplateID)];

    public static bool IsHers(ItemTemplateData title) => ItemManager.Instance.HaveItem(title.TemplateID);
    public static bool IsWorn(ItemTemplateData title) => title.TemplateID == Worn;

    public async void Wear(ItemTemplateData title)
    {
        if (!IsHers(title)) MessageBox.ShowRoll(Localization.GetText(title.DescriptionIndex));
        else if (!IsWorn(title)) Player.Me.CurrentUseTitleID = (await Call(Server.User.update_title(title.TemplateID, showLoading: false))).player_titleid;
    }
}
