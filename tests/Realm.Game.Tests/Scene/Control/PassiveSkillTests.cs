/*
 * Checks passive skills: which event triggers them, which conditions and chances let them fire,
 * and what they then do to the knight, his pet, his target or the server. A test builds a skill
 * row with Buffing or Using, registers it through Learn or Pet, and raises events by calling the
 * handlers directly. Results are read from buffs, HP, the notices in MainView.skillQueue and the
 * recorded requests. Several tests change shared singletons such as MeVo.instance and
 * MapParser.Instance, so values are set after the constructor has entered the map.
 */
namespace Realm.Game.Tests.Scene.Control;

/// <summary>A knight with 5000 HP and 1000 MP, and a monster with 100,000 HP beside it.</summary>
public sealed class PassiveSkillTests : FightTest
{
    /// <summary>
    /// Sure is a full chance, as chances count in ten-thousandths. Hurt to Mana are values of
    /// spcID, the event a skill waits for, and Raise turns them into handler calls.
    /// </summary>
    const int Sure = 10000, Cry = 6001, Hurt = 49, Hit = 50, Cast = 51, Weakened = 57, Mana = 59;

    readonly SentRequests requests = new();
    readonly MonsterDisplay monster;
    int lastId = 99000;

    static MeVo Vo => MeVo.instance;
    static int Notices => MainView.skillQueue.Count;

    /// <summary>
    /// The recording connection is put in after Enter, so requests made while entering are not
    /// among those recorded. The notice queue is static and is emptied here and again in Dispose,
    /// so that notices do not pass from test to test.
    /// </summary>
    public PassiveSkillTests()
    {
        Enter(1);
        monster = Spawn(11005, 1.2f);
        AppNet.gameNet = requests;
        MainView.skillQueue.Clear();
    }

    public override void Dispose()
    {
        MainView.skillQueue.Clear();
        base.Dispose();
    }

    /// <summary>
    /// Gives the row the next free id, from 99001 on. A row without a group gets its own id as
    /// group, so that unrelated rows do not share one.
    /// </summary>
    SysSkillBaseVo Row(SysSkillBaseVo row)
    {
        row.id = ++lastId;
        if (row.skill_group == 0) row.skill_group = (uint)row.id;
        return GameData.Add((uint)row.id, row);
    }

    /// <summary>
    /// Replaces the list of learned skills instead of adding to it. The list also starts with 404,
    /// an id for which this class registers no row.
    /// </summary>
    void Learn(params SysSkillBaseVo[] rows)
    {
        Vo.refineSkills = [404, .. rows.Select(row => (uint)Row(row).id)];
        Me.InitPassiveSkill();
    }

    /// <summary>
    /// The chance of such a skill lies in buff_condition, and skillpro stays 0. An entry of buff_id
    /// reads buff, class, receiver.
    /// </summary>
    static SysSkillBaseVo Buffing(int trigger, params int[] condition) =>
        new() { spcID = trigger, spcArg = condition, buff_condition = Sure, buff_id = [[Cry, 1, 1]] };

    /// <summary>
    /// Here the chance lies in skillpro, spc_condition picks the effect, and buff_id carries the
    /// effect's value instead of a buff. The default 5000 means one half where the effect takes it
    /// as a rate.
    /// </summary>
    static SysSkillBaseVo Using(int trigger, uint effect, int value = 5000) =>
        new() { spcID = trigger, skillpro = Sure, spc_condition = effect, buff_id = [[value]] };

    static Damage Stroke(uint skill = 10001) => new() { skillVo = RoleSkillModel.Row(skill) };
    /// <summary>
    /// Only reports a hit as done. The hurt passed in is not taken from the monster, so a loss of
    /// HP seen afterwards comes from a skill.
    /// </summary>
    void Strike(ulong hurt = 100, DamageParms? parms = null) => Me.OnAttackOver(Me, monster, hurt, Stroke(), parms ?? new());
    static void NextFrame(ActionDisplay owner) => owner.ControlerMgr!.passiveController!.Update(0);
    void AssertSent(ByteStream request) => Assert.Contains(Convert.ToHexString(request.AsSpan()), requests.Sent);

    /// <summary>
    /// A trigger other than the four named ends in the last branch and is raised as spent mana.
    /// </summary>
    void Raise(int trigger)
    {
        if (trigger == Hit) Strike();
        else if (trigger == Hurt) Me.BeAttackOver(monster, Me, 100, new(), new());
        else if (trigger == Cast) Me.OnSkillOver(Me, Stroke());
        else if (trigger == Weakened) Me.BeDebuff();
        else Me.UseMpOver(Me, 100);
    }

