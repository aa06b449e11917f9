namespace Hemline;

public partial class UI_Doll_Info
{
    CharacterModel model = null!;
    string? view;

    string Experience => RoleLevelUpManager.IsLast(character.Level) ? Texts.UI_PersonalInfo.LastLevel : $"{character.Exp:N0}/{RoleLevelUpTemplate.Row(character.Level).Exp:N0}";
    float LevelDone => RoleLevelUpManager.Instance.GetNowRoleLevelExp((int)character.Exp) is var (done, whole) ? (float)done / whole : 0;

    /// All skills rise together, for the price of the first. What has reached the top costs nothing more.
    bool HasPrice => character.Skills.Count > 0 && character.Level > 1 && character.SkillLevel < RoleLevelUpTemplate.All[^1].SkillLevel_Limit;
    int Price => character.Skills[0].LevelUpCost;

    protected override void OnOpening()
    {
        character.SetSkill();
        view = (ItemManager.CreateItem(character.Row.InitBackground) as BackgroundImageItem)?.ImagePath;
        // In the clothes in which she came, whatever she wears elsewhere.
        model = Own(new CharacterModel(CharacterManager.CreateCharacter(character.Id), character.InitEquips));
        Own(new BorrowedBars(showReturnButton: true, showMoneyInfo: true));
    }

    void RaiseSkills()
    {
        if (HasPrice && !Utility.CanPay(ItemID.Gold, Price)) return;
        if (character.CanRaiseSkills) UI_SkillUpResult.Open(character);
        else MessageBox.Show(Texts.Common.Error, LevelHint);
    }

    /// Which level she needs for the next step, or that there is none.
    string LevelHint => RoleLevelUpTemplate.GetNextSkillLevelUpRoleLevel(character.SkillLevel) is > 0 and var level
        ? Texts.UI_Doll_Info.Hint(level)
        : Texts.UI_Doll_Info.LevelUpHint;
}
