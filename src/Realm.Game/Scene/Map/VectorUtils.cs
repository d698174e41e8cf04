namespace Realm.Game.Scene.Map;

/// <summary>Where an actor's anchor lies in its hit box. Left is its back.</summary>
public enum OriginalPositionType { Center, Left_Bottom, Center_Bottom, Left_Center }

/// <summary>Tells whether a point of the world is what one looks for.</summary>
public delegate bool CheckTileFun(float x, float y);

/// <summary>Distances, directions and boxes in the plane in which everybody moves: x to the right, y up. Depth never counts.</summary>
public static partial class VectorUtils
{
    public static void SetPosition(SceneObject transform, float x, float y, float z) => transform.Position = new(x, y, z);
    public static void SetLocalPosition(SceneObject transform, float x, float y, float z) => transform.LocalPosition = new(x, y, z);
    public static void SetScale(SceneObject transform, float scaleX, float scaleY, float scaleZ) => transform.LocalScale = new(scaleX, scaleY, scaleZ);

    public static bool IsInLine(float y1, float y2, float vertical) => vertical >= MathF.Abs(y1 - y2);

    public static float Distance(float x1, float y1, float x2, float y2) => MathF.Sqrt((x1 - x2) * (x1 - x2) + (y1 - y2) * (y1 - y2));
    public static float Distance(Vector2 point, float x, float y) => Distance(point.X, point.Y, x, y);
    public static float Distance(SceneObject transform, float x, float y) => transform.Position is var at ? Distance(at.X, at.Y, x, y) : 0;

    /// <summary>In tiles; a row counts double.</summary>
    public static int GetTileDis(int x1, int y1, int x2, int y2) => Math.Abs(x1 - x2) + 2 * Math.Abs(y1 - y2);

    public static int GetTileDis(BaseDisplay display, int x2, int y2)
    {
        display.GetTilePos(out ushort x, out ushort y);
        return GetTileDis(x, y, x2, y2);
    }

    public static int GetTileDis(BaseDisplay display, BaseDisplay display2)
    {
        display2.GetTilePos(out ushort x, out ushort y);
        return GetTileDis(display, x, y);
    }

    public static bool IsInAttackRange(ActionDisplay display, Vector3 targetPos)
    {
        if (display.IsStairs) return false;
        var at = display.Position;
        return IsInLine(at.Y, targetPos.Y, 0.5f) && Distance(at.X, at.Y, targetPos.X, targetPos.Y) < display.GetMinAttackSpace();
    }

    /// <summary>The nearest one, the earlier of two that are equally near.</summary>
    public static T? FindNearestDisplay<T>(Vector3 pos, List<T>? list) where T : BaseDisplay
    {
        T? nearest = null;
        float shortest = float.MaxValue;
        foreach (var display in list ?? [])
        {
            var at = display.Position;
            float distance = Distance(pos.X, pos.Y, at.X, at.Y);
            if (distance < shortest) (nearest, shortest) = (display, distance);
        }
        return nearest;
    }

    /// <summary>The point that one reaches on the way to a step's target within a length, never beyond it.</summary>
    public static void MoveTowards(Vector3 position, MoveVo vo, float s, out float tarX, out float tarY)
    {
        (tarX, tarY) = (vo.x, vo.y);
        if (vo.IsReached(position)) return;
        float distance = Distance(position.X, position.Y, vo.x, vo.y);
        if (distance <= s || distance == 0) return;
        tarX = position.X + (vo.x - position.X) / distance * s;
        tarY = position.Y + (vo.y - position.Y) / distance * s;
    }

    // ---- directions

    /// <summary>Degrees between two directions, negative unless the second lies to the left of the first.</summary>
    public static float Angle_180(Vector2 from, Vector2 to)
    {
        float lengths = MathF.Sqrt(from.LengthSquared() * to.LengthSquared());
        float angle = lengths < 1e-15f ? 0 : MathF.Acos(Math.Clamp(Vector2.Dot(from, to) / lengths, -1, 1)) * (180 / MathF.PI);
        return from.X * to.Y - from.Y * to.X > 0 ? angle : -angle;
    }

    /// <summary>Degrees from straight up; to the right is positive.</summary>
    public static float GetAngleByVector2(Vector2 pos) => Angle_180(pos, Vector2.UnitY);

    public static int GetDirectByVector2(Vector2 pos) => GetAngleByVector2(pos) switch
    {
        >= 157.5f or < -157.5f => Directions.Down,
        >= 112.5f => Directions.DownRight,
        >= 67.5f => Directions.Right,
        >= 22.5f => Directions.TopRight,
        >= -22.5f => Directions.Top,
        >= -67.5f => Directions.TopLeft,
        >= -112.5f => Directions.Left,
        >= -157.5f => Directions.DownLeft,
        _ => Directions.Right,
    };

    public static int GetDirectByPos(SceneObject transform, float x, float y)
    {
        var at = transform.Position;
        return GetDirectByVector2(new(x - at.X, y - at.Y));
    }

    public static Vector3 GetForWardByDirect(int direct) => Directions.GetFaceDirect(direct) switch
    {
        Directions.Top => Vector3.UnitY,
        Directions.Down => -Vector3.UnitY,
        Directions.Left => -Vector3.UnitX,
        _ => Vector3.UnitX,
    };

    /// <summary>Moves a point towards the camera by so many layers.</summary>
    public static Vector3 TranslatePos(Vector3 pos, float layer) => pos - MyCamera.MainCameraForward * layer;

    // ---- hit boxes

    /// <summary>The box at a bullet's head, which lies along its up axis; the offset counts thousandths.</summary>
    public static Rectangle GetBulletHeadCollisionRect(SceneObject transform, float width, float height, float offset)
    {
        var head = transform.Position + Vector3.Normalize(transform.Up) * offset * 0.001f;
        return new(new Vector2(head.X, head.Y), width, height);
    }

    /// <summary>An actor's box; the offset counts thousandths, forward and up.</summary>
    public static Rectangle GetCollisionRect(SceneObject transform, float width, float height, OriginalPositionType type, IReadOnlyList<uint>? offset)
    {
        var (anchor, ahead) = (transform.Position, transform.Forward);
        if (offset is { Count: >= 2 })
        {
            anchor.X += offset[0] * 0.001f * (ahead.X > 0 ? 1 : -1);
            anchor.Y += offset[1] * 0.001f;
        }
        var (forward, up) = (ahead * width, transform.Up * height);
        return type switch
        {
            OriginalPositionType.Center => Box(anchor - forward / 2 - up / 2),
            OriginalPositionType.Left_Bottom => Box(anchor),
            OriginalPositionType.Center_Bottom => Box(anchor - forward / 2),
            OriginalPositionType.Left_Center => Box(anchor - up / 2),
            _ => Rectangle.zero,
        };

        Rectangle Box(Vector3 corner) => new(corner, corner + forward, corner + up, corner + forward + up);
    }
}
