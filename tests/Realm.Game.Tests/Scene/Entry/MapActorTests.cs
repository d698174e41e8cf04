/*
 * Checks how server messages turn into monsters, players, finds and traps on a map, with attention
 * to order and repetition. Each test starts in a hall that the constructor visits. Hears feeds
 * messages straight into the network handler and then runs a frame, so several of them are dealt
 * with before anybody waiting has appeared. Known asks for the data of a player, while AppMap
 * holds those who already stand there, and the difference between the two is what many tests are
 * about.
 */
namespace Realm.Game.Tests.Scene.Entry;

/// <summary>Who comes onto a map, in which order, and what the server says of them.</summary>
public sealed class MapActorTests : SceneTest
{
    public MapActorTests() => Visit(Hall(4));

    static PlayerVo? Known(ulong id) => PlayerMgr.instance.getPlayer(id);
    static PItem Change(byte key, params ulong[] values) => new() { key = key, value = [.. values] };

    /// <summary>Within one frame.</summary>
    static void Hears(params ByteStream[] messages)
    {
        // The messages are handed over in the given order before the frame runs, and tests rely on
        // this when one message takes back another.
        foreach (var message in messages) AppNet.main.receiveNetMsg(new NetData(message.ToArray()));
        Frames();
    }

    [Fact]
    public void Monsters_come_one_by_one_the_nearest_first_and_each_once()
    {
        // Monster 6 is of a kind that has no row, monster 5 leaves before its turn, and monster 1
        // is announced twice. Four are left to come.
        Hears(Reply_4.write_4_7([Monster(1, 115), Monster(2, 90, 15), Monster(3, 100), Monster(4, 80), Monster(5, 91), Monster(6, kind: 424242)]),
            Reply_4.write_4_7([Monster(1, 120)]), Reply_4.write_4_8([5]));
        Until(() => AppMap.Instance.MonsterNumber > 0, "the first one comes");
        Assert.Single(AppMap.Instance.monsterList);
        Seconds(1);
        // The two nearest come first and their order is left open. Exactly two others follow,
        // which also shows that 5 and 6 stayed away.
        Assert.Equal([2ul, 1], AppMap.Instance.monsterList.Select(monster => monster.ID).Skip(2));
        // The later message counts: tile 120 is 120 * 0.2 + 0.1 = 24.1.
        Assert.Equal(24.1f, AppMap.Instance.GetMonster("1")!.Position.X, 0.01f);
    }

    [Fact]
    public void Monsters_wait_between_two_stages_and_only_the_first_great_one_has_an_entrance()
    {
        // The row is copied before born_show is set, so the Golem's own row stays as it was.
        Row(9, BaseDataMgr.instance.getSysMonsterVo(Golem)!.Copy()).born_show = 1;
        MapMode.WaitRefreshMonster = true;
        // While the refresh waits, the monster goes into waitMonList, and the same id sent twice
        // takes one place there. RefreshMonster lets it in.
        Hears(Reply_4.write_4_7([Monster(1, kind: 9)]), Reply_4.write_4_7([Monster(1, kind: 9)]));
        Assert.Single(MapMode.Instance.waitMonList);
        MapControl.Instance.RefreshMonster();
        Assert.Equal(1ul, MonsterMgr.Instance.BossVo!.Id);
        Until(() => AppMap.Instance.GetBoss()?.body is { Active: true }, "the boss stands");
        Assert.Equal((true, null), (MonsterMgr.Instance.HaveShowBornEffect, MonsterMgr.Instance.lockKey));
        Assert.Same(AppMap.Instance.GetBoss(), AppMap.Instance.GetDisplay(1, DisplayType.MONSTER));
    }

    [Fact]
    public void A_monster_that_has_left_lends_its_body_to_the_next_of_its_kind()
    {
        var first = Shown(Monster(1));
        Hears(Reply_4.write_4_8([1]));
        Assert.True(AppMap.Instance.IsMonsterClear());
        // It is the same object and not an equal one: a display that has left is kept and used
        // again.
        Assert.Same(first, Shown(Monster(2)));
    }