    /// <summary>
    /// Builds a pet at 400 of 1000 HP and ties it to the knight. Its skills go into the list before
    /// AddControler, because no InitPassiveSkill call follows as it does in Learn.
    /// </summary>
    PetDisplay Pet(params SysSkillBaseVo[] skills)
    {
        var pet = DisplayCreater.CreatePet(20001);
        (pet.MasterDisplay, pet.petVo!.MasterDisplay, pet.MaxHp, pet.petVo.CurHp) = (Me, Me, 1000, 400);
        pet.petVo.pPet = new() { id = 7001 };
        pet.petVo.privateSkillList.AddRange(skills.Select(row => new PetSkillVo((uint)Row(row).id, true)));
        pet.AddControler();
        Me.PetList.Add(pet);
        return pet;
    }

    [Theory]
    [InlineData(Hurt)]
    [InlineData(Hit)]
    [InlineData(Cast)]
    [InlineData(Weakened)]
    [InlineData(Mana)]
    public void A_skill_answers_its_own_trigger_only_and_is_announced_unless_it_renews_its_buff(int trigger)
    {
        Learn(Buffing(trigger));
        // The foreign events come first, so a buff found later can only stem from the skill's own
        // trigger. The second raise makes a new buff object but adds no second notice.
        foreach (int other in ((int[])[Hurt, Hit, Cast, Weakened, Mana]).Except([trigger])) Raise(other);
        Assert.Null(Vo.GetBuffForBuffId(Cry));
        Raise(trigger);
        var first = Vo.GetBuffForBuffId(Cry);
        NextFrame(Me);
        Raise(trigger);
        Assert.NotNull(first);
        Assert.NotSame(first, Vo.GetBuffForBuffId(Cry));
        Assert.Equal(1, Notices);
    }

    // The knight has 40% of its HP, War Cry of the first class, and a pet at 40% of two that it owns. Each event is worth 500.
    [Theory]
    [InlineData("+", 0)] [InlineData("+", 27)] [InlineData("+", 1)] [InlineData("-", 4)] [InlineData("+", 10)] [InlineData("-", 15)]
    [InlineData("+", 2, 3999)] [InlineData("-", 2, 4000)] [InlineData("+", 3, 4001)] [InlineData("-", 3, 4000)]
    [InlineData("+", 5, 3000)] [InlineData("-", 6, 3000)] [InlineData("+", 13, 9000)] [InlineData("-", 14, 9000)]
    [InlineData("--+--+", 7, 3)] [InlineData("-", 8)] [InlineData("-+-+", 9, 2)] [InlineData("++", 9)]
    [InlineData("+", 11)] [InlineData("-", 12)] [InlineData("+", 17, 5, Cry)] [InlineData("-", 17, 5)]
    [InlineData("+", 16, 1000)] [InlineData("-", 16, 1001)] [InlineData("+", 24, 5000)] [InlineData("-", 23)]
    [InlineData("+", 18, 1)] [InlineData("-", 18, 2)] [InlineData("+", 19, 1)] [InlineData("-", 19, 2)]
    [InlineData("+", 20, 1)] [InlineData("-", 20, 2)] [InlineData("+", 21, 0)] [InlineData("-", 21, 1)]
    [InlineData("+", 22, 0)] [InlineData("-", 22, 1)] [InlineData("--+--+", 25, 2000)] [InlineData("-+-+", 26, 5000)]
    public void Conditions_pass_in_this_pattern(string pattern, params int[] condition)
    {
        Pet();
        (Vo.CurHp, Vo.AllPetNum, MapParser.Instance.MapVo!.with_trump) = (2000, 2, true);
        BaseDataMgr.instance.GetSysBuffVo(Cry, 1)!.is_lustrate = 1;
        BuffMode.Instance.AddBuff(Cry, 1, Me, false, Me, 0, null);
        var action = new PassiveSkillBaseAction { skillVO = Row(Buffing(Hit, condition)) };
        var parms = new DamageParms { ahurt = true, damageType = GameConst.DAMAGE_TYPE_CRIT };
        // One check runs per sign of the pattern, all on the same action, so that counting
        // conditions keep their count. With 7 and 3, the third and the sixth check pass.
        Assert.Equal(pattern, string.Concat(pattern.Select(_ => action.CheckSpcArg(Me, monster, 500, Stroke(), parms) ? '+' : '-')));
    }

