/*
 * Checks the battle panel on different kinds of map: which parts open, when the time is shown, and
 * how warnings, stories and gold texts behave. PassOff moves the player to a map given by type,
 * subtype and sometimes id, Seconds and Frames let the game run, and Shows asks whether a node
 * under BattleView is visible. Models are changed directly or told of an update, and the tests
 * then look at the screen, the flags or the requests sent. Most of this state is static, so the
 * order of the steps within a test matters.
 */
using Realm.Core.Slots;

namespace Realm.Game.Tests.Combat;

public sealed class BattlePanelTests : BattleTest
{
    static bool Shows(string path) => Screen.Shows("BattleView/" + path);

    /// <summary>
    /// Parts holds the class names in the order of BattleNodes.All, parted by spaces, and is empty
    /// where no part claims the map. Top says whether the corner at the top right stays on.
    /// </summary>
    [Fact]
    public void Each_kind_of_map_is_claimed_by_its_parts()
    {
        (int Type, int Subtype, uint Id, string Parts, bool Top)[] maps =
        [
            (2, 2, 1, "", true),
            (2, 5, 1, "PassConditionView", true),
            (2, 20, 1, "ExpCopyBattleView PVPStartDownTime", false),
            (2, 41, 1, "DarkBossBattleView", false),
            (4, 9, 1, "HangUpOnlineBattleView", false),
            (6, 20, 1, "HangUpBattleView MPAutomaticKillFight", false),
            (3, 34, 12012, "LootBattleView PVPStartDownTime", false),
            (3, 6, 37102, "ArenaFightView MiningWarBattleView PVPStartDownTime", false),
            (5, 4, 1, "WorldServerBattleView", true),
        ];
        foreach (var map in maps)
        {
            // Goes back to a plain dungeon, which the first row shows to be claimed by no part, so
            // that nothing from the previous row is still open.
            PassOff(2, 2);
            PassOff(map.Type, map.Subtype, map.Id);
            Assert.Equal(map.Top, Screen.Node("BattleView/fuben/topright").Active);
            // Asks each entry to open on the current map and keeps those that agree, so 2/20 gives
            // "ExpCopyBattleView PVPStartDownTime".
            Assert.Equal(map.Parts, string.Join(' ', BattleNodes.All.Where(entry => entry.Node().TryOpen(Panel)).Select(entry => entry.Class.Name)));
        }
    }

    [Fact]
    public void No_key_closes_a_part_while_the_fight_goes_on() => Assert.All(BattleNodes.All, entry => Assert.True(entry.Node().IgnoresKeys, entry.Class.Name));

    [Fact]
    public void A_part_with_a_layout_comes_with_its_map_and_goes_with_the_panel()
    {
        Assert.False(ArenaFightView.Instance.IsOpened);
        PassOff(3, 6, 25001);
        Assert.True(Shows("PVP/qvfc&fyb_touxiang"));
        Assert.Equal((true, true, false), (Shows("PVP"), Shows("fuben/topright"), Shows("fuben/touxiang")));
        Panel.CloseView();
        Assert.False(ArenaFightView.Instance.IsOpened);
        // Opened on purpose, to show that entering the mining war closes it again.
        MainTopLeftView.Instance.OpenView();
        PassOff(6, 1, MapTypeConst.MiningWarBattleMap);
        Assert.Equal((true, false), (Shows("PVP"), MainTopLeftView.Instance.IsOpened));
        PassOff(3, 10);
        Assert.Equal((true, false), (Shows("PVP"), Shows("fuben")));
        PassOff(2, 2);
        Assert.Equal((false, false, true), (ArenaFightView.Instance.IsOpened, Shows("PVP"), Shows("fuben/touxiang")));
    }

