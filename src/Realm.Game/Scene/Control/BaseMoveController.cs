/*
 * Moves an actor frame by frame with coroutines of four kinds: a flight, the last flight of a
 * dying monster, a leap to a skill's target and a push along X. Flights change the height of
 * display.body and may shift the actor backwards, while leaps and pushes move the actor itself
 * through SetPos. Flights share _speedX, _speedY and _nowFloatMaxTime, which StartFloating reads
 * each frame, so a throw in mid-air changes the speed of the running flight. Leaps and pushes test
 * the way before each step.
 */
using System.Collections;

namespace Realm.Game.Scene.Control;

/// <summary>Told how fast an actor was pushed aside when it comes back to the ground.</summary>
public delegate void FloatEndCallback(float param);

/// <summary>Moves an actor other than by walking: pushes of skills, leaps to a target, being thrown into the air.</summary>
public class BaseMoveController(ActionDisplay owner) : BaseControler(owner)
{
    /// <summary>Units a second, each second, on the way up; twice that on the way down.</summary>
    public const float aY = 20;
    /// <summary>Upward speed that each throw adds.</summary>
    public const float floatSpeed = 10;
    /// <summary>Frames for which a body hangs at the top.</summary>
    public const int floatMaxTime = 2;
    /// <summary>
    /// Ceiling for the body's local height. A plain throw at speed 10 against 20 a second squared
    /// just reaches it: 10 * 10 / (2 * 20) = 2.5.
    /// </summary>
    const float Highest = 2.5f;

    public bool IsSmoothAngle;
    public bool _isFloating;
    public bool _isDeathFloating;
    /// <summary>
    /// Units a second. _speedX pushes against the facing and works only when above 0; _speedY is
    /// negative while falling.
    /// </summary>
    public float _speedX, _speedY;
    public int _nowFloatMaxTime;
    /// <summary>
    /// Handles of the running coroutines. deathRoutine is kept apart because StopAllRoutines must
    /// not cut it.
    /// </summary>
    CoroutineTask? task, routine, skillMoveRoutine, deathRoutine;

    public override bool IsEnabled
    {
        get => base.IsEnabled;
        // Switching on stops movement just as switching off does.
        set
        {
            base.IsEnabled = value;
            StopAllRoutines();
            // The display may be shown again as somebody who lives.
            Stop(ref deathRoutine);
        }
    }

    /// <summary>
    /// A flight that runs is not stopped: it reads the zero speed on its next frame, hangs if it
    /// has hang frames left, then falls.
    /// </summary>
    public override void Reset() => _speedX = _speedY = 0;

    public void SmoothAngleChange(Vector3 target) => display.LookAt(target);
    public void SmoothAngleChangeByAngle(int angle) { }

    // ---- in the air

    /// <summary>Writing true throws the actor up, or higher.</summary>
    public bool IsFloating
    {
        get => _isFloating;
        set
        {
            // Writing false does nothing. The flag goes down when StartFloating ends.
            if (value) Throw();
        }
    }

    void Throw()
    {
        display.BreakAction();
        display.Float();
        // Bosses fly a little higher: they are larger.
        if (display.MonsterVo?.SysMonsterVO is { quality: 3 }) _speedY += floatSpeed / 3;
        // A throw in mid-air earns its hang frames at the top again.
        _nowFloatMaxTime = 0;
        _speedY += floatSpeed;
        // A running flight only gets new speed. If the sum still points down it is turned round:
        // falling at -14 gives -4, then 4, while falling at -6 gives 4 at once.
        if (!_isFloating) DoFloatMove();
        else if (_speedY < 0) _speedY = -_speedY;
        // Sent after the speeds are added up, so the report holds this throw as well as what was
        // left of the last one.
        if (!MapParser.Instance.NeedSyn) return;
        float bodyY = display.body.Alive() ? MathF.Max(0, display.body.LocalPosition.Y) : 0;
        MapControl.Instance.SendSynHitFloat(display.ID, display.Type, display.GetDirect(), ActionState.FLOAT, display.Position, _speedX, _speedY, bodyY);
    }

    /// <param name="time">Hundredths of the speed upwards.</param>
    public void HitFly(int time, int hitBack)
    {
        if (_isFloating) return;
        // This must come before the two speeds are set: Throw adds floatSpeed to what is there,
        // and the lines below replace the sum.
        IsFloating = true;
        _speedY = time * aY / 2000;
        // The division is between whole numbers and drops the fraction: hitBack 1200 with time 500
        // gives 2. Time 0 is caught first because it cannot divide.
        _speedX = time == 0 ? 0 : hitBack / time;
    }

