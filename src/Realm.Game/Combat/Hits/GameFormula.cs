/*
 * Turns an attacker, a defender and a skill into the damage of one hit and leaves the result in a
 * DamageParms. CalcDamage settles the fixed formula and unbeatable players first, then draws
 * resist, miss or critical; CalcTotal builds the sum for a hit that lands, and Finish applies the
 * critical multiplier, the share of life, the element shield and the caps. The roles change on the
 * way (mana, force, charge, element strength), so a hit must be worked out only once. The
 * DamageParms must come in cleared, since several fields are written only when they apply.
 */
using P = Realm.Game.Common.Consts.PropertyConst;

namespace Realm.Game.Combat.Hits;

/// <summary>
/// Works out one hit of a skill. Precision, order and cuts are those that the server expects: rates in float, sums in double,
/// whole numbers cut towards zero. Chances are drawn in a fixed order, also where a draw cannot change anything.
/// </summary>
public static partial class GameFormula
{
    /// <summary>
    /// The spcID of skills that deal a share of the attack plus a fixed amount, past defence,
    /// chances and caps.
    /// </summary>
    const int FixedFormula = 35;
    const uint StarSkillBuff = 80001;
    const int BossQuality = 3, EliteQuality = 2, OrdinaryQuality = 1;
    // One time in twenty.
    const int ManaChance = 499;

    public static void CalcDamage(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, DamageParms parms)
    {
        // The other overload writes cutForce only for a hit that lands; after a miss the old
        // figure would stay.
        parms.cutForce = 0;
        CalcDamage(aer, der, skillVo, 1, parms, null);
    }

    public static void CalcDamage(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, int targetNum, DamageParms parms, List<BuffData>? buffList)
    {
        uint att = aer.Att;
        parms.att = att;
        // Attack raised by a share of itself: 1000 with a basaker of 2000 gives 1200.
        float attack = att + (float)(att * aer.GetAttrValueById(P.basaker)) / 10000;
        if (skillVo.spcID == FixedFormula)
        {
            // Only the share is cut to a whole number: an attack of 1200 with data_per 15000 and
            // data_fixed 50 gives 1800 + 50 = 1850.
            parms.damageVal = (long)(attack * skillVo.data_per / 10000) + skillVo.data_fixed;
            parms.damageType = GameConst.DAMAGE_TYPE_NORMAL;
            parms.stateType = 0;
            return;
        }
        // Leaves before any chance is drawn and before Finish, whose lower limit would turn the 0
        // into 1.
        if (der.Type == DisplayType.ROLE && der.IsUnbeatable)
        {
            parms.damageVal = 0;
            parms.damageType = GameConst.DAMAGE_TYPE_NORMAL;
            parms.stateType = 0;
            return;
        }

        CalcHitCrit(aer, der, out uint hit, out uint crit, der.Flex);
        parms.damageType = CalcDamageType(hit, crit, aer, der);
        StartTrace(aer);
        uint revenge = GetRevengeHurt(aer), comb = GetCombHurt(aer, der);
        if (parms.damageType == GameConst.DAMAGE_TYPE_RESIST)
        {
            // A resisted hit does not go through Finish, so neither the element shield nor the
            // caps touch this 1.
            parms.damageVal = 1;
            return;
        }
        // Only a hit that lands runs CalcTotal, with its mana, force and extra chances; a miss
        // takes 0 into Finish.
        double total = parms.damageType is GameConst.DAMAGE_TYPE_CRIT or GameConst.DAMAGE_TYPE_NORMAL
            ? CalcTotal(aer, der, skillVo, parms, attack, revenge, comb)
            : 0;
        Finish(aer, der, skillVo, parms, total);
        EndTrace(aer, der);
    }

    /// <summary>Chances to hit and to hit critically; pets never miss.</summary>
    public static void CalcHitCrit(BaseRoleVo aer, BaseRoleVo der, out uint hit, out uint crit, uint derFlex)
    {
        // Subtracted as signed numbers, as dodge may exceed hit. The floor keeps a chance of 3000:
        // hit 9000 against dodge 7000 leaves 2000, which becomes 3000.
        hit = aer is PetVo ? 10000 : (uint)Math.Max((int)aer.Hit - (int)der.Dodge, 3000);
        // CritUtter comes on top of the limit: crit 8000 less flex 1000 is held at 5000, and a
        // CritUtter of 500 makes it 5500.
        crit = (uint)Math.Clamp((int)aer.Crit - (int)derFlex, 0, 5000) + aer.CritUtter;
    }

