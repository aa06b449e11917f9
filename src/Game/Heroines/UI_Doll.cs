namespace Hemline;

/// A heroine and her figure.
public sealed record HeroineModel(Character Character, CharacterModel Model);

public partial class UI_Doll
{
    /// The first steps of an outing, with the next heroine or the one before.
    const int WithNext = 56, WithLast = 57;

    HeroineModel[] heroines = [];
    int place;

    Character Her => heroines[place].Character;
    bool HasNext => place + 1 < heroines.Length;
    bool IsAtHome => Her == Player.Me.HeroineAtHome;
    Character Chosen => forContest ? Player.Me.CurrentShowCharacter : Player.Me.HeroineAtHome;
    string Choice => forContest ? Texts.UI_Doll.TakeHer : Texts.UI_Doll.MoveHome;
    string ChoiceIcon => forContest ? "contest" : "home";
    bool IsRefused => IsAtHome && !forContest;
    bool HasNews => Her.CanRaiseSkills || Her.CanClaimReward;
    static bool MayExplore => SystemUnlockManager.Instance.IsSystemUnlock(SystemID.Outings);

    /// Whoever is away can be met, and no more. Contests don't ask where she is.
    bool IsAway => CanBeMet(Her);
    bool IsUnderWay => IsAway && !IsBack;
    bool IsBack => Outings.OutingOf(Her.Id) is { } outing && ExploreManager.IsBack(outing);
    string LeftTime => Outings.OutingOf(Her.Id) is { } outing ? ExploreManager.LeftTime(outing) : "";
    string Meeting => IsBack ? Texts.UI_Doll.Award : Texts.UI_Doll.CallHome;
    static ExploreManager Outings => ExploreManager.Instance;

    protected override void OnOpening()
    {
        // She who has just moved in is shown once. Left among the parameters, she would keep out the next one.
        if (newcomer > 0) shown = newcomer;
        Param.Remove(nameof(newcomer));
        heroines = [.. Player.Me.Characters.OrderBy(heroine => heroine.Id).Select(Show)];
        var first = shown > 0 ? shown : heroines.FirstOrDefault(heroine => CanBeMet(heroine.Character))?.Character.Id ?? Chosen.Id;
        place = Math.Max(0, Array.FindIndex(heroines, heroine => heroine.Character.Id == first));
        Outings.GetExplore();
    }

    protected override void OnOpen() => TeachOutings();

    /// Who lives at home stays there, so it begins with her neighbour. Whoever has sent somebody out needs no lesson.
    void TeachOutings()
    {
        var guide = GuideManager.Instance;
        if (!forContest && !IsAway && heroines.Length > 1 && guide.CheckGuideComplete(21, 1) && !guide.CheckGuideComplete(22, 1) && !GuideManager.IsGuideing)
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

    public bool IsInFront(HeroineModel heroine) => heroines[place] == heroine;

    /// Whoever stands in front has her dot at her profile.
    public bool WaitsAside(HeroineModel heroine) => heroine.Character.CanRaiseSkills && !IsInFront(heroine);

    public bool CanBeMet(Character heroine) => !forContest && Outings.OutingOf(heroine.Id) != null;
    public bool IsMissed(Character heroine) => forContest && Outings.OutingOf(heroine.Id) != null;

    public void GoTo(HeroineModel heroine) => controls.Selector.ScrollTo(Array.IndexOf(heroines, heroine), Sight.Middle, isSmooth: true);

    void Explore()
    {
        if (!MayExplore) Refuse(SystemUnlockManager.Instance.UnlockTip(SystemID.Outings), "lock");
        else if (IsAtHome) Refuse(Texts.UI_Doll.ExploreBtnHintText, "home");
        else UI_ExploreTopic.Open(new(Her));
    }

    /// The food that she hasn't eaten yet stays out there.
    async void Meet()
    {
        var her = Her;
        if (!await Call(Outings.HasComeHome(her)) && !await Call(MessageBox.Ask(Texts.Common.Attention, Texts.UI_Doll.ExploreEndHint))) return;
        await Call(Outings.FinishExplore(her));
    }

    /// Whoever comes from a contest has chosen with one tap who goes there.
    async void ShowAtHome()
    {
        if (forContest && Her == Chosen)
        {
            UIManager.Return();
            return;
        }
        if (IsRefused)
        {
            Refuse(Texts.UI_Doll.HomeDollSwitchHintText, "home");
            return;
        }
        var her = Her;
        if (!forContest && !await Call(MessageBox.Ask(Texts.UI_Doll.MoveHome, Texts.UI_Doll.AskMoveHome(her.Name)))) return;
        await Call(PlayerManager.Instance.SetDefaultRole(her.Id));
        AudioManager.Instance.PlaySound("sound/effects/save_outfit");
        if (forContest) UIManager.Return();
    }

    static void Refuse(string why, string icon)
    {
        MessageBox.ShowRoll(why, icon);
        AudioManager.Instance.PlaySound("sound/effects/twinkle");
    }
}
