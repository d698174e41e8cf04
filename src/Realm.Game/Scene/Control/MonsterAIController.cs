/*
 * Decides what a monster does next. InitControler turns the monster's table row into ranges,
 * speeds and skill weights, and Update then sifts out the cases in which it may not think, such as
 * a synchronised map, vertigo or a turn in progress. What passes goes to a pending extra behaviour
 * or else to Think, which chooses lockEnemy and tries a step after a skill, then an attack, then
 * movement. Chase does the moving through CurrentStatus: patrol turns to pursuit on sight, pursuit
 * to going home when sight is lost, and going home to pursuit or patrol. HasUseSkill and
 * HasUseSkillTime carry the state between a strike and the step after it.
 */
namespace Realm.Game.Scene.Control;

public enum MonsterStatus
{
    /// <summary>Patrols.</summary>
    STATUS_CRUISE,
    /// <summary>Chases.</summary>
    STATUS_ZHUIJI,
    /// <summary>Goes home.</summary>
    STATUS_FANHUI,
}

/// <summary>How a monster chooses among its skills.</summary>
public enum MonsterAi { AI_NORMAL, AI_ORDER, AI_PROBABILITY }

/// <summary>
/// What a monster does on maps that the server does not move: patrols around its place of birth, notices an enemy, chases it along
/// its own row, fights, and goes home when the enemy escapes.
/// </summary>
public partial class MonsterAIController(ActionDisplay owner) : BaseAIController(owner)
{
    const int BossQuality = 3;
    const float WidestAttackRange = 10;
    const double GTH_TIME = 0.8;
    const double _AttackRunTimeInterval = 0.6;
    const float SearchRange = 1000;

    // What kind of monster it is
    const int Bystander = 2, Lurker = 4, Coward = 5, Runaway = 6, Circler = 9;

    // Extra behaviours
    const uint AtHp = 1, UsesSkill = 1;

    MonsterVo? monsterVo;
    MonsterAi _ai;
    int[] _probability = [];
    int _totalProbability;
    bool _isBoss;
    /// <summary>
    /// Starts at the widest value and only shrinks in InitControler, to the smallest spacing among
    /// the learned skills. Chase stops approaching inside it.
    /// </summary>
    float _attackRange = WidestAttackRange;
    /// <summary>
    /// Negative infinity lets the first call of Think pass its waiting time.
    /// </summary>
    double _attackAccuracy, _lastAccuracyTime = double.NegativeInfinity;
    /// <summary>
    /// The two cruise values are offsets from _bornPoint.X, the left one zero or below and the
    /// right one zero or above.
    /// </summary>
    float cruiseLeft, cruiseRight, _sightRange, _trackRange, _attackMovePro;
    ActionDisplay? lockEnemy;
    Vector3 _bornPoint;
    MonsterStatus _currentStatus;
    /// <summary>
    /// Where the enemy and the monster stood at the last pursuit step. Chase compares them with the
    /// present places to see whether either has moved.
    /// </summary>
    Vector3 _lastZhuiJiPoint, _lastMePoint;
    double _lastAttackRunTime;
    double _lastAngryTime;
    float _angrySpeed, _myMoveSpeed;
    double _angryLast;
    bool isAngry, _hasFindEnermy;
    /// <summary>A skill was asked for and begins once the monster has turned round.</summary>
    public bool _isTurningArround;
    /// <summary>
    /// Zero means that the sign is not showing, otherwise the game time at which it appeared.
    /// </summary>
    double _startGTHTime;
    float lifeTime;
    uint[][] aiList = [];
    /// <summary>
    /// Arrays are compared by reference here, so two entries with the same numbers still count as
    /// two behaviours.
    /// </summary>
    readonly HashSet<uint[]> aiListActived = [];
    uint[]? curExtAiBehaviour;
    readonly Damage damage = new();

    MonsterDisplay Monster => (MonsterDisplay)display;

