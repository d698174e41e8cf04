namespace Realm.Engine.Motion;

// The kinds of tweens. Each one's Begin starts at the value that the object has now and leads to the given one.

public sealed class TweenPosition : Tween
{
    public Vector3 from, to;
    /// <summary>Moves in the world instead of the parent's space.</summary>
    public bool worldSpace;
    /// <summary>Counts from the place where the object stood when the tween was first used.</summary>
    public bool relative;
    [OwnState] Vector3? origin;

    public Vector3 value
    {
        get => (worldSpace ? Owner.Position : Owner.LocalPosition) - Origin;
        set { if (worldSpace) Owner.Position = value + Origin; else Owner.LocalPosition = value + Origin; }
    }

    Vector3 Origin => relative ? origin ??= worldSpace ? Owner.Position : Owner.LocalPosition : default;

    public static TweenPosition Begin(SceneObject node, float duration, Vector3 to, bool worldSpace = false)
    {
        var tween = Begin<TweenPosition>(node, duration);
        (tween.worldSpace, tween.relative) = (worldSpace, false);
        (tween.from, tween.to) = (tween.value, to);
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * factor;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}

public sealed class TweenScale : Tween
{
    public Vector3 from = Vector3.One, to = Vector3.One;

    public Vector3 value { get => Owner.LocalScale; set => Owner.LocalScale = value; }

    public static TweenScale Begin(SceneObject node, float duration, Vector3 to)
    {
        var tween = Begin<TweenScale>(node, duration);
        (tween.from, tween.to) = (tween.value, to);
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * factor;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}

/// <summary>Turns between two sets of angles as they are written, so that 0 to 360 is a whole turn.</summary>
public sealed class TweenRotation : Tween
{
    public Vector3 from, to;

    public Vector3 value { get => Owner.LocalAngles; set => Owner.LocalAngles = value; }

    /// <summary>Turns the shorter way round.</summary>
    public static TweenRotation Begin(SceneObject node, float duration, Vector3 to)
    {
        var tween = Begin<TweenRotation>(node, duration);
        tween.from = tween.value;
        tween.to = tween.from + new Vector3(Short(to.X - tween.from.X), Short(to.Y - tween.from.Y), Short(to.Z - tween.from.Z));
        tween.Ready();
        return tween;

        static float Short(float angle) => angle - MathF.Round(angle / 360) * 360;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * factor;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}

/// <summary>Fades what the object carries or, when it carries nothing that fades, everything below it.</summary>
public sealed class TweenAlpha : Tween
{
    [OwnState] readonly List<IAlpha> targets = [];

    public float from = 1, to = 1;

    public float value
    {
        get => Targets() is [var first, ..] ? first.Alpha : 0;
        set
        {
            value = Math.Clamp(value, 0, 1);
            foreach (var target in Targets()) target.Alpha = value;
        }
    }

    List<IAlpha> Targets()
    {
        if (targets.Count == 0 || !((Component)targets[0]).Alive())
        {
            targets.Clear();
            Find(Owner, targets);
        }
        return targets;
    }

    static void Find(SceneObject node, List<IAlpha> into)
    {
        // What stands below something that fades fades with it.
        if (node.Get<IAlpha>() is { } found) into.Add(found);
        else
            foreach (var child in node.Children) Find(child, into);
    }

    public static TweenAlpha Begin(SceneObject node, float duration, float to)
    {
        var tween = Begin<TweenAlpha>(node, duration);
        tween.targets.Clear();
        (tween.from, tween.to) = (tween.value, to);
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from + (to - from) * factor;
    public override void SetStartToCurrentValue() => from = value;
    public override void SetEndToCurrentValue() => to = value;
}

/// <summary>Moves a number: the value of the slider or bar on the object, or whatever <see cref="update"/> does with it.</summary>
public sealed class TweenValue : Tween
{
    public float from, to;
    /// <summary>Takes each value in place of the object's slider or bar.</summary>
    public Action<float>? update;

    public float value { get; private set; }

    /// <summary>Moves the slider or bar on the object from where it stands.</summary>
    public static TweenValue Begin(SceneObject node, float duration, float to) => Begin(node, duration, node.Get<IValue>()?.Value ?? 0, to, null);