    [Fact]
    public void The_server_lowers_the_HP_of_a_monster_and_ends_it()
    {
        var monster = Shown(Monster(1));
        // A change without a value is passed over. Key 2 then sets the present HP and key 3 the
        // full HP.
        Hears(Reply_4.write_4_11(1, [Change(2), Change(2, 700), Change(3, 1500)]));
        Assert.Equal((700ul, 1500ul), (monster.Monster!.CurHp, monster.Monster.Hp));
        Hears(Reply_4.write_4_11(1, [Change(2, 1200)]), Reply_4.write_4_12(0, 1, dieType: MapMode.DIE_TYPE_NORMAL));
        // The 1200 sent after 700 is not taken, so the number does not climb back up.
        Assert.Equal(700ul, monster.Monster.CurHp);
        Hears(Reply_4.write_4_20(1, Me.Id));
        Until(AppMap.Instance.IsMonsterClear, "it has died");
    }

    [Fact]
    public void What_is_said_of_a_player_who_still_waits_shows_when_it_comes()
    {
        // Stopping the manager keeps the player waiting, so the messages that follow can reach its
        // data alone.
        PlayerMgr.instance.stop();
        Hears(Reply_4.write_4_4([Player(501)]), Reply_4.write_4_18(501, [new() { x = 1050, y = 210 }, new() { x = 1450, y = 210 }], DisplayType.ROLE),
            Reply_4.write_4_10(501, [Change(5, 300), Change(17, 7), Change(99, 1), Change(1, 40), Change(32, 3, 9)]));
        var vo = Known(501)!;
        // The first point of the path, 1050, sets X to 10.5 before there is an actor. Level 300
        // needs more than a byte, key 99 changes nothing here, and Force takes the second value of
        // key 32.
        Assert.Equal((10.5f, 300, 0u, 40ul, 9u), (vo.X, vo.Level, vo.MountId, vo.CurHp, vo.Force));
        PlayerMgr.instance.start();
        Until(() => AppMap.Instance.GetRoleDisplay(501)?.Position.X > 14, "it walks its path");
    }

    [Fact]
    public void Nobody_stays_who_has_left_and_nobody_goes_who_has_come_back()
    {
        // The same two messages in opposite order: 501 leaves and then comes, so it stays, while
        // 502 comes and then leaves, so it is gone.
        Hears(Reply_4.write_4_5([501]), Reply_4.write_4_4([Player(501)]));
        Hears(Reply_4.write_4_4([Player(502, loves: Me.Id)]), Reply_4.write_4_5([502]));
        Hears(Reply_4.write_4_36([new() { id = 7, npcId = 1001, x = 80, y = 9 }, new() { id = 8, npcId = 1002, x = 85, y = 9 }]), Reply_4.write_4_37([8]));
        Seconds(2);
        Assert.NotNull(AppMap.Instance.GetRoleDisplay(501));
        Assert.Null(Known(502));
        Assert.Equal(7ul, Assert.Single(AppMap.Instance.serverNpcList).ID);
    }

    [Theory]
    [InlineData(1, false)]
    [InlineData(4, true)]
    public void A_crowded_city_lets_the_partner_in_but_no_stranger(int type, bool stranger)
    {
        Visit(Hall(type, id: Somewhere + 1));
        // Six others arrive first and fill the place. In a hall of type 1 the stranger 501 is then
        // refused, while 502, who loves the hero, is let in.
        Hears(Reply_4.write_4_4([.. Enumerable.Range(600, 6).Select(id => Player((ulong)id))]), Reply_4.write_4_4([Player(501), Player(502, loves: Me.Id)]));
        Assert.Equal((stranger, true), (Known(501) != null, Known(502) != null));
    }

    [Fact]
    public void The_settings_hide_monsters_and_the_farthest_players()
    {
        var monster = Shown(Monster(1));
        var (near, far) = (Player(501), Player(502));
        far.x = 10;
        Hears(Reply_4.write_4_4([far, near]));
        Seconds(1);
        var settings = SystemSettingMode.Instance;
        (settings.sysMaxPlayerNumInScene, settings.sysScreenMonster) = (2, true);
        settings.DataUpdate(22);
        // The new settings are given some seconds to take effect before anybody's visibility is
        // read.
        Seconds(4.5);
        // With the limit at two, the hero and the nearer guest are seen. Guest 502 was put at tile
        // 10, far off, and is hidden.
        Assert.Equal([true, true, false, false],
            new BaseDisplay[] { Hero, AppMap.Instance.GetRoleDisplay(501)!, AppMap.Instance.GetRoleDisplay(502)!, monster }.Select(display => display.IsVisible));
        // In a story the monsters are its cast, whether they stand there already or come for it.
        MapMode.InStory = true;
        Assert.True(monster.IsVisible && Shown(Monster(2)).IsVisible);
        MapMode.InStory = false;
        // Leaving the story hides both monsters again, the one that came during it included.
        Assert.DoesNotContain(AppMap.Instance.monsterList, shown => shown.IsVisible);
    }

