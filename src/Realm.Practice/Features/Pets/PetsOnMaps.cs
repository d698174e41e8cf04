namespace Realm.Practice.Features;

/// <summary>
/// Pets on the map. In the open country the leader follows its master, and the world puts it there. Elsewhere the whole line-up
/// fights: the client places its own pets, and the world keeps count of their HP and sends the fallen ones back.
/// </summary>
sealed class PetsOnMaps : PracticeFeature
{
    const uint Rest = 15;
    const byte Gain = 1;

    sealed class Condition
    {
        public Dictionary<ulong, ulong> Wounds { get; set; } = [];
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
            hero.Visit<Pets.Fallen>().Until.Clear();
            if (!place.Row.with_trump) hero.Send(Shown(hero));
        });
        When<LineUpChanged>(change =>
        {
            var hero = change.Hero;
            hero.Place?.Send(Shown(hero), except: hero.Place.Row.with_trump ? hero : null);
        });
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

    static bool IsFallen(Hero hero, ulong id) => hero.Visit<Pets.Fallen>().Until.ContainsKey(id);

    void Fall(Hero hero, ulong id)
    {
        if (hero.Place is not { } place || !Pets.Of(hero).IsPlaced(id) || IsFallen(hero, id)) return;
        hero.Visit<Pets.Fallen>().Until[id] = World.Timestamp + Rest;
        World.After(Rest, () =>
        {
            if (hero.Place != place || !hero.Visit<Pets.Fallen>().Until.Remove(id)) return;
            if (place.Row.with_trump) hero.Send(Reply_21.write_21_23(id));
            place.Send(Shown(hero), except: place.Row.with_trump ? hero : null);
        });
    }
}
