/*
 * Decides, a few times a second, what a player does who fights without being steered. Update first
 * passes its gates (pause, state, ability to act, time since the last decision), then ChooseTarget
 * picks an enemy; Fight handles one that was found, GoOn the case without one. Fight tries a
 * skill, then the basic attack, then walking nearer, while GoOn follows a leader or heads for the
 * quest's monsters. taskMonster narrows the search for enemies, and m_FindEnemyLastTime holds back
 * the wandering. InitControler has to run first, because the other methods use _display unchecked.
 */
namespace Realm.Game.Scene.Control;

/// <summary>Makes a player fight by itself: it chooses an enemy, tries its skills, comes nearer, follows its leader.</summary>
public class RoleAIController(ActionDisplay owner) : BaseAIController(owner)
{
    const double aiTime = 0.2;
    const double FIND_ENEMY_TIME = 5;
    const int MAX_FOLLOW_DISTANCE = 15, MAX_TILE_DISTANCE = 40;
    /// <summary>
    /// A tile distance that stands for no limit. GoOn also compares huntingGround with it, and asks
    /// the map where enemies are only while the ground is unlimited.
    /// </summary>
    protected const int WholeMap = 1_000_000;
    /// <summary>The chosen player still is a target.</summary>
    const int Attacking = 1;
    const int FollowCut = 3, AsideTiles = 2;
    const double ReviveAfter = 10;
    /// <summary>Seconds after a blow in which whoever stands this near counts as having dealt it.</summary>
    const double FightLasts = 2;
    protected const int AssailantTiles = 12;
    const int HuntTiles = 30;
    const int EliteQuality = 2, SparedByMachines = 11;

    /// <summary>
    /// Null when the display has no player data; the checks for isMachine then simply fail.
    /// </summary>
    protected PlayerVo? _mePlayerVo;
    protected RoleDisplay _display = null!;
    protected bool isMe;
    // Game time
    double curTime, curAiTime = aiTime, m_FindEnemyLastTime, adjustPosTime;
    bool curAiTimeChanged;
    public bool _canUseSkill = true;
    /// <summary>Tiles within which the local player looks for an enemy.</summary>
    protected int huntingGround = WholeMap;

    public override void InitControler()
    {
        _display = (RoleDisplay)display;
        _mePlayerVo = _display.PlayerVo;
        BaseRoleVo = _mePlayerVo;
        isMe = _mePlayerVo is MeVo;
    }

    /// <summary>
    /// Needs full or half AI, health above 0, and either a state from which a blow can follow
    /// (standing, running, a basic stroke) or a display that can move.
    /// </summary>
    public virtual bool CanUseAi() =>
        (IsAi || isHalfAi) && BaseRoleVo is { CurHp: > 0 }
        && (display.ActState is ActionState.IDLE or ActionState.RUN or >= ActionState.ATTACK1 and <= ActionState.ATTACK4 or ActionState.ATTACK12 || display.IsCanMove);

    /// <summary>Nothing holds the half-automatic fight back just now.</summary>
    public virtual bool CheckCanHalfAi() => true;

    /// <summary>
    /// A hook for derived classes. It runs in every Update that is not paused, before the gates on
    /// state and time, so an override must not count on the player being able to act.
    /// </summary>
    public virtual void UpdateOther() { }