    /// <summary>
    /// The present position becomes the centre of patrol and tracking, so the display must stand at
    /// its place of birth before this call. Without a table row the defaults stay, and Update does
    /// nothing either.
    /// </summary>
    public override void InitControler()
    {
        _bornPoint = display.Position;
        monsterVo = Monster.MonsterVo;
        BaseRoleVo = monsterVo;
        if (monsterVo?.SysMonsterVO is not { } row) return;
        aiList = row.ai_list;
        _ai = (MonsterAi)row.ai;
        _isBoss = row.quality == BossQuality;
        _attackAccuracy = row.attackAccuracy / 1000.0;
        // Hundredths in the table: a cruise_range of 300 lets it patrol from 3 left to 3 right of
        // its birth point.
        cruiseRight = row.cruise_range / 100f;
        cruiseLeft = -cruiseRight;
        _sightRange = row.sight_range / 100f;
        _trackRange = row.track_range / 100f;
        // Ten-thousandths: 2500 gives a chance of 0.25 to step nearer after a skill.
        _attackMovePro = row.attackMovePro / 10000f;
        _angrySpeed = row.angry_speed;
        _angryLast = row.angry_last / 1000.0;
        if (_ai == MonsterAi.AI_PROBABILITY)
        {
            var weights = SkillWeights(row);
            _probability = new int[weights.Count];
            // Stores running totals, not single weights: 30 and 70 become 30 and 100, and
            // _totalProbability ends at 100.
            for (int i = 0; i < weights.Count; i++) _probability[i] = _totalProbability += weights[i].weight;
        }
        foreach (uint id in display.LearnedSkills ?? [])
            if (BaseDataMgr.instance.GetSysSkillBaseVo(id) is { } skill) _attackRange = MathF.Min(_attackRange, skill.mon_spacing / 1000f);
        if (MapParser.Instance.NeedSyn && monsterVo.InitBuffList is { Count: > 0 } buffs) BuffMode.Instance.BuffListChange(display, buffs);
    }

    /// <summary>Pairs of a skill and its weight, from a text like "[30001,30],[30002,70]".</summary>
    public static List<(uint skill, int weight)> SkillWeights(SysMonsterVo row)
    {
        List<(uint, int)> list = [];
        // Only the outermost brackets are trimmed, because the split uses up the inner ones. A
        // pair that does not parse is left out, so an empty text gives an empty list.
        foreach (string pair in row.skill_ids.TrimStart('[').TrimEnd(']').Split("],["))
            if (pair.Split(',') is [var skill, var weight, ..] && uint.TryParse(skill, out uint id) && int.TryParse(weight, out int share)) list.Add((id, share));
        return list;
    }

    /// <summary>
    /// Forgets the extra behaviours already used, so that they can begin again in the next life.
    /// The birth point and the values read from the row stay as InitControler left them.
    /// </summary>
    public override void Reset()
    {
        bFadingOut = bRuning = false;
        lifeTime = 0;
        monsterVo = Monster.MonsterVo;
        BaseRoleVo = monsterVo;
        curExtAiBehaviour = null;
        nextTime = bombTime = 0;
        aiListActived.Clear();
    }

    public MonsterStatus CurrentStatus
    {
        get => _currentStatus;
        set
        {
            _currentStatus = value;
            // Going home counts as cruising here; only pursuit passes false.
            Monster.ChangeCruiseState(value != MonsterStatus.STATUS_ZHUIJI);
        }
    }

    public override void Update(float deltaTime)
    {
        if (monsterVo is not { SysMonsterVO: { } row } vo) return;
        // Tested before the guide, story and synchronisation checks, so a self-bomber walks and
        // explodes whatever those say.
        if (vo.callType.type == MonsterCallType.selfBomb)
        {
            WalkAndExplode();
            return;
        }
        if (GuideModel.Instance.IsShowGuide || StoryMode.HoldsPlayer) return;
        // Stands before the test for zero health, so it still runs for a monster that has just
        // died.
        TriggerHPChangeCG();
        if (row.type == Bystander || vo.CurHp == 0 || vo.NoAi) return;
        Monster.SpeakWordByState();
        if (vo.isProtectTaskNpc)
        {
            DoProtectLogic(deltaTime);
            return;
        }
        // The server moves monsters on synchronised maps, so lifetime, shield and all thinking
        // below are left out there.
        if (MapParser.Instance.NeedSyn) return;
        if (row.expire > 0)
        {
            lifeTime += deltaTime;
            // The cast drops the fraction: with an expire of 10 the count reads 9 right after the
            // start, and death comes once lifeTime has passed 9.
            int left = (int)(row.expire - lifeTime);
            Monster.CountDownLeftTime(left);
            if (left < 1) display.DoDeath();
        }
        TriggerShield();
        switch (row.type)
        {
            // Unlike the two cases below, this one goes on to the fighting code. Clearing
            // HasUseSkill makes StepAfterSkill answer false, so no extra step disturbs the
            // circling.
            case Circler:
                circle();
                HasUseSkill = false;
                break;
            case Coward:
                Flee();
                return;
            case Runaway:
                RunToPointLogic();
                return;
        }

        // Nobody strikes a hero who has to stand still until the count is over, or who is reading what somebody says.
        if (!MonsterMgr.CanSetAi || MapMode.HoldsEverybody || NpcDialogView.Instance.IsOpened || CopyClearManager.Instance.HasOvered || _isTurningArround || !IsAi || vo.IsVertigo || vo.isNoUseSkill) return;
        // Decisions are made only from standing or running, so a skill or hurt animation in
        // progress is not cut short.
        if (display.bStiff || display.ActState is not (ActionState.IDLE or ActionState.RUN)) return;
        // A chosen behaviour is kept over several calls until its skill begins or proves
        // impossible, and Think does not run while it waits.
        curExtAiBehaviour ??= getAiBehaviour();
        if (curExtAiBehaviour == null) Think(vo, row);
        // A skill that does not exist will not begin later either.
        else if (doAiBehaviour(curExtAiBehaviour) is BaseSkillControler.OK or BaseSkillControler.NOSKILL or < 0) curExtAiBehaviour = null;
    }