    /// <summary>
    /// A hit that reports 600 when 500 are left is out of date and is ignored. It is believed when
    /// it lowers the HP, when it is marked as a gain, and also when as little as 15 is left.
    /// </summary>
    [Theory]
    [InlineData(500, false, 500)]
    [InlineData(15, false, 600)]
    [InlineData(500, true, 600)]
    [InlineData(650, false, 600)]
    public void Old_news_of_a_hit_heals_nobody(ulong before, bool gain, ulong after)
    {
        Me.CurHp = before;
        bool told = false;
        Me.DataUpdated += (_, code) => told |= code == MeVo.DataHpMpUpdate;
        Hears(Reply_4.write_4_25([new() { id = Me.Id, type = 2, hp = 600, hpFull = 900, isInc = gain }]));
        // The full HP of 900 is taken and the update is told in each of the cases, even where the
        // present HP stays.
        Assert.Equal((after, 900ul, true), (Me.CurHp, Me.Hp, told));
    }

    [Fact]
    public void A_gain_of_power_waits_for_the_window_that_it_came_from()
    {
        RoleMode.DelayShows = RoleMode.DelayShowsType.SynthesisTips;
        Hears(Reply_4.write_4_47(Me.Id, Me.fightPoint + 50));
        Seconds(0.5);
        Assert.False(FightVUpView.Instance.IsOpened);
        // The message has left its display in this callback, so calling it stands for closing the
        // window. The delay is reset as well.
        SynthesisTips.Instance.closedCallback!();
        Opened<FightVUpView>();
        Assert.Equal(RoleMode.DelayShowsType.none, RoleMode.DelayShows);
    }

    [Fact]
    public void A_refused_find_is_not_asked_for_in_every_frame()
    {
        // The find lies on the hero's own tile, so it is asked for without a step.
        ushort x = (ushort)(Hero.Position.X * 5), y = (ushort)(Hero.Position.Y * 5);
        // Clears what the server has heard so far, so that earlier requests do not count.
        Server.Heard();
        Hears(Reply_4.write_4_60([new() { id = 10_000_001, x = x, y = y, item = [new() { id = 100001, count = 1 }] }, new() { id = 10_000_002 }]));
        Seconds(8);
        Assert.Single(Asked("4/62"));
        Seconds(8);
        Assert.Single(Asked("4/62"));
        // The second find has no item in it and is not put on the map.
        Assert.Single(AppMap.Instance.dropList);

        const ushort Full = 65006, Gone = 65000;
        Hears(Reply_4.write_4_62(Gone, Me.Id, 10_000_003), Reply_4.write_4_62(Full, Me.Id, 10_000_001));
        // Both texts are looked for, so the list also proves that the refusal for a find that is
        // gone shows no message.
        Assert.Equal(["Your bag is full."], Platform.Scene.Root.AllBelow<UILabel>().Select(label => label.plainText)
            .Where(text => text == "Your bag is full." || text == BaseDataMgr.instance.GetDataById<SysErrorCodeVo>(Gone)?.desc));
    }

