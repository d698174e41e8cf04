/*
 * Passive skills that answer events of a fight or a timer. PassiveSkillAddBuffAction checks
 * cooldown, luck and the skill's special condition in each event, then starts the cooldown and
 * puts on a buff or casts the skill. PassiveSkillHPChangAddBuff does the same from Update, and
 * PassiveSkillSuckHPAction only displays a number.
 */
namespace Realm.Game.Scene.Control;

/// <summary>Puts on its buffs. The order of its tests matters: a condition that counts only sees what has passed those before.</summary>
public class PassiveSkillAddBuffAction : PassiveSkillBaseAction
{
    /// <summary>
    /// Rolls afresh on each reading, so read it once for an event.
    /// </summary>
    bool IsLucky => CheckRate(skillVO.buff_condition);

    public override void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        if (!IsCD && Concerns(enemy) && IsLucky && CheckSpcArg(attacker, enemy, cutHp, damage, parms)) BuffOrCast(attacker, enemy);
    }

    public override void OnBeAttack(ActionDisplay? attacker, ActionDisplay me, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        if (IsCD || !Concerns(attacker) || !IsLucky || !CheckSpcArg(me, attacker, cutHp, damage, parms)) return;
        // This event adds buffs only; unlike those that go through BuffOrCast, it does not cast a
        // skill when the list is empty.
        StartCD();
        AddBuff(me, attacker);
    }

    public override void OnUseMp(ActionDisplay me, ulong cutMp)
    {
        if (!IsCD && IsLucky && CheckSpcArg(me, null, cutMp, null, null)) BuffOrCast(me, me);
    }

    public override void OnSkillOver(ActionDisplay attacker, Damage damage)
    {
        // Here the roll comes last, so CheckSpcArg also sees the skill ends that luck then
        // refuses.
        if (IsCD || !CheckSpcArg(attacker, null, 0, damage, null) || !IsLucky) return;
        StartCD();
        AddBuff(attacker, attacker);
    }

    public override void OnBeDebuff(ActionDisplay attacker)
    {
        if (!IsCD && IsLucky && CheckSpcArg(attacker, null, 0, null, null)) BuffOrCast(attacker, attacker);
    }

    void BuffOrCast(ActionDisplay owner, ActionDisplay? other)
    {
        // The cooldown starts before the effect, so that events caused by the effect find it
        // already running.
        StartCD();
        if (skillVO.buff_id.Length > 0) AddBuff(owner, other);
        else owner.UseSkillNoneAction((uint)skillVO.id);
    }
}

/// <summary>Waits for no event: once a second it looks whether its condition holds.</summary>
public class PassiveSkillHPChangAddBuff : PassiveSkillBaseAction
{
    double lastTry = double.NegativeInfinity;

    public override void Update()
    {
        if (Platform.Clocks.Game - lastTry < 1) return;
        // Noted before the tests, so a failed roll also waits a full second.
        lastTry = Platform.Clocks.Game;
        var owner = controller.display;
        if (IsCD || !CheckRate(skillVO.buff_condition) || !CheckSpcArg(owner, null, 0, null, null)) return;
        StartCD();
        AddBuff(owner, owner);
    }
}

/// <summary>Shows a share of each hit as a gain, and changes nothing. Only scripts make one.</summary>
public class PassiveSkillSuckHPAction : PassiveSkillBaseAction
{
    public override void OnAttackOver(ActionDisplay attacker, ActionDisplay? enemy, ulong cutHp, Damage? damage, DamageParms? parms)
    {
        if (skillVO.spcArg is not [var chance, var ratio, ..] || !CheckRate(chance)) return;
        ulong amount = Share(cutHp, ratio);
        // The third number caps the amount only when above zero: 80 with a cap of 50 shows 50.
        if (skillVO.spcArg is [_, _, > 0 and var cap, ..]) amount = Math.Min(amount, (ulong)cap);
        // An amount of zero is still shown as 1.
        ShowEffect(Math.Max(1, amount));
    }

    public override void ShowEffect(object parm) => DamageCheck.ShowHp(controller.display, $"+{parm}", 1);
}