    /// <summary>Shows a throw that the server reported.</summary>
    public void SynFloat(Vector3 pos, float bodyY, float speedX, float speedY, int state, int direct)
    {
        // The place is taken over even when there is no body to lift.
        display.SetPos(pos.X, pos.Y);
        if (!display.body.Alive()) return;
        if (ActionMgr.GetAction(state) is { } action) display.PlayAction(action, true, true);
        display.ChangeDirect(direct);
        display.body.LocalPosition = display.body.LocalPosition with { Y = bodyY };
        (_speedX, _speedY) = (speedX, speedY);
        // Started directly and not through IsFloating, which would add speed and send the throw to
        // the server again.
        DoFloatMove();
    }

    public void DoFloatMove()
    {
        // Two routines on one body would each add their step in every frame, so the earlier flight
        // goes first. The speeds stay as they are.
        StopFloating();
        _isFloating = true;
        task = CoroutineManager.StartCoroutine(StartFloating(null));
    }

    public IEnumerator StartFloating(FloatEndCallback? floatEndCallback)
    {
        // The huge starting height lets the loop run once for a body that still stands at rest.
        float rest = display.OrignalLocalPos.Y, height = float.MaxValue;
        while (display.body.Alive() && height > rest)
        {
            float dt = Platform.Clocks.Delta;
            var at = display.body.LocalPosition;
            height = at.Y + _speedY * dt;
            // Three phases: rising loses 20 a second, the top holds for floatMaxTime frames,
            // falling gains 40 a second. In a hang frame the step just added to the height is
            // taken back, and the speed stays unchanged.
            if (_speedY > 0) _speedY -= aY * dt;
            else if (_nowFloatMaxTime < floatMaxTime)
            {
                _nowFloatMaxTime++;
                height -= _speedY * dt;
            }
            else _speedY -= 2 * aY * dt;
            // Landing exactly on the rest height is what ends the loop. At the ceiling the speed
            // drops to 0, so the hang begins on the next frame.
            if (height < rest) height = rest;
            else if (height > Highest) (height, _speedY) = (Highest, 0);
            if (_speedX > 0)
            {
                var place = display.Position;
                // The sign is the reverse of the one in Movement_: a mirrored actor is pushed
                // towards +X, others towards -X.
                display.SetPos(place.X + _speedX * dt * (display.IsMirror ? 1 : -1), place.Y);
            }
            display.body.LocalPosition = at with { Y = height };
            yield return null;
        }
        // Reached on landing and also when the body is gone. The death flag is read before it is
        // cleared, so a dying monster does not go back to idling.
        if (display.ActState == ActionState.FLOAT && !_isDeathFloating) display.Idel();
        _isFloating = _isDeathFloating = false;
        _speedY = 0;
        // The callback needs the sideways speed, so it is cleared only afterwards.
        floatEndCallback?.Invoke(_speedX);
        _speedX = 0;
        task = null;
    }

    /// <summary>The last flight of some monsters: low, and far back.</summary>
    public void DeathFloating(FloatEndCallback? floatEndCallback)
    {
        (_speedX, _speedY, _nowFloatMaxTime) = (8, 2, 0);
        // An earlier flight would move the same body and, on landing, clear the flags set below.
        if (_isFloating) StopAllRoutines();
        _isFloating = _isDeathFloating = true;
        // With its own handle the flight outlives StopAllRoutines; setting IsEnabled ends it.
        deathRoutine = CoroutineManager.StartCoroutine(StartFloating(floatEndCallback));
    }

    public void StopFloating() => Stop(ref task);

    // ---- to the target of a skill

    public void StartSkillMove(Vector3 point, SysSkillBaseVo vo, string? action)
    {
        if (vo.moveSkillType == 0) return;
        // One leap at a time. A skill with moveSkillType 0 returns above and leaves a running leap
        // alone.
        StopSkillMove();
        skillMoveRoutine = CoroutineManager.StartCoroutine(SkillMove(point, vo, action));
    }

    IEnumerator SkillMove(Vector3 point, SysSkillBaseVo vo, string? action)
    {
        // The first parameter is in milliseconds; without one the leap is done after a single
        // frame.
        float moveTime = vo.moveSkillParam is [var time, ..] ? time * 0.001f : 0;
        double startTime = Platform.Clocks.Game;
        var start = display.Position;
        // For a target on the same tile the actor stays put, but the time still passes and the
        // follow-up skill is still used.
        var way = MapParser.Instance.IsSameTile(start.X, start.Y, point.X, point.Y) ? Vector3.Zero : point - start;
        float t;
        do
        {
            yield return null;
            // Capping at moveTime makes the last step end on the point itself. Each place is
            // worked out from the start: after 150 of 300 ms it is halfway, whether or not earlier
            // steps were blocked.
            t = MathF.Min((float)(Platform.Clocks.Game - startTime), moveTime);
            var next = start + way * (moveTime > 0 ? t / moveTime : 1);
            if (IsFree(start, next)) display.SetPos(next.X, next.Y);
        } while (t < moveTime);
        // The follow-up is used even if the way was blocked. Skill id 0 means that the action has
        // none.
        if (!string.IsNullOrEmpty(action) && display.GetSkillIdByAction(action) is not 0 and var skill) display.UseSkillForce(skill);
    }