    [Fact]
    public void A_thing_on_the_map_stays_until_the_server_gives_it()
    {
        Row(5, new SysTrapVo { id = 5 });
        // The second entry repeats id 1 and adds no second trap. The answer with code 1 leaves the
        // trap where it is, and code 0 removes it.
        Hears(Reply_4.write_4_26([new() { id = 1, elemId = 5, x = 20, y = 9 }, new() { id = 1, elemId = 5 }]), Reply_4.write_4_28(code: 1, id: 1));
        Assert.Single(AppMap.Instance.trapList);
        Hears(Reply_4.write_4_28(code: 0, id: 1));
        Assert.Empty(AppMap.Instance.trapList);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, false)]
    public void Some_things_offer_themselves_and_some_want_a_click(uint active, bool atOnce)
    {
        Row(5, new SysTrapVo { id = 5, type = (int)TrapVoIdType.TYPE_SKYDROPITEM, active = active, data = "[]", res = 40001, path = 2, model_radio = 100 });
        Hears(Reply_4.write_4_26([new() { id = 1, elemId = 5, x = (ushort)(Hero.Position.X * 5), y = (ushort)(Hero.Position.Y * 5) }]));
        Seconds(2);
        // The hero already stands on the thing, so with active 1 the window opens by itself, while
        // with 2 it waits for the click below.
        Assert.Equal(atOnce, CollectTrapView.Instance.IsOpened);
        AppMap.Instance.trapList.Single().OnBeClick();
        Seconds(1);
        Assert.True(CollectTrapView.Instance.IsOpened);
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(40, 15)]
    public void Random_traps_end_with_their_places_or_at_fifteen(int places, int traps)
    {
        // The manager outlives each game, and keeps to the time that it has set in the last one.
        typeof(TrapSpawnMgr).GetField("_nextSpawnTime", System.Reflection.BindingFlags.NonPublic | System.Reflection.BindingFlags.Instance)!
            .SetValue(TrapSpawnMgr.instance, 0);
        Row(5, new SysTrapVo { id = 5 });
        var (hall, layout) = (Hall(2, id: Somewhere + 1), Map.mapDataVo!);
        // The layout is shared by the halls, so its elements are put back after the visit. That
        // may happen before the traps appear, as the places are taken during the visit.
        var own = layout.elements;
        hall.memo = "[2,100,5,1]";
        layout.elements = [.. Enumerable.Range(1, places).Select(i => new MapElementVo { x = i * 0.2f, z = 1 })];
        try { Visit(hall); }
        finally { layout.elements = own; }
        Seconds(3);
        // The places differ in X, so as many different X as traps means that no place is used
        // twice.
        Assert.Equal(traps, AppMap.Instance.trapList.DistinctBy(trap => trap.Position.X).Count());
        Assert.Equal(traps, AppMap.Instance.trapList.Count);
    }

    [Fact]
    public void A_shield_takes_the_hits_within_it_until_it_breaks_or_its_time_is_up()
    {
        Row(9, new SysSkillBaseVo { spcArg = [100, 2000, 1000, 20057] });
        var (shields, at) = (CrystalShieldMgr.instance, Hero.Position);
        Assert.NotNull(shields.addShield(Me.Id, 9, at));
        // The hero's shield still stands, so a second is refused, and so is one for 501, whom no
        // message has brought here. The sum is null just when both calls give null.
        Assert.Null(shields.addShield(Me.Id, 9, at) ?? shields.addShield(501, 9, at));
        Assert.False(shields.CheckAbsorb(Me.Id, at + new Vector3(1.5f, 0, 0), 10));
        // The hit that breaks the shield is still absorbed as a whole. The next one, however
        // small, goes through.
        Assert.True(shields.CheckAbsorb(Me.Id, at, 150));
        Assert.False(shields.CheckAbsorb(Me.Id, at, 1));

        // A new shield is possible once the old one is broken. This one is not hit, so its time
        // alone ends it, between 1.5 and 3 seconds.
        shields.addShield(Me.Id, 9, at);
        Seconds(1.5);
        Assert.NotNull(shields.getItem(Me.Id));
        Seconds(1.5);
        Assert.Null(shields.getItem(Me.Id));
    }

    [Fact]
    public void Nobody_digs_in_a_gate_of_the_map_that_is_meant()
    {
        var gate = MapParser.GetMapDataVo(Town, 1)!.transfers[0];
        // The hero is in the hall, but the gates looked at are those of the map passed in. A point
        // on a gate is moved 3 to the left, and any distance that is great enough leaves it alone.
        Assert.Equal(new(gate.tx - 3, gate.ty, 0), MapControl.Instance.getWabaoNewPoint(Town, new(gate.tx, gate.ty, 0)));
        Assert.Equal(new(50, 9, 0), MapControl.Instance.getWabaoNewPoint(Town, new(50, 9, 0)));
    }
}
