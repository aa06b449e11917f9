namespace Hemline;

// A pressed button goes down quickly and springs back.
public partial class Widget
{
    const float DownSeconds = 0.08f, BackSeconds = 0.16f;

    float scaleBefore, scaleGoal = float.NaN, scaleNow = 1;
    double scaleSince;

    /// As large as its look says, but not at once.
    internal float ScaleFor(Skin skin)
    {
        if (float.IsNaN(scaleGoal)) scaleGoal = scaleNow = skin.Scale;
        if (skin.Scale != scaleGoal) (scaleBefore, scaleGoal, scaleSince) = (scaleNow, skin.Scale, Clock.Time);
        if (scaleNow == scaleGoal) return scaleNow;

        var isDown = scaleGoal < scaleBefore;
        var way = (float)(Clock.Time - scaleSince) / (isDown ? DownSeconds : BackSeconds);
        scaleNow = way >= 1 ? scaleGoal : scaleBefore + (scaleGoal - scaleBefore) * Eases.Of(isDown ? Ease.OutQuad : Ease.OutBack, way);
        if (way < 1) Screen.IsOld = true;
        return scaleNow;
    }
}