    // One mate has fallen and two stand; two strangers lie about. The map allows no pets, and the knight's leading one waits outside.
    [Theory]
    [InlineData(true, 18, 2)] [InlineData(false, 18, 3)] [InlineData(true, 20, 2)] [InlineData(false, 20, 3)]
    [InlineData(true, 21, 1)] [InlineData(false, 21, 0)]
    public void Company_is_counted_within_the_team(bool passes, params int[] condition)
    {
        (TeamMode.Instance.MyTeamInfo, MapParser.Instance.MapVo!.with_trump) = (new() { teamId = 5 }, false);
        PetMode.Instance.EmbattlePets.Add(new() { petEquiptType = petEquiptType.wind });
        foreach (var (i, (team, hp)) in ((ValueTuple<uint, ulong>[])[(5, 0), (5, 9), (5, 9), (6, 0), (0, 0)]).Index())
            DisplayCreater.CreatePlayer(new() { Id = 300 + (ulong)i, job = 1, sex = 1, teamId = team, Hp = 9, CurHp = hp }, isScene: true);
        Assert.Equal(passes, new PassiveSkillBaseAction { skillVO = Row(Buffing(Hit, condition)) }.CheckSpcArg(Me, null, 0, null, null));
    }

    [Fact]
    public void A_kill_counts_once_in_two_seconds()
    {
        // The hurt of 100,000 equals the monster's full HP, so it counts as a kill. This action
        // belongs to no controller, hence Loop is called by hand once time has passed.
        var action = new PassiveSkillBaseAction { skillVO = Row(Buffing(Hit, 8)) };
        Assert.Equal((true, false), (action.Check8(monster, 100_000), action.Check8(monster, 100_000)));
        Frames(70);
        action.Loop();
        Assert.True(action.Check8(monster, 100_000));
    }

    [Theory]
    [InlineData(Hit, false, 0)]
    [InlineData(Cast, false, 1)]
    [InlineData(Hit, true, 1)]
    [InlineData(Hurt, true, 0)]
    [InlineData(Cast, true, 1)]
    [InlineData(Mana, true, 0)]
    public void An_unlucky_event_is_counted_only_where_the_condition_is_tested_first(int trigger, bool uses, int fired)
    {
        // Condition 7 with 2 passes on every second counted event. Where the chance is drawn
        // first, the roll of 9999 fails against 5000 and the first event goes uncounted, so the
        // second is only number one and nothing fires. Where the condition comes first, the second
        // event is number two, draws 0 and fires.
        var row = uses ? Using(trigger, effect: 0) : Buffing(trigger);
        (row.spcArg, row.buff_condition, row.skillpro) = ([7, 2], 5000, uses ? 5000u : 0);
        Learn(row);
        // Where the condition comes first, the first event does not even draw.
        Platform.Random = new Rolls(fired == 1 ? [0, 0, 0] : [9999, 0, 0]);
        Raise(trigger);
        Raise(trigger);
        // The random source is shared, so the scripted rolls are replaced as soon as both events
        // are over.
        Platform.Random = new Random(1);
        Assert.Equal(fired, Notices);
    }

    [Fact]
    public void Skills_of_a_type_take_turns_and_the_second_of_a_group_never_cools_down()
    {
        SysSkillBaseVo[] rows = [Using(Hit, 0), Using(Hit, 0)];
        foreach (var (i, row) in rows.Index()) (row.name, row.skill_group, row.cd) = ($"{i}", 7, 500);
        Learn(rows);
        // Each number is the count of controller updates after a pair of strikes. Ten strikes
        // yield three notices, and the row named 1 appears among them once.
        foreach (int frames in (int[])[1, 1, 20, 1, 0])
        {
            Strike();
            Strike();
            for (int i = 0; i < frames; i++) NextFrame(Me);
        }
        Assert.Equal("010", string.Concat(MainView.skillQueue.Select(notice => notice[^1])));
    }

    [Fact]
    public void Without_a_chance_or_against_monsters_when_meant_for_players_nothing_fires()
    {
        var (never, duel) = (Buffing(Hit), Buffing(Hit));
        (never.buff_condition, duel.type) = (0, 7);
        Learn(never, duel, Buffing(13));
        Strike();
        Assert.Equal(0, Notices);
        // The target is now the knight himself, a player, so the skill of type 7 fires. The one
        // with chance 0 and the one with trigger 13 stay silent.
        Me.OnAttackOver(Me, Me, 1, null, null);
        Assert.Equal(1, Notices);
    }

