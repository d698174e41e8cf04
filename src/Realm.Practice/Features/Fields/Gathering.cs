namespace Realm.Practice.Features;

/// <summary>A hero has finished gathering.</summary>
/// <param name="Id">The row of the trap, or of the monster.</param>
public sealed record Gathered(Hero Hero, uint Id, bool IsMonster) : WorldEvent;

/// <summary>Gathering from points and monsters: it takes its time, perhaps a key, and yields once.</summary>
sealed class Gathering : PracticeFeature
{
    internal static class Refused
    {
        public const ushort Gone = 46201, TooFar = 46202, TooSoon = 46203;
    }

    const byte FromTrap = 1, FromMonster = 2;
    /// <summary>Seconds that a monster takes, and by which the client's clock may be ahead.</summary>
    const double MonsterTime = 2.5, Leeway = 0.5;
    /// <summary>Seconds until whoever has gathered begins with the next, or turns to something else.</summary>
    const double Pause = 2;

    sealed class Work
    {
        public (byte Type, uint Id, double Ends)? Begun { get; set; }
        public double PeaceUntil { get; set; }
    }

    protected override void Register()
    {
        On<Request_62_1>((hero, wish) => hero.Send(Reply_62.write_62_1(Begin(hero, wish.type, wish.id), wish.type, wish.id)));
        On<Request_62_2>((hero, _) => End(hero));
        On<Request_62_3>((hero, _) =>
        {
            hero.Visit<Work>().Begun = null;
            hero.Visit<Work>().PeaceUntil = Math.Min(hero.Visit<Work>().PeaceUntil, World.Seconds + Pause);
            hero.Send(Reply_62.write_62_3());
        });
    }

    /// <summary>
    /// It gathers for a quest: that is begun anew by itself after each bite, and such a hero neither fights nor drinks. So the beasts of the open country
    /// are polite enough to wait. Whoever picks a herb has looked around first.
    /// </summary>
    public bool IsAtWork(Hero hero) => !hero.IsWanderer && World.Seconds < hero.Visit<Work>().PeaceUntil;

    Trap? Point(Hero hero, byte type, uint id) =>
        type == FromTrap ? Other<Traps>().In(hero.Place).Find(trap => trap.Id == id && trap.IsGathered) : null;

    static Beast? Prey(Hero hero, byte type, uint id) =>
        type == FromMonster && hero.Place?.Beasts.GetValueOrDefault(id) is { IsThing: true } beast ? beast : null;

    static Goods[] Key(Trap trap) => trap is { Row.type: Trap.Locked, Data: [_, var item, var count, ..] } ? [new(item, count)] : [];

    Goods[] Yield(Trap trap) => trap.Data is [var list, ..] ? Rules.Drop(list) : [];

    ushort Begin(Hero hero, byte type, uint id)
    {
        var trap = Point(hero, type, id);
        ushort code = hero.Dead ? ResultCodes.NotOffered
            : trap == null ? Prey(hero, type, id) != null ? ResultCodes.Done : Refused.Gone
            : trap.TilesTo(hero) > Traps.Reach ? Refused.TooFar
            : hero.Place!.Rules.MayGather(hero, trap) is not ResultCodes.Done and var no ? no
            : hero.Goods.Check(Key(trap), Yield(trap));
        hero.Visit<Work>().Begun = null;
        if (code != ResultCodes.Done) return code;
        double ends = World.Seconds + (trap?.Row.collect_time ?? MonsterTime);
        hero.Visit<Work>().Begun = (type, id, ends);
        if (trap is null or { Row.type: Trap.ForQuest or Trap.ForOtherQuest }) hero.Visit<Work>().PeaceUntil = ends + Pause;
        return code;
    }

    void End(Hero hero)
    {
        var (type, id, ends) = hero.Visit<Work>().Begun ?? default;
        hero.Visit<Work>().Begun = null;
        var (trap, beast) = (Point(hero, type, id), Prey(hero, type, id));
        var gains = trap != null ? Yield(trap) : [];
        ushort code = trap == null && beast == null || hero.Dead ? Refused.Gone
            : World.Seconds < ends - Leeway ? Refused.TooSoon
            : trap != null ? hero.Goods.Trade(Key(trap), gains) : ResultCodes.Done;
        hero.Send(Reply_62.write_62_2(code, type, id, (uint)(trap?.Row.id ?? 0), Goods.Records(code == ResultCodes.Done ? gains : []), []));
        if (code != ResultCodes.Done) return;
        if (beast != null)
        {
            hero.Place!.Send(Reply_4.write_4_8([beast.Id]));
            Other<Monsters>().Fall(hero.Place, beast, null);
        }
        // What a quest wants is there for as long as anybody needs it.
        else if (trap!.Row.type is not (Trap.ForQuest or Trap.ForOtherQuest)) Other<Traps>().Take(hero, hero.Place!, trap);
        World.Tell(new Gathered(hero, (uint)(beast?.Kind.id ?? trap!.Row.id), beast != null));
    }
}
