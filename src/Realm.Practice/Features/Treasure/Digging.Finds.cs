namespace Realm.Practice.Features;

// What lies below the crosses.
sealed partial class Digging
{
    const uint Tree = 980001, Box = 980002;
    const int BoxesTwiceAsFull = 2, Apart = Place.Room + 4;
    const double TreeMinutes = 8, Patience = 600;

    /// <summary>An order's, for the next cross.</summary>
    sealed class Wish
    {
        public FindKind Kind { get; set; }
    }

    /// <summary>A monster, a tree or a box, and the spot where it stands.</summary>
    sealed record Treasure(uint Number, uint Kind, Cross At);

    /// <summary>What a hero has taken out, and not yet beaten, shaken or opened. A map was spent on each.</summary>
    sealed class Unearthed
    {
        public uint LastNumber { get; set; }
        public List<Treasure> Standing { get; set; } = [];
    }

    /// <summary>Those that have a body now: who has dug each up, and its number.</summary>
    readonly Dictionary<uint, (ulong Hero, uint Number)> unearthed = [];

    internal sealed class Opened
    {
        public ushort Boxes { get; set; }
    }

    // ---- the choice

    /// <summary>One of those that the client's wheel shows, too.</summary>
    Find Choose(Hero hero, uint map)
    {
        uint type = ItemUse.Numbers(Rules.Row<SysItemVo>(map)!.other)[0];
        var row = Rules.Rows<SysDigger>().Last(row => row.type == type && row.lvl >= hero.Level);
        var finds = row.show.Chunk(3).Select(one => new Find((FindKind)one[0], one[1], one[2])).ToList();
        // Whoever has another map walks on, and would leave a box behind.
        if (maps.Any(other => hero.Goods.Count(other) > 0)) finds.RemoveAll(find => find.Kind == FindKind.Box);
        var wish = hero.Visit<Wish>();
        if (finds.Find(find => find.Kind == wish.Kind) is { } wished)
        {
            wish.Kind = default;
            return wished;
        }
        int luck = World.Chance.Next(finds.Sum(Weight));
        return finds.Find(find => (luck -= Weight(find)) < 0)!;
    }

    int Weight(Find find) => find.Kind switch
    {
        FindKind.Monster => 4,
        FindKind.Giant => 2,
        FindKind.Tree or FindKind.Door => 3,
        FindKind.Box => 8,
        _ when Money.Is(find.Id) || find.Id == Goods.Experience => 5,
        _ => Rules.Row<SysItemVo>(find.Id)?.color switch { <= 2 => 6, 3 => 4, 4 => 2, _ => 1 },
    };

    // ---- taking it out

    ushort TakeOut(Hero hero)
    {
        if (hero.State<Diggings>().Found is not { } found) return Refused.NothingFound;
        if (found.Kind != FindKind.Goods && hero.Place is not { Rules.IsDungeon: false })
        {
            SendLeftBehind(hero);
            return ResultCodes.Done;
        }
        hero.State<Diggings>().Found = null;
        switch (found.Kind)
        {
            case FindKind.Goods: hero.Goods.Grant(new Goods(found.Id, found.Count)); break;
            case FindKind.Door: Other<MysticalDoors>().Open(hero, found.Id); break;
            default: Unearth(hero, hero.Place!, found); break;
        }
        return ResultCodes.Done;
    }

    void Unearth(Hero hero, Place place, Find found)
    {
        var (x, y) = Beside(hero, place);
        var own = hero.State<Unearthed>();
        Treasure treasure = new(++own.LastNumber, found.Id, new(place.Map, x, y));
        own.Standing.Add(treasure);
        PutDown(hero, place, treasure);
    }

    void PutDown(Hero hero, Place place, Treasure treasure) =>
        Other<Monsters>().Spawn(place, [new((int)treasure.Kind, treasure.At.X, treasure.At.Y, MapPlan.Monster, 0)], beast =>
        {
            beast.ComesOnce = true;
            unearthed[beast.Id] = (hero.Id, treasure.Number);
            World.After(Patience, () =>
            {
                Vanish(place, beast.Id);
                // It waits for who is away.
                if (hero.Session != null) HasHad(beast.Id);
                else unearthed.Remove(beast.Id);
            });
        });

