namespace Hemline;

/// Cards on which two dolls have met. The server keeps them; which of them she hasn't read yet, only this device knows.
public sealed class PostcardManager : Manager<PostcardManager>, ILogin
{
    const string Unread = "MeetPostcard";

    List<string> unread = [];

    public void LogIn(LoginResponseData_Player login) => unread = [.. PlayerPrefsEX.GetStringArray(Unread, isGlobal: false)];

    [News(nameof(UI_AlbumDiary)), News(nameof(UI_Album)), News(nameof(UI_Menu))]
    public static bool HasNewPostcard => Player.Me.Postcards.ContainsValue(1);

    [News(nameof(UI_AlbumDiary)), News(nameof(UI_Album)), News(nameof(UI_Menu))]
    public bool HasNewMeetPostcard => unread.Count > 0;

    public bool IsNewMeetPostcard(string guid) => unread.Contains(guid);

    /// She has saved it, but only seen it in passing.
    public void AddNewMeetPostcardCache(string guid) => Remember([.. unread.Union([guid])]);
    public void RemoveMeetPostcardCache(string guid) => Remember([.. unread.Except([guid])]);

    void Remember(List<string> cards)
    {
        unread = cards;
        if (cards.Count == 0) PlayerPrefsEX.DeleteKey(Unread, isGlobal: false);
        else PlayerPrefsEX.SetStringArray(Unread, [.. cards], isGlobal: false);
    }

    /// All that she has saved. What has given way to another card needn't be read any more.
    public async Task<XieHouPostcard[]> GetMeetPostcardList()
    {
        var saved = await Server.Postcard.geteventccards(eventid: null);
        Remember([.. unread.Intersect(saved.Select(card => card.guid))]);
        return [.. saved.Select(XieHouPostcard.Of).OfType<XieHouPostcard>()];
    }
}
