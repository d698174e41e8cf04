namespace Realm.Practice.World;

/// <summary>Everybody in the world: the players' characters, playing or not, and the wanderers.</summary>
public sealed class Heroes
{
    public const int ServerId = 1;

    /// <summary>Teams take every id up to this one for a robot's.</summary>
    public const ulong LastRobot = 1_000_000_000;

    internal const string Owner = "hero/";

    /// <summary>Clients take ids of the same ten million for players of the same server.</summary>
    const ulong FirstWanderer = 1_005_000_001;

    readonly PracticeWorld world;
    readonly SortedDictionary<ulong, Hero> all = [];
    readonly List<Hero> playing = [];

    sealed class Roll
    {
        /// <summary>No id is given twice: letters and lists may still name a deleted character.</summary>
        public ulong LastId { get; set; } = LastRobot + 1000;
        public List<ulong> Ids { get; set; } = [];
    }

    internal Heroes(PracticeWorld world)
    {
        this.world = world;
        foreach (ulong id in world.State<Roll>().Ids) all[id] = new Hero(world, id);
    }

    public IEnumerable<Hero> All => all.Values;

    /// <summary>Those with a client, in the order in which they came.</summary>
    public IReadOnlyList<Hero> Playing => playing;

    /// <summary>Those whom players may meet, and by whom the strength of opponents is measured.</summary>
    public IEnumerable<Hero> Wanderers => All.Where(hero => hero is { IsWanderer: true, Temper: not Temper.Elsewhere });

    /// <summary>Those who are always away, for rankings, guilds and other lists.</summary>
    public IEnumerable<Hero> Elsewhere => All.Where(hero => hero.Temper == Temper.Elsewhere);

    public Hero? Find(ulong id) => all.GetValueOrDefault(id);
    public Hero? Find(string name) => All.FirstOrDefault(hero => string.Equals(hero.Name, name, StringComparison.OrdinalIgnoreCase));
    public Hero? Of(PracticeSession session) => playing.Find(hero => hero.Session == session);

    /// <summary>An account's characters, the oldest first.</summary>
    public IEnumerable<Hero> Of(string? account) => All.Where(hero => !hero.IsWanderer && hero.Character.Account == account);

    internal Hero Add(ulong? id = null)
    {
        var roll = world.State<Roll>();
        var hero = new Hero(world, id ?? roll.LastId + 1);
        all.Add(hero.Id, hero);
        roll.Ids.Add(hero.Id);
        roll.LastId = Math.Max(roll.LastId, hero.Id);
        return hero;
    }

    /// <param name="number">The same at every start: its state is saved under it.</param>
    internal Hero AddWanderer(int number, Character character, Temper temper, Action<Hero>? prepare = null)
    {
        var hero = new Hero(world, FirstWanderer + (ulong)number, character, temper, prepare);
        all.Add(hero.Id, hero);
        return hero;
    }

    internal void Delete(Hero hero)
    {
        all.Remove(hero.Id);
        world.State<Roll>().Ids.Remove(hero.Id);
        hero.Forget();
        world.Tell(new Deleted(hero.Id));
    }

    internal void Enter(Hero hero, PracticeSession session)
    {
        hero.BeginVisit(session);
        playing.Add(hero);
    }

    internal void Leave(Hero hero)
    {
        hero.EndVisit();
        playing.Remove(hero);
        world.Tell(new Left(hero));
    }
}