    public static uint CalcDamageType(uint aerHit, uint aerCrit, BaseRoleVo aer, BaseRoleVo der)
    {
        // One roll decides both resist and miss, from opposite ends: with a resist of 500 and a
        // hit of 9000, rolls up to 500 are resisted and rolls from 9000 miss. Resist is tested
        // first, so it can stop a pet's hit too.
        uint roll = (uint)MathUtils.Random();
        if (roll <= der.Resist) return GameConst.DAMAGE_TYPE_RESIST;
        if (roll >= aerHit) return GameConst.DAMAGE_TYPE_MISS;

        // Drawn before the charge is looked at, so a forced critical hit uses up as many draws as
        // a rolled one.
        uint critRoll = (uint)MathUtils.Random();
        // Only hits that land add charge. With a charge_shiv of 30 it runs 30, 60, 90, 120: the
        // fourth hit is critical, and the 20 left over are dropped by the reset to 0.
        aer.chargeNum += (uint)aer.GetAttrValueById(P.charge_shiv);
        if (aer.chargeNum < 100) return critRoll <= aerCrit ? GameConst.DAMAGE_TYPE_CRIT : GameConst.DAMAGE_TYPE_NORMAL;
        // Every hundred points of charge force a critical hit.
        aer.chargeNum = 0;
        return GameConst.DAMAGE_TYPE_CRIT;
    }

    /// <summary>
    /// Sums up a hit that lands: base damage times one factor, less what force absorbs, plus
    /// additions that neither defence nor force lessens. It also lowers the defender's force and
    /// may move mana.
    /// </summary>
    static double CalcTotal(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, DamageParms parms, float attack, uint revenge, uint comb)
    {
        // Comes first because it may draw chances; moving it behind the rage, death and mind hurts
        // would hand them other rolls.
        atkEffect(aer, der);
        int aerAtt = (int)attack;
        uint derDef = der.Def;
        bool byPlayer = aer is PlayerVo or PetVo;
        var map = MapParser.Instance.MapVo;
        double damage = byPlayer && der is PlayerVo or PetVo
            ? CalcDamageInternal2(aerAtt, derDef, aer, der, skillVo, map, parms)
            : CalcDamageInternal(aerAtt, derDef, aer, der, skillVo, map, parms);

        // Bonus and reduction are gathered as plain sums and meet in a single factor below, so the
        // rates add up instead of multiplying each other.
        float bonus = aer.GetHurtAddPerByType(skillVo.att_type), reduction = der.GetHurtReByType(skillVo.att_type);
        if (byPlayer)
        {
            reduction += aer.job switch
            {
                1 => Rate(der, P.job1_ahurt_reduce),
                2 => Rate(der, P.job2_ahurt_reduce),
                3 => Rate(der, P.job3_ahurt_reduce),
                _ => 0,
            };
            if (der is PlayerVo)
            {
                bonus += Rate(aer, P.pvp_ahurt);
                reduction += Rate(der, P.pvp_ahurt_reduce);
            }
            else
            {
                bonus += Rate(aer, P.pve_ahurt);
                reduction += Rate(der, P.pve_ahurt_reduce);
                if (der is MonsterVo monster) bonus += ByQuality(aer, monster, P.boss_ahurt, P.elite_ahurt, P.mon_ahurt);
            }
            // Takes the damage before the factor, so bonuses and reductions do not change the star
            // hurt.
            AddStarHurt(der, damage, parms);
        }
        if (der is PlayerVo)
        {
            bonus += der.job switch
            {
                1 => Rate(aer, P.job1_ahurt),
                2 => Rate(aer, P.job2_ahurt),
                3 => Rate(aer, P.job3_ahurt),
                _ => 0,
            };
            if (aer is MonsterVo monster) reduction += ByQuality(der, monster, P.boss_ahurt_reduce, P.elite_ahurt_reduce, P.mon_ahurt_reduce);
        }

        // A reduction larger than all the bonuses stops at 0 instead of making the damage
        // negative. With a bonus of 0.5, a reduction of 0.25 and nothing else the factor is 1.25:
        // a damage of 1000 becomes 1250, and addHurt records 12500.
        float factor = Math.Max(1 + bonus + GetRevengePerHurt(aer) + GetCombPerHurt(aer, der) + Rate(der, P.easily_hurt)
            + aer.BloodBuff / 10000f + aer.BraveBuff / 10000f - reduction, 0);
        parms.addHurt = (uint)(factor * 10000);
        double scaled = damage * factor;

        // Force absorbs its share of the scaled damage, but no more than is left of it: of 1000 at
        // a ForceExempt of 3000 it would take 300, yet with 200 left it takes 200, and 800 go on.
        uint force = der.CurForce, cut = (uint)Math.Min(scaled * (der.ForceExempt / 10000f), force);
        der.CurForce = force - cut;
        parms.cutForce = cut;

        // Each of the three draws one chance, so their order is part of the sequence of rolls.
        // They start from the damage before the factor and before the cut.
        long rage = GetRageHurt(aer, der, damage, parms), death = GetDeathHurt(aer, der, damage, parms), mind = GetMindHurt(aer, der, damage, parms);
        // Only scaled has been lessened by force; the other terms are added whole, and a critical
        // hit later multiplies them all.
        double total = (double)(aerAtt * Rate(aer, P.rhurt)) + (scaled - cut) + aer.HurtFinal + aer.GetAttrValueById(P.rhurt_g) + revenge + comb + rage + death + mind;
        if (trace != null)
            TraceTotal(aer, der, skillVo, aerAtt, derDef, damage, bonus, reduction, scaled, force, cut, revenge, comb, rage, death, mind, total);
        return total;
    }