    [Fact]
    public void Low_health_is_noticed_within_a_second()
    {
        // No event is raised here: the skill has to notice by itself that HP is below 30%. 1000 of
        // 5000 is 20%.
        Learn(Buffing(45, 3, 3000));
        Step(40);
        Assert.Null(Vo.GetBuffForBuffId(Cry));
        Vo.CurHp = 1000;
        Until(() => Vo.GetBuffForBuffId(Cry) != null, 1.2f);
    }

    [Theory]
    [InlineData(1, false, "hero")] [InlineData(2, false, "monster")] [InlineData(3, false, "")] [InlineData(4, false, "hero pet")]
    [InlineData(7, false, "")] [InlineData(9, false, "")] [InlineData(10, false, "pet")]
    [InlineData(1, true, "pet")] [InlineData(3, true, "hero")] [InlineData(5, true, "hero pet")] [InlineData(10, true, "pet")]
    public void Buffs_go_to_their_receivers_and_some_spare_a_boss(int receiver, bool ofPet, string bearers)
    {
        monster.SysMonsterVo!.quality = 3;
        var row = Buffing(ofPet ? 53 : Hit);
        // The first entry names only a buff and gives it to nobody, as the cases with no bearer
        // show. Receiver 1 is the skill's owner: the knight for his own skill, the pet for the
        // pet's.
        row.buff_id = [[Cry], [Cry, 1, receiver]];
        var pet = ofPet ? Pet(row) : Pet();
        if (ofPet) pet.OnAttackOver(pet, monster, 1, null, null);
        else Learn(row);
        Strike();
        (string Name, ActionDisplay Actor)[] all = [("hero", Me), ("monster", monster), ("pet", pet)];
        Assert.Equal(bearers, string.Join(' ', all.Where(one => one.Actor.BaseRoleVo!.BufferCount > 0).Select(one => one.Name)));
    }

    [Theory]
    [InlineData(0, 1000, false, 51, 949)]
    [InlineData(20, 1000, false, 20, 980)]
    [InlineData(0, 51, true, 51, 1)]
    [InlineData(0, 51, false, 51, 0)]
    public void Half_of_a_hurt_is_thrown_back_rounded_up(int cap, ulong hp, bool synchronised, ulong amount, ulong left)
    {
        Assert.Equal(0ul, Me.CheckReflect(101, monster));
        // Half of 101 is 50.5, rounded up to 51. A cap of 0 means no cap, while 20 cuts the amount
        // to 20. On a synchronised map the monster keeps 1 HP, although the full 51 is still
        // returned.
        Learn(new SysSkillBaseVo { spcID = 38, spcArg = [Sure, 5000, cap] });
        (monster.CurHp, MapParser.Instance.NeedSyn) = (hp, synchronised);
        Assert.Equal((amount, left), (Me.CheckReflect(101, monster), monster.CurHp));
    }

    [Theory]
    [InlineData(2, 4000, 50)]
    [InlineData(2, 4990, 10)]
    [InlineData(10, 4000, 300)]
    [InlineData(10, 4990, 10)]
    public void A_heal_is_reported_and_ends_at_full_health(uint effect, ulong hp, ulong gain)
    {
        // Effect 2 heals half of the hurt of 100, effect 10 as much as the cutForce of 300. At
        // 4990 of 5000 HP only 10 fit, and the request reports those 10.
        Learn(Using(Hit, effect));
        Vo.CurHp = hp;
        Strike(100, new() { cutForce = 300 });
        Assert.Equal(hp + gain, Vo.CurHp);
        AssertSent(Module_13.write_13_15(2, Vo.Id, gain));
    }

    [Theory]
    [InlineData(4, 1000, false, 950)]
    [InlineData(5, 1000, false, 900)]
    [InlineData(7, 1000, false, 850)]
    [InlineData(4, 50, false, 50)]
    [InlineData(4, 50, true, 1)]
    public void An_extra_hurt_never_kills(uint effect, ulong hp, bool synchronised, ulong left)
    {
        Learn(Using(Hit, effect));
        (monster.CurHp, MapParser.Instance.NeedSyn) = (hp, synchronised);
        // Each effect takes half of another number: 4 of the hurt (50), 5 of att (100), 7 of
        // hurtNontCrit (150). A hurt that would kill is dropped, or leaves 1 HP on a synchronised
        // map.
        Strike(100, new() { att = 200, hurtNontCrit = 300, damageType = GameConst.DAMAGE_TYPE_CRIT });
        Assert.Equal(left, monster.CurHp);
    }

