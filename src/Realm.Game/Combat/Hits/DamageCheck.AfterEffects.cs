/*
 * Works out what a hit causes beyond its own hurt. ResolveHitOfMe passes the final hurt to the
 * steal, special skill, spread and reflect checks, one after another. Ratios are in
 * ten-thousandths, and gains are capped by the HP that is missing. CheckBuffSkill is a separate
 * path: it walks the targets itself and hands each one it reaches to DoSkillBuff. Buffs are put on
 * through BuffMode, while gains and finishing blows are sent through SkillMode.
 */
namespace Realm.Game.Combat.Hits;

// What follows a hit: hurt thrown back, HP and mana stolen, buffs that spread. Most gains are reported; the server adds them.
public sealed partial class DamageCheck
{
    const byte PlayerGains = 2, PetGains = 3, ElementsGain = 11;
    const int LifeDrain = 49, GroupHeal = 50, Execute = 51;
    /// <summary>
    /// Values of the third number in a skill's buff row; DoSkillBuff passes over rows with another
    /// value.
    /// </summary>
    const int OnTarget = 2, OnTargetButBosses = 9;

    /// <summary>
    /// Null until DoAttrBuff first needs the table; the loaded list is then kept for later hits.
    /// </summary>
    public static List<SysBuffAttrVo>? sysBuffAttrVos;
    /// <summary>
    /// Running sum and count for CalcRatioDamageNormal. Being static, they are shared by all
    /// instances.
    /// </summary>
    static int _damageNormalTotal, _damageNormalCount;

    /// <summary>
    /// Reused by Finish, which clears it before adding its one record.
    /// </summary>
    readonly List<PHurt> executeList = [];

    /// <summary>
    /// The inner minimum keeps the unsigned subtraction from wrapping: with Hp 1000 and CurHp 1200
    /// the answer is 0.
    /// </summary>
    static ulong MissingHp(BaseRoleVo vo) => vo.Hp - Math.Min(vo.Hp, vo.CurHp);

    internal static void ShowHp(ActionDisplay? over, string text, int sign, bool isMe = false)
    {
        if (over != null) HeadInfoItemManager.Instance.ShowHeadInfoByTarget(over, HeadInfoItemType.HP, text, sign, 4, 1, 1, 32, isMe, false, 0, false, -8);
    }

    /// <summary>The target throws part of the hurt back. Answers how much; the attacker has lost it already.</summary>
    public ulong CheckBuffReflect(ulong hurt, BaseRoleVo roleVo, BaseRoleVo enemyVo, ActionDisplay enemyDisplay)
    {
        // Rounds up, so a small share still costs 1: a hurt of 1001 at 500 gives 50.05, thus 51.
        ulong reflected = (ulong)MathF.Ceiling((float)(hurt * roleVo.GetAttrValueById(PropertyConst.reflect)) / 10000);
        TakeReflected(reflected, enemyVo, enemyDisplay);
        return reflected;
    }

    internal static void TakeReflected(ulong reflected, BaseRoleVo enemyVo, ActionDisplay enemyDisplay)
    {
        ulong left = enemyVo.CurHp;
        // Who is dead already does not die again.
        if (reflected == 0 || left == 0) return;
        if (reflected < left) enemyVo.CurHp = left - reflected;
        else if (MapParser.Instance.NeedSyn || enemyVo is PetVo) enemyVo.CurHp = 1;
        else
        {
            enemyVo.CurHp = 0;
            enemyDisplay.DoDeath();
        }
    }

    /// <summary>Life steal by attributes.</summary>
    public void CheckSuckHP(BaseRoleVo me, BaseRoleVo enemy, ulong hp)
    {
        if (me.isNouseHp) return;
        ulong share = (ulong)((float)(hp * me.GetAttrValueById(PropertyConst.suck_blood_per)) / 10000);
        // A flat part and a share are added, then capped: 2000 hurt at 500 gives 100, a flat 30
        // makes 130, and with 80 HP missing the gain is 80. CurHp is not raised here, unlike in
        // Heal.
        ulong gain = (ulong)Math.Min((float)(me.GetAttrValueById(PropertyConst.suck_blood) + share), (float)MissingHp(me));
        if (gain == 0) return;
        ShowHp(me.Owner as ActionDisplay, $"+{gain}", 1);
        if (me is PetVo) SkillMode.Instance.SendAbsorbHp(PetGains, me.Id, gain);
        else if (me is PlayerVo) SkillMode.Instance.SendAbsorbHp(PlayerGains, me.Id, gain);
    }

