namespace Realm.Game.Common.Motion;

/// <summary>
/// Takes an object straight to its parent's origin within a time. Its caller first puts it under the parent that it
/// should reach; at the end it goes back to the one given here, or is destroyed when there is none.
/// </summary>
public sealed class MoveTo : Component
{
    public SceneObject? parent;
    [OwnState] public bool play;
    public Vector3 target;
    public float speed;
    public float timer;
    public Vector3 dir;

    public void Set(SceneObject? parent, Vector3 pos, float time)
    {
        this.parent = parent;
        target = pos;
        timer = time;
        var way = -Owner.LocalPosition;
        // Without a way or a time it only waits for its end.
        (speed, dir) = time > 0 && way != Vector3.Zero ? (way.Length() / time, Vector3.Normalize(way)) : (0, Vector3.Zero);
        play = true;
    }

    protected override void Step()
    {
        if (!play)
            return;
        timer -= Platform.Clocks.Delta;
        Owner.LocalPosition += dir * speed * Platform.Clocks.Delta;
        if (timer > 0)
            return;
        if (parent.Alive())
            Close();
        else
            Owner.Destroy();
    }

    public void Close()
    {
        play = false;
        UtilsHelper.AddChild(parent, Owner, false);
    }
}
