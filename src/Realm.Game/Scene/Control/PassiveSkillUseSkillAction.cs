/*
 * Turns an event that passes cooldown, condition and chance into one effect. The event methods
 * hand the owner, the other party and the numbers of the event to UseSkill, which picks the effect
 * mostly by spc_condition; OnDeath casts directly instead. Healing ends in CheckSuckHP and damage
 * in AddHurt, which lowers HP here, shows the number and reports some hurts through SkillMode.
 */
using static Realm.Game.Common.Consts.SkillConst;

namespace Realm.Game.Scene.Control;

/// <summary>Casts, heals, hurts, drains or cleanses. As with buffs, the order of its tests decides what a condition counts.</summary>
public class PassiveSkillUseSkillAction : PassiveSkillBaseAction
{
    const byte PlayerKind = 2, PetKind = 3;
    const ulong PetsOfAMaster = 1000;

    /// <summary>After a hit the cooldown only begins behind the effect, whose own hits would set it off again without end.</summary>
    bool isFiring;

    bool IsLucky => CheckRate(skillVO.skillpro);

    public override void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        // The condition is tested before the chance, so a counting check sees each hit outside the
        // cooldown, and a failed draw still uses up a full count. With Check7 and a count of 3,
        // every third such hit gets one draw.
        if (IsCD || isFiring || !CheckSpcArg(attacker, enemy, cutHp, damage, parms) || !IsLucky) return;
        isFiring = true;
        try
        {
            UseSkill(attacker, enemy, damage, parms, cutHp);
        }
        finally
        {
            // Cleared even when the effect throws, or the skill would stay blocked for good.
            isFiring = false;
        }
        StartCD();
    }

    public override void OnBeAttack(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        // Here the chance comes first, so a counting check sees only lucky hits. The condition
        // gets the striker first and the owner second, while UseSkill takes the owner first.
        if (IsCD || !Concerns(me) || !IsLucky || !CheckSpcArg(attacker, me, cutHp, damage, parms)) return;
        StartCD();
        UseSkill(me, attacker, damage, parms, cutHp);
    }

    public override void OnSkillOver(ActionDisplay attacker, Damage damage)
    {
        if (IsCD || !CheckSpcArg(attacker, null, 0, damage, null) || !IsLucky) return;
        StartCD();
        UseSkill(attacker, null, null, null, 0);
    }

    public override void OnUseMp(ActionDisplay me, ulong cutMp)
    {
        // The MP spent travels in the place of cutHp, which is where Check24 and Check26 expect
        // it.
        if (IsCD || !IsLucky || !CheckSpcArg(me, null, cutMp, null, null)) return;
        StartCD();
        UseSkill(me, null, null, null, cutMp);
    }

    public override void OnDeath(ActionDisplay attacker)
    {
        // Here buff_condition is a chance, and 0 stands for certainty.
        if (!IsCD && (skillVO.buff_condition == 0 || CheckRate(skillVO.buff_condition))) attacker.UseSkillNoneAction((uint)skillVO.id);
    }

    /// <summary>The first number of the row's buffs is a share here, or a skill.</summary>
    public void UseSkill(ActionDisplay me, ActionDisplay? enemy, Damage? damage, DamageParms? parms, ulong cutHp)
    {
        int value = skillVO.buff_id is [[var first, ..], ..] ? first : 0;
        switch ((int)skillVO.spc_condition)
        {
            case PassiveSkillClrearCD:
                if (damage?.skillVo is { } used) AppMap.Instance.me?.ClearSkillCd(used.skill_group);
                break;
            case PassiveSkillUseSkillById:
                if (value > 0) me.UseSkillNoneAction((uint)value);
                break;
            case PassiveSkillUseSkill:
                me.UseSkillNoneAction((uint)skillVO.id);
                break;
            // Chosen by spcID, so its place counts: the three cases above win over it, and such a
            // row reaches none of those below.
            case var _ when skillVO.spcID == PassiveSkill_MPChange:
                // With 800 Mp and a data_per of 500 the share is 40. A share of 0 is not sent.
                if (enemy?.BaseRoleVo is { } drained && (uint)Share(drained.Mp, skillVO.data_per) is not 0 and var mp)
                    SkillMode.Instance.SendChangeOtherMp(enemy.ID, mp);
                break;
            case PassiveSkillSuckHp:
                CheckSuckHP(me, Share(cutHp, value));
                break;
            case PassiveSkillAddHurt:
                AddHurt(enemy, Share(cutHp, value), me);
                break;
            case PassiveSkillAddHpByForge when parms != null:
                CheckSuckHP(me, parms.cutForce);
                break;
            case PassiveSkillAddHurtByAtt when parms != null:
                AddHurt(enemy, Share(parms.att, value), me);
                break;
            case PassiveSkillAddCritHurt when parms is { damageType: GameConst.DAMAGE_TYPE_CRIT }:
                AddHurt(enemy, Share(parms.hurtNontCrit, value), me);
                break;
            case PassiveSkillRemoveEnemyBuff when enemy != null:
                RemoveBuffs(enemy);
                break;
            case PassiveSkillRemoveMeBuff:
                RemoveBuffs(me);
                break;
        }
    }

    void RemoveBuffs(ActionDisplay bearer)
    {
        foreach (int[] row in skillVO.buff_id)
            if (row is [var id, ..]) BuffControl.Instance.RemoveBuff(0, bearer.ID, (uint)id);
    }

    /// <summary>Heals, never beyond full.</summary>
    public void CheckSuckHP(ActionDisplay display, ulong amount)
    {
        if (display.BaseRoleVo is { isNouseHp: false, isDie: false } vo) DamageCheck.Heal(display, vo, amount);
    }

    /// <summary>It never kills: that is left to the next hit, or to the server.</summary>
    public void AddHurt(ActionDisplay? target, ulong amount, ActionDisplay attacker)
    {
        if (target?.BaseRoleVo is not { CurHp: > 0 and var left } vo) return;
        // Limits the amount to a share of the HP left: with 5000 left and a value of 1000, to 500.
        // A value of 0 sets no limit.
        if (vo.GetAttrValueById(PropertyConst.be_hurt_max) is not 0 and var most) amount = Math.Min(amount, Share(left, (int)most));
        bool pet = target is PetDisplay;
        if (!MapParser.Instance.IsNotCutHpMonsterMap(vo))
        {
            // At least 1 HP remains on each way through: of 100 left, a hurt of 99 leaves 1, and a
            // hurt of 100 also leaves a pet at 1.
            if (amount < left) vo.CurHp = left - amount;
            else if (NeedSyn || pet) vo.CurHp = 1;
        }
        DamageCheck.ShowHp(target, $"-{amount}", -1, isMe: true);
        // A hurt to a pet is reported on any map, one to a player only under NeedSyn; for other
        // targets the work ends with the display.
        if (!pet && !(target is RoleDisplay && NeedSyn)) return;
        SkillMode.Instance.SendHeroSkillDamageList([new PHurt
        {
            // Whole division takes the last three digits off a pet's ID: 42003 is sent as id 42
            // with petId 42003.
            id = pet ? target.ID / PetsOfAMaster : target.ID, petId = pet ? target.ID : 0, type = pet ? PetKind : PlayerKind,
            hurt = amount, actorId = attacker.ID, actorType = attacker is PetDisplay ? PetKind : PlayerKind,
        }]);
    }
}