    public override void Update(float deltaTime)
    {
        if (MapMode.AIPause || BaseRoleVo is not { } vo) return;
        // Has to stand before CanUseAi: that fails at 0 health, so the dead would return below and
        // never be revived.
        CheckRobotAutoRelife();
        UpdateOther();
        int state = display.ActState;
        // Whoever climbs gets there first; whoever hangs on the stairs comes down to fight.
        if (isHalfAi && state == ActionState.CLIMB && !display.isStopClimbState) return;
        double now = Platform.Clocks.Game;
        // A charmed player goes on even when CanUseAi says no.
        if (!vo.IsCharm && !CanUseAi())
        {
            // Backdates the last enemy by four of the five seconds, so that GoOn may set out a
            // little more than one second after the player can act again, not after five.
            m_FindEnemyLastTime = now - FIND_ENEMY_TIME + 1;
            if (!vo.IsMeditation) return;
        }
        // During a basic stroke decisions follow each other after 0.2 s, which lets the next blow
        // join the chain.
        if (state is ActionState.ATTACK1 or ActionState.ATTACK2 or ActionState.ATTACK3 or ActionState.ATTACK12) curAiTime = aiTime;
        else if (!isMe && !curAiTimeChanged)
        {
            // Gives a pause between 0.8 and 1.1 s; the local player keeps 0.2 s.
            curAiTime = 0.8 + 0.3 * Platform.Random.NextDouble();
            curAiTimeChanged = true;
        }
        if (isMe && state == ActionState.ROLL) return;
        if (now <= curTime + curAiTime)
        {
            curAiTimeChanged = false;
            return;
        }
        // Moves on only when a decision is really taken. StepAside measures its own pause against
        // this value.
        curTime = now;

        if (!ChooseTarget(vo, out var target, out int distance)) return;
        if (target != null) Fight(vo, target, now);
        else GoOn(distance, now);
    }

    /// <summary>False when there is nothing to do at all.</summary>
    bool ChooseTarget(BaseRoleVo vo, out ActionDisplay? target, out int distance)
    {
        // The order is a ranking: the chosen player, the first monster of the list on boss maps,
        // then the search by distance, whose limit depends on who is acting. The distance handed
        // back is the one to the leader, which GoOn needs; it stays 0 when nobody is followed.
        target = null;
        distance = 0;
        var map = MapParser.Instance;
        if (_display.AttackRoleDis is { } chosen && _display.GetAttackRoleState() == Attacking) target = chosen;
        else if (map.IsDarkBoss || map.IsWildBossMap || map.Is2_42) target = AppMap.Instance.monsterList is [var first, ..] ? first : null;
        else if (_display.IsRobot)
        {
            if (_display.MyFollowTarget is { } leader)
            {
                // A robot that follows anyone but the local player gets no decision at all: false
                // ends Update before Fight and GoOn.
                if (leader != AppMap.Instance.me) return false;
                distance = VectorUtils.GetTileDis(display, leader);
                // From 40 tiles on no enemy is sought; the target stays null, and GoOn walks to
                // the leader instead.
                if (distance < MAX_TILE_DISTANCE) target = FindNearestEnemyInMapRange(out _, MAX_TILE_DISTANCE);
            }
            else if (map.IsPvpSoloMap || map.IsKingWarMap || map.IsWildLeaderMap || map.IsFalseWildLeaderMap) target = FindNearestEnemyInMapRange(out _, WholeMap);
        }
        else if (isMe && FollowPoint is { } point)
        {
            distance = VectorUtils.GetTileDis(display, TileConstant.ToTile(point.X), TileConstant.ToTile(point.Y));
            if (distance <= MAX_TILE_DISTANCE) target = FindNearestEnemyInMapRange(out _, MAX_TILE_DISTANCE);
        }
        else target = FindNearestEnemyInMapRange(out _, huntingGround) ?? FindAssailant();
        // Charm overrules each choice above, even when its own target is null.
        if (vo.IsCharm) target = GetCharmTarget();
        return true;
    }

    /// <summary>
    /// Measured by the real clock, since AttackTime is compared with it; the decisions in Update
    /// use the game clock.
    /// </summary>
    bool IsUnderBlows => _display is MeDisplay me && Platform.Clocks.Real - me.AttackTime <= FightLasts;

    /// <summary>The ground of a quest's monsters is on this map, and the player still on the way there.</summary>
    bool IsOnWayToHunt => taskMonster is { monsterPos: var ground } && (uint)ground.Z == MapParser.Instance.MapId
        && VectorUtils.GetTileDis(display, (int)ground.X, (int)ground.Y) > HuntTiles;

