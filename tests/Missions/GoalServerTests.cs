/*
 * Checks how the server picks, counts and pays goals: the daily errands, the chains of
 * achievements, and the lists that hang out for a time. WithOpenRooms gives a player a clean slate
 * with five known rooms. The tests then write the day's list or raise counts directly, move the
 * shared clock, and look at awards, sync flags and letters. SignIn and Tick come before the
 * letters are read, since rewards left unclaimed at midnight arrive by that way. Given is the
 * day's list and Paid what has been claimed from it.
 */
using Hemline.GameServer;

namespace Hemline.Tests;

public class GoalServerTests : PlayedServer
{
    const int Draws = 2504, Food = 301, Brass = 50_000, OneDay = 86_400;

    static readonly string[] Rooms = [SystemID.Missions, SystemID.Gacha, SystemID.Draper, SystemID.Training, SystemID.Salon];

    static TestPlayer WithOpenRooms(string name)
    {
        var player = SignIn(name);
        player.Do(her =>
        {
            // What she has done before is of no matter here.
            her.Get<Deeds>().Ever.Clear();
            her.Get<Untold>().Deeds.Clear();
            // Whatever sign-in has opened is shut again, so that exactly the rooms below are open.
            her.Get<Systems>().All.Clear();
            foreach (var room in Rooms) her.Get<Systems>().All[room] = SystemStatus.Unlocked;
            her.Grant(ItemID.Gold, Brass);
        });
        return player;
    }

    static DailyMissionInfo[] Today(TestPlayer player) => player.Mission.get_dailymission();

    [Fact]
    public void Every_day_asks_for_eight_things_that_she_can_do_then()
    {
        var mabel = WithOpenRooms("mabel");
        var seen = new HashSet<int>();
        for (var day = 0; day < 12; day++, Wait(OneDay))
        {
            var rows = Today(mabel).Select(mission => DailyMissionTemplate.Row(mission.id)).ToArray();
            Assert.Equal(8, rows.Length);
            Assert.Equal(DailyMissionTemplateData.Extra, rows[0].ID);
            // The extra one asks for as many as there are others: seven of the eight.
            Assert.Equal(rows[0].Count, rows.Length - 1);
            // A type with an empty SystemID needs no room. Any other must belong to one that is
            // open.
            Assert.DoesNotContain(rows, row => MissionTypeTemplate.Row(row.Type).SystemID is not "" and var room && !Rooms.Contains(room));
            seen.UnionWith(rows.Select(row => row.ID));
        }
        // The same list each day would give 8 different errands, and twelve days must bring at
        // least 12.
        Assert.True(seen.Count > 11, "Every day is the same");
    }

    /// The list opens with a contest, in the middle of a day.
    [Fact]
    public void The_reward_for_the_other_seven_is_there_before_the_list_opens()
    {
        var mabel = WithOpenRooms("mabel");
        // With this room gone, the extra one must still stand at the head of the list.
        mabel.Do(her => her.Get<Systems>().All.Remove("17"));
        Assert.Equal(DailyMissionTemplateData.Extra, Today(mabel)[0].id);
    }

    [Theory]
    [InlineData("11", Goal.Sew)]
    [InlineData("13", Goal.Dye)]
    public void The_workshop_is_asked_for_only_with_materials_at_hand(string room, int goal)
    {
        var mabel = WithOpenRooms("mabel");
        mabel.Do(her =>
        {
            her.Get<Systems>().All[room] = SystemStatus.Unlocked;
            // She pays exactly as many as she holds, which leaves none of any pattern.
            foreach (var pattern in BlueprintTemplate.All) her.Pay(pattern.BlueprintTemplateID, her.Count(pattern.BlueprintTemplateID));
        });
        Assert.False(IsAskedInDays(4));

        mabel.Do(her =>
        {
            var pattern = BlueprintTemplate.All.First();
            her.Grant(pattern.BlueprintTemplateID);
            // One more than the cost of each piece, so that something stays with her after paying.
            // The pieces for the first dye are added too, and thus the same stock serves both
            // cases.
            foreach (var cost in pattern.NormalCostItems.Concat(DyeingTemplate.All.First().CostItems)) her.Grant(cost.TemplateID, cost.Count + 1);
        });
        Assert.True(IsAskedInDays(4));

        bool IsAskedInDays(int days)
        {
            var isAsked = false;
            for (var day = 0; day < days; day++)
            {
                // The day passes before the list is read, because today's list may have been drawn
                // up before her materials changed.
                Wait(OneDay);
                // The list is read on each day even after a hit, so both calls move the clock by
                // the full four days.
                isAsked |= Today(mabel).Any(mission => DailyMissionTemplate.Row(mission.id).Type == goal);
            }
            return isAsked;
        }
    }

