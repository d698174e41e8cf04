/*
 * Checks the way of a skill from reaching a target to taking its health, and the buffs and records
 * that belong to a hit. Most cases set the skill, map or flags of a fresh Fight, call Strike or a
 * method of the shared DamageCheck, and read what is left of the targets and what they have seen.
 * A plain strike takes 100. One use of a skill remembers in Damage.enemyList whom it has hit, so a
 * case that strikes the same target again empties that list first.
 */
namespace Realm.Game.Tests.Combat;

public sealed class HitTests
{
    readonly Fight fight = new();

    static ulong[] Left(params Target[] targets) => [.. targets.Select(target => target.Record.CurHp)];

    [Theory]
    [InlineData(90, 1, 0.2f, true)]         // as far as it reaches, and half of the body
    [InlineData(90, 1, 0.3f, false)]
    [InlineData(90, 0, -0.3f, false)]       // behind
    [InlineData(181, 0, -0.26f, true)]      // a little behind
    [InlineData(360, -1, -0.2f, true)]
    public void A_skill_reaches_a_box_in_front(ushort angle, int reaches, float more, bool reached)
    {
        fight.Skill.special_data = [angle, 20, 10];
        // The player stands at x = 1 and the target at 1 plus the reach, if any, plus a little.
        // The cases of 0.2 and 0.3 put the edge of the body between the two. Wider angles also
        // reach behind: a little at 181, and the whole length at 360.
        float reach = 4 * fight.Me.ScaleN;
        Assert.Equal(reached, DamageCheck.Instance.IsSkillCovered(fight.Damage, fight.Me, new Target(7, 1 + reaches * reach + more, 10)));
    }

    [Fact]
    public void A_hit_that_waits_for_the_server_keeps_its_push()
    {
        var (ahead, behind) = (new Target(7, 2, 10), new Target(8, 0.5f, 10));
        fight.Skill.special_data = [360, 20, 10];
        SkillControl.Instance.Clear();
        DamageCheck.CheckDamageByServer = true;
        try
        {
            // The single bar makes both strikes happen; a double one would skip the second if the
            // first were true.
            Assert.False(fight.Strike(ahead) | fight.Strike(behind));
        }
        finally
        {
            DamageCheck.CheckDamageByServer = false;
        }
        Assert.Equal([10ul, 10ul], Left(ahead, behind));
        // The targets stand at 2 and 0.5 on either side of the player at 1, so the stored pushes
        // point in opposite directions.
        Assert.Equal([1f, -1f], SkillControl.Instance.actionDic.Values.Select(action => action.AttNormalized.X));
    }

    /// <summary>
    /// 3000 is 30 % of the hurt of 100: 500 becomes 530, while 990 stops at the maximum of 1000.
    /// </summary>
    [Theory]
    [InlineData(500, 530)]
    [InlineData(990, 1000)]
    public void A_draining_skill_heals_by_its_hurt_up_to_the_maximum(ulong hp, ulong healed)
    {
        (fight.Skill.spcID, fight.Skill.spcArg) = (49, [3000]);
        // The clock stands at 0, when a buff that never was has not yet run out.
        MeVo.instance.BuffSuckBloodEndTime = -1;
        MeVo.instance.CurHp = hp;
        fight.Strike(new Target(7, 2, 1000));
        Assert.Equal(healed, MeVo.instance.CurHp);
    }

    [Fact]
    public void What_a_skill_cannot_reach_and_what_it_always_does()
    {
        var (far, near) = (new Target(7, 90, 10), new Target(8, 2, 10));
        var check = DamageCheck.Instance;
        // The user is covered without any measuring. A locked enemy is covered at any distance and
        // shuts out everybody else, even one close by.
        Assert.True(check.IsSkillCovered(fight.Damage, fight.Me, fight.Me));
        fight.Damage.LockEnemy = far;
        Assert.Equal((true, false), (check.IsSkillCovered(fight.Damage, fight.Me, far), check.IsSkillCovered(fight.Damage, fight.Me, near)));
        fight.Damage.LockEnemy = null;
        // From here on nobody is locked, so a target needs a living object and the skill a shape.
        // Job 4 needs no shape and reaches the far one too.
        near.gameObject!.Destroy();
        Assert.False(check.IsSkillCovered(fight.Damage, fight.Me, near));
        fight.Skill.special_data = [];
        Assert.False(check.IsSkillCovered(fight.Damage, fight.Me, new Target(9, 1, 10)));
        fight.Skill.job = 4;
        Assert.True(check.IsSkillCovered(100101, fight.Me, far));
    }