    /// <summary>
    /// While none of a quest's monsters is there, the player does not stand still under the blows of the others. On the way others are left
    /// behind: new ones would keep coming.
    /// </summary>
    protected virtual ActionDisplay? FindAssailant()
    {
        // Reached only after the normal search has found nothing. It needs a quest monster on this
        // map, a blow within the last two seconds, and a player who is already within 30 tiles of
        // the hunting ground.
        if (taskMonster is not { } wanted || (uint)wanted.monsterPos.Z != MapParser.Instance.MapId || !IsUnderBlows || IsOnWayToHunt) return null;
        // IsPassedOver skips other monsters as long as taskMonster is set, so it is lifted for
        // this one search and must be put back before returning.
        taskMonster = null;
        var nearest = FindNearestEnemyInMapRange(out _, AssailantTiles);
        taskMonster = wanted;
        return nearest;
    }

    /// <summary>Where the team's leader is followed to.</summary>
    Vector3? FollowPoint => _display is MeDisplay me && me.FollowTarget != Vector3.Zero ? me.FollowTarget : null;

    void Fight(BaseRoleVo vo, ActionDisplay target, double now)
    {
        // Each round with a target restarts the five seconds after which GoOn sets out.
        m_FindEnemyLastTime = now;
        if (MapMode.StartAutoMove || isMe && GuideModel.Instance.IsShowGuide) return;
        if (isHalfAi && !CheckCanHalfAi()) return;
        // Nobody is struck from safe ground, into which a dash may have led.
        if (_display is MeDisplay { IsSafe: true } && target is RoleDisplay)
        {
            // A cut of 0 leads right up to the target's position, and so off the safe ground.
            MoveToAttackRange(target.Position, 0);
            return;
        }
        // Charmed or meditating players skip the skills and go straight to the basic attack.
        if (_canUseSkill && vo is { IsCharm: false, IsMeditation: false })
        {
            if (StepAside(target)) return;
            // NONE_USABLE has no case here: it falls through to the basic attack below.
            switch (_display.TryToUseSkill(target))
            {
                case RoleSkillControler.USED: return;
                case RoleSkillControler.CLIMBING:
                    MoveToAttackRange(target.Position, 0);
                    return;
                case RoleSkillControler.OUT_OF_REACH:
                    Approach(target);
                    return;
            }
        }
        // A skill that is already chosen and waiting holds the basic attack back; the player only
        // comes nearer meanwhile.
        if (!_display.HasChooseSkill() && _display.TryCommonAttack(target)) return;
        Approach(target);
    }

    void Approach(ActionDisplay target)
    {
        if (!display.IsJumping) MoveToAttackRange(target);
    }

    /// <summary>Two players on one tile part before they strike.</summary>
    bool StepAside(ActionDisplay target)
    {
        // At most one attempt a second, and none on stairs.
        if (display.IsStairs || curTime <= adjustPosTime || !AppMap.Instance.CheckRoleInSameTile(_display)) return false;
        display.GetTilePos(out ushort tx, out ushort ty);
        target.GetTilePos(out ushort ex, out _);
        // In range the player steps away from the enemy, out of range towards it. On tile 10 with
        // the enemy on 13, in range gives true == true, so left to tile 8; out of range gives
        // false == true, so right to tile 12.
        bool left = VectorUtils.IsInAttackRange(display, target.Position) == tx < ex;
        int aside = left ? -AsideTiles : AsideTiles;
        // If the first side is refused, the other is tried. Math.Max keeps the tile from going
        // negative: from tile 1, two to the left would be -1, which the cast to ushort would turn
        // into 65535.
        if (!display.MoveToTile((ushort)Math.Max(0, tx + aside), ty, null, false)) display.MoveToTile((ushort)Math.Max(0, tx - aside), ty, null, false);
        adjustPosTime = curTime + 1;
        return true;
    }

