namespace Hemline;

/// A feature that has opened it may change what it shows.
public partial class UI_ScreemImage
{
    public static readonly Event<string> ChangeRawImage = new("ChangeRawImage"), ChangeTitleText = new("ChangeTitleText");
    public static readonly Event<bool> ChangeObjShowHide = new("ChangeObjShowHide");

    const float Width = 1000, Highest = 1500;

    /// As high as the picture is at that width. Places are higher than the screen; of them the middle is seen.
    float Height => PictureTemplate.GetData(loadpath) is { } size ? Math.Min(Highest, Width * size.CanvasHeight / size.CanvasWidth) : Highest;

    protected override void RegisterEvents()
    {
        Listen(ChangeRawImage, path => loadpath = path);
        Listen(ChangeTitleText, key => titlepath = key);
        Listen(ChangeObjShowHide, isShown => ObjFlag = isShown);
    }

    protected override void OnClose() => ClosedAction?.Invoke();
}
