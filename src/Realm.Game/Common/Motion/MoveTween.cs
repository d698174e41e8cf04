/*
 * Moves its owner along local X from 1500 to its parent's origin: Play sets the start and the
 * clock, and Step places it by elapsed time.
 */
namespace Realm.Game.Common.Motion;

/// <summary>Lets an object slide in from the right within half a second.</summary>
public sealed class MoveTween : Component
{
    const float Duration = 0.5f;
    static readonly Vector3 start = new(1500, 0, 0);

    [OwnState] public bool play;
    public Vector3 speed;
    public float timer;
    /// <summary>Called once at the end.</summary>
    public Action? dele;

    public void Play()
    {
        play = true;
        timer = 0;
        speed = start / Duration;
        Owner.LocalPosition = start;
        Owner.SetDown();
    }

    protected override void Step()
    {
        if (!play)
            return;
        timer += Platform.Clocks.Delta;
        Owner.LocalPosition = start - speed * timer;
        if (timer < Duration)
            return;
        Owner.LocalPosition = Vector3.Zero;
        play = false;
        // Cleared before the call, so that a handler which plays again can leave a new dele for
        // the next run.
        var done = dele;
        dele = null;
        done?.Invoke();
    }
}