    [Fact]
    public void What_is_done_is_counted_paid_once_and_gone_tomorrow()
    {
        var mabel = WithOpenRooms("mabel");
        // A fixed list in place of the day's choice. Number 1 counts the claims of the others, as
        // the values further down show.
        mabel.Do(player => player.Get<DailyMissions>(Every.Day).Given = [1, 33, 71]);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Mission.get_dailymission_award([33])));

        mabel.Do(player => player.Pay(ItemID.Power, player.Count(ItemID.Power)));
        mabel.Salon.buyfood(Food, num: 2);
        mabel.Tick();
        mabel.Salon.usefood(SalonTemplate.All.First(slot => slot.Serves((long)Now)).ID, Food, num: 1);
        // Hearing a flag uses it up: the second look finds nothing, though the errand is still
        // unclaimed.
        Assert.True(mabel.Hears(SyncFlag.DailyMission));
        Assert.False(mabel.Hears(SyncFlag.DailyMission));

        // 71 has not been done. Asked for together with a finished one it is passed over, while an
        // unfinished one alone was refused above.
        var award = mabel.Mission.get_dailymission_award([33, 71]);
        Assert.Equal(DailyMissionTemplate.Row(33).Item!.Count, Assert.Single(award.items).num);
        // The claim of 33 moves number 1 from 0 to 1, and 71 stays as it was.
        Assert.Equal([(1, 1, MissionStatus.InProgress), (33, 1, MissionStatus.GotAward), (71, 0, MissionStatus.InProgress)], award.missions.Select(mission => (mission.id, mission.value, mission.status)));

        Wait(OneDay);
        Assert.All(Today(mabel), mission => Assert.Equal((0, MissionStatus.InProgress), (mission.value, mission.status)));

        // Her card adds a fifth.
        mabel.Do(player =>
        {
            player.Grant(ItemID.MonthlyCard);
            player.Get<DailyMissions>(Every.Day).Given = [33];
            Goals.Count(player, Goal.Eat);
        });
        award = mabel.Mission.get_dailymission_award([33]);
        // A fifth of 60 is 12. The sum stands in items, and items_inc shows the card's share by
        // itself.
        Assert.Equal((60 + 12, 12), (Assert.Single(award.items).num, Assert.Single(award.items_inc).num));
    }

    [Fact]
    public void What_was_done_and_not_claimed_by_midnight_comes_by_mail_once()
    {
        var mabel = WithOpenRooms("mabel");
        mabel.Do(player =>
        {
            player.Get<DailyMissions>(Every.Day).Given = [1, 33, 71];
            // 71 is done and paid, 33 done and not paid, and 1 not reached. So 33 alone is owed at
            // midnight.
            player.Get<DailyMissions>(Every.Day).Paid = [71];
            Goals.Count(player, DailyMissionTemplate.Row(33).Type, DailyMissionTemplate.Row(33).Count);
            Goals.Count(player, DailyMissionTemplate.Row(71).Type, DailyMissionTemplate.Row(71).Count);
        });
        for (var day = 0; day < 3; day++, Wait(OneDay))
        {
            mabel.SignIn();
            mabel.Tick();
            // No letter on the first day, one on the second, and still one on the third: the same
            // day is not settled twice.
            Assert.Equal(day == 0 ? 0 : 1, mabel.Letters("Missions.Over").Length);
        }
        Assert.Equal(DailyMissionTemplate.Row(33).Item, Assert.Single(mabel.Letters("Missions.Over")[0].Items));
    }

    [Fact]
    public void So_does_the_extra_one_if_all_others_were_claimed()
    {
        var mabel = WithOpenRooms("mabel");
        var extra = DailyMissionTemplate.Row(DailyMissionTemplateData.Extra);
        // As many others as the extra one asks for, whatever that number is.
        int[] others = [.. DailyMissionTemplate.All.Where(row => row != extra).Take(extra.Count).Select(row => row.ID)];
        // All but the extra one are marked as paid, so it is the one thing left to send.
        mabel.Do(player => (player.Get<DailyMissions>(Every.Day).Given, player.Get<DailyMissions>(Every.Day).Paid) = ([extra.ID, .. others], [.. others]));
        Wait(OneDay);
        mabel.SignIn();
        mabel.Tick();
        Assert.Equal(extra.Item, Assert.Single(Assert.Single(mabel.Letters("Missions.Over")).Items));
    }

    /// From its first day to its last, and also for whoever only finds it in her mail.
    [Fact]
    public void While_the_Trunk_takes_wishes_an_errand_pays_for_one()
    {
        const int Ticket = 160002;
        var (mabel, dora, letters) = (WithOpenRooms("mabel"), WithOpenRooms("dora"), 0);
        var extra = DailyMissionTemplate.Row(DailyMissionTemplateData.Extra);
        int[] others = [.. DailyMissionTemplate.All.Where(row => row != extra).Take(extra.Count).Select(row => row.ID)];
        // An event that has not begun, so that the day before it can be tested too.
        var wishing = ActivityMainTemplate.All.First(activity => activity.Type == ActivityType.Pray && activity.StartTime > Now);
        WaitUntil(wishing.StartTime - OneDay);
        // Starts a day before the event, with isOn false. After each round the clock moves first
        // and isOn is asked then, so it belongs to the day about to be played.
        for (var isOn = false; Now <= wishing.EndTime; Wait(OneDay), isOn = wishing.HoldsAt(Now))
        {
            foreach (var player in new[] { mabel, dora })
            {
                player.SignIn();
                player.Do(her =>
                {
                    (her.Get<DailyMissions>(Every.Day).Given, her.Get<DailyMissions>(Every.Day).Paid) = ([extra.ID, .. others], [.. others]);
                    // Paid was written by hand, so the claims that would have gone with it are
                    // counted here.
                    Goals.Count(her, Goal.ClaimReward, others.Length);
                });
            }
            // Mabel claims each day, Dora never does. The same reward must reach Dora by letter,
            // with a ticket for each day of the event.
            var paid = mabel.Mission.get_dailymission_award([extra.ID]).items;
            Assert.Equal(isOn ? 1 : 0, paid.Count(item => item.templateid == Ticket));
            if (isOn) letters++;
        }
        // One more sign-in after the loop, as the letter for its last day comes the day after.
        dora.SignIn();
        dora.Tick();
        Assert.Equal(letters, dora.Letters("Missions.Over").Count(letter => letter.Items.Any(item => item.TemplateID == Ticket)));
    }

    [Fact]
    public void A_chain_goes_on_once_its_step_is_paid_and_ends_with_clothes()
    {
        var mabel = WithOpenRooms("mabel");
        AchievementTemplateData[] chain = [.. AchievementTemplate.All.Where(step => step.Type == Goal.WinContest)];
        foreach (var step in chain)
        {
            mabel.Do(player => Goals.Count(player, Goal.WinContest, step.Count));
            Assert.True(mabel.Hears(SyncFlag.Achievement));
            // All steps are asked for at once, yet a single item comes back: the step whose turn
            // it is. The next one opens with this payment and is paid in the next round.
            Assert.Equal(step.Item!.TemplateID, Assert.Single(mabel.Mission.get_achievement_award([.. chain.Select(any => any.ID)]).items).templateid);
        }
        Assert.Equal(MissionStatus.GotAward, mabel.Mission.get_achievement().Single(step => step.id == chain[^1].ID).status);
        // A step with NextID 0 ends its chain, and its reward must be found among the clothes.
        Assert.All(AchievementTemplate.All.Where(step => step.NextID == 0), last => Assert.NotNull(EquipItemTemplate.GetData(last.Item!.TemplateID)));
    }

    /// A season counts whole days, and nothing from before or after.
    [Fact]
    public void Days_are_remembered_one_by_one()
    {
        var mabel = SignIn("mabel");
        var draw = DailyMissionTemplate.All.First(row => row.Type == Goal.Draw);
        var second = Now + OneDay;
        // Each day has a decimal place of its own, so a sum shows which days are in it.
        foreach (var number in new[] { 1, 20, 300, 4000 })
        {
            mabel.Do(player => Goals.Count(player, Goal.Draw, number));
            Wait(OneDay);
        }
        Assert.Equal(4321, mabel.Do(player => Goals.Done(player, draw)));
        // From the second day on, without the 1 of the first.
        Assert.Equal(4320, mabel.Do(player => Goals.DoneSince(player, draw, second)));
        // The end is the midnight after the third day, which leaves 20 + 300.
        Assert.Equal(320, mabel.Do(player => Goals.DoneSince(player, draw, second, Calendar.Tomorrow(second + OneDay))));
        // The loop waited once more after its last count, so today is a fifth day with nothing
        // done.
        Assert.Equal(0, mabel.Do(player => Goals.DoneToday(player, draw)));

        // A clock that is ahead for a while takes none of them away.
        foreach (var ahead in new[] { OneDay, OneDay, 200 * OneDay })
        {
            // Each round counts once today and once on a day ahead, and then turns the clock back.
            mabel.Do(player => Goals.Count(player, Goal.Draw));
            Wait((uint)ahead);
            mabel.Do(player => Goals.Count(player, Goal.Draw));
            TestServer.Current.Clock.Skip(-ahead);
        }
        mabel.Do(player => Goals.Count(player, Goal.Draw));
        // Three rounds and the one after them make 4. What was counted on the days ahead is not
        // today's.
        Assert.Equal(4, mabel.Do(player => Goals.DoneToday(player, draw)));
        // 4321 from the first four days and 4 from today. The three counts from days ahead lie
        // beyond the end and stay out.
        Assert.Equal(4325, mabel.Do(player => Goals.DoneSince(player, draw, second - OneDay, Now + 1)));
    }

    [Fact]
    public void A_list_on_the_wall_pays_each_goal_once_and_until_its_last_second()
    {
        var mabel = WithOpenRooms("mabel");
        var list = ActivityMainTemplate.All.First(row => row.Type == ActivityType.LimitAchievementActivity);
        mabel.Do(player => Goals.Count(player, Goal.Draw, 100));
        // The draws raise no flag while she has not heard of the list.
        Assert.False(mabel.Hears(SyncFlag.LimitData));
        mabel.HearOf(list);
        Assert.True(mabel.Hears(SyncFlag.LimitData));
        WaitUntil(list.EndTime - 1);
        // Two goals are asked for and one pays, in the last second before EndTime.
        Assert.Single(mabel.Mission.get_activity_award(list.ID, [Draws, Draws + 1]).new_items);
        Assert.Equal(MissionStatus.GotAward, Progress().Status);
        Assert.Equal(ErrorCode.NothingToClaim, Refusal(() => mabel.Mission.get_activity_award(list.ID, [Draws])));
        Wait(1);
        // At EndTime itself the list is gone.
        Assert.Empty(mabel.Mission.get_activity(null));
        // Whoever does the rest only now gets no letter for it.
        mabel.Do(player => LimitAchievementActivityTemplate.All.ToList().ForEach(row => Goals.Count(player, row.MissionType, 1_000)));
        // The goals were reached after the end, so a Tick must find nothing owed for them.
        mabel.Tick();
        Assert.Empty(mabel.Letters("LimitAchievement.Over"));

        LimitAchievementServerData Progress() => mabel.Mission.get_activity(list.ID)[$"{list.ID}"].Single(goal => goal.id == Draws);
    }
}
