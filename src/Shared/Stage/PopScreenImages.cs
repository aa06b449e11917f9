namespace Hemline;

/// A picture that comes up over a window after the stage in Param1 has been won; on the first visit; or at the end of a lesson.
[Table("pop_screenimage.txt", Name = "PopScreenImageTemplate")]
public sealed record PopScreenImageTemplateData(
    int ID, string PrefabName, string Param1, string Param2, string Param3, [Names("text")] string titlepath, [Names("picture")] string loadpath);