    public void StopSkillMove() => Stop(ref skillMoveRoutine);

    static bool IsFree(Vector3 from, Vector3 to) =>
        !VectorUtils.CheckStopArea(from.X, from.Y, to.X, to.Y, out _, out _) && IsGround(from, to);

    /// <summary>No skill carries its caster out of the fight.</summary>
    static bool IsGround(Vector3 from, Vector3 to) => MapParser.Instance.isCanMove(to.X, to.Y) && !MapParser.Instance.IsBarred(from.X, to.X);

    // ---- pushes

    /// <param name="time">Seconds; 0 goes there at once.</param>
    /// <param name="movement">Forward; negative goes back.</param>
    /// <param name="moveType">2 goes out and comes back.</param>
    public void Movement(float delay, float time, float movement, int moveType) =>
        routine = CoroutineManager.StartCoroutine(Movement_(delay, time, movement, moveType, false));

    IEnumerator Movement_(float delay, float time, float movement, int moveType, bool isReturn)
    {
        // Read before the delay, so a turn during the wait does not change the direction of the
        // push.
        float forward = display.IsMirror ? -1 : 1;
        if (delay > 0) yield return new WaitSeconds(delay);
        bool andBack = moveType == 2;
        // The way out gets half the time. The way back arrives with its own share and must not be
        // halved again.
        if (andBack && !isReturn) time /= 2;
        float startX = display.Position.X;
        var target = display.Position + new Vector3(forward * movement, 0, 0);
        double startTime = Platform.Clocks.Game, curTime = startTime;
        if (time > 0)
        {
            float speed = MathF.Abs(movement) / time;
            while (Platform.Clocks.Game - startTime < time)
            {
                yield return null;
                double now = Platform.Clocks.Game;
                var from = display.Position;
                // The step covers the time since the last successful move. At 8 units a second,
                // 0.1 s spent before a wall adds 0.8 to the next step, and Towards keeps it from
                // passing the target.
                var next = Towards(from, target, speed * (float)(now - curTime));
                // Before a wall it waits: the way may open.
                if (VectorUtils.CheckStopArea(from.X, from.Y, next.X, next.Y, out _, out _)) continue;
                if (!IsGround(from, next)) break;
                display.SetPos(next.X, next.Y);
                curTime = now;
            }
        }
        else
        {
            // All in one frame, but tile by tile, so that an obstacle in between is found and the
            // actor stops before it.
            while (display.Position is var from && (from.X != target.X || from.Y != target.Y))
            {
                var next = Towards(from, target, TileConstant.TILE_SIZE);
                if (!IsFree(from, next)) break;
                display.SetPos(next.X, next.Y);
            }
        }
        if (!andBack) yield break;
        if (isReturn)
        {
            display.ChangeDirect(display.IsMirror ? Directions.Right : Directions.Left);
            yield break;
        }
        // A shorter way out needs less time back. Of 4 units in 0.5 s only 2 were made: backTime
        // is 0.25, the wait lasts until 0.75, and the whole still takes 1 s.
        float away = MathF.Abs(display.Position.X - startX), backTime = movement == 0 ? 0 : away / MathF.Abs(movement) * time;
        while (Platform.Clocks.Game - startTime < time + (time - backTime)) yield return null;
        // Facing the start makes forward point home, so the return can pass a positive distance.
        // At its end the actor turns round once more.
        display.ChangeDirect(startX > display.Position.X ? Directions.Right : Directions.Left);
        yield return Movement_(0, backTime, away, 2, true);
    }

    static Vector3 Towards(Vector3 from, Vector3 target, float length)
    {
        var way = target - from;
        float distance = way.Length();
        // Never goes past the target, and a distance of 0 is not divided by.
        return distance <= length || distance == 0 ? target : from + way / distance * length;
    }

    public void StopMoveMent() => Stop(ref routine);

    static void Stop(ref CoroutineTask? running)
    {
        // Clearing the handle makes a second stop harmless.
        if (running is { } stopped) CoroutineManager.StopCoroutine(stopped);
        running = null;
    }

    public void StopAllRoutines()
    {
        // The death flight is left out on purpose of its separate handle: see deathRoutine.
        StopFloating();
        StopMoveMent();
        StopSkillMove();
    }

    // ---- death

    public virtual void DoDeath()
    {
        // Only the push ends here; a flight goes on, so the body still comes down.
        StopMoveMent();
        display.Death();
        display.ShowFootShadow(false);
        display.SetFootShowdowVisible(false);
    }
}
