using System.Collections;

namespace Realm.Game.Common.Util;

/// <summary>The step of a story that waits for a fall or a straight move.</summary>
public interface IMoveAction
{
    void MoveEnd();
}

/// <summary>The step of a story that waits for a throw, and hears how fast it ended.</summary>
public interface INormalMoveAction
{
    void MoveEnd(float vx, float vy);
}

// Movements that stories give their actors. Whoever starts one with a length hears of its end once, also when it is stopped;
// without a length nothing is started and the caller ends the step itself.
public static partial class GameUtils
{
    const float SlowestThrow = 4;

    /// <summary>Lets an actor fall, or rise, to a height. Answers the seconds that it takes.</summary>
    public static float Drop(float a, float y, IDisplay dis, IMoveAction action)
    {
        float way = dis.Position.Y - y;
        if (a == 0 || !dis.IsUsing || way * a <= 0)
            return 0;
        CoroutineManager.StartCoroutine(DropCoroutine(a, y, dis, action));
        return MathF.Sqrt(way / a);
    }

    public static IEnumerator DropCoroutine(float a, float y, IDisplay dis, IMoveAction action)
    {
        double start = Platform.Clocks.Real;
        var from = dis.Position;
        try
        {
            while (dis.IsUsing)
            {
                yield return null;
                float time = (float)(Platform.Clocks.Real - start), height = from.Y - a * time * time;
                bool arrived = a > 0 ? height <= y : height >= y;
                dis.SetPos(from.X, arrived ? y : height);
                if (arrived)
                    yield break;
            }
        }
        finally
        {
            action.MoveEnd();
        }
    }

    /// <summary>Moves an actor straight to a point, faster or slower on the way. Answers the seconds that it takes.</summary>
    public static float MoveLine(float a, float x, float y, IDisplay dis, float speed, IMoveAction action)
    {
        if (speed <= 0 || !dis.IsUsing)
            return 0;
        float way = Vector2.Distance(new(dis.Position.X, dis.Position.Y), new(x, y)), time = way / speed;
        if (a != 0)
        {
            float root = speed * speed + 4 * a * way;
            if (root < 0)
                return 0;
            root = MathF.Sqrt(root);
            float one = (root - speed) / (2 * a), other = -(speed + root) / (2 * a);
            time = one > 0 && other > 0 ? Math.Min(one, other) : Math.Max(one, other);
        }
        if (time <= 0)
            return 0;
        CoroutineManager.StartCoroutine(MoveLineCoroutine(a, x, y, dis, speed, time, action));
        return time;
    }

    public static IEnumerator MoveLineCoroutine(float a, float x, float y, IDisplay dis, float speed, float t, IMoveAction action)
    {
        double start = Platform.Clocks.Real;
        var from = new Vector2(dis.Position.X, dis.Position.Y);
        var direction = new Vector2(x, y) == from ? Vector2.Zero : Vector2.Normalize(new Vector2(x, y) - from);
        try
        {
            while (dis.IsUsing)
            {
                yield return null;
                float time = (float)(Platform.Clocks.Real - start);
                var at = time >= t ? new(x, y) : from + direction * (time * speed + time * time * a);
                dis.SetPos(at.X, at.Y);
                if (time >= t)
                    yield break;
            }
        }
        finally
        {
            action.MoveEnd();
        }
    }

    /// <summary>
    /// Throws an actor: g pulls it up or down, f brakes it sideways, but not below a slowest speed.
    /// </summary>
    /// <param name="data">Pairs of a time and the pace at which time goes on from there.</param>
    public static void MoveNormal(float g, float f, float vx, float vy, float t, IActionDisplay dis, INormalMoveAction action, bool checkGround, float[]? data) =>
        CoroutineManager.StartCoroutine(MoveNormalCoroutine(g, f, vx, vy, t, dis, action, checkGround, data));

    public static IEnumerator MoveNormalCoroutine(float g, float f, float vx, float vy, float t, IActionDisplay dis, INormalMoveAction action, bool checkGround, float[]? data)
    {
        var from = dis.Position;
        float time = 0, pace = 1;
        int next = 0;
        try
        {
            while (dis.IsUsing)
            {
                yield return null;
                if (data != null && next + 1 < data.Length && data[next] >= 0 && time >= data[next])
                {
                    pace = data[next + 1];
                    next += 2;
                }
                time = Math.Min(t, time + Platform.Clocks.Delta * pace);
                float x = from.X + Sideways(vx, f, time), y = from.Y + vy * time + g * time * time;
                if (checkGround && VectorUtils.CheckGround(dis.Position.X, dis.Position.Y, x, y, out int tx, out int ty))
                {
                    dis.PlayAction("fall", true, true);
                    dis.SetPos(TileCentre(tx), TileCentre(ty));
                    yield break;
                }
                dis.SetPos(x, y);
                if (time >= t)
                    yield break;
            }
        }
        finally
        {
            // Stories that go on from these speeds count on the pull once, not twice.
            action.MoveEnd(vx + f * time, vy + g * time);
        }
    }

    static float Sideways(float vx, float f, float time)
    {
        float excess = Math.Abs(vx) - SlowestThrow;
        if (excess <= 0)
            return vx * time;
        float braking = Math.Abs(excess / (2 * f));
        return time < braking
            ? vx * time + f * time * time
            : vx * braking + f * braking * braking + (time - braking) * (vx < 0 ? -SlowestThrow : SlowestThrow);
    }

    static float TileCentre(int tile) => (tile + 0.5f) * 0.2f;

    /// <summary>The damage that an actor and its pets have dealt.</summary>
    public static ulong GetAllDamage(IDisplay? display) => (ulong)Damages(display).Sum(damage => damage.DamageAll);

    public static void ClearAllDamage(IDisplay? display)
    {
        foreach (var damage in Damages(display))
            damage.Clear();
    }

    static IEnumerable<CacheDamageVo> Damages(IDisplay? display) =>
        new[] { display }.Concat((display as IRoleDisplay)?.PetList ?? []).Select(one => one?.GetVo()?.CacheDamageVo).OfType<CacheDamageVo>();
}
