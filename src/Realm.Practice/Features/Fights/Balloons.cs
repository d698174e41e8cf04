namespace Realm.Practice.Features;

/// <summary>Balloons that carry goods over a place. Each is for whoever touches it first.</summary>
/// <param name="lasts">Seconds for which each flies.</param>
/// <param name="loads">What they carry, by their colours: blue, green, purple, orange.</param>
sealed class Balloons(PracticeWorld world, uint lasts, Goods[][] loads)
{
    /// <summary>Columns between a hero, as the world knows it, and the way of a balloon that it has touched.</summary>
    const int Reach = 20;

    /// <summary>Most are blue.</summary>
    static readonly byte[] colours = [1, 1, 1, 1, 2, 2, 2, 3, 3, 4];

    readonly Dictionary<ushort, PBubble> flying = [];
    ushort last;

    public List<PBubble> Flying => [.. flying.Values];

    public PBubble LetFly((ushort X, ushort Y) from, (ushort X, ushort Y) to)
    {
        const int Seconds = 10_000;
        byte colour = colours[world.Chance.Next(colours.Length)];
        var load = loads[colour - 1][world.Chance.Next(loads[colour - 1].Length)];
        return flying[++last] = new()
        {
            bubbleId = last, type = colour, fromX = from.X, fromY = from.Y, toX = to.X, toY = to.Y,
            speed = (ushort)(world.Chance.Next(2, 6) * Seconds), startTime = world.Timestamp, disappearTime = lasts, goodsList = [load.Record()],
        };
    }

    /// <summary>Those that nobody has touched in time are gone.</summary>
    public void Drift()
    {
        foreach (var (id, balloon) in flying)
            if (world.Timestamp >= balloon.startTime + balloon.disappearTime) flying.Remove(id);
    }

    /// <summary>What a balloon carries that a hero has touched; null when it is gone, or too far away.</summary>
    public Goods? Within(Hero hero, ushort id)
    {
        if (!flying.TryGetValue(id, out var balloon)) return null;
        int x = hero.Character.X;
        return x < Math.Min(balloon.fromX, balloon.toX) - Reach || x > Math.Max(balloon.fromX, balloon.toX) + Reach ? null
            : new(balloon.goodsList[0].id, balloon.goodsList[0].count);
    }

    public void Burst(ushort id) => flying.Remove(id);
}
