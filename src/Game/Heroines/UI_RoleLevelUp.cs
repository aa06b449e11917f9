namespace Hemline;

public partial class UI_RoleLevelUp
{
    Character Her => Player.Me.GetCharacter(id)!;

    /// A new skill is worth more than the next step of the old ones.
    string News => Her.Row.Skills.Where(skill => skill.Value > oldLevel && skill.Value <= newLevel).Select(skill => NewSkillTemplate.Row(skill.Key)).FirstOrDefault() is { } learnt
        ? Texts.UI_RoleLevelUp.Learnt(Localization.GetText(learnt.NameIndex))
        : Texts.UI_RoleLevelUp.MoreSkill;

    protected override void OnOpening() => AudioManager.Instance.PlaySound("sound/effects/rank_up");

    void Visit()
    {
        UI_Doll_Info.Open(Her);
        Close();
    }
}
