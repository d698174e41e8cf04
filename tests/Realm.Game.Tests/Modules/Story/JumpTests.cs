/*
 * Checks the table of jumps, which leads from a number to a window or an action, and the rules
 * that may stop a jump on its way: a level limit, a script's hook, a missing NPC or wrong data. A
 * jump reports in two ways, so the constructor listens to both: faults go to the log and into
 * errors, while words for the player go to MessageManager, whose calls are recorded. Some tests
 * first change table rows with Row. The last ones test the Jumps base class itself, with a small
 * set of actions of their own.
 */
namespace Realm.Game.Tests.Modules.Story;

public sealed class JumpTests : SceneTest
{
    const uint Guide = 990001, Field = 10002;

    /// <summary>What tables, scripts and servers know. A feature may add its own.</summary>
    static readonly int[] given =
    [
        1, 2, 7, 9, 10, 14, 15, 16, 17, 18, 21, 23, 25, 26, 41, 42, 43, 46, 52, 60, 62, 63, 65, 71, 72, 73, 74, 75, 84, 86, 88, 98, 110,
        111, 112, 117, 124, 125, 126, 130, 131, 132, 139, 159, 160, 162, 163, 164, 167, 168, 175, 178, 182, 200, 201, 202, 203, 204,
        205, 216, 222, 226, 281, 282, 283, 287, 296, 298, 311, 312, 313, 318, 345, 346, 353, 364, 400, 401, 402, 403, 404, 405, 406,
        408, 410, 411, 412, 413, 418, 420, 421, 422, 423, 424, 425, 427, 428, 429, 430, 431, 432, 434, 435, 436, 437, 438, 440, 441,
        442, 443, 444, 445, 447, 448, 450, 451, 452, 453, 456, 457, 458, 459, 462, 463, 464, 465, 466, 467, 468, 469, 471, 472, 473, 474,
        475, 476, 477, 478, 479, 480, 482, 484, 497, 498, 499, 500, 501, 502, 505, 506, 507, 508, 509, 510, 511, 512, 513, 514, 515,
        516, 517, 518, 519, 520, 521, 522, 523, 524, 525, 526, 527, 528, 530, 531, 532, 533, 535, 536, 537, 538, 539, 540, 541, 542,
        543, 544, 545, 546, 547, 549, 550, 551, 553, 554, 555, 558, 559, 560, 561, 562, 563, 564, 565, 567, 569, 570, 571, 572, 573, 574,
        575, 580, 581, 582, 583, 584, 585, 586, 587, 588, 589, 590, 591, 592, 593, 594, 595, 596, 597, 598, 599, 600, 601, 602, 603,
        605, 606, 608, 609, 610, 612, 613, 615, 617, 618, 619, 620, 621, 623, 628, 629, 630, 631, 632, 633, 634, 635, 636, 637, 638,
        640, 641, 642, 643, 644, 645, 646, 649, 650, 651, 652, 655, 656, 657, 658, 663, 664, 665, 666, 667, 668, 669, 670, 998, 1000,
        1001, 10000,
    ];

    readonly Pretence pretence = new();
    readonly List<string> errors = [];
    /// <summary>
    /// Each entry holds the arguments of one call. The lists fill up while a test runs, so they can
    /// be read at the end.
    /// </summary>
    readonly List<object?[]> said, warned;

    public JumpTests()
    {
        Log.Written += Note;
        said = pretence.Replace(typeof(MessageManager), nameof(MessageManager.Show));
        warned = pretence.Replace(typeof(MessageManager), nameof(MessageManager.ShowError));
    }

    /// <summary>
    /// Warnings come before plain messages, whatever their order in time. It is empty when the
    /// player was told nothing.
    /// </summary>
    string Told => string.Join('|', warned.Concat(said).Select(call => call[0]));

    void Note(string message, string trace, LogKind kind)
    {
        // Other kinds of log lines are let through, so a test can compare the whole list of
        // errors.
        if (kind == LogKind.Error) errors.Add(message);
    }

    public override void Dispose()
    {
        // The handler must be taken off, or later tests would still write into this one's list.
        // The limits are cleared because a test may have changed the rows they come from.
        Log.Written -= Note;
        pretence.Dispose();
        OpenLevelLimitManager.ClearDicData();
        base.Dispose();
    }

    static IEnumerable<string> OpenWindows => ViewManager.OpenViews.Select(view => view.GetType().Name);

    [Fact]
    public void Every_given_id_has_an_action() => Assert.Empty(given.Except(UIGuideConst.Actions.Keys));