    void Think(MonsterVo vo, SysMonsterVo row)
    {
        double now = Platform.Clocks.Game;
        if (_startGTHTime != 0 && now - _startGTHTime >= GTH_TIME)
        {
            Monster.SetGTHVisible(false);
            _startGTHTime = 0;
        }
        // _myMoveSpeed is the speed without the bonus, as GeneralAngryParam noted it.
        if (isAngry && now - _lastAngryTime >= _angryLast) display.ChangeMoveSpeed(_myMoveSpeed);
        // Measured against the enemy of the previous decision and ahead of the waiting time below,
        // so that the monster halts as soon as it is near enough and not only at its next
        // decision.
        bool inRange = lockEnemy is { HasObject: true } && VectorUtils.IsInAttackRange(display, lockEnemy.Position);
        if (inRange) display.StopMove();
        // Limits how often it decides: an attackAccuracy of 500 leaves at least 0.5 between two
        // decisions. Chase sets the same time again when it starts a pursuit or a patrol step.
        if (now - _lastAccuracyTime < _attackAccuracy) return;
        _lastAccuracyTime = now;

        lockEnemy = vo.IsCharm ? GetCharmTarget() : FindNearestEnemyInMapRange(null);
        if (lockEnemy is not { } target) return;
        bool sight = isEnermyInMySight(target);
        if (StepAfterSkill(target, sight, inRange)) return;
        // A zero time with the monster idle means that its step was ordered earlier and is over.
        // Clearing the flag here means it need not depend on SteppedAfterSkill alone.
        if (HasUseSkillTime == 0) HasUseSkill = false;
        // A lurker that is still transparent may not strike; it must first go for the enemy, which
        // reveals it.
        if (sight && !(row.type == Lurker && Monster.isTransparent) && Attack(vo, target)) return;
        if (display.MoveSpeed != 0 && !vo.IsNoMove && display.ActState is ActionState.IDLE or ActionState.RUN) Chase(target, sight, inRange, now);
    }

    /// <summary>Having struck, it sometimes comes nearer before it strikes again. Answers whether that is all for now.</summary>
    bool StepAfterSkill(ActionDisplay target, bool sight, bool inRange)
    {
        if (!HasUseSkill) return false;
        // While it runs, the answer is true and Think stops there. An idle monster whose time is
        // already zero gets false and may attack again.
        if (display.ActState != ActionState.IDLE || HasUseSkillTime == 0) return display.ActState == ActionState.RUN;
        HasUseSkillTime = 0;
        // Zero stands for no step, either because the enemy is out of sight or because the roll
        // failed. The monster then spends this decision and is free to attack at the next.
        var goal = sight && Platform.Random.NextSingle() <= _attackMovePro ? GetCanGoDest(display.Position, target.Position) : Vector3.Zero;
        if (goal == Vector3.Zero)
        {
            HasUseSkill = false;
            return true;
        }
        if (!inRange) display.MoveStep(goal.X, goal.Y, 0);
        display.SetMoveEndCall(SteppedAfterSkill, goal.X, goal.Y);
        Reveal();
        return true;
    }

    void SteppedAfterSkill(BaseDisplay display) => HasUseSkill = false;

    /// <summary>One that lurks shows itself when it goes for somebody.</summary>
    void Reveal()
    {
        if (monsterVo?.SysMonsterVO?.type == Lurker && Monster.isTransparent) Monster.isTransparent = false;
    }