    /// <summary>Its place may have gone with the hero, or with the world.</summary>
    void PutBack(Hero hero, Place place)
    {
        foreach (var treasure in hero.State<Unearthed>().Standing.FindAll(one => one.At.Map == place.Map))
        {
            uint before = unearthed.FirstOrDefault(known => known.Value == (hero.Id, treasure.Number)).Key;
            if (place.Beasts.ContainsKey(before)) continue;
            unearthed.Remove(before);
            PutDown(hero, place, treasure);
        }
    }

    /// <summary>Its finder has had it, or has waited for too long.</summary>
    void HasHad(uint beast)
    {
        if (unearthed.Remove(beast, out var found)) World.Heroes.Find(found.Hero)?.State<Unearthed>().Standing.RemoveAll(one => one.Number == found.Number);
    }

    /// <summary>Near the hole, and not in the hero.</summary>
    public static (ushort X, ushort Y) Beside(Hero hero, Place place)
    {
        var me = hero.Character;
        return ((ushort)(place.Plan.CanStand(me.X + Apart, me.Y) ? me.X + Apart : me.X - Apart), me.Y);
    }

    static void Vanish(Place place, uint beast)
    {
        if (place.Beasts.Remove(beast)) place.Send(Reply_4.write_4_8([beast]));
    }

    /// <summary>For whoever signed out before the find was in the bag.</summary>
    void SendLeftBehind(Hero hero)
    {
        if (hero.State<Diggings>().Found is not { } found) return;
        hero.State<Diggings>().Found = null;
        Goods[] goods = found.Kind switch
        {
            FindKind.Goods => [new(found.Id, found.Count)],
            FindKind.Tree => Shaken(hero),
            _ => Rules.Drop(found.Id),
        };
        Other<Mail>().Send(hero, "You left this in the hole", "We found it where you had been digging. The hole is filled in again; mind your step next time.", goods);
    }

    // ---- trees and boxes

    static Goods[] Shaken(Hero hero) => [new(Money.Gold, (ulong)(Wages.Gold(hero.Level) * TreeMinutes)), new(Money.Pearls, 5)];

    ushort MayTouch(Hero hero, uint id, uint kind) =>
        hero.Dead || hero.Place?.Beasts.GetValueOrDefault(id)?.Kind.id != kind ? ResultCodes.NotOffered
        : unearthed.GetValueOrDefault(id).Hero == hero.Id ? ResultCodes.Done : Refused.NotYours;

    void Shake(Hero hero, uint tree)
    {
        ushort code = MayTouch(hero, tree, Tree);
        Goods[] fallen = code == ResultCodes.Done ? Shaken(hero) : [];
        hero.Goods.Grant(fallen);
        hero.Send(Reply_67.write_67_3(code, Goods.Records(fallen)));
        if (code != ResultCodes.Done) return;
        HasHad(tree);
        Vanish(hero.Place!, tree);
    }

    /// <summary>The first boxes of a day hold twice as much.</summary>
    void OpenBox(Hero hero, uint box)
    {
        ushort code = MayTouch(hero, box, Box);
        ulong times = hero.Today<Opened>().Boxes < BoxesTwiceAsFull ? 2ul : 1;
        Goods[] inside = code == ResultCodes.Done ? [.. Rules.Drop(Box).Select(goods => goods with { Count = goods.Count * times })] : [];
        hero.Goods.Grant(inside);
        hero.Send(Reply_67.write_67_6(code, box, Goods.Records(inside)));
        if (code != ResultCodes.Done) return;
        hero.Today<Opened>().Boxes++;
        SendBoxes(hero);
        HasHad(box);
        Vanish(hero.Place!, box);
    }

    static void SendBoxes(Hero hero) => hero.Send(Reply_67.write_67_5(hero.Today<Opened>().Boxes, BoxesTwiceAsFull));
}