    public static TweenValue Begin(SceneObject node, float duration, float from, float to, Action<float>? update)
    {
        var tween = Begin<TweenValue>(node, duration);
        (tween.from, tween.to, tween.update) = (from, to, update);
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished)
    {
        value = from + (to - from) * factor;
        if (update != null) update(value);
        else Owner.Get<IValue>()?.Value = value;
    }

    public override void SetStartToCurrentValue() => from = Owner.Get<IValue>()?.Value ?? value;
    public override void SetEndToCurrentValue() => to = Owner.Get<IValue>()?.Value ?? value;
}

/// <summary>Leads an object along a Bézier curve in its parent's space.</summary>
public sealed class TweenPath : Tween
{
    public Vector3[] points = [];

    public static TweenPath Begin(SceneObject node, float duration, params Vector3[] points)
    {
        var tween = Begin<TweenPath>(node, duration);
        tween.points = points;
        tween.Ready();
        return tween;
    }

    protected override void OnUpdate(float factor, bool isFinished) { if (points.Length > 0) Owner.LocalPosition = Easing.Bezier(points, factor); }
}

/// <summary>Which place of an object a punch or shake moves.</summary>
public enum LocalType { LocalPosition, LocalScale, LocalRotation }

/// <summary>Leaves a value for a while and comes back to it.</summary>
public abstract class PunchOrShake : Tween
{
    /// <summary>How far along each axis.</summary>
    public Vector3 amount;
    /// <summary>The value at rest.</summary>
    public Vector3 from;
    public LocalType localType;

    protected PunchOrShake() => method = Ease.None;

    public Vector3 value
    {
        get => localType switch { LocalType.LocalScale => Owner.LocalScale, LocalType.LocalRotation => Owner.LocalAngles, _ => Owner.LocalPosition };
        set
        {
            switch (localType)
            {
                case LocalType.LocalScale: Owner.LocalScale = value; break;
                case LocalType.LocalRotation: Owner.LocalAngles = value; break;
                default: Owner.LocalPosition = value; break;
            }
        }
    }

    private protected static T Begin<T>(SceneObject node, float duration, Vector3 amount, LocalType localType) where T : PunchOrShake, new()
    {
        // A second blow during the first must not take the displaced value for the one at rest.
        if (node.Get<T>() is { Enabled: true } running) running.value = running.from;
        var tween = Begin<T>(node, duration);
        (tween.amount, tween.localType) = (amount, localType);
        tween.SetStartToCurrentValue();
        tween.Ready();
        return tween;
    }

    public override void SetStartToCurrentValue()
    {
        from = value;
        method = Ease.None;
    }

    protected override void OnUpdate(float factor, bool isFinished) => value = from + ValueHandle(factor, isFinished);

    protected abstract Vector3 ValueHandle(float factor, bool isFinished);
}

/// <summary>Swings out and back, weaker each time.</summary>
public sealed class TweenPunch : PunchOrShake
{
    public static TweenPunch Begin(SceneObject node, float duration, Vector3 amount, LocalType localType = LocalType.LocalPosition) =>
        Begin<TweenPunch>(node, duration, amount, localType);

    protected override Vector3 ValueHandle(float factor, bool isFinished)
    {
        var now = value;
        value = from;
        return new(Axis(now.X, amount.X), Axis(now.Y, amount.Y), Axis(now.Z, amount.Z));

        // Away from the centre first, on either side of it.
        float Axis(float at, float by) => at >= 0 ? Punch(by, factor) : -Punch(MathF.Abs(by), factor);
    }

    static float Punch(float by, float t) => t is <= 0 or >= 1 ? 0 : by * MathF.Pow(2, -10 * t) * MathF.Sin(t * MathF.Tau / 0.3f);
}

/// <summary>Trembles at random, weaker and weaker.</summary>
public sealed class TweenShake : PunchOrShake
{
    public static TweenShake Begin(SceneObject node, float duration, Vector3 amount, LocalType localType = LocalType.LocalPosition) =>
        Begin<TweenShake>(node, duration, amount, localType);

    protected override Vector3 ValueHandle(float factor, bool isFinished)
    {
        float room = 1 - factor;
        return new Vector3(Chance(), Chance(), Chance()) * room * amount;

        static float Chance() => Platform.Random.NextSingle() * 2 - 1;
    }
}
