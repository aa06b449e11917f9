/*
 * Shows another player's figure in what she wears, with a list of the same pieces, each of which
 * leads to its details or to where it can be had.
 */
namespace Hemline;

public partial class UI_PlayerView
{
    /// Whoever has dressed nobody yet is seen as she.
    const int FirstHeroine = 1;

    CharacterModel model = null!;
    EquipItem[] pieces = [];

    string Name => Contestants.NameOf(data.openid, data.nickname);

    protected override void OnOpening()
    {
        // A roleid of 0 becomes 1, and 3 stays 3.
        var heroine = CharacterManager.CreateCharacter(Math.Max(data.roleid, FirstHeroine), data.equips);
        model = Own(new CharacterModel(heroine));
        pieces = [.. data.equips.Order().Select(EquipItemManager.Instance.GetOrCreateEquipItem)];
        // A background given to the window goes before the player's own; with neither, the scene
        // isn't touched.
        if ((background ?? ItemTemplate.GetData(data.bgid)?.ExtParam1) is { } place) UI_Scene.ShowView(place);
    }

    public static void Show(EquipItem piece)
    {
        if (piece.Num > 0) UI_EquipInfo.Open(piece);
        else UI_DropWay.Open(piece.TemplateID);
    }

    async void ShowCard() => UI_PersonalInfo_OtherPlayer.Open(await Call(Server.User.getPlayerProfile(data.openid)), data.bgid);
}
