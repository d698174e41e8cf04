namespace Realm.Engine.Motion;

/// <summary>
/// A component that moves things after the frame steps and tasks and before the late steps, while it is enabled and its object
/// is active: clips first, then tweens and springs, each in the order in which they became active.
/// </summary>
public abstract class MovingComponent : Component
{
    [OwnState] internal int MovingIndex = -1;

    private protected virtual MovingList List => Platform.Moving;

    internal abstract void Advance();

    protected internal override void Activated() => List.Add(this);
    protected internal override void Deactivated() => List.Remove(this);
}

sealed class MovingList
{
    readonly List<MovingComponent?> moving = [];

    public void Add(MovingComponent component)
    {
        component.MovingIndex = moving.Count;
        moving.Add(component);
    }

    public void Remove(MovingComponent component)
    {
        // The place stays empty until the next step, so that a running one misses nobody.
        if (component.MovingIndex >= 0) moving[component.MovingIndex] = null;
        component.MovingIndex = -1;
    }

    public void Step()
    {
        int count = moving.Count, kept = 0;
        for (int i = 0; i < count; i++)
            if (moving[i] is { } component) Platform.Guard(component, static c => c.Advance(), "movement");
        for (int i = 0; i < moving.Count; i++)
        {
            if (moving[i] is not { } component) continue;
            component.MovingIndex = kept;
            moving[kept++] = component;
        }
        moving.RemoveRange(kept, moving.Count - kept);
    }
}