    [Fact]
    public void What_only_the_server_can_do_is_asked_of_it()
    {
        var pet = Pet(new SysSkillBaseVo { spcID = 48, skillpro = Sure, data_per = 1000 });
        pet.OnAttackOver(pet, Me, 1, null, null);
        AssertSent(Module_13.write_13_19(Vo.Id, 2, 100));
        foreach (uint effect in (uint[])[4, 11, 12])
        {
            Learn(Using(Hit, effect));
            NextFrame(Me);
            // The target is the pet, so effect 4 sends its hurt of 50, half of 100, to the server.
            Me.OnAttackOver(Me, pet, 100, null, null);
        }
        AssertSent(Module_13.write_13_12([new() { id = 7, petId = 7001, type = 3, hurt = 50, actorType = 2, actorId = Vo.Id }]));
        AssertSent(Module_35.write_35_4(0, 7001, 5000));
        AssertSent(Module_35.write_35_4(0, Vo.Id, 5000));
    }

    [Fact]
    public void A_cast_hits_once_though_its_own_hit_would_set_it_off_again()
    {
        // For effect 9 the value is the id of the skill to cast. Strike itself takes no HP, so the
        // monster's loss proves that the cast has hit.
        Learn(Using(Hit, 9, 31701));
        Strike();
        Assert.Equal(1, Notices);
        Assert.True(monster.CurHp < monster.MaxHp);
    }

    [Fact]
    public void A_skill_may_cast_itself()
    {
        Learn(Using(Hurt, 3));
        Raise(Hurt);
        Assert.Equal(lastId, Skills.CurDamage.skillVo?.id);
    }

    [Fact]
    public void The_cloud_of_a_gloomcap_makes_drowsy()
    {
        const uint Gloomcap = 11013, SporeCloud = 50005, Drowsy = 6230;
        var gloomcap = Spawn(Gloomcap, 0.6f, 502);
        for (int tries = 0; tries < 30 && Vo.GetBuffForBuffId(Drowsy) == null; tries++)
        {
            // HP is refilled before each cast so that the knight outlives up to 30 of them.
            Vo.CurHp = Vo.Hp;
            gloomcap.UseSkillForce(SporeCloud);
            Step(45);
        }
        Assert.NotNull(Vo.GetBuffForBuffId(Drowsy));
    }

    [Fact]
    public void A_hit_may_end_the_cooldown_of_its_skill()
    {
        Learn(Using(Hit, 6));
        uint group = SkillMode.Instance.GetGroupBySlot(1);
        // A real skill is used instead of Strike, so the cooldown has begun before its hit lands
        // and ends it.
        Me.RequestUseSkill(group, 0);
        Assert.False(Skills.IsCdReady(group));
        Until(() => Skills.IsCdReady(group), 2);
    }

    [Fact]
    public void A_dying_pet_casts_its_farewell()
    {
        var pet = Pet(new SysSkillBaseVo { subtype = 5, spcID = 1 });
        pet.DoDeath();
        Assert.Equal(lastId, pet.ControlerMgr!.skillControler!.CurDamage.skillVo?.id);
    }

    [Fact]
    public void Every_buff_that_a_skill_names_exists() =>
        Assert.All(BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>().Where(row => row.skillpro == 0).SelectMany(row => row.buff_id),
            buff => Assert.NotNull(BaseDataMgr.instance.GetSysBuffVo((uint)buff[0], (uint)buff[1])));

    [Fact]
    public void Every_passive_skill_of_the_book_shows_itself_in_a_long_fight()
    {
        foreach (var row in BaseDataMgr.instance.GetDataListByType<SysSkillBaseVo>().Where(row => row is { spcID: > 38, is_show: 1 }))
        {
            (Vo.refineSkills, Vo.CurHp, Vo.Buffer) = ([(uint)row.id], 1000, []);
            Me.InitPassiveSkill();
            MainView.skillQueue.Clear();
            for (int i = 0; i < 300 && Notices == 0; i++)
            {
                NextFrame(Me);
                // 200,000 is more than the monster's full HP, so conditions that ask for a kill or
                // a critical hit can pass as well.
                if (row.spcID == Hit) Strike(200_000, new() { damageType = GameConst.DAMAGE_TYPE_CRIT });
                else Raise(row.spcID);
            }
            Assert.True(Notices == 1, $"{row.id} {row.name}");
        }
    }
}