    /// <summary>The last steps, which a miss goes through as well: it ends up with a damage of 1.</summary>
    static void Finish(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, DamageParms parms, double total)
    {
        if (parms.damageType == GameConst.DAMAGE_TYPE_CRIT)
        {
            float critPer = Rate(aer, P.crit_hurt_per);
            // Kept before the multiplier is applied. A total of 1000 with a crit_hurt_per of 8000
            // and a CritHurt of 50 becomes 1000 * 2 + 50 = 2050; CritHurt itself is not
            // multiplied.
            parms.hurtNontCrit = (ulong)total;
            parms.critHurt = (uint)((critPer + 1.2f) * 10000);
            double before = total;
            total = total * (critPer + 1.2f) + aer.CritHurt;
            Trace("GameFormula_2200", "damage = {0} * (1.2 + {1}) + {2} = {3}", before, critPer, aer.CritHurt, total);
        }
        // Rounded here, not cut, with halves going to the even number: 2.5 gives 2 and 3.5 gives
        // 4. The lower limit is what gives a miss its 1.
        parms.damageVal = Math.Max(1, (long)Math.Round(total, MidpointRounding.ToEven));
        Trace("GameFormula_2300", parms.damageVal);

        // Counts only strictly between 0 and 1; other values leave the damage as it is.
        if (aer.damage_per is > 0 and < 1)
        {
            parms.damageVal = (long)(parms.damageVal * aer.damage_per);
            Trace("GameFormula_2400", aer.damage_per, parms.damageVal);
        }
        if (skillVo.blood_per != 0 && parms.damageType != GameConst.DAMAGE_TYPE_MISS)
        {
            // A share of the defender's full life, added after the critical step and so not
            // multiplied by it. With 200000 Hp and a blood_per of 100 it is 2000; a vs_special of
            // 1500 would hold it at 1500.
            long extra = (long)((float)(der.Hp * (ulong)skillVo.blood_per) / 10000);
            if (skillVo.vs_special > 0) extra = (long)Math.Min((float)extra, (float)skillVo.vs_special);
            parms.damageVal += extra;
            Trace("GameFormula_2500", extra, der.Hp, skillVo.blood_per / 10000f, parms.damageVal);
        }
        // Must follow the additions, as the shield halves them too, and precede the caps, which
        // bound the plain damage but not the element damage.
        CalcDamageElement(aer, der, parms);

        if (der.Type == DisplayType.MONSTER && der is MonsterVo { SysMonsterVO: { } record })
        {
            if (aer.Type == DisplayType.PET && record.quality == BossQuality && PetRules is { } pets)
            {
                long before = parms.damageVal;
                parms.damageVal = (long)((float)before * pets.hurt_ratio_boss / 10000);
                Trace("GameFormula_2600", pets.hurt_ratio_boss, before, parms.damageVal);
            }
            // Tested after the pet ratio, so that the ratio cannot lift the damage above the
            // monster's limit.
            if (record.max_damaged > 0 && parms.damageVal > record.max_damaged)
            {
                parms.damageVal = record.max_damaged;
                Trace("GameFormula_2700", record.max_damaged, parms.damageVal);
            }
        }
        // A limit as a share of full life, for any kind of defender: 500 with 100000 Hp allows
        // 5000. A value of 0 means no limit.
        uint cap = (uint)der.GetAttrValueById(P.be_hurt_max);
        if (cap != 0)
        {
            parms.damageVal = (long)Math.Min((float)(cap * der.Hp) / 10000, (float)parms.damageVal);
            Trace("GameFormula_2800", cap, parms.damageVal);
        }
    }

