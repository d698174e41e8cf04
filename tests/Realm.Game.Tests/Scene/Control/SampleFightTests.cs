/*
 * Runs the skills and monsters in the data tables through real fights, so that a row, its action
 * and its effects are proved to fit each other. The tests read their cases from the tables or name
 * them by id, cast or let the monster's AI cast, and then watch health, visible effects and
 * recorded sounds. Sounds are caught by a speaker that only notes names, and effects are found by
 * the number in their URL. Timing is counted in steps from the cast, so the order of casting,
 * moving the hero and stepping matters. Where many rows are checked, the position, health,
 * cooldowns or heard sounds that a case depends on are set anew for it.
 */
using Realm.Engine.Devices;
using Realm.Engine.Effects;

namespace Realm.Game.Tests.Scene.Control;

/// <summary>Every skill and every monster of the sample world, as tables, actions and effects make them together.</summary>
public sealed class SampleFightTests : FightTest
{
    const uint SmallestMonster = 11012;

    /// <summary>
    /// A speaker that makes no sound and keeps the file name of each one asked for. A voice counts
    /// as finished at once, since IsPlaying is always false, and its number is simply how many
    /// sounds have been heard since the last clearing.
    /// </summary>
    sealed class Ear : ISpeaker
    {
        public readonly List<string> Heard = [];

        public int Play(SoundData sound, float volume, bool loop)
        {
            Heard.Add(Path.GetFileNameWithoutExtension(sound.Name));
            return Heard.Count;
        }

        public void Stop(int voice) { }
        public void SetVolume(int voice, float volume) { }
        public void SetPaused(int voice, bool paused) { }
        public bool IsPlaying(int voice) => false;
    }

    /// <summary>
    /// A field initializer runs before the base constructor, so the ear is already there should the
    /// base ask for Loud while it sets up.
    /// </summary>
    readonly Ear ear = new();

    protected override ISpeaker? Loud => ear;

    /// <summary>
    /// Finds the running effects of one number. The slash and the dot around it keep 5003 from
    /// matching 15003 or 50031.
    /// </summary>
    static EffectControler[] Playing(uint id) =>
        [.. EffectMgr.Instance.MainEffectRoot.AllBelow<EffectControler>().Where(effect => effect.Effect?.URL.Contains($"/{id}.") == true)];

