/*
 * Measures the offset to a target once, when started or in setTarget, and restores it in each late
 * step while the target is alive.
 */
namespace Realm.Game.Scene.Map;

/// <summary>Keeps its object at the same distance from another one.</summary>
public sealed class CameraFollwoModel : Component
{
    public SceneObject? target;
    public Vector3 position;
    public Vector3 delta;

    protected override void Started()
    {
        position = Owner.LocalPosition;
        if (target.Alive()) delta = target.Position - Owner.Position;
    }

    public void setTarget(SceneObject target)
    {
        this.target = target;
        Owner.LocalPosition = new(0, 0, -3.593668f);
        Owner.LocalAngles = new(20.15945f, 0, 0);
        // Taken after the owner is placed, or LateStep would restore the offset from its old
        // place.
        delta = target.Position - Owner.Position;
    }

    protected override void LateStep()
    {
        if (target.Alive()) Owner.Position = target.Position - delta;
    }
}
