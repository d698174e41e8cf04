/*
 * Moves a story's actors and keeps what a story wants of the camera. StoryRoleMove starts by
 * running and facing its target, then each Step brings Owner nearer until it stands there idle.
 * StoryCameraMove only stores a target, a followed object and flags for MyCamera to use. Both
 * replace a speed of zero or less when they start.
 */
using Realm.Engine.Models;

namespace Realm.Game.Modules.Story.Actions;

/// <summary>On the model of an actor: its blows hurt nobody.</summary>
public sealed class StoryRoleEvent : Component
{
    public void checkDamanage() { }
}

/// <summary>On a model: walks it to a point.</summary>
public sealed class StoryRoleMove : Component
{
    const float UsualSpeed = 4, Thousandth = 0.001f;

    public Vector3 TargetPos;
    public float MoveSpeed = UsualSpeed;
    [OwnState] ClipPlayer? animator;
    [OwnState] string? playing;
    [OwnState] bool stopped;

    protected override void Started()
    {
        animator = Owner.GetBelow<ClipPlayer>();
        Play(ActionState.NAME_RUN);
        // Already on the target there is no direction to look in. A TargetPos set later changes
        // the way but does not turn the model.
        if (TargetPos != Owner.Position) Owner.LookAt(TargetPos);
        if (MoveSpeed <= 0) MoveSpeed = UsualSpeed;
    }

    protected override void Step()
    {
        if (stopped) return;
        var way = TargetPos - Owner.Position;
        // A Delta of 20 at speed 4 gives a step of 20 * 4 * 0.001 = 0.08.
        float most = Platform.Clocks.Delta * MoveSpeed * Thousandth;
        Play(way == Vector3.Zero ? ActionState.NAME_IDLE : ActionState.NAME_RUN);
        // A rest no longer than the step lands exactly on the target, so the model does not
        // overshoot, and a zero way is not normalized, which would give NaN.
        Owner.Position = way.Length() <= most ? TargetPos : Owner.Position + Vector3.Normalize(way) * most;
    }

    public void Stop()
    {
        stopped = true;
        Play(ActionState.NAME_IDLE);
    }

    void Play(string clip)
    {
        // Step asks for a clip each time, so only a change may restart it. Without an animator the
        // assignment is skipped too, and playing stays null.
        if (clip != playing) animator?.Play(playing = clip);
    }
}

/// <summary>On the scene's camera: where a story wants it. It moves nothing; <see cref="MyCamera"/> does.</summary>
public sealed class StoryCameraMove : Component
{
    const float UsualSpeed = 5;

    public float MoveSpeed = UsualSpeed;
    [OwnState] public bool isLerp, stopped, exceedBorder;
    [OwnState] public MyCamera? myCamera;

    /// <summary>
    /// A new target also lifts an earlier stop and ends isLerp, even if the value is the same.
    /// </summary>
    public Vector3 TargetPos { get; set => (field, stopped, isLerp) = (value, false, false); }
    public SceneObject? FollowTarget { get; set => (field, stopped, isLerp) = (value, false, false); }
    public bool Stopped => stopped;
    public bool ExceedBorder => exceedBorder;

    protected override void Started()
    {
        myCamera = MapControl.Instance.MyCamera;
        if (MoveSpeed <= 0) MoveSpeed = UsualSpeed;
    }

    /// <summary>An actor leaves the scene.</summary>
    public void LetGo(SceneObject? actor)
    {
        // Owner's own position becomes the target, so the camera is not sent back to an older
        // TargetPos.
        if (FollowTarget == actor) (FollowTarget, TargetPos) = (null, Owner.Position);
    }
}