    // ---- base damage

    /// <summary>Against monsters, and for all that monsters do.</summary>
    public static double CalcDamageInternal(int aerAtt, uint derDef, BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, SysMapVo? mapVo, DamageParms parms)
    {
        float skillFactor = SkillFactor(aer, der, skillVo, parms);
        // Defence is subtracted before the skill factor applies: attack 1000 against defence 400,
        // of which a DefRe of 2500 leaves 300, gives 700; a factor of 1.5 and a fixed 50 make it
        // 1100.
        return Math.Max(1d, Fixed(aer, skillVo) + skillFactor * (aerAtt - derDef * (1 - aer.DefRe / 10000f)));
    }

    /// <summary>Players and pets among themselves.</summary>
    public static double CalcDamageInternal2(int aerAtt, uint derDef, BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, SysMapVo? mapVo, DamageParms parms)
    {
        float skillFactor = SkillFactor(aer, der, skillVo, parms);
        // Ignoring more than the whole defence must not turn it round.
        float defence = Math.Max(0, derDef * 1.5f * (1 - aer.DefRe / 10000f)), sum = aerAtt + defence;
        // Defence lowers the share of the attack that counts, so it never takes all of it: attack
        // 1000 against a weighted defence of 600 keeps 1000 / 1600, or 625 at a factor of 1. The
        // test of the sum avoids dividing by zero when both are 0.
        return sum <= 0 ? 1 : Math.Max(1d, Fixed(aer, skillVo) + skillFactor * aerAtt * (aerAtt / sum));
    }

    static float SkillFactor(BaseRoleVo aer, BaseRoleVo der, SysSkillBaseVo skillVo, DamageParms parms)
    {
        // Held at 0, so that a strong reduction cannot turn the attack into a negative amount:
        // 15000 + 2000 - 1000 gives 1.6.
        float factor = Math.Max(skillVo.data_per / 10000f + aer.SkillHurtRate / 10000f - der.SkillHurtRateReduce / 10000f, 0);
        parms.skillHurt = (uint)(factor * 10000);
        return factor;
    }

    static float Fixed(BaseRoleVo aer, SysSkillBaseVo skillVo) => (float)aer.GetAttrValueById(P.ahurt_g) + skillVo.data_fixed;

    // ---- additions

    /// <summary>Mana that the attacker draws from a hit, and that the defender loses by it.</summary>
    public static void atkEffect(BaseRoleVo aer, BaseRoleVo der)
    {
        // A chance is drawn only for an attribute above 0, so the number of rolls depends on the
        // attacker.
        uint recover = aer.MpRecover, burn = aer.MpBurn;
        if (recover > 0 && MathUtils.Random() <= ManaChance) aer.CurMp = Math.Min(aer.CurMp + recover, aer.Mp);
        // Takes no more than the defender has, so mana stops at 0.
        if (burn > 0 && MathUtils.Random() <= ManaChance) der.CurMp -= Math.Min(der.CurMp, burn);
    }