    [Theory]
    [InlineData(1, 1)]
    [InlineData(1, -1)]
    [InlineData(2, 1)]
    [InlineData(2, -1)]
    [InlineData(3, 1)]
    [InlineData(3, -1)]
    public void Each_skill_is_seen_and_heard_and_hits_whatever_the_automatic_fight_takes_to_be_in_reach(byte job, int side)
    {
        Enter(job);
        // The check below expects every skill with data_per above zero to hurt, so chance must not
        // let a blow miss.
        MeVo.instance.Hit = 100_000;
        var monster = Spawn(SmallestMonster, 1);
        foreach (uint id in Me.LearnedSkills!)
        {
            var skill = BaseDataMgr.instance.GetSysSkillBaseVo(id)!;
            var action = BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group)!;
            // A shot is known by the effect that flies, any other skill by the first effect of its
            // use.
            uint effect = action.IsBullet ? (uint)action.process_eff[0][0] : action.use_eff[0];
            // The farthest distance at which the automatic fight would use the skill, less 0.1 so
            // that rounding can't put the monster just outside.
            float reach = Me.ScaleN * skill.mon_spacing * TileConstant.TILE_SIZE - 0.1f;
            foreach (var way in (Vector2[])[new(reach, 0.48f), new(reach, -0.48f), new(0.3f, 0)])
            {
                string what = $"{skill.name} at {way}";
                // The hero stands 0.6 above Place so that the lowest case, 0.48 below him, still
                // lies 0.12 above it.
                Me.SetPos(Place.X, Place.Y + 0.6f);
                // He starts with his back to the monster: with side 1 it is on the right and he
                // looks left. Turning round is part of what is tested.
                Me.ChangeDirect(side > 0 ? Directions.Left : Directions.Right);
                monster.SetPos(Me.Position.X + side * way.X, Me.Position.Y + way.Y);
                (ulong hp, MeVo.instance.CurMp) = (monster.CurHp, 500);
                // The same skill is used three times in a row, so its cooldown must be cleared
                // between the cases.
                Me.ClearSkillCD();
                ear.Heard.Clear();
                // Close by he is turned by hand. From afar he is only given an enemy, and the cast
                // itself has to turn him.
                if (way.X < 1) Me.LookAt(monster.Position);
                else Me.ControlerMgr!.skillControler!.LockEnemy = monster;

                Assert.Equal(BaseSkillControler.OK, Me.RequsetUseSkillById(id, false));
                Assert.Equal(skill.cd == 0, Me.IsSkillCDReady(id));
                // What is shot at somebody so near has hit before anybody sees it.
                if (way.X > 1)
                {
                    Until(() => Playing(effect).Length > 0, 1);
                    var shown = Playing(effect)[0].Owner;
                    // The effect's own forward axis, taken into the world, must point at the
                    // monster: its x part above 0.9 for side 1, below -0.9 for side -1.
                    Assert.True(side * (shown.ToWorld(Vector3.UnitZ).X - shown.Position.X) > 0.9f, $"{what} is shown the wrong way");
                }
                Step(60);
                Assert.Contains($"{skill.sound_id[0][0]}", ear.Heard);
                // Both comparisons bind tighter than the equality, so this reads: the monster lost
                // health exactly if the skill has damage. A skill without damage that hurts fails
                // as well.
                Assert.True(skill.data_per > 0 == monster.CurHp < hp, what);
                Assert.Empty(Playing(effect));
                Assert.Equal(ActionState.IDLE, Me.ActState);
            }
            // Holds for skills with exactly one buff of four numbers. The last says who gets it: 1
            // is the caster, anything else the one who is hit.
            if (skill.buff_id is [[var buff, _, var whom]]) Assert.NotNull((whom == 1 ? Me.BaseRoleVo : monster.BaseRoleVo)!.GetBuffForBuffId((uint)buff));
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-1)]
    public void Each_monster_comes_uses_all_its_skills_hurts_and_bursts(int side)
    {
        Enter(1);
        ulong id = 600;
        foreach (var kind in BaseDataMgr.instance.GetDataListByType<SysMonsterVo>().Where(kind => kind.skill_ids.Length > 2))
        {
            Me.SetPos(Place.X, Place.Y + 0.3f);
            // Health is filled up for every monster, so that the hero outlives the long wait for
            // all its skills.
            MeVo.instance.Hp = MeVo.instance.CurHp = 1_000_000;
            var monster = Spawn((uint)kind.id, side * 4.8f, ++id);
            monster.UseAi();
            HashSet<uint> unused = [.. monster.LearnedSkills!];
            Until(() =>
            {
                // A skill counts as used once it is cooling down and is also the one behind the
                // current damage. The set is checked at each poll, because the next skill replaces
                // that damage.
                unused.RemoveWhere(skill => !monster.IsSkillCDReady(skill) && monster.ControlerMgr!.skillControler!.CurDamage.skillVo?.id == skill);
                return unused.Count == 0 && MeVo.instance.CurHp < MeVo.instance.Hp;
            }, 30, kind.name);

            // Cleared just before the death, so that the sound found below belongs to it and not
            // to the fight.
            ear.Heard.Clear();
            monster.CurHp = 0;
            Until(() => Playing(6012).Length > 0, 2);
            // The next kind may only come when the dead one has left the list; otherwise this wait
            // would mix the two.
            Until(() => AppMap.Instance.monsterList.Count == 0, 3);
            Assert.Contains($"{kind.sound_dead}", ear.Heard);
        }
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(11029u)]
    [InlineData(11039u)]
    [InlineData(11109u)]
    [InlineData(11119u)]
    [InlineData(11129u)]
    [InlineData(11139u)]
    public void A_lord_of_the_story_comes_for_whoever_shoots_from_as_far_as_an_arrow_flies(uint kind)
    {
        Enter(3);
        Me.SetPos(Place.X - 4.2f, Place.Y);
        var lord = Spawn(kind, 4.2f);
        lord.UseAi();
        Until(() => MathF.Abs(lord.Position.X - Me.Position.X) < 7, 5);
    }

    [Theory]
    [InlineData(11009u, 50011u, 0)]
    [InlineData(11019u, 50004u, 33)]
    [InlineData(11022u, 50009u, 33)]
    [InlineData(17101u, 50051u, 33)]
    public void A_marked_blow_falls_when_its_mark_is_full_and_spares_whoever_has_left_it(uint kind, uint skill, int percent)
    {
        Enter(1);
        var monster = Spawn(kind, 0);
        monster.MonsterVo!.Hit = 100_000;
        // The first round puts the hero 0.2 outside the edge of the mark, the second 0.6 inside
        // it.
        foreach (float beyond in (float[])[0.2f, -0.6f])
        {
            monster.ClearSkillCD();
            monster.RequsetUseSkillById(skill, false);
            // The mark is seen once it is loaded; the blow does not wait for that.
            int loading = Until(() => Playing(20018).Length > 0, 1);
            // The mark's size is in its transform, so one unit along its own z axis ends at its
            // edge. With the edge 2 to the right of Place the hero goes to 2.2 and then 1.4; to
            // the left the sign mirrors this.
            var edge = Playing(20018)[0].Owner.ToWorld(Vector3.UnitZ);
            Me.SetPos(edge.X + MathF.Sign(edge.X - Place.X) * beyond, Place.Y);
            ulong hp = MeVo.instance.CurHp;
            // The steps spent waiting for the mark are taken off, so the check comes 56 steps
            // after the cast however long loading took. The blow must fall within the 12 steps
            // that follow.
            Step(56 - loading);
            Assert.Equal(hp, MeVo.instance.CurHp);
            Step(12);
            // Inside, the loss must be at least the given percentage of full health, and at least
            // 1 where that is 0. With 1000 health and 33 percent that is 330. Outside, the loss
            // must stay below it.
            Assert.Equal(beyond < 0, MeVo.instance.CurHp + Math.Max(1, MeVo.instance.Hp * (ulong)percent / 100) <= hp);
            Until(() => monster.ActState == ActionState.IDLE);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_blow_that_was_on_its_way_when_a_scene_began_spares_whoever_can_only_watch(bool watches)
    {
        Enter(1);
        var lord = Spawn(11039, 0);
        lord.MonsterVo!.Hit = 100_000;
        lord.RequsetUseSkillById(50035, false);
        // The blow is already under way before the scene is switched on, so what spares the hero
        // is looked up when it lands and not when it is cast.
        Step(30);
        (StoryMode.StoryCanOperate, MapMode.InStory) = (!watches, true);
        ulong hp = MeVo.instance.CurHp;
        Until(() => lord.ActState == ActionState.IDLE, 5);
        Assert.Equal(watches, MeVo.instance.CurHp == hp);
    }

    [Fact]
    public void Each_boss_from_level_16_on_warns_of_a_blow_that_costs_a_share_of_any_health_and_red_ground_shows_how_far_it_reaches()
    {
        const int Boss = 3, From = 16, Tenth = 1000;
        Enter(1);
        ulong id = 600;
        // Faults are gathered and asserted together at the end, so that one run names every row
        // that is off.
        List<string> odd = [];
        foreach (var kind in BaseDataMgr.instance.GetDataListByType<SysMonsterVo>().Where(kind => kind.quality == Boss && kind.lvl >= From))
        {
            var monster = Spawn((uint)kind.id, 0, ++id);
            var skills = monster.LearnedSkills!.Select(skill => BaseDataMgr.instance.GetSysSkillBaseVo(skill)!).ToList();
            if (!skills.Exists(skill => skill is { warn_prolong_time: > 0, blood_per: >= Tenth, vs_special: 0 })) odd.Add($"{kind.name} has none");
            foreach (var skill in skills)
            {
                // Skills whose warning has fewer than two numbers draw no ground to measure. The
                // second number is the reach in hundredths.
                if (BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group)!.warn_eff is not [_, var width, ..]) continue;
                float edge = width / 100f;
                bool Reaches(float way)
                {
                    Me.SetPos(monster.Position.X + way, monster.Position.Y);
                    return DamageCheck.Instance.IsSkillCovered((uint)skill.id, monster, Me);
                }
                // With a width of 250 the edge is 2.5: the skill must not cover the hero at 2.8
                // and must cover him at 1.3.
                if (Reaches(edge + 0.3f) || !Reaches(edge - 1.2f)) odd.Add($"{skill.name} of {kind.name} does not end at {edge}");
            }
            MonsterMgr.Instance.RemoveMonster($"{id}");
        }
        Assert.Empty(odd);
    }

    [Fact]
    public void The_spark_of_a_hit_is_drawn_before_its_victim_and_a_mark_on_the_ground_behind_everybody()
    {
        Enter(1);
        var monster = Spawn(11029, 1.5f);
        monster.RequsetUseSkillById(50035, false);
        Me.AddCommonAttack();
        Until(() => Playing(5003).Length > 0 && Playing(20018).Length > 0, 1);
        // A bare renderer hung below the spark's first child reads the draw order that holds at
        // that place. A higher DrawAt is drawn later and so in front.
        var probe = new SceneObject("probe", Playing(5003)[0].Owner.Child(0)).Add<SpriteRenderer>();
        Assert.True(probe.DrawAt > Me.gameObject!.Get<DrawGroup>()!.DrawAt);
        Assert.True(Playing(20018)[0].Owner.GetBelow<SpriteRenderer>()!.DrawAt < monster.gameObject!.Get<DrawGroup>()!.DrawAt);
    }
}
