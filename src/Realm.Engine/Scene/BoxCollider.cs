namespace Realm.Engine.Scene;

/// <summary>A box in the scene that can be pointed at. Nothing bumps into it: the game measures distances itself.</summary>
public sealed class BoxCollider : Component
{
    public Vector3 center;
    public Vector3 size = Vector3.One;

    protected internal override void Activated() => Platform.Scene.Boxes.Add(this);
    protected internal override void Deactivated() => Platform.Scene.Boxes.Remove(this);

    /// <summary>The upright box around it in the world.</summary>
    public (Vector3 Min, Vector3 Max) WorldBounds
    {
        get
        {
            var world = Owner.World;
            var middle = Vector3.Transform(center, world);
            var half = (Vector3.Abs(new(world.M11, world.M12, world.M13)) * MathF.Abs(size.X)
                + Vector3.Abs(new(world.M21, world.M22, world.M23)) * MathF.Abs(size.Y)
                + Vector3.Abs(new(world.M31, world.M32, world.M33)) * MathF.Abs(size.Z)) / 2;
            return (middle - half, middle + half);
        }
    }

    /// <summary>Whether a straight line meets the box.</summary>
    public bool Meets(Vector3 from, Vector3 way)
    {
        if (!Matrix4x4.Invert(Owner.World, out var inverse)) return false;
        var start = Vector3.Transform(from, inverse) - center;
        var along = Vector3.TransformNormal(way, inverse);
        float enter = 0, leave = float.MaxValue;
        for (int axis = 0; axis < 3; axis++)
        {
            float half = MathF.Abs(size[axis]) / 2;
            if (MathF.Abs(along[axis]) < 1e-9f)
            {
                if (MathF.Abs(start[axis]) > half) return false;
                continue;
            }
            float one = (-half - start[axis]) / along[axis], other = (half - start[axis]) / along[axis];
            enter = MathF.Max(enter, MathF.Min(one, other));
            leave = MathF.Min(leave, MathF.Max(one, other));
        }
        return enter <= leave;
    }

    /// <summary>
    /// Finds what lies under a pixel of a camera's picture, what is drawn last first. Fills the array as far as it goes and
    /// answers the number. Only what the camera shows counts.
    /// </summary>
    public static int Pick(Camera camera, Vector2 pixel, BoxCollider[] hits)
    {
        var from = camera.ScreenToWorld(new(pixel, 0));
        var way = camera.Owner.Forward;
        int count = 0;
        foreach (var box in Platform.Scene.Boxes)
        {
            if ((camera.LayerMask & 1 << box.Owner.Layer) == 0 || !box.Meets(from, way)) continue;
            // The places are few: each newcomer moves to its own.
            int at = count;
            while (at > 0 && box.DrawAt > hits[at - 1].DrawAt) at--;
            if (at >= hits.Length) continue;
            count = Math.Min(count + 1, hits.Length);
            for (int i = count - 1; i > at; i--) hits[i] = hits[i - 1];
            hits[at] = box;
        }
        return count;
    }

    long DrawAt => Owner.GetAbove<DrawGroup>()?.DrawAt ?? DrawOrder.World(0, Owner.Position.Y);
}
