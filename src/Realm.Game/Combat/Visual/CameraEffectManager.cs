/*
 * Moves the picture in two independent ways. Shakes put a MapShake on the map's root, which swings
 * it each frame and holds the camera's follow through MyCamera.stopMove until it ends. Zooms are
 * coroutines that change the scene camera's size by one step a frame; the round trip chains a
 * delay, the way in and the way out. IsNormalShake and isScaling refuse a second light jolt or
 * round trip while one runs, so each path that ends one has to clear its flag.
 */
using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Combat.Visual;

/// <summary>Shakes the map under a camera that stands still, and zooms the scene.</summary>
public static class CameraEffectManager
{
    static readonly MapShake.Kind strong = new(new(0.5f, 0.7f, 0), 1, 0.06f), light = new(new(0.15f, 0.15f, 0), 0.2f, 0.12f);
    const float LightTime = 0.1f;

    static bool isScaling;

    internal static bool IsNormalShake { get; set; }

    static SceneObject? Map => MapParser.Instance.MapGameObject is { } map && map.Alive() ? map : null;

    public static void ShakeCamera(float delaySeconds, float shakeSeconds)
    {
        // A true CritShake suppresses the shake; callers of TweenShakeCamera go past this setting.
        if (!SystemSettingMode.Instance.CritShake) TweenShakeCamera(delaySeconds, shakeSeconds);
    }

    public static void TweenShakeCamera(float delaySeconds, float shakeSeconds)
    {
        if (delaySeconds > 0) Platform.Timers.After(delaySeconds, () => TweenShakeCamera_(shakeSeconds));
        else TweenShakeCamera_(shakeSeconds);
    }

    /// <summary>
    /// The map is looked up here, after the delay, so a shake whose map has gone meanwhile does
    /// nothing.
    /// </summary>
    public static void TweenShakeCamera_(float shakeSeconds) => Map?.GetOrAdd<MapShake>().Begin(strong, shakeSeconds);

    /// <summary>A short jolt; one at a time.</summary>
    public static void NormalAttackShake()
    {
        if (SystemSettingMode.Instance.CritShake || IsNormalShake || Map is not { } map) return;
        map.GetOrAdd<MapShake>().Begin(light, LightTime);
        // Set only once a map was found, as nothing but the end of a MapShake clears it. A strong
        // shake that starts meanwhile takes over the same component, and the flag then stays until
        // that one ends.
        IsNormalShake = true;
    }

    // ---- zooms: one step a frame

    static MyCamera? Scene => MapControl.Instance.MyCamera;

    public static void ScaleOutCamera(float stepSize, float toSize) => CoroutineManager.StartCoroutine(StepScaleOutCamera(stepSize, toSize));

    /// <summary>In and back out; refused while one runs.</summary>
    /// <param name="stepSizePercent">Part of the whole way for each frame.</param>
    /// <param name="toSizePercent">Part of the present size.</param>
    public static void ScaleInOutCamera(float delay, float stepSizePercent, float toSizePercent)
    {
        if (isScaling) return;
        isScaling = true;
        EndsWith(CoroutineManager.StartCoroutine(ScaleScaleInOutCamera(delay, stepSizePercent, toSizePercent)));
    }

    /// <summary>Whoever stops a part of the zoom ends all of it.</summary>
    static void EndsWith(CoroutineTask task) => task.Finished += Stopped;

    static void Stopped(bool manual)
    {
        // A part that runs out by itself is no end of the zoom, since the next part follows; only
        // a manual stop frees the flag here.
        if (manual) isScaling = false;
    }

    public static IEnumerator StepScaleOutCamera(float stepSize, float toSize)
    {
        if (Scene is { } camera)
        {
            // Stops before a step would reach the goal, and the line after the loop sets it
            // exactly. A step of zero or less skips the loop and jumps there, instead of running
            // forever.
            for (float size = camera.OrthographicSize; stepSize > 0 && size + stepSize < toSize;)
            {
                camera.OrthographicSize = size += stepSize;
                yield return null;
            }
            camera.OrthographicSize = toSize;
            yield return null;
        }
        // Outside the camera's block, so the flag is freed even when there is no camera.
        isScaling = false;
    }

    public static IEnumerator StepScaleInCamera(float stepSize, float toSize, Action? callBack)
    {
        if (Scene is { } camera)
        {
            for (float size = camera.OrthographicSize; stepSize > 0 && size > stepSize + toSize;)
            {
                camera.OrthographicSize = size -= stepSize;
                yield return null;
            }
            camera.OrthographicSize = toSize;
            yield return null;
        }
        // Called without a camera too, because the way out is what frees isScaling.
        callBack?.Invoke();
    }

    public static IEnumerator ScaleScaleInOutCamera(float delay, float stepSizePercent, float toSizePercent)
    {
        if (delay > 0) yield return new WaitSeconds(delay);
        // Measured after the delay. From size 10 with 0.25 and 0.5 the goal is 5 and the step
        // 1.25, so the frames show 8.75, 7.5, 6.25 and 5; the way out then climbs back to the 10
        // remembered here.
        float size = Scene?.OrthographicSize ?? 0, toSize = size * toSizePercent, step = stepSizePercent * (size - toSize);
        EndsWith(CoroutineManager.StartCoroutine(StepScaleInCamera(step, toSize, () =>
            EndsWith(CoroutineManager.StartCoroutine(StepScaleOutCamera(step, size))))));
    }
}

/// <summary>Jolts the map's root and holds the camera's follow until it stands again, or is gone.</summary>
sealed class MapShake : Component
{
    public readonly record struct Kind(Vector3 From, float Amplitude, float Period);

    Kind kind;
    float duration, passed;
    bool running;

    /// <summary>
    /// Also restarts a running shake with the new kind. The map's root has to rest at the origin,
    /// since both the start and the end put it there.
    /// </summary>
    public void Begin(Kind kind, float seconds)
    {
        (this.kind, duration, passed, running) = (kind, Math.Max(0.01f, seconds), 0, true);
        MyCamera.stopMove = true;
        Owner.Position = default;
    }

    protected override void LateStep()
    {
        if (!running) return;
        passed += Platform.Clocks.Delta;
        // The easing climbs from 0 to 1 with overshoot, so the offset starts near From, swings
        // through zero and dies away.
        if (passed < duration) Owner.Position = kind.From * (1 - Easing.At(Ease.ElasticOut, passed / duration, kind.Amplitude, kind.Period));
        else End();
    }

    /// <summary>
    /// A map switched off in mid-shake would otherwise leave the camera's follow held.
    /// </summary>
    protected override void Deactivated() => End();

    void End()
    {
        // Lets a second call pass without effect, so an idle component never releases a hold that
        // isn't its own.
        if (!running) return;
        running = false;
        if (Owner.Alive()) Owner.Position = default;
        MyCamera.stopMove = false;
        CameraEffectManager.IsNormalShake = false;
    }
}