    /// <summary>
    /// Reads the rate from the local player's own buffs: the third figure of the second list
    /// against players, of the first against others. Shorter lists do not match and leave starHurt
    /// alone; of several matching buffs the last one counts. A rate of 2000 on 1000 damage gives
    /// 200.
    /// </summary>
    static void AddStarHurt(BaseRoleVo der, double damage, DamageParms parms)
    {
        var me = MeVo.instance;
        if (!me.IsStarSkill) return;
        for (int i = 0; i < me.BufferCount; i++)
            if (me.GetBuff(i) is { id: StarSkillBuff, buffVo.valueArray: [var others, var players, ..] } && (der is PlayerVo ? players : others) is [_, _, var rate, ..])
                parms.starHurt = (long)(damage * rate / 10000);
    }

    /// <summary>
    /// Exactly half counts: 500 of 1000 is enough.
    /// </summary>
    static bool IsHalfDead(BaseRoleVo role) => role.CurHp <= 0.5f * role.Hp;

    /// <summary>What a badly hurt attacker adds.</summary>
    public static uint GetRevengeHurt(BaseRoleVo aer) => IsHalfDead(aer) ? aer.Revenge : 0;
    /// <summary>
    /// This rate joins the factor, while the flat amount of GetRevengeHurt is added behind it; the
    /// combo pair is split the same way.
    /// </summary>
    public static float GetRevengePerHurt(BaseRoleVo aer) => IsHalfDead(aer) ? Rate(aer, P.revenge_per) : 0;
    /// <summary>What is added against a badly hurt defender.</summary>
    public static uint GetCombHurt(BaseRoleVo aer, BaseRoleVo der) => IsHalfDead(der) ? aer.Combo : 0;
    public static float GetCombPerHurt(BaseRoleVo aer, BaseRoleVo der) => IsHalfDead(der) ? Rate(aer, P.combo_per) : 0;

    public static long GetRageHurt(BaseRoleVo aer, BaseRoleVo der, double damage, DamageParms parms)
    {
        // Extra gives at least 1 when the hurt comes, so 0 can only mean that it did not, and
        // parms stays untouched.
        long hurt = Extra("GameFormula_2900", aer, der, damage, P.rage_probability, P.rage_resistance, P.rage_ahurt, P.rage_ahurt_per, 1.1f, P.rage_ahurt_resistance);
        if (hurt == 0) return 0;
        parms.ahurt = true;
        return parms.kbHurt = hurt;
    }

    public static long GetDeathHurt(BaseRoleVo aer, BaseRoleVo der, double damage, DamageParms parms)
    {
        long hurt = Extra("GameFormula_3100", aer, der, damage, P.death_probability, P.death_resistance, P.death_ahurt, P.death_ahurt_per, 1.5f, P.death_ahurt_resistance);
        return hurt == 0 ? 0 : parms.zmHurt = hurt;
    }

    public static long GetMindHurt(BaseRoleVo aer, BaseRoleVo der, double damage, DamageParms parms)
    {
        long hurt = Extra("GameFormula_3000", aer, der, damage, P.mind_probability, P.mind_resistance, P.mind_ahurt, P.mind_ahurt_per, 1.3f, P.mind_ahurt_resistance);
        return hurt == 0 ? 0 : parms.mindHurt = hurt;
    }

    /// <summary>A hurt of its own chance: at least 1, or 0 when it does not come.</summary>
    static long Extra(string text, BaseRoleVo aer, BaseRoleVo der, double damage, P chance, P resist, P flat, P per, float whole, P lessen)
    {
        // Signed, because a resistance above the chance must give a negative number; unsigned it
        // would wrap round to a huge one. The roll is drawn in either case, which keeps the later
        // rolls in place.
        long room = (long)aer.GetAttrValueById(chance) - (long)der.GetAttrValueById(resist);
        if (MathUtils.Random() > room) return 0;
        float rate = Rate(aer, per);
        ulong add = aer.GetAttrValueById(flat), less = der.GetAttrValueById(lessen);
        // For rage, whose whole is 1.1: a flat 100, a rate of 0.4, a damage of 1000 and a
        // lessening of 200 give 100 + 1500 - 200 = 1400.
        long hurt = (long)Math.Max(add + (rate + whole) * damage - less, 1d);
        Trace(text, damage, rate, add, less, hurt);
        return hurt;
    }

    // ---- elements