    /// <summary>
    /// The wait of 1.1 seconds lets one full second pass. On the convoy map 6/17 the two results
    /// are swapped: no bar, but the call button.
    /// </summary>
    [Fact]
    public void The_time_shows_a_second_after_opening_and_only_a_convoy_may_call()
    {
        MapMode.Instance.UpdateExpire(600);
        PassOff(2, 2);
        Assert.False(Shows("battleTimeBarView"));
        Seconds(1.1);
        Assert.Equal((true, false), (Shows("battleTimeBarView"), Shows("fuben/topright/btn_call")));
        PassOff(6, 17);
        Seconds(1.1);
        Assert.Equal((false, true), (Shows("battleTimeBarView"), Shows("fuben/topright/btn_call")));
    }

    [Fact]
    public void The_time_keeps_clear_of_spread_buttons_also_when_it_is_told_anew()
    {
        MapMode.Instance.UpdateExpire(600);
        PassOff(2, 2);
        MainTopRightView.Instance.SetDefaultMainIconState();
        Seconds(1.1);
        float usual = Place();
        // Spreading the buttons must move the bar to a smaller X. A new time told meanwhile must
        // not move it back, and only after OnHide may it return to its usual place.
        MainTopRightView.Instance.OnShow(null);
        float aside = Place();
        MapMode.Instance.UpdateExpire(500);
        Assert.Equal((true, aside), (aside < usual, Place()));
        MainTopRightView.Instance.OnHide(null);
        MapMode.Instance.UpdateExpire(400);
        Assert.Equal(usual, Place());

        static float Place() => Screen.Node("BattleView/battleTimeBarView").LocalPosition.X;
    }

    /// <summary>
    /// Of these maps only 2/4 and 2/27 count down with labCountDown and only 6/19 shows the bar.
    /// The others show neither.
    /// </summary>
    [Fact]
    public void Special_maps_keep_the_time_in_their_own_way()
    {
        (int Type, int Subtype, bool Bar, bool Hundredths)[] maps =
        [
            (2, 4, false, true), (2, 27, false, true), (4, 4, false, false), (4, 5, false, false), (5, 4, false, false),
            (5, 6, false, false), (3, 6, false, false), (3, 10, false, false), (6, 19, true, false), (6, 30, false, false),
        ];
        FamilyWarModel.Instance.UpdateMsg_55_1(new() { state = 2 });
        foreach (var map in maps)
        {
            PassOff(map.Type, map.Subtype);
            MapMode.Instance.UpdateExpire(600);
            Seconds(2.2);
            // Type and subtype are compared with themselves, so that a failure names the map it
            // happened on.
            Assert.Equal(map, (map.Type, map.Subtype, Shows("battleTimeBarView"), Shows("countDownTime/labCountDown")));
        }
        // The last row, 6/30, is still the current map here, so the change from state 2 to 3 must
        // bring up the bar that was hidden a moment ago.
        FamilyWarModel.Instance.UpdateMsg_55_1(new() { state = 3 });
        Assert.True(Shows("battleTimeBarView"));
    }

    /// <summary>
    /// On the same kind of map the id decides: 25003 has no offer, 25002 has one until the player
    /// carries the fighter buff. The update is announced after the buff has been added, so the
    /// panel finds it when it looks.
    /// </summary>
    [Fact]
    public void The_brave_challenge_offers_its_buff_to_whoever_lacks_it()
    {
        const string Offer = "PVP/qvfc&fyb_touxiang/buyBuff";
        PassOff(3, 10, 25003);
        Assert.False(Shows(Offer));
        PassOff(3, 10, 25002);
        Assert.True(Shows(Offer));
        BuffMode.Instance.AddBuff(BuffMode.BUFFID_FIGHTER, 1, Player, false, Player, 0, null);
        BuffMode.Instance.DataUpdate(BuffMode.UPDATE_ME_BUFF);
        Assert.False(Shows(Offer));
    }

    /// <summary>
    /// Level 8 is the last that is warned, and 9 is the first that is not. Opening the panel again
    /// must clear a warning that is still showing.
    /// </summary>
    [Fact]
    public void Only_beginners_are_warned_and_no_warning_outlasts_its_map()
    {
        Me.Level = 9;
        Me.DataUpdate(MeVo.MONSTER_WARNING_SKILL_START);
        Assert.False(Shows("fuben/warning"));
        Me.Level = 8;
        Me.DataUpdate(MeVo.MONSTER_WARNING_SKILL_START);
        Assert.True(Shows("fuben/warning"));
        Panel.OpenView();
        Assert.False(Shows("fuben/warning"));
    }

