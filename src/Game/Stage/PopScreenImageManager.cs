namespace Hemline;

/// Remembers at the end of a stage that a picture is due, and shows it when the player is back at the map.
public sealed class PopScreenImageManager : Manager<PopScreenImageManager>
{
    const string Armed = "PopScreenImage", ArmedBy = "PopScreenImageStageID";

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
