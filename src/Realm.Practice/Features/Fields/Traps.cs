namespace Realm.Practice.Features;

/// <summary>A trap that lies in a place.</summary>
/// <param name="Data">The numbers of its row; what they mean depends on its kind. Those of a hazard are for clients alone.</param>
public sealed record Trap(uint Id, SysTrapVo Row, ushort X, ushort Y, uint[] Data)
{
    public const int Buff = 4, ForQuest = 5, ForOtherQuest = 6, Hazard = 14, Locked = 17, Gold = 20;

    public bool IsGathered => Row.type is >= ForQuest and <= Locked and not Hazard;

    /// <summary>From anywhere on the way that the hero's client has told.</summary>
    public int TilesTo(Hero hero) => Math.Max(Walking.Distance(hero, X), Math.Abs(Y - hero.Character.Y));
    public PMapElem Seen() => new() { id = Id, elemId = (uint)Row.id, x = X, y = Y, tag = "" };
}

/// <summary>What lies about on the maps, as their rows list it: laid, picked up, and grown again.</summary>
public sealed class Traps : PracticeFeature
{
    /// <summary>Tiles. The world knows where a walk ends rather than where the hero is, so it is generous.</summary>
    public const int Reach = 20;

    const double Regrowth = 60;
    const uint FirstId = 1_000_000;

    /// <summary>When the hero took what lay at a spot of a map. Where it plays alone, coming back does not make it grow sooner.</summary>
    sealed class Taken : Dictionary<(uint Map, ushort X, ushort Y), double>;

    /// <summary>Gold that a hero has come past. It flies after its finder, who may run on meanwhile.</summary>
    sealed class Passed : HashSet<uint>;

    readonly System.Runtime.CompilerServices.ConditionalWeakTable<Place, List<Trap>> lying = [];
    uint lastId = FirstId;

    protected override void Register()
    {
        On<Request_4_28>(PickUpBuff);
        On<Request_3_69>((hero, _) => PickUpGold(hero));
        After<Request_4_6>((hero, _) => NotePassed(hero));
        After<Request_4_18>((hero, _) => NotePassed(hero));
        When<MapEntered>(entered => Show(entered.Hero, entered.Place));
        Order("trap ID", "lays a trap beside heroes", (hero, words) =>
        {
            if (hero.Place is not { } place || Rules.Row<SysTrapVo>(uint.Parse(words[0])) is not { } row)
                throw new ArgumentException($"Trap {words[0]} cannot be laid.");
            Lay(place, row, (ushort)(hero.Character.X + Place.Room), hero.Character.Y);
        });
    }

    public List<Trap> In(Place? place) => place != null && lying.TryGetValue(place, out var traps) ? traps : [];

    void Show(Hero hero, Place place)
    {
        hero.Visit<Passed>().Clear();
        if (lying.TryGetValue(place, out var traps))
        {
            if (traps.Count > 0) hero.Send(Reply_4.write_4_26(traps.ConvertAll(trap => trap.Seen())));
            return;
        }
        lying.Add(place, []);
        foreach (uint[] entry in ItemUse.Numbers(place.Row.trapList).Chunk(3))
        {
            if (entry is not [var id, var x, var y] || Rules.Row<SysTrapVo>(id) is not { } row) continue;
            bool grows = hero.Visit<Taken>().TryGetValue((place.Map, (ushort)x, (ushort)y), out double when)
                && World.Seconds < when + Regrowth;
            if (grows) World.After(when + Regrowth - World.Seconds, () => Lay(place, row, (ushort)x, (ushort)y));
            else Lay(place, row, (ushort)x, (ushort)y);
        }
    }

    public void Lay(Place place, SysTrapVo row, ushort x, ushort y)
    {
        var traps = lying.GetOrCreateValue(place);
        // Quests lead to their point by the number of its row. All else gets a new one: clients never show gold again that they took.
        bool sought = row.type is Trap.ForQuest or Trap.ForOtherQuest && !traps.Exists(other => other.Id == row.id);
        var trap = new Trap(sought ? (uint)row.id : ++lastId, row, x, y, row.type == Trap.Hazard ? [] : ItemUse.Numbers(row.data));
        traps.Add(trap);
        place.Send(Reply_4.write_4_26([trap.Seen()]));
    }

    public void Remove(Place place, Trap trap, Hero? finder = null)
    {
        if (In(place).Remove(trap)) place.Send(Reply_4.write_4_27([trap.Id]), except: finder);
    }

    /// <summary>It is gone; in the open it grows again after a while.</summary>
    /// <param name="isAway">The hero's client has taken it away already.</param>
    public void Take(Hero hero, Place place, Trap trap, bool isAway = false)
    {
        Remove(place, trap, isAway ? hero : null);
        if (place.Rules.IsDungeon) return;
        hero.Visit<Taken>()[(place.Map, trap.X, trap.Y)] = World.Seconds;
        World.After(Regrowth, () => Lay(place, trap.Row, trap.X, trap.Y));
    }

    // The client asks again until it is gone; a late repeat is told so without a word.
    void PickUpBuff(Hero hero, Request_4_28 wish)
    {
        var trap = In(hero.Place).Find(trap => trap.Id == wish.id);
        ushort code = trap == null ? ResultCodes.Done : trap.Row.type != Trap.Buff || hero.Dead ? ResultCodes.NotOffered
            : trap.TilesTo(hero) > Reach ? Gathering.Refused.TooFar : ResultCodes.Done;
        hero.Send(Reply_4.write_4_28(code, wish.id));
        if (trap == null || code != ResultCodes.Done) return;
        Take(hero, hero.Place!, trap);
        if (trap.Data is [var buff, var seconds, ..]) Other<Buffs>().Put(hero, buff, seconds);
    }

    IEnumerable<Trap> GoldIn(Place? place) => In(place).Where(trap => trap.Row.type == Trap.Gold);

    void NotePassed(Hero hero)
    {
        foreach (var gold in GoldIn(hero.Place))
            if (gold.TilesTo(hero) <= Reach) hero.Visit<Passed>().Add(gold.Id);
    }

    // The request does not say which: it is the nearest of those that the hero has come past.
    void PickUpGold(Hero hero)
    {
        NotePassed(hero);
        if (GoldIn(hero.Place).Where(gold => hero.Visit<Passed>().Contains(gold.Id)).MinBy(gold => gold.TilesTo(hero)) is not { } gold) return;
        // Nor does its client hear which: on a slow line that would take away another one, which it has just come past.
        Take(hero, hero.Place!, gold, isAway: true);
        hero.Goods.Grant(new Goods((uint)gold.Row.res, gold.Data is [var sum, ..] ? sum : 1));
    }
}
