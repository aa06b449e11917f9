/*
 * Runs the riddle of one door: she tries clothes on a darkened figure, and each right piece takes
 * on its colours. OnOpening sorts the pieces asked for and builds hints, figure and wardrobe from
 * them; from then on EquipOnEvent leads to TryOn. Which pieces are found is kept by the tower, not
 * here, so whatever may change it, be it a right try, a help or a loan from friends, is followed
 * by Reveal, which asks the tower again. Complete hands the figure and the found pieces on to the
 * fight, while AskToLeave gives the door up.
 */
namespace Hemline;

public partial class UI_TrainingHouse_ChangeEquip
{
    const int PointsAPiece = 100;

    /// Of what she wears at home, this stays below the shapes.
    const EquipPosition Decent = EquipPosition.ShangZhuang | EquipPosition.QunZi | EquipPosition.KuZi;

    readonly Character heroine = CharacterManager.CreateCharacter(Player.Me.CurrentShowCharacter.Id);
    /// <summary>
    /// Found pieces that have been shown in colour, so that none is counted twice.
    /// </summary>
    readonly HashSet<int> seen = [];
    TrainingHouseStageTemplateData stage = null!;
    CharacterModel model = null!;
    RiddleHint[] hints = [];
    int[] asked = [];
    /// <summary>
    /// Counts what turned up since the window opened; pieces found earlier are left out.
    /// </summary>
    int found;
    bool isPunished;

    static TrainingHouseManager Tower => TrainingHouseManager.Instance;

    int Worn => asked.Count(Tower.IsWore);
    /// <summary>
    /// A number past the last hint falls back to the first one, so a row without a riddle can still
    /// be read. Needs at least one hint.
    /// </summary>
    RiddleHint Hint(int number) => hints.ElementAtOrDefault(number) ?? hints[0];
    bool IsFound(int number) => Tower.IsWore(Hint(number).TemplateID);

    protected override string? WhyOver => Tower.WhyOver;

    protected override void RegisterEvents() => Listen(TrainingHouseManager.EquipOnEvent, TryOn);

    protected override void OnOpening()
    {
        stage = TrainingHouseStageTemplate.Row(stageID);
        asked = TrainingHouseUtility.SortTrainingHouseEquip(stage.StageEquipIDs);
        // The hints lie in the order of StageEquipIDs, not in the sorted one. A piece that moves
        // from place 2 to place 0 must still get the hint at 2, so its place is looked up in the
        // unsorted list.
        hints = [.. asked.Select(piece => new RiddleHint(piece, Localization.GetText(stage.HintIndexes[Array.IndexOf(stage.StageEquipIDs, piece)])))];
        Tower.IsTrainingHouseChangeEquip = true;
        (FittingRoomManager.Instance.CurrentCharacter, FittingRoomManager.Instance.DressSceneType) = (heroine, DressScene.TrainingHouse);

        var own = Player.Me.CurrentShowCharacter.EquipSolution1.EquipItems.Where(equip => equip.Position.Meets(Decent));
        model = Own(new CharacterModel(heroine, heroine.DressAround(asked.Select(EquipItemManager.CreateEquipItem).Concat(own))));
        // With zero seconds this marks what was found before as seen, without counting it as new.
        ShowFound(seconds: 0);
        UI_EquipList.Open(heroine, model, Candidates(), categories: [.. Categories()]);
    }

    protected override void OnOpen()
    {
        // Friends still kept in the cache come first; without a cache the comparison is false, and
        // she gets the explanation.
        if (Tower.CacheData?.Friends.Length > 0) BorrowFromFriends();
        else Explain();
    }

    /// Whoever comes for the first time hears how it is done.
    static void Explain()
    {
        const string Heard = "UI_TrainingHouse_ChangeEquip.GuideTip";
        if (PlayerPrefsEX.GetBool(Heard, isGlobal: false)) return;
        PlayerPrefsEX.SetBool(Heard, true, isGlobal: false);
        UI_Npc_Talk.Open(
            [Texts.TrainingHosueChangeEquipGuide._1, Texts.TrainingHosueChangeEquipGuide._2, Texts.TrainingHosueChangeEquipGuide._3], showReturn: false, speaker: "imani");
    }

    protected override void OnClose() => Tower.IsTrainingHouseChangeEquip = false;

    /// The tabs in which something is asked for.
    IEnumerable<int> Categories() => EquipItemTypeCategoryTemplate.All
        .Where(category => !category.Children.Any() && asked.Any(piece => category.EquipTypes.Contains(EquipItemManager.GetEquipType(piece))))
        .Select(category => category.Id);

    /// Of each kind the piece itself, if it is hers, and some others. They stay the same, so that coming back gives nothing away.
    EquipItem[] Candidates()
    {
        // One seeded row of draws serves all the pieces in turn. Another order of them, or one
        // more draw, changes the choice for those that follow.
        var luck = new Random(stageID);
        return [.. asked.SelectMany(piece =>
        {
            var row = EquipItemTemplate.Row(piece);
            // A piece with a link also keeps out its relatives with the same link; 0 means that it
            // has none.
            EquipItem[] others = [.. EquipItemManager.Instance.GetItems().Where(equip => equip.EquipType == row.EquipType && equip.TemplateID != piece && equip.IsEnable
                && (row.LinkTemplateID == 0 || equip.Template.LinkTemplateID != row.LinkTemplateID))];
            luck.Shuffle(others);
            var own = EquipItemManager.Instance.GetEquipItem(piece);
            // Her own piece takes one of the places. With a limit of 6 she would see 5 others and
            // the piece, or 6 others if she lacks it. Sorting by ID keeps it from standing out at
            // the end.
            return others.Take(TrainingHouseManager.MaxEquipsNum - (own == null ? 0 : 1)).Concat(own == null ? [] : [own]).OrderBy(equip => equip.TemplateID);
        })];
    }

