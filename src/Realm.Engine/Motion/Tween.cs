namespace Realm.Engine.Motion;

public enum TweenStyle { Once, Loop, PingPong }

/// <summary>Something that can be started and tells its end.</summary>
public interface IPlay
{
    void Begin();
    Callbacks OnEnd { get; }
}

/// <summary>
/// Moves one value of its object from a start to an end. An object has at most one tween of a kind: starting it again takes over
/// the running one with its end callbacks. A disabled tween, and one on a hidden object, stands still.
/// </summary>
public abstract class Tween : MovingComponent, IPlay
{
    [OwnState] float progress;
    [OwnState] int direction = 1, startFrame = -1;
    [OwnState] float wait;

    /// <summary>Seconds from one end to the other.</summary>
    public float duration = 1;
    /// <summary>Seconds before it begins to move, counted from each start.</summary>
    public float delay;
    public Ease method = Ease.Linear;
    /// <summary>For the elastic easings their amplitude, for those that overshoot how far; 0 = the usual value.</summary>
    public float strength;
    /// <summary>One swing of the elastic easings as a part of the whole; 0 = the usual value.</summary>
    public float period;
    /// <summary>Own curve in place of an easing: points (progress, value) in order of progress, joined by smooth lines.</summary>
    public Vector2[] curve = [];
    public TweenStyle style;
    /// <summary>Tweens of one group play together in a sequence; a negative one is left out of it.</summary>
    public int tweenGroup;
    /// <summary>Runs in real time; otherwise slow motion slows it too.</summary>
    public bool ignoreTimeScale = true;

    /// <summary>Run when a tween that plays once reaches its end, in either direction. They stay until they are removed.</summary>
    public Callbacks onFinished { get; } = new();
    Callbacks IPlay.OnEnd => onFinished;

    /// <summary>Plain progress from 0 to 1.</summary>
    public float tweenFactor
    {
        get => progress;
        set => progress = Math.Clamp(value, 0, 1);
    }

    public bool Forward => direction > 0;

    // ---- what a kind of tween does

    /// <summary>Shows the value at an eased progress, which may leave the range from 0 to 1.</summary>
    protected abstract void OnUpdate(float factor, bool isFinished);

    public virtual void SetStartToCurrentValue() { }
    public virtual void SetEndToCurrentValue() { }

    // ---- playing

    /// <summary>
    /// The object's tween of a kind, made if there is none, ready at its beginning and enabled. The kinds' own Begin methods set
    /// where it leads.
    /// </summary>
    public static T Begin<T>(SceneObject node, float duration) where T : Tween, new()
    {
        // A new one must not run before its ends are known.
        var tween = node.Get<T>() ?? node.Add(new T { Enabled = false });
        tween.progress = 0;
        tween.direction = 1;
        tween.duration = duration;
        tween.style = TweenStyle.Once;
        tween.MarkStart();
        tween.Enabled = true;
        return tween;
    }

    /// <summary>Shows the first value; without a duration the last one at once, and rests.</summary>
    protected void Ready()
    {
        if (duration > 0) { Sample(0, false); return; }
        progress = 1;
        Sample(1, true);
        Enabled = false;
    }

    /// <summary>Starts at the beginning of the present direction.</summary>
    public virtual void Begin()
    {
        ResetToBeginning();
        Enabled = true;
    }

    public void PlayForward() => Play(true);
    public void PlayReverse() => Play(false);

    /// <summary>Goes on from where it stands.</summary>
    public void Play(bool forward)
    {
        direction = forward ? 1 : -1;
        if (!Enabled) MarkStart();
        Enabled = true;
    }

    /// <summary>Starts at the beginning of a direction.</summary>
    public void Restart(bool forward = true)
    {
        direction = forward ? 1 : -1;
        Begin();
    }

    /// <summary>Shows the beginning of the present direction.</summary>
    public void ResetToBeginning()
    {
        progress = direction > 0 ? 0 : 1;
        MarkStart();
        Sample(progress, false);
    }

    void MarkStart() => (startFrame, wait) = (Platform.Clocks.FrameCount, delay);

    /// <summary>Shows the value at a plain progress.</summary>
    public void Sample(float at, bool finished) =>
        OnUpdate(curve.Length > 0 ? Curve(Math.Clamp(at, 0, 1)) : Easing.At(method, at, strength, period), finished);

    float Curve(float at)
    {
        int next = 0;
        while (next < curve.Length && curve[next].X <= at) next++;
        if (next == 0) return curve[0].Y;
        if (next == curve.Length) return curve[^1].Y;
        var (a, b) = (curve[next - 1], curve[next]);
        float part = (at - a.X) / (b.X - a.X);
        return float.Lerp(a.Y, b.Y, part * part * (3 - 2 * part));
    }

    internal sealed override void Advance()
    {
        // One that a layout left enabled starts by itself.
        if (startFrame < 0)
        {
            MarkStart();
            Sample(progress, false);
        }
        // The frame in which it starts shows the beginning.
        if (startFrame == Platform.Clocks.FrameCount) return;
        float seconds = ignoreTimeScale ? Platform.Clocks.RealDelta : Platform.Clocks.Delta;
        if (wait > 0 && (wait -= seconds) > 0) return;
        if (wait < 0) (seconds, wait) = (-wait, 0);

        // Sums of frame lengths miss the round figure by a hair; the end comes in its frame all the same.
        const float hair = 1e-4f;
        progress = duration > 0 ? progress + seconds / duration * direction : direction > 0 ? 1 : 0;
        if (style == TweenStyle.Once || duration <= 0)
        {
            if (direction > 0 ? progress >= 1 - hair : progress <= hair) Finish();
            else Sample(progress, false);
            return;
        }
        if (style == TweenStyle.Loop) progress -= MathF.Floor(progress);
        else
            while (progress is < 0 or > 1)
            {
                progress = progress > 1 ? 2 - progress : -progress;
                direction = -direction;
            }
        Sample(progress, false);
    }

    void Finish()
    {
        progress = direction > 0 ? 1 : 0;
        Enabled = false;
        Sample(progress, true);
        // A callback may start it again, remove it or destroy the object.
        onFinished.Run("tween end");
    }
}
