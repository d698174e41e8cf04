/*
 * Checks the damage formula with fixed draws in place of chance. Actor, Monster and Skill build
 * plain fighters, a case changes one attribute or record, and Hit runs CalcDamage with the listed
 * draws and returns the filled DamageParms. The draws are used in order, so a list must follow the
 * order in which the formula asks. The starting point is 10 + 1.5 * (100 - 20) = 130, and rates
 * count in ten-thousandths.
 */
using P = Realm.Game.Common.Consts.PropertyConst;

namespace Realm.Game.Tests.Combat;

/// <summary>Hits of a player with an attack of 100 on a defence of 20, with a skill of 150 % and 10.</summary>
public sealed class FormulaTests
{
    /// <summary>
    /// A draw succeeds when it is below the chance, so the highest one, 9999, fails against
    /// anything less than certainty.
    /// </summary>
    const int Never = 9999;

    public FormulaTests() => GameData.Reset();

    static PlayerVo Attacker() => Actor(new PlayerVo { Id = 20_000_001, Type = DisplayType.ROLE }, 100, 0);
    /// <summary>
    /// The record is stored under 7 and found through monsterId, so a later call with another
    /// record changes what monster 7 is.
    /// </summary>
    static MonsterVo Monster(SysMonsterVo? record = null)
    {
        GameData.Add(7, record ?? new SysMonsterVo { quality = 1 });
        return Actor(new MonsterVo { Id = 5, monsterId = 7, Type = DisplayType.MONSTER }, 0, 20);
    }

    static T Actor<T>(T vo, uint att, uint def) where T : BaseRoleVo
    {
        // Least and greatest attack are equal, so the attack draw cannot change the result and the
        // numbers stay exact.
        vo.AttMin = vo.AttMax = att;
        vo.DefMin = def;
        vo.Hp = 1000;
        vo.CurHp = 1000;
        vo.Hit = 10000;
        return vo;
    }

    static SysSkillBaseVo Skill() => new() { data_per = 15000, data_fixed = 10 };

    static DamageParms Hit(BaseRoleVo att, BaseRoleVo def, SysSkillBaseVo skill, params int[] rolls)
    {
        var parms = new DamageParms();
        Rolls.Use(rolls, () => GameFormula.CalcDamage(att, def, skill, parms));
        return parms;
    }

    // The draws: attack, hit, critical, rage, death, mind.
    [Theory]
    [InlineData(new[] { 5, 500, Never, Never, Never, Never }, 3, 130)]      // 10 + 1.5 * (100 - 20)
    [InlineData(new[] { 5, 500, 0, Never, Never, Never }, 2, 156)]          // ... * 1.2
    [InlineData(new[] { 5, 500, Never, 0, Never, Never }, 3, 273)]          // ... + 1.1 times of it in rage
    [InlineData(new[] { 5, 500, Never, Never, 0, Never }, 3, 325)]          // ... + 1.5 times of it by death
    [InlineData(new[] { 5, 0 }, 11, 1)]                                     // resisted; without any resistance once in ten thousand
    public void A_hit_is_drawn_in_a_fixed_order(int[] rolls, uint kind, long damage)
    {
        // The kind is 3 for a plain hit, 2 for a critical one and 11 for a resisted one. Rage and
        // death leave it at 3: 130 + 143 is 273, and 130 + 195 is 325. A resisted hit ends after
        // two draws.
        var hit = Hit(Attacker(), Monster(), Skill(), rolls);
        Assert.Equal((kind, damage, 100u), (hit.damageType, hit.damageVal, hit.att));
    }

    [Theory]
    [InlineData(0, 2999, 3)]            // the chance never falls below 30 %
    [InlineData(0, 3000, 0)]
    [InlineData(8000, 7999, 3)]
    public void Dodging_leaves_some_chance_and_a_miss_costs_one(uint hit, int roll, uint kind)
    {
        var attacker = Attacker();
        attacker.Hit = hit;
        // A miss has kind 0, does 1 damage and ends the drawing, so it gets two draws; a hit needs
        // all six.
        var result = kind == 0 ? Hit(attacker, Monster(), Skill(), 5, roll) : Hit(attacker, Monster(), Skill(), 5, roll, Never, Never, Never, Never);
        Assert.Equal((kind, kind == 0 ? 1 : 130L), (result.damageType, result.damageVal));
    }

    [Fact]
    public void Charge_forces_a_critical_hit_at_a_hundred()
    {
        var attacker = Attacker();
        // 95 + 10 passes 100, so the hit is critical although its draw fails. The charge then
        // starts again from 0 and does not keep the 5 left over.
        attacker.chargeNum = 95;
        attacker.SetAttrById(P.charge_shiv, 10);
        Assert.Equal(2u, Hit(attacker, Monster(), Skill(), 5, 500, Never, Never, Never, Never).damageType);
        Assert.Equal(0u, attacker.chargeNum);
    }

