namespace Hemline;

/// A place for an outfit that the player keeps under a name.
public sealed class CustomSuitData(CustomSuitTemplateData row) : ISuit
{
    CustomSuitServerData? saved;

    public int ID => row.ID;
    public string Name => saved is { name: not "" } ? saved.name : Texts.UI_SaveCustomSuit.DefaultSuitNameFormat(row.ID);
    public int Quality => 0;
    public ulong GetTime => SaveTime;
    public TemplateIDCount? Price => row.Price;

    /// It shows its coat, or what is worn above if there is none.
    public string Icon => (Array.Find(Equips, equip => equip.EquipType == EquipType.WaiTao)
        ?? Array.Find(Equips, equip => equip.Position.Meets(EquipPosition.ShangZhuang)))?.IconPath ?? "";

    public long[] EquipGuids => saved?.equips ?? [];
    public EquipItem[] Equips => [.. EquipGuids.Select(EquipItemManager.Instance.GetEquipItem).OfType<EquipItem>()];

    public ulong UnlockTime => saved?.unlocktime ?? ulong.MaxValue;
    public ulong SaveTime => saved?.savetime ?? 0;
    public string UnlockTips => Localization.Format(row.UnlockTipsIndex, row.Level);

    /// The server says so at the login. A level reached since then opens it, too.
    public bool IsUnlock => saved != null || Player.Me.Level >= row.Level;
    public bool HasValue => EquipGuids.Length > 0;

    public void UpdateServerData(CustomSuitServerData data) => saved = data;
}

/// The outfits that the player keeps under names.
public sealed class CustomSuitManager : Manager<CustomSuitManager>, ILogin
{
    public static readonly Event CustomSuitDataChangedEvent = new("CustomSuitManager.CustomSuitDataChangedEvent");

    readonly CustomSuitData[] places = [.. CustomSuitTemplate.All.Select(row => new CustomSuitData(row))];

    public IReadOnlyList<CustomSuitData> GetAllCustomSuits() => places;
    public IEnumerable<CustomSuitData> GetCustomSuits() => places.Where(place => place.HasValue);

    public void LogIn(LoginResponseData_Player login)
    {
        foreach (var suit in login.customsuit) UpdateCustomSuitData(suit);
    }

    public void UpdateCustomSuitData(CustomSuitServerData data) => Array.Find(places, place => place.ID == data.id)?.UpdateServerData(data);

    public async Task SaveCustomSuit(int id, string name, long[] equips)
    {
        UpdateCustomSuitData(await Server.User.save_customsuit(id, name, equips));
        CustomSuitDataChangedEvent.Fire();
    }

    /// The place is free again. The clothes stay in the wardrobe.
    public async Task EmptyCustomSuit(int id) => UpdateCustomSuitData(await Server.User.save_customsuit(id, name: "", equips: []));
}