    [Fact]
    public void Every_way_that_a_table_names_leads_somewhere()
    {
        // A strengthening row whose first link number is 1 is left out, since its second is then
        // not looked up as a jump.
        const uint toGoods = 1;
        (string, int)[] ways =
        [
            .. BaseDataMgr.instance.GetDataListByType<SysStrenthenGuide>().Where(static row => row.link_id[0] != toGoods).Select(static row => (row.name, (int)row.link_id[1])),
            .. BaseDataMgr.instance.GetDataListByType<SysStrongAdvice>().Select(static row => (row.name, (int)row.jump_ui)),
            .. BaseDataMgr.instance.GetDataListByType<SysMoneyBar>().Select(static row => (GoodsConst.GetGoodsName((uint)row.id), (int)row.trans)),
            .. BaseDataMgr.instance.GetDataListByType<SysItemVo>().Select(static row => (row.name, (int)row.direction)),
        ];
        // Zero stands for no jump. The name travels with each id so that a failure tells which row
        // is wrong.
        Assert.DoesNotContain(ways, static way => way.Item2 != 0 && !UIGuideConst.Actions.ContainsKey(way.Item2));
    }

    [Fact]
    public void Jumps_reach_their_targets()
    {
        // The role window must be closed at first, or finding it open below would prove nothing.
        Assert.Empty(OpenWindows.Intersect([nameof(RoleView)]));
        UIGuideConst.openByUIGuideID(Function.Role);
        Opened<RoleView>();
        UIGuideConst.openByUIGuideID(Function.BagEquipment);
        Opened<GoodsView>();
        Assert.True(GoodsView.Instance.bagToggles[(int)GoodsMode.BagCategory.Equip]!.value);

        // All limits count as met from here on, so that the level of the test player does not stop
        // the jumps that follow.
        pretence.Replace(typeof(OpenLevelLimitManager), nameof(OpenLevelLimitManager.CheckOpenState), true);
        UIGuideConst.openByUIGuideID(Function.Talents);
        Opened<SkillMainView>();
        Assert.True(RoleSkillFlairView.Instance.IsOpened);

        UIGuideConst.openByUIGuideID(Function.TeamQuestSearch);
        Opened<TeamSelectView>();
        Assert.Equal("The Great Picnic", TeamSelectView.Instance.curMap?.mapName);

        var fights = pretence.Replace<MapMode>(nameof(MapMode.FightNpc));
        UIGuideConst.openByUIGuideID(Function.FightNpc, new TaskVo { TaskId = 7 });
        UIGuideConst.openByUIGuideID(Function.FightNpcWithHelp, new TaskVo { TaskId = 8 });
        // The first recorded entry is dropped; what remains is the player's id, the task and
        // whether help is asked for.
        Assert.Equal([$"{Me.Id} 7 False", $"{Me.Id} 8 True"], fights.Select(call => string.Join(' ', call[1..])));
    }

    [Theory]
    [InlineData(Function.WardrobeOutfits, "Opens at level 90|Outfits are not open yet")]     // its own reason, then the jump's
    [InlineData(Function.FestivalLogin, "This event is not open yet")]
    [InlineData(Function.Vip, "Your level is too low for VIP benefits")]
    [InlineData(Function.GuildShop, "Join a guild to buy in its shop")]
    [InlineData(23, "")]
    public void A_jump_that_is_closed_tells_why(int id, string told)
    {
        Row((uint)id, new SysGuideLimitVo { ID = id, lvl = 90 });
        // The limits must be cleared after the row is written, so that the jump meets level 90 and
        // not limits read earlier.
        OpenLevelLimitManager.ClearDicData();
        UIGuideConst.openByUIGuideID(id);
        Assert.Equal(told, Told);
        Assert.Empty(errors);
    }

    /// <summary>
    /// The id is checked before the data: 99999 has no action, while 159 has one and rejects both
    /// nothing and a bare number. The player hears of neither.
    /// </summary>
    [Theory]
    [InlineData(99999, null, "没有逻辑处理的跳转ID=>99999")]
    [InlineData(Function.FightNpc, null, "jump 159 needs a TaskVo, but was given nothing")]
    [InlineData(Function.FightNpc, 5u, "jump 159 needs a TaskVo, but was given UInt32 '5'")]
    public void An_unknown_id_or_wrong_data_is_one_line_in_the_log(int id, object? data, string line)
    {
        UIGuideConst.openByUIGuideID(id, data);
        Assert.Equal([line], errors);
        Assert.Equal("", Told);
    }

    [Fact]
    public void A_script_takes_a_jump_over()
    {
        // A hook that answers true has dealt with the jump, so the bag must stay shut although the
        // id is a valid one.
        var asked = pretence.Replace(typeof(UIGuideConst), nameof(UIGuideConst.OpenByUIGuideHook), true);
        UIGuideConst.openByUIGuideID(Function.Bag, "data");
        Assert.Equal([Function.Bag, "data"], Assert.Single(asked));
        Assert.False(GoodsView.Instance.IsOpened);
    }

    // ---- functions that begin at an NPC

    SysNpcVo StartAt(uint map)
    {
        // The bag gets a start NPC whose row is stored under the key 990001. The row is returned
        // so that a test can still point its npcId at someone who really stands on the map.
        Row(Function.Bag, new SysGuideLimitVo { ID = Function.Bag, start_npc = Guide, guide = [] });
        return Row(Guide, new SysNpcVo { npcId = (int)Guide, mapid = map });
    }

