namespace Realm.Practice.Features;

/// <summary>
/// A dungeon: waves of monsters, room after room, against the clock. A family of dungeons derives from this and has its own
/// <see cref="Win"/> and <see cref="TimeUp"/>.
/// </summary>
public class DungeonRules(PracticeWorld world) : MapRules(world)
{
    const double Farewell = 20, AskAgain = 3;

    /// <summary>When its time is over, if ever, and since when the clock stands still.</summary>
    double? ends, halted;

    public static bool AreFor(SysMapVo map) => map.type is 2 or 3;

    public override bool IsDungeon => true;

    /// <summary>How many waves have come.</summary>
    protected int Wave { get; private set; }
    protected bool IsCleared { get; private set; }
    protected double SecondsLeft => Math.Max(0, (ends ?? 0) - (halted ?? World.Seconds));

    List<IGrouping<int, MapThing>> Waves =>
        [.. Place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster).GroupBy(thing => thing.Group).OrderBy(wave => wave.Key)];

    // It stands empty until the client asks for the first wave.
    public override void Open() => ends = Place.Row.duration > 0 ? World.Seconds + Place.Row.duration : null;

    public override void Arrived(Hero hero)
    {
        if (ends != null) hero.Send(Reply_8.write_8_8((uint)Math.Round(SecondsLeft)));
    }

    // ---- waves

    public virtual void NextWave()
    {
        // The client may ask twice for the first one.
        if (Place.Beasts.Count == 0 && Wave < Waves.Count) Spawn(Waves[Wave++]);
    }

    public override void Fell(Beast beast)
    {
        if (Place.Beasts.Count > 0 || IsCleared) return;
        Place.Send(Reply_8.write_8_45((ushort)Wave));
        if (Wave < Waves.Count) return;
        IsCleared = true;
        if (Place.Phase < World.Rules.Phases(Place.Map))
        {
            Place.Send(Reply_4.write_4_19((byte)(Place.Phase + 1)));
            return;
        }
        foreach (var hero in Place.Heroes.ToArray())
        {
            Win(hero);
            World.Tell(new DungeonWon(hero, Place));
        }
        // Time to pick up what is left; then the way leads out by itself.
        (ends, halted) = (World.Seconds + Farewell, null);
        Place.Send(Reply_8.write_8_8((uint)Farewell));
    }

    // ---- endings

    /// <summary>The last room is cleared.</summary>
    protected virtual void Win(Hero hero)
    {
        int level = Place.Row.lvl;
        Goods[] gains = [new(Money.Gold, (ulong)(100 + 40 * level)), .. World.Feature<Loot>().Pieces(hero, level + 5, 1)];
        hero.Send(Reply_4.write_4_15(ResultCodes.Done));
        hero.Goods.Grant([.. gains, new(Goods.Experience, World.Feature<Growth>().ExpFull(level) / 2)]);
        Bag.ShowGains(hero, gains);
    }

    /// <summary>The time has run out, also that after a win. It comes again now and then, for as long as the hero stays.</summary>
    protected virtual void TimeUp(Hero hero) => SendOutside(hero);

    /// <summary>It does not leave the asking to the client, which would not while its hero is dead or watches a story.</summary>
    public virtual void SendOutside(Hero hero)
    {
        if (hero.Dead) World.Feature<Health>().Revive(hero);
        var (map, x, y) = World.Feature<Maps>().Outside(hero);
        World.Feature<Maps>().Travel(hero, map, x, y);
    }

    // ---- the clock

    public override void Beat()
    {
        if (ends == null || SecondsLeft > 0) return;
        ends = World.Seconds + AskAgain;
        foreach (var hero in Place.Heroes.ToArray()) TimeUp(hero);
    }

    /// <summary>The clock stands still while the only hero is asked something.</summary>
    internal void Halt(Hero hero)
    {
        if (Place.IsSynchronised || halted != null) return;
        halted = World.Seconds;
        hero.Send(Reply_8.write_8_6(ResultCodes.Done));
    }

    internal void Resume(Hero hero)
    {
        (ends, halted) = (ends + (World.Seconds - halted ?? 0), null);
        if (ends != null) hero.Send(Reply_8.write_8_7(ResultCodes.Done, (ushort)SecondsLeft));
    }
}

public sealed record DungeonWon(Hero Hero, Place Place) : WorldEvent;