    void Chase(ActionDisplay target, bool sight, bool inRange, double now)
    {
        var me = display.Position;
        var enemy = target.Position;
        var goal = sight ? GetCanGoDest(me, enemy) : Vector3.Zero;
        switch (CurrentStatus)
        {
            case MonsterStatus.STATUS_CRUISE when sight:
                if (goal == Vector3.Zero) return;
                StepTo(goal, inRange);
                // Anger and the sign belong to the first discovery only; later sightings go
                // straight to the pursuit.
                if (!_hasFindEnermy)
                {
                    _hasFindEnermy = true;
                    GeneralAngryParam(null);
                    Monster.SetGTHVisible(true);
                    _startGTHTime = now;
                }
                _lastZhuiJiPoint = enemy;
                _lastMePoint = me;
                _lastAccuracyTime = now;
                Reveal();
                CurrentStatus = MonsterStatus.STATUS_ZHUIJI;
                break;
            case MonsterStatus.STATUS_CRUISE:
                // Waits until the last patrol leg is finished before it draws another point.
                if (display.ActState != ActionState.IDLE) return;
                if (GetPointInCruise() is var point && point != Vector3.Zero) display.MoveStep(point.X, point.Y, 0);
                _lastAccuracyTime = now;
                break;
            // Orders a new step only if the enemy or the monster has moved since the last one. If
            // both stand still, the next case decides.
            case MonsterStatus.STATUS_ZHUIJI when Moved(_lastZhuiJiPoint, enemy) || Moved(_lastMePoint, me):
                // Keeps more than 0.6 between two pursuit orders, however often the enemy shifts.
                if (now - _lastAttackRunTime <= _AttackRunTimeInterval) return;
                if (!sight)
                {
                    GoHome();
                    return;
                }
                // Near enough to strike. The range grows with the size of the model: 1.5 at a
                // scale of 2 gives 3, and Abs keeps it positive for a negative scale.
                if (VectorUtils.Distance(me.X, me.Y, enemy.X, enemy.Y) < _attackRange * MathF.Abs(display.transform?.LocalScale.X ?? 1)) return;
                if (goal != Vector3.Zero)
                {
                    // Noted only when a step is really ordered, so an enemy that shifted while in
                    // range still counts as moved next time.
                    if (!inRange) _lastZhuiJiPoint = enemy;
                    StepTo(goal, inRange);
                }
                _lastMePoint = me;
                _lastAttackRunTime = now;
                break;
            case MonsterStatus.STATUS_ZHUIJI:
                if (!sight && display.ActState == ActionState.IDLE) GoHome();
                break;
            // Seeing an enemy on the way home resumes the pursuit at once, without anger or sign.
            case MonsterStatus.STATUS_FANHUI when sight:
                if (goal == Vector3.Zero) return;
                StepTo(goal, inRange);
                _lastZhuiJiPoint = enemy;
                _lastMePoint = me;
                CurrentStatus = MonsterStatus.STATUS_ZHUIJI;
                break;
            // Idle means that the walk home has ended, so patrol begins again.
            case MonsterStatus.STATUS_FANHUI when display.ActState == ActionState.IDLE:
                CurrentStatus = MonsterStatus.STATUS_CRUISE;
                break;
        }

        static bool Moved(Vector3 before, Vector3 now) => before.X != now.X || before.Y != now.Y;
    }

    void StepTo(Vector3 goal, bool inRange)
    {
        if (!inRange) display.MoveStep(goal.X, goal.Y, 0);
    }

    void GoHome()
    {
        display.MoveStep(_bornPoint.X, _bornPoint.Y, 0);
        CurrentStatus = MonsterStatus.STATUS_FANHUI;
    }

    // Whom it fights, and what it sees

    ActionDisplay? FindNearestEnemyInMapRange(SysSkillBaseVo? skill)
    {
        if (monsterVo is not { } vo) return null;
        if (vo.HatredValues.Count > 0)
        {
            // Only the first entry is tried. If its bearer is gone or dead it is dropped, one
            // entry for each call, and the nearest enemy serves this time.
            if (Find(vo.HatredValues[0]) is { BaseRoleVo.CurHp: > 0 } hated) return hated;
            vo.HatredValues.RemoveAt(0);
        }
        var target = display.FindNearestEnemy(SearchRange, skill);
        if (target != null && vo.isHaveHatred && vo.HatredValues.Count == 0) vo.AddHatred(target, 0, true);
        return target;

        static ActionDisplay? Find(Hatred hatred)
        {
            var me = AppMap.Instance.me;
            if (hatred.type == DisplayType.ROLE && me?.ID == hatred.id) return me;
            if (hatred.type == DisplayType.PET && me?.GetPetDisplay(hatred.id) is { } pet && pet.ID == hatred.id) return pet;
            return AppMap.Instance.GetDisplay(hatred.id.ToString(), hatred.type) as ActionDisplay;
        }
    }

