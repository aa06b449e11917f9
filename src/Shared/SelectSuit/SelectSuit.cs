namespace Hemline;

/// A sale of whole suits. What it has stands in the shop that Param1 of its activity names.
[Table("activity.selectsuit.txt", Name = "ActivitySelectSuitTemplate")]
public sealed record ActivitySelectSuitTemplateData([Names("activity.main")] int ActivityID, [Names("picture")] string BgImgPath);

/// Buynum: how many suits she has bought there.
public sealed record ActivitySelectSuitData(int activityid, int buynum);
