namespace Realm.Practice.World;

/// <summary>Who has hurt somebody how much. It can be a part of saved state.</summary>
public sealed class Damage
{
    public sealed class Share
    {
        public ulong Hero { get; set; }
        public ulong Hurt { get; set; }
    }

    /// <summary>In the order in which they joined.</summary>
    public List<Share> Shares { get; set; } = [];

    public ulong Of(Hero hero) => Shares.Find(share => share.Hero == hero.Id)?.Hurt ?? 0;

    /// <summary>The most first; of equals, who joined first.</summary>
    public IEnumerable<Share> Ranking() => Shares.OrderByDescending(share => share.Hurt);

    public void Add(Hero hero, ulong hurt)
    {
        var own = Shares.Find(share => share.Hero == hero.Id);
        if (own == null) Shares.Add(own = new() { Hero = hero.Id });
        own.Hurt += hurt;
    }

    /// <summary>For those who lose their share when they fall or leave.</summary>
    public void Forget(Hero hero) => Shares.RemoveAll(share => share.Hero == hero.Id);
}
