namespace Realm.Practice.Features;

/// <summary>
/// A dungeon: waves of monsters, room after room, against the clock. A family of dungeons derives from this. It checks and takes its
/// entry in <see cref="MapRules.Admit"/>, and has its own <see cref="Win"/> and <see cref="Lose"/>, of which one comes, once.
/// </summary>
public class DungeonRules(PracticeWorld world) : MapRules(world)
{
    /// <summary>The result of 4/15 for a dungeon that is lost.</summary>
    protected const ushort Lost = 1;

    const double AskAgain = 3, Applause = 2.5;
    const int Dungeon = 2, Duel = 3, Event = 6, BabelTower = 23;

    /// <summary>The hero's last dungeon. It is saved, so that a new sign-in does not play a finished one again.</summary>
    sealed class Run
    {
        public bool IsOver { get; set; }
    }

    /// <summary>When its time is over, if ever, and since when the clock stands still.</summary>
    double? ends, halted;

    public static bool AreFor(SysMapVo map) => map is { type: Dungeon or Duel } or { type: Event, subtype: BabelTower };

    public override bool IsDungeon => true;

    /// <summary>How many waves have come.</summary>
    protected int Wave { get; private set; }

    /// <summary>This room is cleared, or the dungeon is won or lost.</summary>
    protected bool IsOver { get; private set; }
    bool hasEnded;

    /// <summary>All who have a part in how it ended, also those who are not here just now.</summary>
    protected Hero[] Sharers { get; private set; } = [];
    protected double SecondsLeft => Math.Max(0, (ends ?? 0) - (halted ?? World.Seconds));

    /// <summary>Seconds to read the result and pick up what is left; then the way leads out by itself.</summary>
    protected virtual double Farewell => 20;

    /// <summary>The monsters of the map, wave by wave.</summary>
    protected List<IGrouping<int, MapThing>> Waves => field ??=
        [.. Place.Plan.Things.Where(thing => thing.Kind == MapPlan.Monster).GroupBy(thing => thing.Group).OrderBy(wave => wave.Key)];

    public override void Admitted(Hero hero, SysMapVo map) => hero.State<Run>().IsOver = false;
    public override bool TakesBack(Hero hero) => !hero.State<Run>().IsOver;

    // It stands empty until the client asks for the first wave.
    public override void Open() => ends = Place.Row.duration > 0 ? World.Seconds + Place.Row.duration : null;

    public override bool IsDecided => hasEnded;
    public override bool IsOverFor(Hero hero) => hasEnded || hero.State<Run>().IsOver;

    public override void Arrived(Hero hero)
    {
        if (ends != null) hero.Send(Reply_8.write_8_8((uint)Math.Round(SecondsLeft)));
    }

    public override void ArrivedLate(Hero hero, bool hasResult)
    {
        Ended(hero);
        if (hasResult) hero.Send(Reply_8.write_8_8((uint)SecondsToRead));
        base.ArrivedLate(hero, hasResult);
    }

    protected override double SecondsToRead => Farewell;

    // ---- waves

    public virtual void NextWave()
    {
        // The client may ask twice for the first one.
        if (!IsOver && Place.Beasts.Count == 0 && Wave < Waves.Count) Spawn(Waves[Wave++]);
    }

    public override void Fell(Beast beast)
    {
        if (Place.Beasts.Count > 0 || IsOver) return;
        Place.Send(Reply_8.write_8_45((ushort)Wave));
        if (Wave < Waves.Count) return;
        if (Place.Phase >= World.Rules.Phases(Place.Map)) End(won: true);
        else
        {
            IsOver = true;
            NextPhase = Place.Phase + 1;
            Place.Send(Reply_4.write_4_19((byte)NextPhase));
        }
    }

    // ---- endings

    /// <summary>Ends the dungeon for all who have fought in it and have not given up, unless it has ended already.</summary>
    public void End(bool won)
    {
        if (IsOver) return;
        IsOver = hasEnded = true;
        Sharers = [.. Place.Heroes, .. World.Heroes.All.Where(hero => hero is { IsWanderer: false, Place: null } && IsMissing(hero))];
        foreach (var hero in Sharers)
        {
            if (hero.Place == Place) Close(hero, won);
            else Maps.SettleFor(hero, Place, () => Close(hero, won));
            if (won) World.Tell(new DungeonWon(hero, Place));
        }
        // The clock of a lost dungeon is not shown running on.
        if (won) SetClock(Farewell);
        else (ends, halted) = (World.Seconds + Farewell, null);
    }

    /// <summary>Whether a hero who is not here has a part in how it ends: its line is lost, or its client loads anew.</summary>
    protected virtual bool IsMissing(Hero hero) => HasNotLeft(hero) && TakesBack(hero);

    /// <summary>It has fought, and has not gone by itself.</summary>
    protected bool HasNotLeft(Hero hero) => Place.Visitors.Contains(hero.Id) && hero.Character.Map == Place.Map && CrowdOf(hero) == Place.Crowd;

    void Close(Hero hero, bool won)
    {
        Ended(hero);
        if (won) Win(hero);
        else Lose(hero);
    }

    /// <summary>Comes before <see cref="Win"/> or <see cref="Lose"/>: from now on this hero does not come back in.</summary>
    protected virtual void Ended(Hero hero) => hero.State<Run>().IsOver = true;

    /// <summary>The last room is cleared. Vigour, where the map takes some, doubles the gold.</summary>
    protected virtual void Win(Hero hero)
    {
        int level = Place.Row.lvl;
        ulong gold = (ulong)(100 + 25 * level);
        if (World.Feature<Vigour>().Spend(hero, Place.Row.vigour)) gold *= 2;
        Goods[] gains = [new(Money.Gold, Wages.Due(gold, hero, Place)), .. World.Feature<Loot>().Pieces(hero, level + 5, 1)];
        hero.Send(Reply_4.write_4_15(ResultCodes.Done));
        hero.Goods.Grant([.. gains, new(Goods.Experience, Wages.Due(Wages.Experience(level) / 2, hero, Place))]);
        Bag.ShowGains(hero, gains);
    }

    /// <summary>Shows a result when the last sparks and the banner of a new level are gone, to a hero who is still here.</summary>
    protected void AfterApplause(Hero hero, Action show)
    {
        if (hero.Due != null) show();
        else
            World.After(Applause, () =>
            {
                if (hero.Place == Place) show();
            });
    }

    protected virtual void Lose(Hero hero) => hero.Send(Reply_4.write_4_15(Lost));

    /// <summary>The time for the fight has run out.</summary>
    protected virtual void TimeUp() => End(won: false);

    // ---- the clock

    public override void Beat()
    {
        if (ends == null || SecondsLeft > 0) return;
        ends = World.Seconds + AskAgain;
        if (!IsOver) TimeUp();
        else
            foreach (var hero in Place.Heroes.ToArray()) SendOutside(hero);
    }

    /// <summary>Goes on with a fight that the world did not survive, with the time that it had left.</summary>
    protected void GoOnWith(double seconds) => (ends, halted) = (World.Seconds + seconds, null);

    /// <summary>Gives the fight so many seconds from now, and tells those who are here.</summary>
    protected void SetClock(double seconds)
    {
        (ends, halted) = (World.Seconds + seconds, null);
        Place.Send(Reply_8.write_8_8((uint)Math.Round(seconds)));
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
