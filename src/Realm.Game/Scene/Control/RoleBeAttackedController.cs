/*
 * Turns a hit into a stagger and a short slide. BeAttacked first breaks off what the player was
 * doing, then plays the reaction and hands the push to MoveTo, which only stores start, goal and
 * time; Update carries the slide out frame by frame. _isMoving tells whether those stored values
 * count, and StopMove ends a slide by clearing it.
 */
namespace Realm.Game.Scene.Control;

/// <summary>How a player reacts to being hit: it staggers and slides back. It is never thrown into the air here.</summary>
public class RoleBeAttackedController(ActionDisplay owner) : BaseBeAttackedController(owner)
{
    const float SlideShare = 0.125f;

    bool _isMoving;
    double _startMovingTime;
    float _movingTime, _dis;
    Vector3 _dest, _start;

    public override void BeAttacked(ActionVo actionVo)
    {
        bool me = display == AppMap.Instance.me;
        if (me) AutoRoad.intance.Hold();
        StopCollect();
        actionVo.Target = display.transform;
        if (me)
        {
            display.CheckBreak();
            BuffMode.Instance.AwakeAfterBeAttack(display, true);
        }
        // The interruptions above apply to each hit, even one that causes no stagger or finds the
        // player climbing or floating.
        if (!CheckHurtStiff(actionVo.SkillId, actionVo.isFollow) || display.ActState is ActionState.CLIMB or ActionState.FLOAT) return;
        React(ActionState.NAME_HURT1);
        bool synchronised = MapParser.Instance.NeedSyn;
        var from = display.Position;
        // A destination equal to the present position means a hit without a push: only the stagger
        // is reported.
        if (from == actionVo.HurtDestination)
        {
            if (synchronised) MapControl.Instance.SendSynBeAttack(display.ID, display.Type, display.GetDirect(), ActionState.HURT1);
            return;
        }
        // The slide takes an eighth of the animation: 0.8 s of stagger gives 0.1 s of sliding.
        float time = display.GetAnimationLength(ActionState.HURT1) * SlideShare;
        MoveTo(time, actionVo.HurtDestination);
        if (synchronised) MapControl.Instance.SendSynHitBack(display.ID, display.Type, display.GetDirect(), ActionState.HURT1, time, from, actionVo.HurtDestination);
    }

    public void StopCollect()
    {
        if (display == AppMap.Instance.me && CollectMode.Instance.IsCollecting()) CollectMode.Instance.CollectOut();
    }

    public Vector3 GetMoveEndPosition() => _isMoving ? _dest : display.Position;

    public override void MoveTo(float time, Vector3 dest)
    {
        _isMoving = true;
        _startMovingTime = Platform.Clocks.Game;
        _movingTime = time;
        _dest = dest;
        _start = display.Position;
        // Update multiplies the elapsed share by this distance. With a distance of 2 and 0.1 s,
        // the goal is reached after 0.05 s.
        _dis = Vector3.Distance(_start, dest);
    }

    public override void StopMove() => _isMoving = false;

    public override void Update(float deltaTime)
    {
        if (!_isMoving) return;
        float elapsed = (float)(Platform.Clocks.Game - _startMovingTime);
        // A moving time of 0 ends here, before the division below.
        if (elapsed >= _movingTime)
        {
            display.SetPos(_dest.X, _dest.Y);
            StopMove();
            return;
        }
        // The farther the push, the sooner most of it is done.
        var p = Vector3.Lerp(_start, _dest, Math.Clamp(elapsed * _dis / _movingTime, 0, 1));
        // A blocked point is left out: the player stays put for that frame while the slide's time
        // runs on.
        if (MapParser.Instance.isCanMove(p.X, p.Y)) display.SetPos(p.X, p.Y);
    }
}
