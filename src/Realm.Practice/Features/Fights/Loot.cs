namespace Realm.Practice.Features;

/// <summary>
/// What monsters are worth: experience, and finds on the ground. A find that has no room in the bag stays lying; what bosses leave and quests
/// want follows its finder then.
/// </summary>
public sealed partial class Loot : PracticeFeature
{
    const uint FirstPublicDrop = 10_000_000;
    /// <summary>The other pieces can be passed on, to the storage of a guild.</summary>
    const int BoundPercent = 50;
    const ulong MonstersAMinute = 12;
    const int RowOfFinds = 8, BetweenRows = 3;
    const uint SmallHealthPotion = 1001, HealthPotion = 1002, SmallManaPotion = 1003, ManaPotion = 1004;
    const uint CrystalShard = 2005, BoneKey = 2008;

    /// <summary>What monsters left for one hero alone.</summary>
    sealed class Finds : Dictionary<uint, Spoil>;

    /// <summary>What of it comes from bosses, until it is picked up or left behind. Where the line breaks or the world is struck down, it follows its finder.</summary>
    sealed class Hoard
    {
        public SortedDictionary<uint, Goods> Goods { get; set; } = [];
    }

    readonly List<Func<Hero, Beast, IEnumerable<Goods>>> sources = [], promised = [];
    uint lastDrop;

    protected override void Register()
    {
        On<Request_4_62>(PickUp);
        On<Request_8_59>(PickUpOwn);
        When<PlaceLeft>(left => SendAfter(left.Hero, left.Place));
        // Clients show nothing any more that lay on another map.
        When<MapEntered>(entered =>
        {
            entered.Hero.Visit<Finds>().Clear();
            entered.Hero.State<Hoard>().Goods.Clear();
        });
        When<Entered>(entered =>
        {
            var hoard = entered.Hero.State<Hoard>().Goods;
            if (hoard.Count > 0) entered.Hero.Goods.Grant(hoard.Values.ToList());
            hoard.Clear();
        });
        When<GoodsChanged>(NoteUse);
    }

    /// <summary>Lets monsters leave a feature's goods, too. It is asked at every kill.</summary>
    /// <param name="isPromised">They come by a tally, or whoever beats the monster fought for just that: none comes as gold.</param>
    /// <param name="staples">The goods without which nothing of the feature grows: they come however full the bag is.</param>
    public void AddFinds(Func<Hero, Beast, IEnumerable<Goods>> source, bool isPromised = false, params uint[] staples)
    {
        (isPromised ? promised : sources).Add(source);
        this.staples.UnionWith(staples);
    }

    /// <summary>What the features let one kill leave, before any of it comes as gold.</summary>
    public IEnumerable<Goods> FeatureFinds(Hero hero, Beast beast) => From([.. promised, .. sources], hero, beast);

    static IEnumerable<Goods> From(List<Func<Hero, Beast, IEnumerable<Goods>>> asked, Hero hero, Beast beast) => asked.SelectMany(source => source(hero, beast));

    public bool Lucky(int percent) => World.Chance.Next(100) < percent;

    public void Reward(Hero killer, Beast beast, Place place)
    {
        Other<Growth>().Learn(killer, place.Rules.IsDungeon ? Wages.Due(Worth(beast.Kind), killer, place) : Worth(beast.Kind), fromFight: true);
        Leave(killer, beast, place);
    }

    /// <summary>What a monster has, where the fight itself teaches something else.</summary>
    public void Leave(Hero killer, Beast beast, Place place) =>
        Scatter(killer, beast, place, [.. CommonFinds(killer, beast.Kind), .. From(promised, killer, beast), .. Sorted(killer, beast.Kind, From(sources, killer, beast))]);

    /// <summary>It takes five seconds of a minute to beat one of its own level.</summary>
    static ulong Worth(SysMonsterVo kind) => Wages.Experience(kind.lvl) / MonstersAMinute
        * kind.quality switch { Beast.Boss => 8ul, Beast.Elite => 3ul, _ => 1ul };

    IEnumerable<Goods> CommonFinds(Hero killer, SysMonsterVo kind)
    {
        yield return new(Money.Gold, GoldOf(kind));
        if (Lucky(35) && Trophy(kind) is { } trophy) foreach (var find in Sorted(killer, kind, [trophy])) yield return find;
        if (Lucky(15)) yield return new(kind.lvl < 10 ? SmallHealthPotion : HealthPotion);
        if (Lucky(8)) yield return new(kind.lvl < 10 ? SmallManaPotion : ManaPotion);
        foreach (var piece in Gear(killer, kind.lvl, kind.quality == Beast.Boss ? 2 : Lucky(20) ? 1 : 0)) yield return piece with { Bound = Lucky(BoundPercent) };
    }

    /// <summary>By the family of its model. Others have nothing that is of use, but for quests: those see to what they ask for.</summary>
    static Goods? Trophy(SysMonsterVo kind) => (kind.res / 100) switch { 105 => new(BoneKey), 106 => new(CrystalShard), _ => null };

    /// <summary>Pieces of equipment for this hero's job, as good as a monster of that level is strong.</summary>
    public Goods[] Pieces(Hero hero, int level, int count)
    {
        var fitting = Other<Equipment>().Fitting(hero.Character.Job, level + 2);
        if (fitting.Length == 0) return [];
        return [.. Enumerable.Range(0, count).Select(_ => new Goods((uint)fitting[World.Chance.Next(fitting.Length)].id))];
    }

