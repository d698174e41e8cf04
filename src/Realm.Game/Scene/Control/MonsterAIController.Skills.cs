/*
 * Chooses a monster's skill and carries it out if it would hit. Attack picks the way of choosing
 * by the monster's state and its _ai: by weight, in order, or the first that is ready. The
 * candidates go through AimAt, which answers whether to fire, to turn first or to give up, and
 * Fire then stops the monster and requests the skill. All reach tests share the one damage object,
 * so Prepare has to run for a skill before Covers is asked about it. When ready skills do not
 * reach, TryToUseSkill sends the monster after its enemy.
 */
using System.Collections;

namespace Realm.Game.Scene.Control;

// Which skill, and whether it would hit.
public partial class MonsterAIController
{
    /// <summary>
    /// No: out of reach on whichever side. Turn: in reach, but a boss faces the wrong way. Fire: it
    /// can be used now.
    /// </summary>
    enum Aim { No, Turn, Fire }

    const int WholeTurn = 1000;
    const float BulletSight = 15;
    const int SectorTarget = 3;

    /// <summary>
    /// Place in LearnedSkills of the skill whose turn it is. Pick sets it, a use moves it on by
    /// one, and TryToUseSpecialSkill wraps it to 0 past the end.
    /// </summary>
    int _aiIndex;
    bool _hasProbabilitied;

    /// <summary>Answers whether the monster has done enough for now.</summary>
    bool Attack(MonsterVo vo, ActionDisplay target)
    {
        // A sleeping monster uses nothing; it only stops where some skill would reach.
        if (vo.isSleep) return checkSkillCover(target) != 0;
        if (vo.IsCharm) return TryToUseNormalSkill(target) != 0;
        switch (_ai)
        {
            case MonsterAi.AI_PROBABILITY:
                if (!_hasProbabilitied) Pick();
                // The lock itself is passed by reference, because a buff skill replaces it with a
                // target of its own.
                return TryToUseSpecialSkill(ref lockEnemy) != 0;
            case MonsterAi.AI_ORDER:
                return TryToUseSpecialSkill(ref lockEnemy) != 0;
            case MonsterAi.AI_NORMAL:
                // Out of reach (0) and no way there (3) both count as not done.
                return TryToUseSkill(target) is 1 or 2;
            default: return false;
        }
    }

    /// <summary>One skill by weight; it stays chosen until it was used.</summary>
    void Pick()
    {
        _hasProbabilitied = true;
        int draw = MathUtils.Random(_totalProbability);
        // The entries are running sums, so the first one above the draw wins: with sums 30 and
        // 100, a draw of 29 gives index 0 and 30 gives index 1.
        _aiIndex = Array.FindIndex(_probability, sum => draw < sum);
        if (_aiIndex >= 0) return;
        MyDebug.LogError("Monster AI_PROBABILITY not select one!!!");
        _aiIndex = 0;
    }

    /// <summary>
    /// Overwrites the shared damage object, so what the last call put there stands when the skill
    /// is used.
    /// </summary>
    void Prepare(SysSkillBaseVo skill)
    {
        damage.skillVo = skill;
        damage.actionVo = BaseDataMgr.instance.GetSysSkillActionVo(skill.skill_group);
        damage.transform = transform;
        damage.checkedTime = 0;
    }

    bool Covers(ActionDisplay target, bool anySide, bool before = false) =>
        DamageCheck.Instance.IsSkillCovered(damage, display, target, anySide, false, before);

    /// <summary>Whether a skill would hit. A boss has to turn to its enemy first, others do so at once.</summary>
    Aim AimAt(SysSkillBaseVo skill, ActionDisplay target, bool before)
    {
        Prepare(skill);
        // Reach on any side comes first; without it, turning would not help.
        if (!Covers(target, true)) return Aim.No;
        if (!_isBoss)
        {
            if (transform is { } source) DamageCheck.Instance.LookAt(source, target);
            return Aim.Fire;
        }
        // The facing test depends on the skill: bullets use a sector of fixed range, skills of the
        // sector kind take their range from the fifth special number, and the rest use the normal
        // cover test without the any-side allowance.
        bool hits = damage.actionVo is { IsBullet: true } ? DamageCheck.Instance.IsInCircularSector(display, WholeTurn, BulletSight, target)
            : skill.target_type == SectorTarget && skill.special_data.Length > 4 ? DamageCheck.Instance.IsInCircularSector(display, WholeTurn, skill.special_data[4], target)
            : Covers(target, false, before);
        return hits ? Aim.Fire : Aim.Turn;
    }

    /// <summary>
    /// A refused request is not reported back; callers count the attempt as an act either way.
    /// </summary>
    void Fire(int index, ActionDisplay target)
    {
        display.StopMove();
        display.LookAt(target.Position);
        Request(index);
    }

    void Request(int index)
    {
        // UseSkill follows only an accepted request. The index must be valid in LearnedSkills.
        if (display.RequsetUseSkillByIndex(index) == BaseSkillControler.OK) UseSkill(display.LearnedSkills![index]);
    }

    /// <summary>A boss at rest turns to its enemy.</summary>
    bool Turn(ActionDisplay target)
    {
        // A refusal makes the callers' case guards fail, so they fall through to their default
        // answer.
        if (display.ActState != ActionState.IDLE) return false;
        display.SmoothAngleChange(target.Position);
        return true;
    }

