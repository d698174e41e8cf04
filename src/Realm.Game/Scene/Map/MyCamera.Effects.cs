using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Scene.Map;

public delegate void ShowCopyWinEffectCallback();

// Zooms, shakes and other things that stories and fights do with the camera.
public sealed partial class MyCamera
{
    // The camera's own place while it goes round the player.
    SceneObject? ownParent;
    Vector3 ownPosition;
    Quaternion ownRotation;
    bool arounding;
    ShowCopyWinEffectCallback? _callback;
    /// <summary>Moves that go on for a while.</summary>
    readonly List<TaskHandle> running = [];

    void Run(IEnumerator move) => running.Add(Platform.Tasks.Start(move, Owner.Scope));

    /// <summary>What was begun on one map must not go on on the next.</summary>
    void EndEffects()
    {
        foreach (var move in running) move.Stop();
        running.Clear();
        Owner.Get<TweenValue>()?.Enabled = false;
    }

    public void Shake(float delay, float time, float stren, OnComplete? call, float rotationSpeed) =>
        shakeMgr?.Shake(delay, stren, time, call, rotationSpeed);

    public void ZoomCamera(float zoom, float duration) => ZoomTo(zoom * STANDARD_SIZE, duration);
    public void ZoomNormalCamera(float duration) => ZoomTo(STANDARD_SIZE, duration);

    void ZoomTo(float size, float duration)
    {
        Owner.Get<TweenValue>()?.Enabled = false;
        if (duration <= 0) OrthographicSize = size;
        else TweenValue.Begin(Owner, duration, OrthographicSize, size, value => OrthographicSize = value);
    }

    /// <summary>Grows or shrinks by tenths, at least once, until it has the size that is wanted.</summary>
    public IEnumerator InvokeOrthographicSize(bool isAdd)
    {
        do
        {
            yield return new WaitSeconds(0.1f);
            OrthographicSize += isAdd ? 0.1f : -0.1f;
        }
        while (isAdd ? OrthographicSize < MainCameraSize : OrthographicSize > MainCameraSize);
    }

    public void StartMoveToPointTween(Vector3 position, Action? callBack) => Run(MoveToPointTween(position, callBack));

    IEnumerator MoveToPointTween(Vector3 position, Action? callBack)
    {
        IsRuning = false;
        while (!Move(position, true, false, false, 0, 0)) yield return null;
        callBack?.Invoke();
    }

    /// <summary>Goes once round the player and comes nearer.</summary>
    public void ShowArroundHeroEffect(float totalTime)
    {
        if (arounding || !MeTransform.Alive() || totalTime <= 0) return;
        IsRuning = false;
        arounding = true;
        (ownParent, ownPosition, ownRotation) = (Owner.Parent, Owner.Position, Owner.Rotation);
        MapParser.Instance.HideMap();
        Owner.SetParent(MeTransform);
        Run(doArroundHero(totalTime));
    }

    IEnumerator doArroundHero(float totalTime)
    {
        double end = Platform.Clocks.Game + totalTime, last = Platform.Clocks.Game;
        float nearer = MainCameraSize * 0.45f / totalTime;
        while (Platform.Clocks.Game < end && MeTransform.Alive())
        {
            float passed = (float)(Platform.Clocks.Game - last);
            last = Platform.Clocks.Game;
            var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, -360 / totalTime * passed * (MathF.PI / 180));
            Owner.LocalPosition = Vector3.Transform(Owner.LocalPosition, turn);
            Owner.LookAt(MeTransform.Position);
            OrthographicSize -= nearer * passed;
            yield return null;
        }
    }

    /// <summary>Ends the way round the player; the size stays.</summary>
    public void toNormal()
    {
        if (!arounding) return;
        arounding = false;
        EndEffects();
        Owner.SetParent(ownParent.Alive() ? ownParent : null);
        (Owner.Position, Owner.Rotation) = (ownPosition, ownRotation);
        Owner.SetDown();
        MapParser.Instance.ShowMap();
        IsRuning = true;
        Platform.Clocks.Scale = 1;
    }

    /// <summary>Centres the player for a second after a victory.</summary>
    public void ShowCopyWinEffect(ShowCopyWinEffectCallback? callback)
    {
        IsRuning = false;
        _callback = callback;
        Run(Centre(0, 1, OnMyCameraScaleOut));
    }

    public void OnMyCameraScaleOut() => _callback?.Invoke();

    /// <summary>One step towards having the player in the middle, past the map's edges too.</summary>
    public void OnMyCameraItweenUpdate(float value)
    {
        if (MeTransform.Alive()) Move(MeTransform.Position, true, true, false, 0, 0);
    }

    public void ScaleCamera(float delayTime, float scaleTime) => Run(Centre(delayTime, scaleTime * 0.5f, null));

    /// <summary>Counts real time: a victory slows the game down.</summary>
    IEnumerator Centre(float delay, float seconds, Action? callback)
    {
        double from = Platform.Clocks.Real + delay;
        while (Platform.Clocks.Real < from) yield return null;
        while (Platform.Clocks.Real < from + seconds)
        {
            OnMyCameraItweenUpdate(MainCameraSize);
            yield return null;
        }
        callback?.Invoke();
    }
}