    /// <summary>Steals mana from players. What would overflow is lost.</summary>
    public void CheckSuckMP(BaseRoleVo me, BaseRoleVo enemy, ulong hp)
    {
        if (enemy is not PlayerVo) return;
        uint mp = (uint)((float)(hp * me.GetAttrValueById(PropertyConst.magic_steal)) / 10000);
        if (mp == 0) return;
        // The cast keeps the sum from wrapping. Mana is added only if it fits whole: 60 stolen at
        // 950 of 1000 leaves 950, and the enemy's loss is sent all the same.
        if ((ulong)me.CurMp + mp <= me.Mp) me.CurMp += mp;
        RoleMode.Instance.SyncMpChange();
        SkillMode.Instance.SendChangeOtherMp(enemy.Id, mp);
    }

    public void CheckElementShieldResume(BaseRoleVo me)
    {
        if (me.GetAttrValueById(PropertyConst.resume_element_strength) is not 0 and var gain) SkillMode.Instance.SendAbsorbHp(ElementsGain, me.Id, gain);
    }

    /// <summary>Skills that heal by what they hurt, or finish off who is nearly dead.</summary>
    public void CheckSpecialSkill(ulong hurt, ActionDisplay attDisplay, ActionDisplay enemyDisplay, BaseRoleVo enemyVo, BaseRoleVo attVo, Damage damage)
    {
        // The pattern demands at least one argument. The name more stands for the whole array, not
        // the rest, so more[1] below is the second argument.
        if (damage.skillVo is not { spcID: LifeDrain or GroupHeal or Execute, spcArg: [var first, ..] more } skill) return;
        switch (skill.spcID)
        {
            case LifeDrain:
                if (!attVo.isNouseHp) Heal(attDisplay, attVo, (ulong)((float)hurt * first / 10000));
                break;
            case GroupHeal:
                // A pet's blow heals its master, and then the master's pets as well; each is
                // capped by its own missing HP.
                if ((attDisplay is PetDisplay companion ? companion.MasterDisplay : attDisplay as RoleDisplay) is not { BaseRoleVo: { } healerVo } healer) return;
                Heal(healer, healerVo, (ulong)(first / 10000f * hurt));
                foreach (var pet in healer.PetList)
                    if (pet.BaseRoleVo is { } petVo) Heal(pet, petVo, (ulong)((float)hurt * first / 10000));
                break;
            case Execute when more.Length > 1:
                // The first argument is the threshold, the second the blow, both as shares of full
                // HP. With 2000 and 1000, an enemy at 150 of 1000 is below 20 percent and takes a
                // blow of 100.
                if (enemyVo.CurHp == 0 || (float)enemyVo.CurHp / enemyVo.Hp > first / 10000f) return;
                Finish(attDisplay, enemyDisplay, enemyVo, (ulong)((float)enemyVo.Hp * more[1] / 10000));
                break;
        }
    }

    internal static void Heal(ActionDisplay display, BaseRoleVo vo, ulong most)
    {
        // Unlike CheckSuckHP, this also raises CurHp at once, so a second heal in the same hit
        // sees less missing HP.
        ulong gain = (ulong)Math.Min((float)most, (float)MissingHp(vo));
        if (gain == 0) return;
        SkillMode.Instance.SendAbsorbHp(display is PetDisplay ? PetGains : PlayerGains, vo.Id, gain);
        vo.CurHp += gain;
        ShowHp(display, $"+{gain}", 1);
    }

    /// <summary>The blow is shown and reported; the server takes the HP.</summary>
    void Finish(ActionDisplay attDisplay, ActionDisplay enemyDisplay, BaseRoleVo enemyVo, ulong blow)
    {
        ShowHp(enemyDisplay, $"-{blow}", -1, true);
        bool pet = enemyVo is PetVo;
        // Pets are reported on any map, players only where NeedSyn holds; for other victims the
        // blow is just a number on the screen.
        if (!pet && !(enemyVo is PlayerVo && MapParser.Instance.NeedSyn)) return;
        var record = new PHurt { actorId = attDisplay.ID, actorType = 1, hurt = blow, type = pet ? PetGains : PlayerGains };
        SetVictim(record, enemyVo);
        executeList.Clear();
        executeList.Add(record);
        SkillMode.Instance.SendHeroSkillDamageList(executeList);
    }

    /// <summary>A buff of the target that attackers catch.</summary>
    public void CheckBuffSpread(BaseRoleVo roleVo, ActionDisplay enemyDisplay, ActionDisplay attDisplay, bool needSyn)
    {
        // roleVo carries the buff; enemyDisplay catches it. ResolveHitOfMe therefore passes the
        // struck target's values first and the attacker as enemyDisplay.
        if (roleVo.BuffSpreadEndTime < Platform.Clocks.Real || MathUtils.Random(1, 10000) > roleVo.BuffSpreadPercent) return;
        BuffMode.Instance.AddBuff(roleVo.BuffSpreadId, roleVo.BuffSpreadLvl, enemyDisplay, needSyn, attDisplay, 0, null);
    }

