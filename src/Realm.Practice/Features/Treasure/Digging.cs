namespace Realm.Practice.Features;

/// <summary>What a treasure map leads to.</summary>
enum FindKind : byte { Goods = 1, Monster, Giant, Tree, Box, Door }

/// <summary>
/// Treasure maps. One that is read gets a cross somewhere in the fields, and is kept until its hero has dug there. What may be found
/// stands in <see cref="SysDigger"/>.
/// </summary>
sealed partial class Digging : PracticeFeature
{
    static class Refused
    {
        public const ushort InDungeon = 46701, NotRead = 46702, TooFar = 46703, NothingFound = 46704, NotYours = 46705;
    }

    const uint PlainMap = 100021, RareMap = 100022, Function = 444, CrossRow = 6701, FirstCross = 900_000;
    const int FirstMaps = 2, Reach = 25, PercentOfLeaders = 20;
    /// <summary>Tiles that a cross keeps away from either end of its map, and the rows on which one can walk everywhere.</summary>
    const int Border = 25, LowRow = 4, HighRow = 13;
    /// <summary>As far does a champion see, with the way that it strolls.</summary>
    const int SightOfChampion = 40;

    static readonly uint[] maps = [PlainMap, RareMap], fields = [10002, 10003, 10004, 10005, 10006, 10007];

    internal sealed record Cross(uint Map, ushort X, ushort Y);

    internal sealed record Find(FindKind Kind, uint Id, uint Count);

    sealed class Diggings
    {
        /// <summary>By the map that leads there.</summary>
        public SortedDictionary<uint, Cross> Crosses { get; set; } = [];
        /// <summary>Dug up, and not yet taken out.</summary>
        public Find? Found { get; set; }
        public bool HasBegun { get; set; }
    }

    protected override void Register()
    {
        foreach (uint map in maps) Other<Bag>().AddUse(map, Read);
        On<Request_67_1>((hero, _) => SendCrosses(hero));
        On<Request_67_2>((hero, wish) => Dig(hero, wish.goods));
        On<Request_67_3>((hero, wish) => Shake(hero, wish.treeId));
        On<Request_67_4>((hero, _) => hero.Send(Reply_67.write_67_4(TakeOut(hero))));
        On<Request_67_6>((hero, wish) => OpenBox(hero, wish.boxId));
        When<Entered>(entered =>
        {
            SendLeftBehind(entered.Hero);
            SendCrosses(entered.Hero);
            SendBoxes(entered.Hero);
            GiveFirstMaps(entered.Hero);
        });
        When<LevelChanged>(level => GiveFirstMaps(level.Hero));
        When<MapEntered>(entered =>
        {
            ShowCrosses(entered.Hero);
            PutBack(entered.Hero, entered.Place);
        });
        When<Killed>(killed => HasHad(killed.Beast.Id));
        Other<Loot>().AddFinds((_, beast) => beast.ComesOnce ? Rules.Drop((uint)beast.Kind.id) : [], isPromised: true);
        Other<Loot>().AddFinds(Carried);
        Order("find KIND", "what the next treasure map leads to: 1 goods, 2 a monster, 3 a giant, 4 a tree, 5 a box, 6 a door",
            (hero, words) => hero.Visit<Wish>().Kind = (FindKind)byte.Parse(words[0]));
    }

    // ---- where maps come from

    void GiveFirstMaps(Hero hero)
    {
        if (!World.TellsStory || !hero.HasOpen(Function) || hero.State<Diggings>().HasBegun) return;
        hero.State<Diggings>().HasBegun = true;
        hero.Goods.Grant(new Goods(PlainMap, FirstMaps));
    }

    /// <summary>Leaders carry maps, and what sleeps below a cross lies on something.</summary>
    IEnumerable<Goods> Carried(Hero hero, Beast beast) =>
        beast is { ComesOnce: false, Kind.quality: Beast.Elite } && hero.HasOpen(Function) && Other<Loot>().Lucky(PercentOfLeaders) ? [new Goods(PlainMap)] : [];

    // ---- reading

    /// <summary>It stays in the bag: whoever is kept from going reads it again.</summary>
    ushort Read(ItemUse use)
    {
        var hero = use.Hero;
        if (hero.Place is { Rules.IsDungeon: true }) return Refused.InDungeon;
        hero.State<Diggings>().Crosses.TryAdd((uint)use.Row.id, Draw(hero));
        SendCrosses(hero);
        ShowCrosses(hero);
        return ResultCodes.Done;
    }

    Cross Draw(Hero hero)
    {
        uint[] open = [.. fields.Where(map => Rules.Row<SysMapVo>(map)?.lvl <= hero.Level)];
        uint map = open[World.Chance.Next(open.Length)];
        var plan = Rules.Plan(map)!;
        int[] champions = [.. plan.Things.Where(thing => thing.Kind == MapPlan.Monster && Rules.Row<SysMonsterVo>((uint)thing.Id)?.quality >= Beast.Elite).Select(thing => (int)thing.X)];
        while (true)
        {
            int x = World.Chance.Next(Border, plan.Columns - Border), y = World.Chance.Next(LowRow, HighRow);
            if (plan.CanStand(x, y) && !plan.IsSafe(x, y) && !Array.Exists(champions, champion => Math.Abs(champion - x) < SightOfChampion) && !Array.Exists(plan.Ways, way => Math.Abs(way.X - x) < Place.Room))
                return new(map, (ushort)x, (ushort)y);
        }
    }

    static void SendCrosses(Hero hero) => hero.Send(Reply_67.write_67_1([.. hero.State<Diggings>().Crosses
        .Select(one => new PDiggerPos { mapId = one.Value.Map, x = one.Value.X, y = one.Value.Y, goods = one.Key })]));

    /// <summary>Only who has the map sees its cross.</summary>
    static void ShowCrosses(Hero hero)
    {
        foreach (var (map, cross) in hero.State<Diggings>().Crosses)
            if (cross.Map == hero.Place?.Map)
                hero.Send(Reply_4.write_4_26([new() { id = NumberOf(map), elemId = CrossRow, x = cross.X, y = cross.Y, tag = "" }]));
    }

    static uint NumberOf(uint map) => FirstCross + map;

    // ---- digging

    void Dig(Hero hero, uint map)
    {
        var diggings = hero.State<Diggings>();
        ushort code = !diggings.Crosses.TryGetValue(map, out var cross) ? Refused.NotRead
            : hero.Dead || hero.Place?.Map != cross.Map || Walking.Distance(hero, cross.X) > Reach ? Refused.TooFar
            : hero.Goods.Take(new Goods(map));
        if (code != ResultCodes.Done)
        {
            hero.Send(Reply_67.write_67_2(code, map, []));
            return;
        }
        SendLeftBehind(hero);
        diggings.Crosses.Remove(map);
        var found = diggings.Found = Choose(hero, map);
        uint id = found.Kind == FindKind.Door ? MysticalDoors.NextOf(hero) : found.Id;
        hero.Send(Reply_67.write_67_2(code, map, [new() { type = (byte)found.Kind, id = id, num = found.Count }]));
        hero.Send(Reply_4.write_4_27([NumberOf(map)]));
        SendCrosses(hero);
        var activities = Other<Activities>();
        activities.Count(hero, Function, Math.Min(1, activities.Left(hero, Function)));
        World.Tell(new DugUp(hero, map));
    }
}

/// <summary>A hero has dug where a treasure map led.</summary>
sealed record DugUp(Hero Hero, uint Map) : WorldEvent;
