namespace Hemline;

public partial class SkillLine
{
    /// What it raises; a skill for the whole score raises nothing alone.
    AffixData? Virtue => skill.Type switch
    {
        NewSkillType.AttributeAdd => AffixTemplate.GetData(skill.AttributeAdd),
        NewSkillType.TagAdd => AffixTemplate.GetData(skill.TagAdd),
        _ => null,
    };

    string? What => isBrief ? Virtue?.Name : skill.Desc;
    bool HasIcon => Virtue is { SearchIcon_Off: not "" };
}
