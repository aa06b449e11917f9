using System.Text.Json;

namespace Hemline;

/// The season of sewing: of her patterns, those that she has chosen take half until it ends.
public sealed class ActivityComposeManager : Manager<ActivityComposeManager>, IActivityKind
{
    ActivityComposeData known = new(0, 0, []);

    /// The pattern about which she is being asked. All prices show what it would take.
    public int Preview { get; set; }

    public int[] Chosen => known.selectblueprintid;

    /// Null while none is on.
    public ActivityComposeTemplateData? Season => ActivityComposeTemplate.GetData(known.seasonid) is { } season && season.IsOpenAt((ulong)Clock.Now) ? season : null;

    public bool IsSetFull => Season == null || Chosen.Length >= Season.ActivityTimes;

    public bool IsInActivityStatus(int pattern) => Season != null && (pattern == Preview || Chosen.Contains(pattern));

    public ICosts CostsOf(BlueprintData pattern) => IsInActivityStatus(pattern.BlueprintTemplateID) ? pattern.AtHalf : pattern;

    public string Count => Texts.UI_ClothingActivity.SelectNumText(Chosen.Length, Season?.ActivityTimes ?? 0);

    public bool Is(ActivityType type) => type == ActivityType.ActivityCompose;

    public void Take(ActivityMainData activity, string state) => known = JsonSerializer.Deserialize<ActivityComposeData>(state)!;

    public void Open(ActivityMainData activity)
    {
        if (Season == null) MessageBox.ShowRoll(Texts.UI_ClothingActivity.OutOfSeason, "clock");
        else ActivityManager.Show(activity, new() { ["ActivityID"] = activity.ID });
    }

    public string Farewell => Texts.UI_ClothingActivity.OutOfSeason;

    /// Where she keeps which of the pieces she counts in.
    public static string KeyOf(int season) => $"UI_ClothingActivity.SelectClothStr{season}";

    public async void SetHalfBlueprint(BlueprintItem pattern)
    {
        var reply = await Server.Activity.setcomposeactivity(known.seasonid, pattern.TemplateID);
        known = known with { selectblueprintid = reply.selectblueprintid };
        // What is new is counted in, whatever she has counted out.
        if (PlayerPrefsEX.HasKey(KeyOf(known.seasonid), isGlobal: false))
            PlayerPrefsEX.SetIntArray(KeyOf(known.seasonid), [.. PlayerPrefsEX.GetIntArray(KeyOf(known.seasonid), isGlobal: false), pattern.TargetEquip.TemplateID], isGlobal: false);
        AudioManager.Instance.PlaySound("sound/effects/ribbon_stitch");
        MessageBox.ShowRoll(Texts.UI_ActivityCompose_Confirm.SetHalfBlueprintOver, "scissors");
    }
}
