using System.Numerics;

namespace Hemline;

/// The little heroine on the road.
public partial class UI_Stage
{
    /// Where she stood when the map was last seen, so that she can walk on from there.
    const string SavedWalker = "UI_Stage_Walker";
    const int EndOfRoad = int.MaxValue;
    const float StepsBeforeTheFirst = 150, BesideTheWayOn = 176;

    Walker walker = null!;

    bool IsWaiting => !walker.IsWalking && current is { IsCompleted: false };

    /// There a tap on her is one on the way on, as elsewhere it is one on the stop.
    bool IsBesideTheWayOn => HasNextButton && !walker.IsWalking;

    /// What the contest where she stands pays for the first win.
    TemplateIDCount? Prize => IsWaiting ? StageFirstRewardTemplate.GetData(current!.ID)?.Reward : null;

    /// The next contest. Behind the last one she waits beside the way on, so that every rosette can be read.
    Vector2 Goal => HasNextButton ? NextPlace + new Vector2(NextPlace.X < controls.Map.Width / 2 ? -BesideTheWayOn : BesideTheWayOn, 60) : current?.StageInfo.MapPosition ?? default;

    string WalkerKey => $"{SavedWalker}{(int)StageManager.Instance.CurrentStageDifficulty}{chapter.ID}";

    void StandWhereSheWas()
    {
        var seen = stages.FirstOrDefault(stage => stage.ID == PlayerPrefsEX.GetInt(WalkerKey, false));
        var place = seen?.StageInfo.MapPosition ?? Goal;
        // On a road that is new to her she comes from its foot.
        if (seen == null && stages.Length == 1) place.Y += StepsBeforeTheFirst;
        // On the road before this one she may still be walking.
        walker?.End();
        walker = Own(new Walker(place));
    }

    /// She comes from the contest that she has won, stitch by stitch.
    async void WalkOn(bool isFollowed = true)
    {
        if (current == null) return;
        var left = PlayerPrefsEX.GetInt(WalkerKey, false);
        PlayerPrefsEX.SetInt(WalkerKey, HasNextButton ? EndOfRoad : current.ID, false);
        if (walker.Place == Goal) return;

        var road = stages.Where(stage => stage.ID > left).SelectMany(stage => (stage.StageInfo.WayPointList ?? []).Append(stage.StageInfo.MapPosition));
        await Call(walker.Walk(road.Concat(HasNextButton ? [.. WayOn, Goal] : []), () =>
        {
            // Where the player looks is hers to say, until the heroine would leave the picture.
            if (isFollowed && !HasNextButton) controls.MapScroll.Position = Math.Min(controls.MapScroll.Position, walker.Place.Y - SightLine);
        }));
    }
}