    /// <summary>Who has an element shield takes half of the plain damage, and element damage that eats the shield.</summary>
    public static void CalcDamageElement(BaseRoleVo aer, BaseRoleVo der, DamageParms parms)
    {
        uint strength = der.CurElementStren;
        if (strength == 0)
        {
            Trace("GameFormula_1100");
            return;
        }
        // Cut after halving, but at least 1: 101 becomes 50.
        parms.damageVal = (long)Math.Max((float)(parms.damageVal * 0.5), 1);
        TraceElements(aer, der, strength);
        // The defender ignores part of the attacker's broke values, the attacker part of the
        // defender's element defence; these are the shares that remain.
        double keep = 1 - der.GetAttrValueById(P.ignore_element_broke) / 10000d, stand = 1 - aer.GetAttrValueById(P.ignore_element_def) / 10000d;
        parms.damageWing = Element("GameFormula_600", P.wing_att, P.wing_broke, P.wing_def, P.wing_ahurt_g);
        parms.damageFire = Element("GameFormula_700", P.fire_att, P.fire_broke, P.fire_def, P.fire_ahurt_g);
        parms.damageThunder = Element("GameFormula_800", P.thunder_att, P.thunder_broke, P.thunder_def, P.thunder_ahurt_g);

        long drain = (long)((double)(aer.GetAttrValueById(P.clear_element_strenth) * strength) / 10000);
        parms.elementDamageVal = parms.damageFire + drain + parms.damageThunder + parms.damageWing;
        // The shield loses no more than it has: 500 element damage against a strength of 300 takes
        // 300, while elementDamageVal stays 500.
        parms.shield = (uint)Math.Min(parms.elementDamageVal, strength);
        Trace("GameFormula_900", parms.damageFire, parms.damageThunder, parms.damageWing, drain, parms.elementDamageVal);
        Trace("GameFormula_1000", strength, parms.shield, strength - parms.shield);
        // Where the server follows the fight, it tells the new strength.
        if (!MapParser.Instance.NeedSyn) der.CurElementStren = strength - parms.shield;

        long Element(string text, P att, P broke, P def, P flat)
        {
            ulong attack = aer.GetAttrValueById(att), add = aer.GetAttrValueById(flat);
            // The floor of -1 keeps the numerator below from going negative and the divisor at 0.5
            // or more. An attack of 600 gives 600 at part 0 and 800 at part 1; at -1 only the flat
            // amount is left, and never less than 1.
            double part = Math.Max((aer.GetAttrValueById(broke) * keep - der.GetAttrValueById(def) * stand) / 10000, -1);
            double hurt = Math.Max(add + attack * (part + 1) / (1 + 0.5 * part), 1);
            Trace(text, attack, part, add, hurt);
            return (long)hurt;
        }
    }

    // ---- small things

    internal static SysPetOther? PetRules => field ??= BaseDataMgr.instance.GetDataListByType<SysPetOther>().FirstOrDefault();

    static float Rate(BaseRoleVo role, P id) => role.GetAttrValueById(id) / 10000f;

    /// <summary>
    /// A monster without a record, or of another quality, adds nothing.
    /// </summary>
    static float ByQuality(BaseRoleVo role, MonsterVo monster, P boss, P elite, P ordinary) => monster.SysMonsterVO?.quality switch
    {
        BossQuality => Rate(role, boss),
        EliteQuality => Rate(role, elite),
        OrdinaryQuality => Rate(role, ordinary),
        _ => 0,
    };

    // Offered to scripts; the game itself reads the attributes.
    public static uint GetAerAtt(BaseRoleVo aer, BaseRoleVo der, int attType) => aer.Att;
    public static uint GetDerDef(BaseRoleVo der, BaseRoleVo aer, int attType) => der.Def;
    /// <summary>
    /// Draws a chance only for a monster that has a record; a roll equal to stiff_opp already gives
    /// no stiffness.
    /// </summary>
    public static uint CalcDamageStateType(BaseRoleVo aer, BaseRoleVo der) =>
        der is MonsterVo { Type: DisplayType.MONSTER, SysMonsterVO: { } record } && MathUtils.Random() < record.stiff_opp
            ? GameConst.SKILL_DAMAGE_STATE_STIFF
            : GameConst.SKILL_DAMAGE_STATE_NONE;
}
