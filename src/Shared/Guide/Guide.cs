using System.Numerics;

namespace Hemline;

/// What a step of the guide shows beside the thing that it points at.
public enum GuideTips
{
    /// Somebody says something, and nothing is pointed at.
    Talk,

    /// An arrow with a line.
    Arrow,

    /// A finger, without a word.
    Finger,

    /// An arrow, and somebody who explains it.
    ArrowAndTalk,
}

/// What a tap on the thing does.
public enum GuideClick
{
    /// It presses the thing, as if there were no guide.
    Real,

    /// The guide takes it: the thing was only to be looked at.
    Noted,
}

/// One step of the guide. GuideUIName is a path as in tours; Learnt are the bits that are set when it is done, "7,0" being bit 7 of mask 0.
[Table("guide.txt")]
public sealed record GuideData(
    int GuideID, bool GuideIsEnable, string GuideUIName, GuideTips TipsType, int TipsInfoSet, Vector2 TipsOffset,
    [Names("text")] string TipsText, GuideClick ClickType, string EventName, int FingerRotation, [Column("CouldSkip")] bool SkipEnable,
    string SkipEventName, Vector2 Tips2Offset, [Names("text")] string Tips2Text, int Tips2InfoSet,
    [Names("guide")] int NextID, KeyValuePair<int, int>[] Learnt, [Names("picture")] string Speaker);

/// When a window opens and After has been learnt, but Until not yet all of it, the guide begins with that step.
/// UIParm is what the window must have been opened with, and Level what the heroine at home must have reached. Some offer themselves only once on a device.
[Table("guide_start.txt")]
public sealed record GuideStartData(
    int ID, string UIName, string UIParm, KeyValuePair<int, int>[] After, KeyValuePair<int, int>[] Until, int Level, [Names("guide")] int GuideID, bool Once);
