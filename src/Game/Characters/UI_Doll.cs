namespace Hemline;

/// A heroine and her figure.
public sealed record HeroineModel(Character Character, CharacterModel Model);

public partial class UI_Doll
{
    const string Outings = "7", Topics = "UI_ExploreTopic";

    /// The first steps of an outing, with the next heroine or the one before.
    const int WithNext = 56, WithLast = 57;

    HeroineModel[] heroines = [];
    int place;

    Character Her => heroines[place].Character;
    bool HasNext => place + 1 < heroines.Length;
    bool IsAtHome => Her == Player.Me.CurrentShowCharacter;
    string Choice => forContest ? Texts.UI_Doll.TakeHer : Texts.UI_Doll.MoveHome;
    string ChoiceIcon => forContest ? "contest" : "home";
    bool IsRefused => IsAtHome && !forContest;
    bool HasNews => Her.CanRaiseSkills || Her.CanClaimReward;
    static bool MayExplore => SystemUnlockManager.Instance.IsSystemUnlock(Outings);

    protected override void OnOpening()
    {
        // She who has just moved in is shown once. Left among the parameters, she would keep out the next one.
        if (newcomer > 0) shown = newcomer;
        Param.Remove(nameof(newcomer));
        heroines = [.. Player.Me.Characters.OrderBy(heroine => heroine.Id).Select(Show)];
        place = Math.Max(0, Array.FindIndex(heroines, heroine => heroine.Character.Id == (shown > 0 ? shown : Player.Me.CurrentShowCharacter.Id)));
    }

    protected override void OnOpen() => TeachOutings();

    /// Who lives at home stays there, so it begins with her neighbour.
    void TeachOutings()
    {
        var guide = GuideManager.Instance;
        if (!forContest && heroines.Length > 1 && TemplateStore.Has(Topics) && guide.CheckGuideComplete(21, 1) && !guide.CheckGuideComplete(22, 1) && !GuideManager.IsGuideing)
            GuideManager.Show(HasNext ? WithNext : WithLast);
    }

    /// In what she wears every day, but without the view that belongs to it.
    HeroineModel Show(Character heroine) => new(heroine, Own(new CharacterModel(heroine, heroine.EquipSolution1.EquipItems)));

    /// The back stack keeps her: the player returns to the same heroine.
    void Choose()
    {
        shown = Her.Id;
        AudioManager.Instance.PlaySound("sound/effects/choose");
    }

    public void GoTo(HeroineModel heroine) => controls.Selector.ScrollTo(Array.IndexOf(heroines, heroine), Sight.Middle, isSmooth: true);

    void Explore()
    {
        if (!MayExplore) Refuse(SystemUnlockManager.Instance.UnlockTip(Outings), "lock");
        else if (IsAtHome) Refuse(Texts.UI_Doll.ExploreBtnHintText, "home");
        else UIManager.Open(Topics);
    }

    /// Whoever comes from a contest has chosen with one tap who goes there.
    async void ShowAtHome()
    {
        if (forContest && IsAtHome)
        {
            UIManager.Return();
            return;
        }
        if (IsAtHome)
        {
            Refuse(Texts.UI_Doll.HomeDollSwitchHintText, "home");
            return;
        }
        if (!forContest && !await Call(MessageBox.Ask(Texts.UI_Doll.MoveHome, Texts.UI_Doll.AskMoveHome(Her.Name)))) return;
        await Call(PlayerManager.Instance.SetDefaultRole(Her.Id));
        AudioManager.Instance.PlaySound("sound/effects/save_outfit");
        if (forContest) UIManager.Return();
    }

    static void Refuse(string why, string icon)
    {
        MessageBox.ShowRoll(why, icon);
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }
}
