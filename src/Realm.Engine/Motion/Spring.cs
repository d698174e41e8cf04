namespace Realm.Engine.Motion;

/// <summary>Draws an object to a place in its parent's space, fast at first, and switches itself off on arrival.</summary>
public sealed class SpringPosition : MovingComponent
{
    [OwnState] float way;

    public Vector3 target;
    /// <summary>The higher, the faster; 5 takes about a second.</summary>
    public float strength = 5;
    public bool ignoreTimeScale = true;

    /// <summary>Run after every movement.</summary>
    public Callbacks onStep { get; } = new();
    public Callbacks onFinished { get; } = new();

    public static SpringPosition Begin(SceneObject node, Vector3 target, float strength = 5)
    {
        var spring = node.Get<SpringPosition>() ?? node.Add(new SpringPosition { Enabled = false });
        (spring.target, spring.strength, spring.way) = (target, strength, 0);
        spring.Enabled = true;
        return spring;
    }

    internal override void Advance()
    {
        float seconds = ignoreTimeScale ? Platform.Clocks.RealDelta : Platform.Clocks.Delta;
        var left = target - Owner.LocalPosition;
        float length = left.Length();
        way = MathF.Max(way, length);
        // The last few hundredths are walked evenly: a spring alone would creep for ever.
        float step = MathF.Max(length * (1 - MathF.Exp(-strength * seconds)), way * 0.03f * strength * seconds);
        bool arrived = step >= length || length < 1e-4f;
        Owner.LocalPosition = arrived ? target : Owner.LocalPosition + left / length * step;
        if (arrived)
        {
            Enabled = false;
            way = 0;
        }
        onStep.Run("spring step");
        if (arrived) onFinished.Run("spring end");
    }
}