    /// <summary>
    /// Each row sets one attribute on either side; a value of 0 leaves that side without effect.
    /// Behind the less plain ones: 5000 of rhurt is half of the attack of 100; 130 * 1.1 + 7 is
    /// 150; a skill rate of 150 % less 50 % gives 10 + 80, and 20 more is 110; half the defence
    /// ignored gives 10 + 1.5 * 90 = 145. However strong the reduction, 1 remains.
    /// </summary>
    public static TheoryData<P, ulong, P, ulong, long> Changes => new()
    {
        { P.pve_ahurt, 5000, P.pve_ahurt_reduce, 2000, 169 },               // 130 * 1.3
        { P.mon_ahurt, 10000, P.be_hurt_max, 0, 260 },
        { P.boss_ahurt, 10000, P.be_hurt_max, 0, 130 },                     // an ordinary monster
        { P.ahurt, 0, P.hurt_reduce, 20000, 1 },
        { P.rhurt, 5000, P.hurt_reduce, 20000, 50 },                        // real damage knows no reduction
        { P.hurt_final, 7, P.easily_hurt, 1000, 150 },
        { P.ahurt, 0, P.be_hurt_max, 500, 50 },                             // 5 % of its HP at most
        { P.ahurt_g, 20, P.skill_hurt_rate_reduce, 5000, 110 },
        { P.def_re, 5000, P.be_hurt_max, 0, 145 },
    };

    [Theory, MemberData(nameof(Changes))]
    public void Attributes_of_both_sides_change_the_damage(P ofAttacker, ulong value, P ofDefender, ulong against, long damage)
    {
        var (attacker, monster) = (Attacker(), Monster());
        attacker.SetAttrById(ofAttacker, value);
        monster.SetAttrById(ofDefender, against);
        Assert.Equal(damage, Hit(attacker, monster, Skill(), 5, 500, Never, Never, Never, Never).damageVal);
    }

    [Theory]
    [InlineData(100, 0, 70)]            // 10 + 150 * 100 / (100 + 150)
    [InlineData(100, 20000, 160)]       // more than the whole defence ignored
    [InlineData(0, 0, 160)]
    public void Players_among_themselves_divide_by_attack_and_defence(uint def, uint ignored, long damage)
    {
        // At 20000 the defence would fall below zero; it counts as 0, and 10 + 150 * 100 / 100 is
        // 160.
        var attacker = Attacker();
        attacker.DefRe = ignored;
        var defender = Actor(new PlayerVo { Id = 3, Type = DisplayType.ROLE }, 1, def);
        Assert.Equal(damage, Hit(attacker, defender, Skill(), 5, 500, Never, Never, Never, Never).damageVal);
        // Attack and defence are now both 0, and so is the divisor. The hit must still come out as
        // 1.
        attacker.AttMin = attacker.AttMax = 0;
        defender.DefMin = 0;
        Assert.Equal(1, Hit(attacker, defender, Skill(), 5, 500, Never, Never, Never, Never).damageVal);
    }

    [Fact]
    public void Force_and_element_shield_take_their_part()
    {
        var (attacker, monster) = (Attacker(), Monster());
        monster.ForceExempt = 5000;
        monster.CurForce = 30;
        // The elements do 9 + 1 + 1 = 11, which the shield of 12 takes and keeps 1. They are
        // counted apart from the 50 of the ordinary damage.
        monster.CurElementStren = 12;
        attacker.HurtFireWall = 9;
        var hit = Hit(attacker, monster, Skill(), 5, 500, Never, Never, Never, Never);
        // 130 - 30, halved; 9 of fire and the least of 1 of the others
        Assert.Equal((50L, 30u, 0u), (hit.damageVal, hit.cutForce, monster.CurForce));
        Assert.Equal((9L, 1L, 1L, 11L, 11u, 1u), (hit.damageFire, hit.damageThunder, hit.damageWing, hit.elementDamageVal, hit.shield, monster.CurElementStren));
    }

    [Fact]
    public void A_record_may_cap_each_hit_and_a_skill_may_add_a_share_of_health()
    {
        var skill = Skill();
        // A tenth of the 1000 health adds 100 to 130. Next, vs_special limits that share to 40,
        // which gives 170, and last the monster's own limit cuts the whole hit to 33.
        skill.blood_per = 1000;
        Assert.Equal(230, Hit(Attacker(), Monster(), skill, 5, 500, Never, Never, Never, Never).damageVal);
        skill.vs_special = 40;
        Assert.Equal(170, Hit(Attacker(), Monster(), skill, 5, 500, Never, Never, Never, Never).damageVal);
        Assert.Equal(33, Hit(Attacker(), Monster(new SysMonsterVo { max_damaged = 33 }), skill, 5, 500, Never, Never, Never, Never).damageVal);
    }

    [Fact]
    public void The_test_panel_is_told_how_a_hit_came_about()
    {
        // The switch is static, so it is set back even when an assertion fails; otherwise later
        // hits would go on writing the text.
        MonsterHurtView.stop = false;
        try
        {
            Hit(Attacker(), Monster(), Skill(), 5, 500, 0, Never, Never, Never);
            Assert.StartsWith("Attack: 100-100\nDefence: 20-0\n", MonsterHurtView.formular);
            Assert.Contains("= 156", MonsterHurtView.formular);
            // A brace left in the text would be a placeholder that nobody filled.
            Assert.DoesNotContain("{", MonsterHurtView.formular);
        }
        finally { MonsterHurtView.stop = true; }
    }
}
