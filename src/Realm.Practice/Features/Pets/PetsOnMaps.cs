namespace Realm.Practice.Features;

/// <summary>
/// Pets on the map. In the open country the leader follows its master, and the world puts it there. Elsewhere the whole line-up
/// fights: the client places its own pets, and the world keeps count of their HP and sends the fallen ones back.
/// </summary>
sealed class PetsOnMaps : PracticeFeature
{
    const byte Gain = 1;

    sealed class Condition
    {
        public Dictionary<ulong, ulong> Wounds { get; set; } = [];
        public bool HasArrived { get; set; }
    }

    protected override void Register()
    {
        On<Request_4_22>((hero, death) => Fall(hero, death.id));
        After<Request_13_28>((hero, hurts) =>
        {
            foreach (var hurt in hurts.damage)
                if (Pets.Of(hero).IsPlaced(hurt.id)) Wound(hero, hurt.id, hurt.hurt);
        });
        After<Request_13_12>((hero, hits) =>
        {
            foreach (var hit in hits.damage)
                if (hit.petId != 0 && World.Heroes.Find(hit.id) is { } master && Pets.Of(master).IsPlaced(hit.petId)) Wound(master, hit.petId, hit.hurt);
        });
        After<Request_35_7>((hero, change) =>
        {
            if (!Pets.Of(hero).IsPlaced(change.petId)) return;
            if (change.opt == Gain) Mend(hero, change.petId, change.diff);
            else Wound(hero, change.petId, change.diff);
        });
        When<MapEntered>(entered =>
        {
            var (hero, place) = entered;
            hero.Visit<Condition>().Wounds.Clear();
            // On another map all are there again. Whoever only signs in anew brings nobody back.
            var fallen = FallenOf(hero).Keys.ToLookup(id => IsFallen(hero, id) && !hero.Visit<Condition>().HasArrived);
            hero.Visit<Condition>().HasArrived = true;
            foreach (ulong id in fallen[true]) Await(hero, id);
            foreach (ulong id in fallen[false]) Return(hero, id);
            if (fallen[false].Any()) ShowToAll(hero);
            else if (!place.Row.with_trump) hero.Send(Shown(hero));
        });
        When<LineUpChanged>(change => ShowToAll(change.Hero));
        Order("fell", "strikes down the pets that fight beside heroes", (hero, _) =>
        {
            foreach (var pet in Pets.LineUp(hero)) hero.Place?.Send(Reply_4.write_4_22(pet.Id));
        });
    }

    protected internal override void Describe(Hero hero, PMapRole record)
    {
        if (!hero.IsWanderer) record.petList = Followers(hero);
    }

    ByteStream Shown(Hero hero) => Reply_4.write_4_24(hero.Id, Followers(hero));

    /// <summary>Where the whole line-up fights, a client places its own pets.</summary>
    void ShowToAll(Hero hero) => hero.Place?.Send(Shown(hero), except: hero.Place.Row.with_trump ? hero : null);

    List<PMapPet> Followers(Hero hero)
    {
        var pets = hero.Place is { Row.with_trump: true } ? Pets.LineUp(hero) : Pets.Leader(hero) is { } leader ? [leader] : [];
        return [.. pets.Where(pet => !IsFallen(hero, pet.Id)).Select(pet => Other<Pets>().Seen(hero, pet))];
    }

    /// <summary>In a dungeon that a client fights alone it says by itself who has fallen.</summary>
    void Wound(Hero hero, ulong id, ulong hurt)
    {
        if (hero.Place is not { } place || place is { IsSynchronised: false, Row.with_trump: true } || IsFallen(hero, id)) return;
        var wounds = hero.Visit<Condition>().Wounds;
        ulong full = FullOf(hero, id);
        wounds[id] = wounds.GetValueOrDefault(id) + Math.Min(hurt, full);
        if (wounds[id] < full) return;
        wounds.Remove(id);
        Fall(hero, id);
        place.Send(Reply_4.write_4_22(id));
    }

    void Mend(Hero hero, ulong id, ulong gain)
    {
        var wounds = hero.Visit<Condition>().Wounds;
        if (wounds.GetValueOrDefault(id) is > 0 and var wound) wounds[id] = wound - Other<Health>().Healed(hero, Math.Min(gain, wound), FullOf(hero, id), id);
    }

    ulong FullOf(Hero hero, ulong id) => Other<Pets>().Seen(hero, Pets.Of(hero).Find(id)!).hpFull;

    static Dictionary<ulong, uint> FallenOf(Hero hero) => hero.State<Pets.Fallen>().Until;
    bool IsFallen(Hero hero, ulong id) => Other<Pets>().RestOf(hero, id) > 0;

    void Fall(Hero hero, ulong id)
    {
        if (hero.Place == null || !Pets.Of(hero).IsPlaced(id) || IsFallen(hero, id)) return;
        FallenOf(hero)[id] = World.Timestamp + Pets.Fallen.Rest;
        Await(hero, id);
    }

    void Await(Hero hero, ulong id)
    {
        var place = hero.Place!;
        World.After(Other<Pets>().RestOf(hero, id), () =>
        {
            if (hero.Place != place || !FallenOf(hero).ContainsKey(id)) return;
            Return(hero, id);
            ShowToAll(hero);
        });
    }

    /// <summary>Whoever had fallen at the sign-in is left out by the client until it hears this, on all maps.</summary>
    static void Return(Hero hero, ulong id)
    {
        FallenOf(hero).Remove(id);
        hero.Send(Reply_21.write_21_23(id));
    }
}
