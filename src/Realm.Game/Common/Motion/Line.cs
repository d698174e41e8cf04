namespace Realm.Game.Common.Motion;

public readonly record struct Line(Vector3 StartPoint, Vector3 EndPoint)
{
    /// <summary>Whether a point is one of the two ends.</summary>
    public bool isMe(Vector3 point) => point == StartPoint || point == EndPoint;

    /// <summary>The point at a part of the way, 0 to 1.</summary>
    public Vector3 GetPoint(float T) => StartPoint + (EndPoint - StartPoint) * Math.Clamp(T, 0, 1);
}