    /// <summary>Buffs that the attacker's attributes inflict, against the attribute that resists each.</summary>
    public void DoAttrBuff(BaseRoleVo att, BaseRoleVo def, bool needSyn, ActionDisplay enamyDisplay, uint skillId, ActionDisplay attDisplay)
    {
        foreach (var row in sysBuffAttrVos ??= BaseDataMgr.instance.GetDataListByType<SysBuffAttrVo>())
        {
            int power = (int)att.GetAttrValueById((int)row.buff_attr_id);
            if (power == 0) continue;
            int resist = (int)def.GetAttrValueById((int)row.resist_attr_id);
            // Resistance is subtracted from the power: 3000 against 1000 leaves a roll below 2000
            // to pass. Equal or higher resistance blocks the buff without a roll.
            if (resist < power && MathUtils.Random() < power - resist && row.buff is [var id, var level, ..])
                BuffMode.Instance.AddBuff(id, level, enamyDisplay, needSyn, attDisplay, skillId, null);
        }
    }

    /// <summary>Puts the skill's buffs on all whom it reaches, at every check anew.</summary>
    public bool CheckBuffSkill(ActionDisplay meDisplay, Damage damage, List<ActionDisplay> enemyDisplays, bool needSyn)
    {
        if (MeVo.instance.CurHp == 0 || damage.skillVo is not { } skill) return false;
        bool covered = false;
        for (int i = 0; i < enemyDisplays.Count; i++)
        {
            var target = enemyDisplays[i];
            if (target.BaseRoleVo is not { } vo || damage.enemyList?.Contains(target.ID) == true) continue;
            if (vo.CurHp == 0 || vo.isNoBeAttack)
            {
                // Noted as done, so later checks with the same damage skip it. Targets that get
                // the buffs are not noted, which is why they can get them again.
                damage.enemyList?.Add(target.ID);
                continue;
            }
            if (!IsSkillCovered(damage, meDisplay, target)) continue;
            DoSkillBuff(skill, target, needSyn, skill.buff_target, meDisplay);
            covered = true;
        }
        return covered;
    }

    public void DoSkillBuff(SysSkillBaseVo skill, ActionDisplay enamyDisplay, bool needSyn, int buffTarget, ActionDisplay attDisplay)
    {
        // One roll decides for all rows of the skill, whereas CheckSKillBuff rolls for each row it
        // looks at.
        if (MathUtils.Random() > skill.buff_condition) return;
        bool boss = enamyDisplay.BaseRoleVo is MonsterVo { SysMonsterVO.quality: BossQuality };
        foreach (int[] row in skill.buff_id)
            if (row is [var id, var level, var rule, ..] && (rule == OnTarget || rule == OnTargetButBosses && !boss))
                BuffMode.Instance.AddBuff((uint)id, (uint)level, enamyDisplay, needSyn, attDisplay, (uint)skill.id, null);
    }

    // ---- for scripts

    /// <summary>The buffs that a skill would put on now; each has a chance of its own.</summary>
    public List<SysBuffVo>? CheckSKillBuff(SysSkillBaseVo skillvo, ActionDisplay enamyDisplay)
    {
        if (SkillViewLogic.GetSkillBuffers(skillvo.id) is not { } rows) return null;
        List<SysBuffVo> chosen = [];
        for (int i = 0; i < rows.Length; i += 2)
            if (MathUtils.Random() <= skillvo.buff_condition && rows[i] is [var id, var level, ..] && BaseDataMgr.instance.GetSysBuffVo((uint)id, (uint)level) is { } buff)
                chosen.Add(buff);
        // Callers get null both when the skill has no rows and when no buff was chosen, never an
        // empty list.
        return chosen.Count == 0 ? null : chosen;
    }

    /// <summary>How far an ordinary hit stands above the last few, 0 to 1.</summary>
    public float CalcRatioDamageNormal(int damageVal)
    {
        _damageNormalTotal += damageVal;
        _damageNormalCount++;
        // Hits are gathered until their count exceeds a fresh roll; until then the answer is 0 and
        // the sums go on growing.
        if (_damageNormalCount <= MathUtils.Random(6, 11)) return 0;
        // The average includes this hit. Six hits of 100 and one of 170 average 110, so the ratio
        // is 1.55 and the answer 0.55 if the second roll gives 1. The lower bound of 1 avoids a
        // division by zero.
        float ratio = (float)damageVal / Math.Max(1, _damageNormalTotal / _damageNormalCount);
        _damageNormalTotal = _damageNormalCount = 0;
        return ratio >= 1.1f && MathUtils.Random(2) == 1 ? Math.Min(ratio - 1, 1) : 0;
    }
}