    /// <summary>
    /// The ratio is the share left at full reach, and the loss grows evenly up to there: half the
    /// way with 5000 loses a quarter. Beyond the reach, where just the body is touched, it falls no
    /// further than 0.5.
    /// </summary>
    [Theory]
    [InlineData(5000, 3, 0.75f)]            // half the way
    [InlineData(5000, 5.2f, 0.5f)]
    [InlineData(10000, 3, 1)]
    public void Distance_lessens_the_damage(int keeps, float x, float left)
    {
        fight.Skill.harm_ratio = keeps;
        // This call also writes DamageCoefficient, so it must come before the value is read.
        Assert.True(DamageCheck.Instance.IsSkillCovered(fight.Damage, fight.Me, new Target(7, x, 10)));
        Assert.Equal(left, fight.Damage.DamageCoefficient, 3);
    }

    [Fact]
    public void The_last_candidates_are_hit_first_each_once_a_use_and_no_more_than_the_skill_may()
    {
        Target a = new(7, 2, 1000), b = new(8, 2, 1000), c = new(9, 2, 1000);
        fight.Skill.target_num = 2;
        // Candidates are taken from the end, so c and b use up the two places and a is spared. The
        // second strike belongs to the same use: it neither hits those two again nor gets a new
        // place for a.
        Assert.True(fight.Strike(a, b, c));
        Assert.Equal([1000, 900, 900], Left(a, b, c));
        Assert.False(fight.Strike(a, b, c));
        Assert.Equal([1000, 900, 900], Left(a, b, c));
        Assert.Equal(["reels"], b.Seen);
        // An empty list begins a new use, so it is the limit of 0 alone that stops this hit.
        fight.Damage.enemyList = [];
        fight.Skill.target_num = 0;
        Assert.False(fight.Strike(a));
    }

    [Fact]
    public void A_deadly_hit_kills_only_where_this_client_decides()
    {
        var monster = new Target(7, 2, 80, new SysMonsterVo { quality = 1 });
        // Read after the monster is made, so that the loss of one below is its death.
        int alive = MonsterMgr.Instance.LiveMonsterNumber;
        // While the map is synchronised, a hit of 100 on 80 health leaves 1 and no death is shown.
        // Without it, the same client takes the last point, lets the drops fall and lowers the
        // count.
        MapParser.Instance.NeedSyn = true;
        fight.Strike(monster);
        Assert.Equal([1], Left(monster));
        Assert.DoesNotContain("dies", monster.Seen);

        fight.Damage.enemyList = [];
        MapParser.Instance.NeedSyn = false;
        fight.Strike(monster);
        Assert.Equal([0], Left(monster));
        Assert.Equal(["drops", "dies"], monster.Seen[^2..]);
        Assert.Equal(alive - 1, MonsterMgr.Instance.LiveMonsterNumber);
    }

    [Fact]
    public void Some_monsters_take_the_same_from_every_hit_and_some_maps_spare_them()
    {
        var monster = new Target(7, 2, 51, new SysMonsterVo { fixed_injury = 50 });
        fight.Strike(monster);
        // 51 less the fixed 50 is 1, and the next hit does not take that last point.
        Assert.Equal([1], Left(monster));
        fight.Damage.enemyList = [];
        fight.Strike(monster);
        Assert.Equal([1], Left(monster));
        fight.Map.scene_pos = "0";
        var spared = new Target(8, 2, 51);
        // On such a map the strike still counts as a hit although no health is lost.
        Assert.True(fight.Strike(spared));
        Assert.Equal([51], Left(spared));
    }

    [Theory]
    [InlineData(2, 0, true)]
    [InlineData(1, 0, false)]               // towns
    [InlineData(2, 1000, false)]            // a dead player
    public void Nobody_is_hit_in_town_or_by_the_dead(int mapType, int lost, bool hits)
    {
        fight.Map.type = mapType;
        MeVo.instance.CurHp -= (ulong)lost;
        Assert.Equal(hits, fight.Strike(new Target(7, 2, 1000)));
    }

    // ---- modifiers

    static BuffData Buff(params int[][] rows)
    {
        GameData.Add(700_01, new SysBuffVo { id = 700, lvl = 1, valueArray = rows });
        return new(new PBuff { id = 700, lvl = 1 });
    }

