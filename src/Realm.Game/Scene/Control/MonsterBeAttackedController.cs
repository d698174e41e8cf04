/*
 * Handles two things that happen to a monster: hits and gathering. BeAttacked wakes and angers it,
 * then lets it float, fly or flinch, and reports the reaction on synchronised maps. Update watches
 * the distance to the player, starting a gathering when near and breaking it off when the player
 * walks away. The static flags, switched back by timers, keep a gathering from starting or
 * stopping again too soon.
 */
namespace Realm.Game.Scene.Control;

/// <summary>How a monster reacts to being hit. One that can be gathered begins to be when the player stands next to it.</summary>
public class MonsterBeAttackedController(ActionDisplay owner) : BaseBeAttackedController(owner)
{
    const int WorldBoss = 910000;
    const uint SiegeMap = 60008;
    const int Runaway = 6, Gathered = 10, GatheredByTap = 8;
    const uint KnockDownFrom = 99, KnockDownPerHit = 5;

    // Shared by all monsters: the player gathers one at a time.
    public static bool canCollect = true;
    /// <summary>
    /// Becomes true one second after a gathering starts, so it cannot be broken off before that.
    /// </summary>
    public static bool canStop;
    public static bool isTips = true;

    MonsterDisplay Monster => (MonsterDisplay)display;

    public override void BeAttacked(ActionVo actionVo)
    {
        if (DamageCheck.isFirstMeAttack || Monster.SysMonsterVo is not { } row) return;
        // Only a hit that displaces the monster makes it angry.
        if (display.Position != actionVo.HurtDestination) display.GeneralAngryParam(actionVo);
        actionVo.Target = display.body;
        BuffMode.Instance.AwakeAfterBeAttack(display, MapParser.Instance.NeedSyn);
        display.CheckBreak();
        Monster.CheckHurtDrop();
        // The world boss is woken and interrupted like others, but is neither moved nor made to
        // flinch.
        if (row.id == WorldBoss) return;
        if (actionVo.FloatingValue > row.Floating_Resist)
        {
            display.IsFloating = true;
            return;
        }
        int state = display.ActState;
        // From any other state, such as a skill, the hit causes no turn, push or reaction.
        if (Monster.IsTurningArround || state is not (ActionState.IDLE or ActionState.RUN or ActionState.HURT1 or ActionState.FLOAT)) return;
        if (state is ActionState.IDLE or ActionState.RUN && row.type != Runaway && MapParser.Instance.MapId != SiegeMap) display.LookAt(actionVo.SkillUsePoint);
        // Turning and state are read afresh, because the calls since the first test may have
        // changed them.
        if (!CheckHurtStiff(actionVo.SkillId, actionVo.isFollow) || Monster.IsTurningArround || display.ActState is ActionState.CLIMB or ActionState.FLOAT) return;

        display.SetPos(actionVo.HurtDestination.X, actionVo.HurtDestination.Y);
        int reaction = ActionState.NONE;
        switch (actionVo.HurtType)
        {
            case ActionVo.HURT_FLY when Monster.MonsterVo is { } vo:
                // Hits wear the resistance out: from 80, four of them raise it by 5 each to 100,
                // and the fifth finds it above 99 and throws the monster down. One without that
                // animation goes on flinching.
                if (vo.HurtDownResist > KnockDownFrom && display.HasAnimation(ActionState.HITFLY))
                {
                    React(ActionState.NAME_HITFLY);
                    // Starts the count again from the table value. Max comes before the cast,
                    // since a negative number would turn into a huge unsigned one.
                    vo.HurtDownResist = (uint)Math.Max(0, row.hurt_down_resist);
                    reaction = ActionState.HITFLY;
                    break;
                }
                vo.HurtDownResist += KnockDownPerHit;
                React(ActionState.NAME_HURT1);
                reaction = ActionState.HURT1;
                break;
            case ActionVo.HURT_NORMAL:
                React(ActionState.NAME_HURT1);
                reaction = ActionState.HURT1;
                break;
        }
        // A hurt type without a reaction leaves NONE, and nothing is sent.
        if (reaction != ActionState.NONE && MapParser.Instance.NeedSyn) MapControl.Instance.SendSynBeAttack(display.ID, display.Type, display.GetDirect(), reaction);
        if (!actionVo.isDead) ShowBlood(false);
    }

    public override void ShowBeAttackedEffect(ActionVo actionVo)
    {
        base.ShowBeAttackedEffect(actionVo);
        if (actionVo.isDead) ShowBlood(true);
    }

    /// <summary>Nothing shows blood; a script can.</summary>
    public void ShowBlood(bool isDed) { }
    public void ResetCombHurtStatu() => display.SetState(ActionState.IDLE);
    public void RemoveModelEffect() => display.EndModelColorEffect();

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        // Only the two kinds that can be gathered go on, and not in the first half second of the
        // game clock.
        if (Monster.SysMonsterVo is not { type: GatheredByTap or Gathered } row || AppMap.Instance.me is not { } me || Platform.Clocks.Game <= 0.5) return;
        float distance = Vector3.Distance(display.Position, me.Position);
        if (CollectMode.Instance.IsCollecting())
        {
            // Breaks off only between 2.5 and 5 away, and only through the monster being gathered,
            // since each such monster runs this check.
            if (distance is <= 2.5f or >= 5 || !canStop || CollectView.Instance.collectId != display.ID) return;
            CollectMode.Instance.CollectOut((uint)display.ID);
            After(2.5f, monsterBeAttackedSetCanCollect);
            canCollect = false;
            After(7, monsterBeAttackedSetIsTips);
            canStop = false;
        }
        else if (distance < 1.5f)
        {
            // A monster gathered by tap does not start here. canCollect then stays false for a
            // second, so that CollectIn is not called again at once.
            if (canCollect && row.type == Gathered && Monster.MonsterVo is { } vo && TaskModel.Instance.IsCollectionMonster(row.id) && !WaitingView.Instance.IsOpened)
            {
                CollectMode.Instance.CollectIn(vo, CollectType.Monster);
                After(1, monsterBeAttackedSetCanCollect);
                After(4, monsterBeAttackedSetIsTips);
                After(1, monsterBeAttackedCanStop);
                canCollect = false;
            }
            else isTips = true;
        }
    }

    static void After(float seconds, Action call)
    {
        // Drops a call still waiting, so the newest delay is the one that counts.
        Platform.Timers.Cancel(call);
        Platform.Timers.After(seconds, call);
    }

    static void monsterBeAttackedSetCanCollect() => canCollect = true;
    static void monsterBeAttackedCanStop() => canStop = true;
    static void monsterBeAttackedSetIsTips() => isTips = false;
}