    static NpcDisplay FarthestNpc() =>
        AppMap.Instance.ObjectList.OfType<NpcDisplay>().MaxBy(npc => Vector3.Distance(npc.Position, Hero.Position))!;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_player_walks_to_the_start_npc_and_the_function_opens_without_the_data(bool fromElsewhere)
    {
        Until(() => FarthestNpc() != null, "the town has its people");
        // Id and place are noted now, since this NPC cannot be looked up once the player has
        // changed maps.
        var (id, place) = (FarthestNpc().ID, FarthestNpc().Position);
        StartAt(Town).npcId = (int)id;
        if (fromElsewhere)
        {
            MapMode.Instance.changeScene(Field);
            Until(() => Map.MapId == Field && Stands, "the player is in the field");
        }
        // The hook answers false, so the jump goes on, and its calls are recorded.
        var asked = pretence.Replace(typeof(UIGuideConst), nameof(UIGuideConst.OpenByUIGuideHook), false);
        Open<RoleView>();

        UIGuideConst.openByUIGuideID(Function.Bag, "data");
        // The jump closes the open window at once, but the bag has to wait for the end of the
        // walk.
        Assert.False(RoleView.Instance.IsOpened || GoodsView.Instance.IsOpened);
        Until(() => GoodsView.Instance.IsOpened, "the bag opens", 3000);
        // The hook is asked once for the whole journey, and with null: the text given to the jump
        // does not survive the walk.
        Assert.Equal([Function.Bag, null], Assert.Single(asked));
        Assert.Equal(Town, Map.MapId);
        Assert.InRange(MathF.Abs(place.X - Hero.Position.X), 0, 1.5f);
    }

    [Fact]
    public void Who_follows_a_leader_stays_with_every_window_open()
    {
        StartAt(Town);
        Open<RoleView>();
        // A follower may not walk off alone, so the jump must be refused before it closes any
        // window.
        Me.TeamFollowState = true;
        UIGuideConst.openByUIGuideID(Function.Bag);
        Assert.Equal(LanguageManager.GetWord("MeVo_100"), Told);
        Assert.True(RoleView.Instance.IsOpened);
    }

    [Fact]
    public void A_start_npc_who_is_missing_is_one_line_in_the_log()
    {
        // The row puts NPC 990001 on the town's map, but nobody there has that id. The second jump
        // names NPC 5, who has no row at all; the two cases are told apart in the log.
        StartAt(Town);
        UIGuideConst.openByUIGuideID(Function.Bag);
        Row(Function.Bag, new SysGuideLimitVo { ID = Function.Bag, start_npc = 5 });
        UIGuideConst.openByUIGuideID(Function.Bag);
        Seconds(1);
        Assert.Equal(["jump 1 starts at NPC 990001, who is not on map 10001", "jump 1 starts at NPC 5, who has no record"], errors);
        Assert.False(GoodsView.Instance.IsOpened);
    }

    // ---- what features build on

    sealed class Numbers : Jumps
    {
        /// <summary>
        /// Static, because the test does not hold the object on which the action runs.
        /// </summary>
        public static string Read = "";

        [Jump(1)] public void Needed() => Read = $"{Number<int>()}";
        /// <summary>
        /// The fallback serves for data that is absent, not for data that is no number: null gives
        /// 0, but "sword" is an error. Lenient below turns both into 0 without one.
        /// </summary>
        [Jump(2)] public void Optional() => Read = $"{Number<uint>(missing: 0)}";
        [Jump(3)] public void Lenient() => Read = $"{TryNumber<uint>() ?? 0}";
    }

    [Theory]
    [InlineData(1, "12", "12")]
    [InlineData(1, null, "")]
    [InlineData(2, null, "0")]
    [InlineData(2, 7ul, "7")]
    [InlineData(2, "sword", "")]
    [InlineData(3, "sword", "0")]
    public void Numbers_are_read_from_the_text_of_the_data(int id, object? data, string read)
    {
        // Read would otherwise keep the number of an earlier row. Empty afterwards, it shows that
        // the action broke off before it could write, and then exactly one error is due.
        Numbers.Read = "";
        Jumps.Run(Jumps.Table([typeof(Numbers)])[id], id, data);
        Assert.Equal((read, read == "" ? 1 : 0), (Numbers.Read, errors.Count));
    }

    /// <summary>
    /// BagJumps and Numbers both claim id 1. The table must refuse to be built rather than let one
    /// of them win.
    /// </summary>
    [Fact]
    public void Two_actions_for_one_id_are_named() => Assert.Equal("jump 1 has two actions: BagJumps.Bag and Numbers.Needed",
        Assert.Throws<InvalidOperationException>(() => Jumps.Table([typeof(BagJumps), typeof(Numbers)])).Message);
}
