namespace Realm.Game.Scene.Display;

/// <summary>The step that an actor is walking.</summary>
public sealed class MoveVo
{
    /// <summary>A step that moves less than this along an axis does not care for it.</summary>
    const float Hardly = 0.02f;

    public float x, y;
    public float lastX, lastY;
    /// <summary>1 when the walk started beyond the target, else −1.</summary>
    public int signX, signY;
    public byte moveType;
    public bool ingnoreX, ingnoreY;

    public void Start(Vector3 from, float toX, float toY, byte kind)
    {
        (x, y, lastX, lastY, moveType) = (toX, toY, from.X, from.Y, kind);
        signX = Side(from.X, toX);
        signY = Side(from.Y, toY);
        ingnoreX = MathF.Abs(from.X - toX) < Hardly;
        ingnoreY = MathF.Abs(from.Y - toY) < Hardly;
    }

    /// <summary>Passing the target along one axis is enough: nobody turns back for the rest.</summary>
    public bool IsReached(Vector3 position)
    {
        if (ingnoreX && ingnoreY) return true;
        if (!ingnoreX && Side(position.X, x) != signX) return true;
        if (!ingnoreY && Side(position.Y, y) != signY) return true;
        float dx = position.X - x, dy = position.Y - y;
        return dx * dx + dy * dy <= 0.01f * 0.01f;
    }

    static int Side(float at, float target) => at - target > 0 ? 1 : -1;
}