    /// <summary>Without an enemy: to the leader, to the quest's monster, to the open way.</summary>
    void GoOn(int distance, double now)
    {
        bool machine = _mePlayerVo is { isMachine: true };
        // A machine follows its leader's display, the local player the point set for the team; for
        // others this is null and the search below applies.
        if ((machine ? _display.MyFollowTarget?.Position : isMe ? FollowPoint : null) is { } leader)
        {
            // Within 15 tiles the follower stays where it is. It returns either way, so whoever
            // has a leader never wanders off to a quest or a barrier.
            if (distance < MAX_FOLLOW_DISTANCE || display.IsJumping) return;
            if (AutoRoad.intance.FindPath(display.Position, leader, FollowCut) is { } path) display.MoveByPath(path, null, true);
            return;
        }
        // Sets out after five seconds without an enemy, or at once when struck on the way to the
        // hunting ground, where stopping would only gather more monsters.
        if (now - m_FindEnemyLastTime > FIND_ENEMY_TIME || IsUnderBlows && IsOnWayToHunt && CheckCanHalfAi())
        {
            // Set into the future, so the next start comes after more than ten seconds, unless a
            // fight or a state that bars the AI sets the time anew.
            m_FindEnemyLastTime = now + FIND_ENEMY_TIME;
            if (taskMonster is { } wanted)
            {
                if ((uint)wanted.monsterPos.Z != MapParser.Instance.MapId)
                {
                    // A monster on another map cannot be walked to from here, so the quest itself
                    // is carried out.
                    if (TaskModel.Instance.GetTaskVoById(wanted.TaskId) is { } task) TaskUtil.DoTask(task);
                }
                else if (!display.IsJumping) WalkToPrey(wanted);
            }
            else if (!machine && huntingGround == WholeMap) MapControl.Instance.WhereEnemy();
        }
        // Can follow a walk begun just above; MoveToAttackRange then refuses if the player is
        // already running.
        if (isMe && MeVo.instance.monWave != 0 && !display.IsJumping && MapParser.Instance.GetCurrentOpenBarrier() is { } barrier)
            MoveToAttackRange(new Vector3(barrier.openPtX, barrier.openPtZ, 0), 0);
    }

    public void MoveToAttackRange(Vector3 position, int cut)
    {
        // A run in progress is not redirected, so a new goal counts only once the player has
        // stopped running.
        if (display.ActState == ActionState.RUN || !display.IsCanMove) return;
        AutoRoad.intance.MoveDislayToTarget(display, position, display.ActState == ActionState.CLIMB ? 0 : cut, null, false);
    }

    public virtual void MoveToAttackRange(ActionDisplay enemyDisplay)
    {
        // Does nothing in range. A firing spot is walked to exactly, while an enemy is approached
        // with a cut of 1.
        if (VectorUtils.IsInAttackRange(display, enemyDisplay.Position)) return;
        if (FiringSpot(enemyDisplay.Position) is { } spot) MoveToAttackRange(spot, 0);
        else MoveToAttackRange(enemyDisplay.Position, 1);
    }

    /// <summary>Whoever strikes from afar goes into the enemy's row, not up to the enemy.</summary>
    Vector3? FiringSpot(Vector3 enemy)
    {
        if (_display.FiringDistance is not (> 0 and var reach)) return null;
        float way = display.Position.X - enemy.X;
        // Keeps the present distance if it lies between half the reach and two tiles less than the
        // reach. A reach of 15 gives 7 to 13 tiles, as the division is whole. Math.Clamp throws
        // when the lower bound exceeds the upper, so a reach must be at least 3.
        float apart = Math.Clamp(MathF.Abs(way), reach / 2 * TileConstant.TILE_SIZE, (reach - 2) * TileConstant.TILE_SIZE);
        float side = way < 0 ? -apart : apart;
        // The side on which the player already stands comes first. If neither side is walkable and
        // free of a barrier, null makes the caller go up to the enemy.
        return Ground(side) ?? Ground(-side);

        Vector3? Ground(float aside) => MapParser.Instance.isCanMove(enemy.X + aside, enemy.Y) && !MapParser.Instance.IsBarred(enemy.X, enemy.X + aside)
            ? enemy with { X = enemy.X + aside } : null;
    }

    void WalkToPrey(TaskMonsterVo wanted) =>
        MoveToPosition((int)wanted.monsterPos.X, (int)wanted.monsterPos.Y, TaskUtil.ShortOfPrey(wanted.monsterId));

    public void MoveToPosition(int orgx, int orgy) => MoveToPosition(orgx, orgy, _display.FiringDistance / 2);