    /// <summary>
    /// Lays goods down where a monster fell. They are the killer's own and fly to it, wherever it stands; only what a leader or boss of a
    /// synchronised map had is for everybody, at the killer's feet. Wanderers keep theirs.
    /// </summary>
    /// <param name="own">Nobody else may have them, whatever left them.</param>
    public void Scatter(Hero killer, Beast beast, Place place, IEnumerable<Goods> finds, bool own = false)
    {
        if (killer.IsWanderer) return;
        var (x, y, me) = (beast.X, beast.Y, killer.Character);
        // A treasure map was spent on what comes only once.
        bool everybodys = !own && !beast.ComesOnce && place.IsSynchronised && beast.Kind.quality is (Beast.Elite or Beast.Boss);
        bool isDear = beast.Kind.quality == Beast.Boss || beast.ComesOnce;
        var lying = everybodys ? place.Drops : killer.Visit<Finds>();
        List<(uint Id, Goods Goods)> drops = [];
        foreach (var goods in finds.Where(one => HasItsRoom(killer, one)))
        {
            drops.Add((++lastDrop + (everybodys ? FirstPublicDrop : 0), goods));
            lying[drops[^1].Id] = new(goods, isDear);
            if (isDear && !everybodys) killer.State<Hoard>().Goods[drops[^1].Id] = goods with { Stack = null };
        }
        if (drops.Count == 0) return;
        if (everybodys)
            place.Send(Reply_4.write_4_60([.. drops.Select(drop =>
                new PMapDrop { id = drop.Id, fromX = x, fromY = y, x = me.X, y = me.Y, isFirst = true, item = [drop.Goods.Record()] })]));
        else
        {
            // Clients lay each message out as one row. What a boss leaves would reach across the screen.
            int row = 0;
            foreach (var some in drops.Chunk(RowOfFinds))
            {
                ushort line = Line(place, x, y, row++);
                killer.Send(Reply_8.write_8_58((byte)beast.Kind.quality,
                    [.. some.Select(drop => new PPrivateDrop { id = drop.Id, x = x, y = line, item = drop.Goods.Record() })]));
            }
        }
    }

    /// <summary>What goes into a bag of its own is only left while there is room: players would read that their usual bag is full.</summary>
    static bool HasItsRoom(Hero hero, Goods find)
    {
        byte store = hero.Goods.StoreFor(find.Id);
        return store == Store.Bag || hero.Goods.Check([],
            [.. hero.Visit<Finds>().Values.Select(other => other.Goods).Where(other => hero.Goods.StoreFor(other.Id) == store), find]) == ResultCodes.Done;
    }

    /// <summary>The rows lie behind and before the first by turns, as far as there is ground.</summary>
    static ushort Line(Place place, ushort x, ushort y, int row)
    {
        int line = y + (row % 2 == 0 ? -1 : 1) * (row + 1) / 2 * BetweenRows;
        return line >= 0 && place.Plan.CanStand(x, line) ? (ushort)line : y;
    }

    static void PickUp(Hero hero, Request_4_62 pick)
    {
        ushort code = PickUp(hero, hero.Place?.Drops ?? [], pick.id);
        if (code == ResultCodes.Done) hero.SendAround(Reply_4.write_4_62(code, hero.Id, pick.id));
        else hero.Send(Reply_4.write_4_62(code, hero.Id, pick.id));
    }

    static void PickUpOwn(Hero hero, Request_8_59 pick)
    {
        var found = pick.list.FindAll(id => PickUp(hero, hero.Visit<Finds>(), id) == ResultCodes.Done);
        // Whoever leaves asks for all that lies there, also for what was asked for a moment ago.
        if (found.Count > 0 || !pick.list.Exists(hero.Visit<Finds>().ContainsKey)) hero.Send(Reply_8.write_8_59(ResultCodes.Done, found));
        // The client tries again later for those that a refusal lists.
        List<uint> left = [.. pick.list.Where(hero.Visit<Finds>().ContainsKey)];
        if (left.Count > 0) hero.Send(Reply_8.write_8_59(Inventory.Refused.BagIsFull, left));
    }

    // Nothing is picked up twice, and nothing that belongs to somebody else.
    static ushort PickUp(Hero hero, Dictionary<uint, Spoil> lying, uint id)
    {
        if (!lying.TryGetValue(id, out var spoil)) return ResultCodes.NotOffered;
        ushort code = hero.Goods.Give(spoil.Goods);
        if (code == ResultCodes.Done) Forget(hero, lying, id);
        else spoil.Refused.Add(hero.Id);
        return code;
    }

    static void Forget(Hero hero, Dictionary<uint, Spoil> lying, uint id)
    {
        if (lying.Remove(id, out var spoil) && spoil.IsFromBoss) hero.State<Hoard>().Goods.Remove(id);
    }

    /// <summary>What a full bag has refused waits for room instead of staying behind, if it comes from a boss or a quest asks for it.</summary>
    void SendAfter(Hero hero, Place place)
    {
        Follow(hero.Visit<Finds>());
        var gone = Follow(place.Drops);
        if (gone.Count > 0) place.Send(Reply_4.write_4_61(gone));

        List<uint> Follow(Dictionary<uint, Spoil> lying)
        {
            var due = lying.Where(one => one.Value.Refused.Contains(hero.Id) && (one.Value.IsFromBoss || Other<Quests>().Wants(hero, one.Value.Goods.Id))).ToList();
            foreach (var (id, _) in due) Forget(hero, lying, id);
            hero.Goods.Grant(due.Select(one => one.Value.Goods));
            return due.ConvertAll(one => one.Key);
        }
    }
}
