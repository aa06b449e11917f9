/*
 * Keeps the stories a player has been told: her client reports them, and login hands them back.
 */
using System.Text.Json.Serialization;

namespace Hemline.GameServer;

public sealed partial class UserModule
{
    public void storytold(int[] stories)
    {
        var told = player.Get<ToldStories>().All;
        // Except also drops repeats within the request, so [7, 7] adds 7 once at most.
        told.AddRange(stories.Except(told).Where(story => StoryTemplate.GetData(story) != null).ToArray());
    }
}

public sealed class StoryLogin(Account player) : ILogin
{
    public void LogIn(LoginResponseData_Player login) => login.toldstories = [.. player.Get<ToldStories>().All];
}

/// What a player isn't told again by itself.
public sealed class ToldStories : IJsonOnDeserialized
{
    public List<int> All { get; set; } = [];

    /// <summary>
    /// One saved id may become several here, hence Distinct afterwards.
    /// </summary>
    void IJsonOnDeserialized.OnDeserialized() => All = [.. All.SelectMany(EarlierRoad.StoriesOf).Distinct()];
}