    /// <summary>The first skill that is ready and hits. 0: none reaches, 1: waits in reach, 2: acts, 3: no way there.</summary>
    int TryToUseSkill(ActionDisplay target)
    {
        var skills = display.LearnedSkills;
        bool anyReady = false;
        for (int i = 0; i < skills?.Count; i++)
        {
            if (skills[i] == 0 || !display.IsSkillCDReady(skills[i]) || BaseDataMgr.instance.GetSysSkillBaseVo(skills[i]) is not { } skill) continue;
            switch (AimAt(skill, target, false))
            {
                case Aim.Fire:
                    Fire(i, target);
                    return 2;
                case Aim.Turn when Turn(target): return 2;
                default:
                    // Ready but unable to strike from here: this is what leads to the chase below.
                    anyReady = true;
                    break;
            }
        }
        // With everything cooling down there is no chase; the monster waits if it is in reach.
        if (!anyReady) return checkSkillCover(target);

        double now = Platform.Clocks.Game;
        // Limits how often a new path is sought, and leaves those that cannot move where they are.
        if (now - _lastAttackRunTime <= _AttackRunTimeInterval || display.MoveSpeed == 0 || BaseRoleVo is { IsNoMove: true }) return 0;
        var me = display.Position;
        var goal = GetCanGoDest(me, target.Position);
        // A zero vector stands for no reachable goal.
        if (goal == Vector3.Zero) return 3;
        _lastAttackRunTime = now;
        display.MoveTo(goal.X, goal.Y, null);
        _lastZhuiJiPoint = target.Position;
        _lastMePoint = me;
        CurrentStatus = MonsterStatus.STATUS_ZHUIJI;
        return 2;
    }

    /// <summary>Stands still while some skill would reach, ready or not.</summary>
    int checkSkillCover(ActionDisplay target)
    {
        foreach (uint id in display.LearnedSkills ?? [])
        {
            if (id == 0 || BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) continue;
            Prepare(skill);
            if (!Covers(target, true)) continue;
            display.StopMove();
            return 1;
        }
        return 0;
    }

    /// <summary>The skill whose turn it is; while it cools down, the one with the shortest cooldown.</summary>
    int TryToUseSpecialSkill(ref ActionDisplay? target)
    {
        if (display.LearnedSkills is not { Count: > 0 } skills) return 0;
        // The list may also have become shorter since the last use.
        if (_aiIndex >= skills.Count) _aiIndex = 0;
        if (!display.IsSkillCDReady(skills[_aiIndex])) return UseBaseSkill(ref target);
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skills[_aiIndex]) is not { } skill) return 0;
        // A buff skill looks for its own target, which also replaces the caller's.
        if (BaseSkillControler.IsBuffSkill(skill)) target = FindNearestEnemyInMapRange(skill);
        if (target == null) return 0;
        switch (AimAt(skill, target, true))
        {
            case Aim.Fire:
                Fire(_aiIndex, target);
                // Lets Pick draw anew next time; in order mode only the step of the index counts.
                _hasProbabilitied = false;
                _aiIndex++;
                return 1;
            case Aim.Turn when Turn(target):
                if (!display.IsSmoothAngle) _aiIndex++;
                return 1;
            default: return 0;
        }
    }

    int UseBaseSkill(ref ActionDisplay? target)
    {
        uint id = display.GetMinCDSkillID();
        if (!display.IsSkillCDReady(id) || BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) return 0;
        Prepare(skill);
        if (BaseSkillControler.IsBuffSkill(skill)) target = FindNearestEnemyInMapRange(skill);
        if (target == null) return 0;
        if (!_isBoss)
        {
            if (transform is { } source) DamageCheck.Instance.LookAt(source, target);
        }
        else if (!Covers(target, false)) return Covers(target, true) && Turn(target) ? 1 : 0;

        display.StopMove();
        int index = display.GetMinCDSkillIndex();
        // A target behind the monster, with negative local Y, delays the request by a second while
        // _isTurningArround is set.
        if (transform is { } place && place.ToLocal(target.Position).Y < 0)
        {
            _isTurningArround = true;
            CoroutineManager.StartCoroutine(TurningArroundRequestUseSkill(index));
        }
        else Request(index);
        return 1;
    }

    IEnumerator TurningArroundRequestUseSkill(int skillType)
    {
        yield return new WaitSeconds(1);
        // Cleared before the checks, so the mark does not stay when the request is dropped.
        _isTurningArround = false;
        // Meanwhile its display may have gone to another monster.
        if (display.ControlerMgr?.aiController == this && IsEnabled && BaseRoleVo is { CurHp: > 0 }) Request(skillType);
    }

    /// <summary>One that is charmed uses only its simplest skill.</summary>
    int TryToUseNormalSkill(ActionDisplay target)
    {
        uint id = display.GetMinCDSkillID();
        if (!display.IsSkillCDReady(id) || BaseDataMgr.instance.GetSysSkillBaseVo(id) is not { } skill) return 0;
        switch (AimAt(skill, target, false))
        {
            case Aim.Fire:
                Fire(display.GetMinCDSkillIndex(), target);
                return 1;
            case Aim.Turn when Turn(target): return 1;
            default: return 0;
        }
    }

    /// <summary>Uses one certain skill; an unusual one need not be learned.</summary>
    public int TryToUseSpecialSkill(uint skill, bool unconventSkill)
    {
        // Neither reach nor facing is tested here; the caller gets the display's answer to the
        // request.
        if (BaseDataMgr.instance.GetSysSkillBaseVo(skill) is not { } row) return BaseSkillControler.NOSKILL;
        Prepare(row);
        return display.RequsetUseSkillById(skill, unconventSkill);
    }
}