    bool isEnermyInMySight(ActionDisplay target)
    {
        var (me, enemy) = (display.Position, target.Position);
        if (!target.IsJumping && !VectorUtils.IsInLine(enemy.Y, me.Y, 0.5f)) return false;
        // The tracking limit runs from the birth point to the enemy, not to the monster. With a
        // track range of 8 and a sight range of 5, an enemy 4 away but 9 from the birth point is
        // not seen, which ends a pursuit.
        return VectorUtils.Distance(_bornPoint.X, _bornPoint.Y, enemy.X, enemy.Y) <= _trackRange && VectorUtils.Distance(me.X, me.Y, enemy.X, enemy.Y) <= _sightRange;
    }

    /// <summary>How far it can walk towards somebody on its own row.</summary>
    static Vector3 GetCanGoDest(Vector3 source, Vector3 dest)
    {
        var goal = dest with { Y = source.Y };
        int row = TileConstant.ToTile(source.Y), from = TileConstant.ToTile(source.X), to = TileConstant.ToTile(goal.X), step = Math.Sign(to - from);
        // Looks one tile ahead at a time. From tile 10 to 14 with 13 blocked, it returns the place
        // of tile 12. On the same tile the loop does not run and the goal is returned as it is.
        for (int x = from; x != to; x += step)
            if (!MapParser.Instance.isCanMoveByTile(x + step, row)) return new(TileConstant.ToPiexls(x), TileConstant.ToPiexls(row), source.Z);
        return goal;
    }

    /// <summary>A point to patrol to. What proves out of reach narrows the patrol for good.</summary>
    Vector3 GetPointInCruise()
    {
        var me = display.Position;
        for (int tries = 0; tries < 5; tries++)
        {
            float r = cruiseLeft + (cruiseRight - cruiseLeft) * Platform.Random.NextSingle();
            if (AutoRoad.intance.GetAstar().checkCanGo(me.X, me.Y, _bornPoint.X + r, _bornPoint.Y)) return _bornPoint with { X = _bornPoint.X + r };
            // The failed offset becomes the new limit on its side: from -3 to 3, a failure at 2
            // leaves -3 to 2 for later draws. After five failures the answer is zero and Chase
            // stays put.
            if (r >= 0) cruiseRight = r;
            else cruiseLeft = r;
        }
        return Vector3.Zero;
    }

    // Extra behaviours: each begins once in a life

    uint[]? getAiBehaviour()
    {
        foreach (uint[] entry in aiList)
        {
            // An entry needs at least four numbers: the trigger, the health share, the kind of
            // action and its argument. Others are passed over, and the first match in table order
            // wins.
            if (entry is not [AtHp, var share, _, _, ..] || aiListActived.Contains(entry)) continue;
            // The share is in ten-thousandths of full health: 5000 with an Hp of 1000 triggers at
            // 500 or below.
            if (monsterVo!.CurHp > share * 0.0001 * monsterVo.Hp) continue;
            // Marked when chosen, not when the skill begins, so a behaviour that cannot be carried
            // out is not chosen again.
            aiListActived.Add(entry);
            return entry;
        }
        return null;
    }

    /// <summary>
    /// Any other kind gives -1, which Update takes as finished.
    /// </summary>
    int doAiBehaviour(uint[] entry) => entry[2] == UsesSkill ? TryToUseSpecialSkill(entry[3], true) : -1;

    /// <summary>
    /// Called on the first sight of an enemy and after a hit that displaces the monster. It renews
    /// the time of anger and takes the base from MonsterVo.Speed, not from the display's present
    /// speed.
    /// </summary>
    public override void GeneralAngryParam(ActionVo? action)
    {
        isAngry = true;
        _lastAngryTime = Platform.Clocks.Game;
        _myMoveSpeed = monsterVo?.Speed ?? 0;
        display.ChangeMoveSpeed(_angrySpeed + _myMoveSpeed);
    }

    // No monster drops anything before it dies; scripts can let it.
    public bool CheckDropType => false;
    public void CheckHurtDrop() { }
    public List<PGoodsSimple> GetDropItems() => [];
}
