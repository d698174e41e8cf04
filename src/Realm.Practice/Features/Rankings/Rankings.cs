namespace Realm.Practice.Features;

/// <summary>
/// The rankings of heroes, for all jobs and for each, and answers for those that other features keep. Once a day a hero honours the
/// strongest and is paid for it.
/// </summary>
public sealed class Rankings : PracticeFeature
{
    public static class Refused
    {
        public const ushort HonouredToday = 42001;
    }

    /// <summary>The type for all jobs; that of a job follows by its number.</summary>
    public const int Power = 30100, Level = 30200, Wing = 30300, Mount = 30400, Pet = 30500;

    /// <summary>Whoever keeps the guilds adds this one: their name in `classify`, their power and flag in `data`, and their leader's id.</summary>
    public const int Guild = 30600;

    const uint Function = 14;
    const int Jobs = 3, Shown = 100;
    const ulong GoldPerLevel = 50;

    sealed class Honour
    {
        public bool Done { get; set; }
    }

    readonly Dictionary<int, Func<IEnumerable<PRank>>> boards = [];

    protected override void Register()
    {
        On<Request_20_1>(Send);
        On<Request_20_3>((hero, _) =>
        {
            ushort code = Pay(hero);
            hero.Send(Reply_20.write_20_3(code));
            if (code == ResultCodes.Done) Tell(hero);
        });
        When<Entered>(entered => Tell(entered.Hero));
        When<DayChanged>(changed => Tell(changed.Hero));
        When<LevelChanged>(changed =>
        {
            if (changed.Before < Rules.Row<SysGuideLimitVo>(Function)?.lvl && changed.Hero.HasOpen(Function)) Tell(changed.Hero);
        });
        // For as long as nobody keeps guilds.
        When<Started>(_ => boards.TryAdd(Guild, () => []));
        AddHeroes(Power, hero => [hero.Attributes.Power]);
        AddHeroes(Level, hero => Other<Growth>().Ranked(hero));
        AddHeroes(Wing, hero => Wings.Standing(hero) is var (grade, star) ? [grade, star] : []);
        AddHeroes(Mount, hero => Mounts.LevelOf(hero) is > 0 and var level ? [(ulong)level] : []);
        AddHeroes(Pet, hero => Other<Inspection>().PetsOf(hero) is [_, ..] pets ? [(ulong)pets.Sum(pet => (long)pet.fightPoint)] : []);
    }

    /// <param name="rows">The best first; places and looks are filled in.</param>
    public void Add(int type, Func<IEnumerable<PRank>> rows) => boards.Add(type, rows);

    public static PRank Row(Hero hero, params ulong[] data) => new()
    {
        userid = hero.Id, name = hero.Name, job = hero.Character.Job, data = [.. data.Select(value => (uint)Math.Min(value, uint.MaxValue))],
    };

    /// <param name="measure">What counts first stands first. Who has nothing of it is not ranked.</param>
    void AddHeroes(int type, Func<Hero, ulong[]> measure)
    {
        for (int job = 0; job <= Jobs; job++)
        {
            int only = job;
            Add(type + job, () => World.Heroes.All.Where(hero => only == 0 || hero.Character.Job == only)
                .Select(hero => (Hero: hero, Data: measure(hero))).Where(one => one.Data.Length > 0)
                .OrderByDescending(one => one.Data[0]).ThenByDescending(one => one.Data.ElementAtOrDefault(1))
                .Select(one => Row(one.Hero, one.Data)));
        }
    }

    void Send(Hero hero, Request_20_1 wish)
    {
        List<PRank> rows = [.. boards.GetValueOrDefault(wish.type)?.Invoke() ?? []];
        foreach (var (place, row) in rows.Index()) row.pos = (ushort)Math.Min(place + 1, ushort.MaxValue);
        ushort own = rows.Find(row => row.userid == hero.Id)?.pos ?? 0;
        List<PRank> shown = [.. rows.Take(Shown)];
        foreach (var row in shown)
            if (row.display.Count == 0 && World.Heroes.Find(row.userid) is { } ranked) row.display.Add(LooksOf(ranked));
        hero.Send(Reply_20.write_20_1(boards.ContainsKey(wish.type) ? ResultCodes.Done : ResultCodes.NotOffered, wish.type, shown, own));
    }

    static PRoleDisplay LooksOf(Hero hero)
    {
        var seen = hero.Seen();
        return new()
        {
            id = seen.id, name = seen.name, fightPoint = seen.fightPoint, job = seen.job, sex = seen.sex, customIcon = seen.customIcon,
            weapon = seen.weapon, fashion = seen.fashion, wing = seen.wing, head = seen.head, hat = seen.hat, hair = seen.hair,
            glasses = seen.glasses, mouth = seen.mouth,
        };
    }

    // ---- the strongest

    static void Tell(Hero hero) =>
        hero.Send(Reply_20.write_20_2(hero.HasOpen(Function) && !hero.Today<Honour>().Done ? (byte)0 : (byte)1));

    static ushort Pay(Hero hero)
    {
        if (!hero.HasOpen(Function)) return Recycling.Refused.IsClosed;
        if (hero.Today<Honour>().Done) return Refused.HonouredToday;
        hero.Today<Honour>().Done = true;
        hero.Goods.Grant(new Goods(Money.Gold, GoldPerLevel * hero.Level));
        return ResultCodes.Done;
    }
}