    [Fact]
    public void An_absorbing_buff_holds_until_a_hit_empties_it_and_that_one_comes_through()
    {
        var monster = new Target(7, 2, 1000);
        var vo = monster.Record;
        (vo.BuffAbsorbEndTime, vo.BuffAbsorbValue) = (Platform.Clocks.Real + 5, 100);
        var check = DamageCheck.Instance;
        // 30 is swallowed and 70 remain. The 80 that follows is more than that, so it empties the
        // buff and comes through whole, not lessened by 70. A buff whose time is over swallows
        // nothing.
        Assert.Equal(0ul, check.CheckBuffAbsorb(30, vo, monster, fight.Me));
        Assert.Equal(80ul, check.CheckBuffAbsorb(80, vo, monster, fight.Me));
        Assert.Equal(0, vo.BuffAbsorbValue);
        (vo.BuffAbsorbEndTime, vo.BuffAbsorbValue) = (Platform.Clocks.Real - 1, 100);
        Assert.Equal(30ul, check.CheckBuffAbsorb(30, vo, monster, fight.Me));
    }

    [Fact]
    public void Buffs_that_ease_hits_work_on_each_others_result()
    {
        var vo = new BaseRoleVo();
        vo.AddBuff(Buff([270, 1, 3000], [270, 1, 3000], [35, 1, 3000]));
        // The rows of 270 multiply: 1000 grows to 1300 and then to about 1690, where adding them
        // up would give 1600. A third factor from the row of 35 would give about 2197, so that row
        // has no part here. The 1 missing from 1690 depends on how fractions are cut.
        Assert.Equal(1689ul, DamageCheck.Instance.CheckBuffAddHurt(1000, vo));
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void A_hurt_thrown_back_kills_only_where_this_client_decides(bool synchronised, ulong left)
    {
        MapParser.Instance.NeedSyn = synchronised;
        var (monster, attacker) = (new Target(7, 2, 1000), new Target(8, 2, 200));
        monster.Record.SetAttrById(PropertyConst.reflect, 3000);
        // 30 % of 1000 is returned as 300 although the attacker has 200 left; what he really loses
        // depends on the synchronisation.
        Assert.Equal(300ul, DamageCheck.Instance.CheckBuffReflect(1000, monster.Record, attacker.Record, attacker));
        Assert.Equal([left], Left(attacker));
        Assert.Equal(synchronised ? 0 : 1, attacker.Seen.Count);
        DamageCheck.Instance.CheckBuffReflect(1000, monster.Record, attacker.Record, attacker);
        Assert.True(attacker.Seen.Count <= 1);          // nobody dies twice
    }

    // ---- records

    [Fact]
    public void A_record_tells_who_was_hurt_and_how()
    {
        var parms = new DamageParms { att = 100, addHurt = 10000, skillHurt = 10000, shield = 4, cutForce = 6, damageType = 3 };
        var monster = new Target(7, 2, 1000);
        var record = DamageCheck.Instance.GetSkillPDamage(monster.Record, fight.Me, 0, 0, 100101, parms);
        Assert.Equal((7ul, 1, 2, MeVo.instance.Id, 1, 6u), (record.id, record.type, record.actorType, record.actorId, record.missTimes, record.force));
        HurtEffect.AddEffect(record.effect, parms);
        Assert.Equal([(13u, 8u)], record.effect.Select(effect => (effect.key, effect.val)));
        // The record and the shared list are emptied, so the keys checked next come from
        // SetPHutrList alone.
        record.effect.Clear();
        DamageCheck.Instance.damageList.Clear();
        DamageCheck.Instance.SetPHutrList(false, record, parms);
        Assert.Equal([2u, 14, 15, 16, 17], record.effect.Select(effect => effect.key));

        var pet = new PetVo { Type = DisplayType.PET, MasterVo = MeVo.instance, pPet = new PPet { id = 44 } };
        // A hurt pet is written under its master's id, with its own in petId. There are no damage
        // parameters here, and the record must still be made.
        var petRecord = DamageCheck.Instance.GetSkillPDamage(pet, monster, 5, 0, 0, null);
        Assert.Equal((MeVo.instance.Id, 44ul, 3, 1), (petRecord.id, petRecord.petId, petRecord.type, petRecord.actorType));
    }

    [Fact]
    public void A_long_fight_leaves_nothing_behind()
    {
        // With so much health nobody dies in a hundred rounds, so deaths do not disturb the
        // measurement.
        Target[] targets = [.. Enumerable.Range(0, 8).Select(i => new Target((ulong)i + 7, 2, 1_000_000_000))];
        // The first fifty rounds are not measured; they let code be compiled and lists grow to
        // their size.
        for (int i = 0; i < 50; i++) Once();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 50; i++) Once();
        // The timer that hides a monster's name again, and the list that the test makes, are all that remains.
        Assert.InRange((GC.GetAllocatedBytesForCurrentThread() - before) / (50 * 8), 0, 260);

        void Once()
        {
            // Makes each round a new use of the skill; without it the targets would be hit in the
            // first round and passed over afterwards.
            fight.Damage.enemyList!.Clear();
            fight.Strike(targets);
        }
    }
}
