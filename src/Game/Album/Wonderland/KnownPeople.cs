namespace Hemline;

/// What the player knows of the people in town. It grows with the contests.
public static class KnownPeople
{
    /// Those of whom anything is told.
    public static NPCData[] All => [.. NPCTemplate.All.Where(person => person.IsShow == 1 && NPCInfoTemplate.GetData(person.ID) != null)];

    /// The latest word on somebody, or the first if she hasn't been to any of those contests.
    public static NPCProfile ProfileOf(NPCData person)
    {
        var profiles = NPCInfoTemplate.Row(person.ID).Profiles;
        return profiles.LastOrDefault(profile => StageManager.Instance.GetStageStatusData(profile.StageID) != null) ?? profiles[0];
    }
}