    /// What is found has its colours, what the lantern has shown is a shadow, and the rest is black.
    void ShowFound(float seconds)
    {
        foreach (var piece in asked)
        {
            var isFound = Tower.IsWore(piece);
            // Add has to come before the look at the seconds, so that opening fills the set too.
            // With two pieces found earlier, found stays 0 on opening, and a third one makes it 1.
            if (isFound && seen.Add(piece) && seconds > 0) found++;
            model.SetShade(piece, isFound ? Shade.None : Tower.CacheData?.FadeMaskIDs.Contains(piece) == true ? Shade.HalfBlack : Shade.Black, seconds);
        }
    }

    // Finding

    async void TryOn(int piece)
    {
        // During the punishment even a right piece is passed over.
        if (isPunished) return;
        if (Tower.IsWore(piece)) MessageBox.ShowRoll(Texts.UI_TrainingHouse.WoreTip);
        else if (asked.Contains(piece))
        {
            // The tower must know of the piece before Reveal asks for it.
            await Call(Tower.SendWearRightEquip(stageID, piece));
            Reveal();
        }
        else
        {
            // Set before the first wait, or further tries would slip in while it lasts.
            isPunished = true;
            AudioManager.Instance.PlaySound("sound/effects/wrong");
            MessageBox.ShowRoll(Texts.UI_TrainingHouse.WearWrong);
            await Seconds(TrainingHouseManager.PunishTime);
            isPunished = false;
        }
    }

    /// What she lacks can be had somewhere. The door waits for her meanwhile.
    void ShowWay(int number)
    {
        if (!IsFound(number) && !Hint(number).IsOwned) UI_DropWay.Open(Hint(number).TemplateID, targetCount: 1);
    }

    void Reveal()
    {
        // The sound comes once, however many pieces turned up together, and not at all if none
        // did.
        var before = found;
        ShowFound(seconds: 0.6f);
        if (found > before) AudioManager.Instance.PlaySound("sound/effects/layer_filled");
    }

    // Helps

    async void ChooseHelp()
    {
        if (asked.All(Tower.IsWore))
        {
            MessageBox.ShowRoll(Texts.UI_TrainingHouse.WearDone);
            return;
        }
        UI_TrainingHouse_ItemUse.Open(UseHelp);
    }

    async void UseHelp(ItemBase item)
    {
        // Asked before the server is, since sending would use the help up.
        if (WhyNot(item.TemplateID) is { } why)
        {
            MessageBox.ShowRoll(why);
            return;
        }
        var done = await Call(Tower.SendUseItem(stageID, item));
        // Any one of the three is an effect: no piece, no shadow and two friends make 0 + 0 + 2,
        // which is above 0.
        UI_TrainingHouse_ItemEffect.Open(item.TemplateID, done.woreid + done.fademaskid + done.friendsdata.Length > 0);
        // The colours wait until the effect no longer covers the figure.
        await Call(UIManager.Closed(nameof(UI_TrainingHouse_ItemEffect)));
        Reveal();
        if (done.friendsdata.Length > 0) BorrowFromFriends();
    }

    /// Nothing is spent that couldn't help.
    string? WhyNot(int help)
    {
        int[] missing = [.. asked.Where(piece => !Tower.IsWore(piece))];
        // Null lets the help through. If two pieces are missing and she has one of them, both
        // WearNone and WearHas pass: one is refused only when she has all that is missing, the
        // other only when she has none of it.
        return help switch
        {
            TrainingHouseItem.WearNone or TrainingHouseItem.PercentWearNone or TrainingHouseItem.Help when missing.All(ItemManager.Instance.HaveItem) =>
                Texts.UI_TrainingHouse.HasAllNoneWearEquips,
            TrainingHouseItem.WearHas when !missing.Any(ItemManager.Instance.HaveItem) => Texts.UI_TrainingHouse.NoValidEquipCouldWear,
            TrainingHouseItem.FadeMask when missing.All(piece => Tower.CacheData?.FadeMaskIDs.Contains(piece) == true) => Texts.UI_TrainingHouse.NoMaskEquip,
            _ => null,
        };
    }

    async void BorrowFromFriends()
    {
        UI_TrainingHouse_Help.Open(stageID, asked);
        await Call(UIManager.Closed(nameof(UI_TrainingHouse_Help)));
        Reveal();
    }

    // Leaving

    async void Complete()
    {
        if (Worn == 0)
        {
            MessageBox.ShowRoll(Texts.UI_TrainingHouse.NoneWearTip);
            return;
        }
        // Keys may have been used elsewhere since she came in.
        if (Tower.GetScore(stageID) == TrainingHouseScoreType.None && Tower.RemainCount < stage.CompleteCost)
        {
            TrainingHouseUtility.OpenBuyTicketConfirmPanel(stage);
            return;
        }
        // Read before the server is told, so it is what she had found on finishing. That may be
        // fewer than were asked for, as one piece is enough.
        int[] worn = [.. asked.Where(Tower.IsWore)];
        var done = await Call(Tower.SendStageComplete(stageID));
        AudioManager.Instance.PlaySound("sound/effects/curtain_close");
        UI_TrainingHouse_StageFight.Open([.. model.GetAllEquips()], asked, worn, done.items);
    }

    /// The way out is open, whatever the line does. If the server hasn't heard of it, the stairs ask whether she goes on.
    async void AskToLeave()
    {
        if (!await Call(MessageBox.Ask(Texts.Common.SystemPrompt, Texts.UI_TrainingHouse.ExitStageTip))) return;
        try
        {
            await Call(Tower.ExitStage(stageID));
        }
        catch (Refused)
        {
        }
        UIManager.Return();
    }
}
