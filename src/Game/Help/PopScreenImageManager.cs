namespace Hemline;

/// Pictures that explain something when its time has come: on the first visit to a window, at the end of a lesson, or on the map once a stage has been won.
public sealed class PopScreenImageManager : Manager<PopScreenImageManager>
{
    const string Armed = "PopScreenImage", ArmedBy = "PopScreenImageStageID", Seen = ".GuideTip";

    /// Once for each window or lesson.
    public void Welcome(string place)
    {
        var row = PopScreenImageTemplate.All.FirstOrDefault(row => row.PrefabName == place && row.Param1 == "");
        if (row == null || PlayerPrefsEX.GetBool(place + Seen, isGlobal: false)) return;
        PlayerPrefsEX.SetBool(place + Seen, true, isGlobal: false);
        UI_ScreemImage.Open(row.titlepath, row.loadpath);
    }

    /// Remembers at the end of a stage that a picture is due; it is shown when the player is back at the map.
    public void PrePopScreenImage(int stageID)
    {
        var stage = $"{stageID}";
        if (!PopScreenImageTemplate.All.Any(row => row.Param1 == stage)) return;
        PlayerPrefsEX.SetInt(Armed, 1, isGlobal: true);
        PlayerPrefsEX.SetString(ArmedBy, stage, isGlobal: true);
    }

    public void OpenPopScreenImage()
    {
        if (PlayerPrefsEX.GetInt(Armed, isGlobal: true) != 1) return;
        var stage = PlayerPrefsEX.GetString(ArmedBy, isGlobal: true);
        PlayerPrefsEX.SetInt(Armed, 0, isGlobal: true);
        PlayerPrefsEX.DeleteKey(ArmedBy, isGlobal: true);

        var row = PopScreenImageTemplate.All.FirstOrDefault(row => row.PrefabName == "UI_Stage" && row.Param1 == stage);
        if (row != null) UI_ScreemImage.Open(row.titlepath, row.loadpath);
    }
}