    /// <summary>
    /// With no story to play, each callback must be called at once, hence two calls and no story
    /// state.
    /// </summary>
    [Fact]
    public void A_monster_without_a_story_holds_nothing_up()
    {
        int calls = 0;
        Panel.PlayMonsterBornStory(1, () => calls++);
        Panel.PlayMonsterDeadStory(1, () => calls++);
        Assert.Equal((2, false), (calls, MapMode.InStory));
    }

    /// <summary>Says that a story begins, and keeps what is to be called at its end.</summary>
    sealed class Story : Replacement
    {
        public Action? End;

        /// <summary>
        /// The callback is the last argument. Answering true tells the caller that a story has
        /// begun, so the game stays paused until the test calls End itself.
        /// </summary>
        public override object?[] Run(params object?[] arguments)
        {
            End = (Action?)arguments[^1];
            return [true];
        }

        protected override object? Convert(object? answer, Type promised) => answer;
    }

    /// <summary>
    /// Each row replaces one method of StoryControl. A dying monster's story pauses the dungeon
    /// like the others, but leaves CanSetAi true.
    /// </summary>
    [Theory]
    [InlineData(nameof(StoryControl.PlayHeroHpChangeStory), true)]
    [InlineData(nameof(StoryControl.PlayMonsterHpChangeStory), true)]
    [InlineData(nameof(StoryControl.PlayMonsterBornStory), true)]
    [InlineData(nameof(StoryControl.PlayMonsterDeadStory), false)]
    public void A_story_pauses_the_dungeon_until_its_first_end(string moment, bool holdsMonsters)
    {
        Story story = new();
        // These flags are static, so they are set to a known value before the story may change
        // them.
        MonsterMgr.CanSetAi = MapControl.CanPlayHeroHpChangeStory = MapControl.CanPlayMonsterHpChangeStory = true;
        Server.Heard();
        SlotTable.Fill(typeof(StoryControl), moment, story);
        try
        {
            // All four moments are set off in each row, but only the one whose slot is filled
            // reports a story.
            Me.DataUpdate(MeVo.DataHpUpdate);
            Me.DataUpdateWithParam(MonsterVo.MONSTER_DATA_HP_UPDATE, 1u);
            Panel.PlayMonsterBornStory(1, null);
            Panel.PlayMonsterDeadStory(1, null);
        }
        finally
        {
            // The slot table is shared, so the replacement is taken out even if a step above
            // throws.
            SlotTable.Fill(typeof(StoryControl), moment, null);
        }
        Assert.Equal((true, !holdsMonsters), (MapMode.InStory, MonsterMgr.CanSetAi));
        // The second call must change nothing: the final check allows one 8/6 and one 8/7 in all,
        // the second part of lines such as "request 8/6".
        story.End!();
        story.End!();
        Frames(2);
        Assert.Equal((false, true, true), (MapMode.InStory, MonsterMgr.CanSetAi, MapControl.CanPlayMonsterHpChangeStory));
        Assert.Equal(["8/6", "8/7"], Server.Heard().Where(line => line.StartsWith("request 8/")).Select(line => line.Split(' ')[1]));
    }

    /// <summary>
    /// The gold comes at 0, 0.2 and 0.4 seconds. At 0.6 seconds nothing may be shown yet, and by
    /// 0.9 there must be one text, 10 + 20 + 30 = 60.
    /// </summary>
    [Fact]
    public void Gold_in_quick_succession_is_one_sum()
    {
        foreach (uint gold in (uint[])[10, 20, 30])
        {
            Panel.ShowGoldText(Player, gold);
            Seconds(0.2);
            Assert.Empty(Texts);
        }
        Seconds(0.3);
        Assert.Equal(["+60"], Texts);
    }
}