    void MoveToPosition(int orgx, int orgy, int apart)
    {
        // Being within the given number of tiles is enough. The cut is at least 1, even for
        // hand-to-hand fighters, whose firing distance is 0.
        if (VectorUtils.GetTileDis(display, orgx, orgy) > apart)
            MoveToAttackRange(new Vector3(TileConstant.ToPiexls(orgx), TileConstant.ToPiexls(orgy), 0), Math.Max(1, apart));
    }

    // The search for an enemy

    public ActionDisplay? FindNearestEnemyInMapRange(out bool isTaskMonster, int tileDis)
    {
        isTaskMonster = false;
        if (display.GetEnemyDisplay(null, true) is not { } candidates) return null;
        if (MapParser.Instance.IsCrossBoss && SystemSettingMode.Instance.sysAutoKillElite)
            for (int i = candidates.Count - 1; i >= 0; i--)
                if (candidates[i] is MonsterDisplay { SysMonsterVo.quality: EliteQuality }) candidates.RemoveAt(i);
        var found = FindNearestFromList(candidates, tileDis);
        isTaskMonster = taskMonster != null && found?.MonsterVo?.monsterId == taskMonster.monsterId;
        return found;
    }

    /// <summary>
    /// The limit shrinks to the best distance so far, and the comparison is strict. With a limit of
    /// 12 and targets at 12, 7 and 7, the first 7 wins: 12 is not below the limit, and a tie keeps
    /// the earlier one.
    /// </summary>
    public ActionDisplay? FindNearestFromList(List<ActionDisplay> list, int tileDis)
    {
        ActionDisplay? best = null;
        foreach (var target in list)
        {
            if (!target.isSence || target.ActState == ActionState.CLIMB || target.BaseRoleVo is null or { CurHp: 0 } || IsPassedOver(target)) continue;
            int distance = VectorUtils.GetTileDis(display, target);
            if (distance < tileDis) (best, tileDis) = (target, distance);
        }
        return best;
    }

    /// <summary>
    /// True means the target is skipped. On the first map monsters reach the default case, so
    /// neither the quest's choice nor the spared type applies there.
    /// </summary>
    bool IsPassedOver(ActionDisplay target) => target switch
    {
        RoleDisplay => !PlayerConst.CheckCanDamage(target),
        PetDisplay => !PlayerConst.CheckPetCanDamage(target),
        MonsterDisplay monster when !MapParser.Instance.IsFirstMap =>
            taskMonster != null && monster.MonsterVo?.monsterId != taskMonster.monsterId
            || _mePlayerVo is { isMachine: true } && monster.SysMonsterVo?.type == SparedByMachines,
        _ => false,
    };

    /// <summary>Players that the client drives come back to life after a while.</summary>
    public void CheckRobotAutoRelife()
    {
        if (_mePlayerVo is not { isMachine: true } || display.DeathTime == 0 || MapParser.Instance.MachineNotRelive) return;
        if (Platform.Clocks.Real - display.DeathTime < ReviveAfter) return;
        // Here the machine is removed instead of revived. Clearing DeathTime makes the next Update
        // return early, so Dispose is not scheduled twice.
        if (MapParser.Instance.IsFalseDarkBoss)
        {
            // Not while the actors are being walked through.
            display.DeathTime = 0;
            Platform.Timers.After(0, display.Dispose);
            return;
        }
        _mePlayerVo.CurHp = _mePlayerVo.Hp;
        RoleMode.Instance.ReLife((uint)(display.ID * 10));
        display.Relive();
    }

    public override void AddHudView(bool isDodge, bool isCrit, bool isParry, long cutHp, long curHp, Color32 color, HeadInfoItemType type, bool isMe, bool split)
    {
        base.AddHudView(isDodge, isCrit, isParry, cutHp, curHp, color, type, isMe, split);
        // The parameter isMe hides the field of the same name; this.isMe asks whether the
        // controller belongs to the local player.
        if (this.isMe) MeVo.instance.DataUpdate(MeVo.DataHpMpUpdate);
    }
}
