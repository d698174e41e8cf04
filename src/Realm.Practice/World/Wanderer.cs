namespace Realm.Practice.World;

/// <summary>Who a wanderer is and what it wears: rows of the wardrobe, of wings and of pets, 0 for none.</summary>
/// <param name="Haunt">The column around which it stays.</param>
sealed record Guest(uint Map, ushort Haunt, string Name, byte Job, byte Sex, ushort Level, uint Face, uint Hair)
{
    public uint Clothes { get; init; }
    public uint Hat { get; init; }
    public uint Wing { get; init; }
    public uint Pet { get; init; }
    public string PetName { get; init; } = "";
}

/// <summary>Another "player", moved by the world.</summary>
sealed class Wanderer(ulong id, Guest guest, uint weapon)
{
    public ulong Id => id;
    public ulong PetId => id + 100_000;
    public Guest Guest => guest;
    public ushort X { get; set; }
    public ushort Y { get; set; }
    public (ushort X, ushort Y) PetAt { get; set; }
    public double NextStep { get; set; }

    /// <summary>Since when somebody stands in its place; 0 while it has room.</summary>
    public double Crowded { get; set; }

    ulong Hp => 800 + 80ul * guest.Level;

    // What its blows are worked out from. They are weak: the monsters are there for the player.
    List<PKeyValue64> Strength() =>
    [
        new() { key = Attr.AttackMin, val = 14 + 2ul * guest.Level }, new() { key = Attr.AttackMax, val = 18 + 3ul * guest.Level },
        new() { key = Attr.Hit, val = 9600 + 15ul * guest.Level }, new() { key = Attr.Defence, val = 30 + 4ul * guest.Level },
        new() { key = Attr.Speed, val = 3650 }, new() { key = Attr.Hp, val = Hp }, new() { key = Attr.HpNow, val = Hp },
    ];

    public PMapRole Seen(uint map) => new()
    {
        id = id, name = guest.Name, sex = guest.Sex, level = guest.Level, job = guest.Job, mapId = map, x = X, y = Y, hp = Hp, hpFull = Hp,
        weapon = weapon, head = guest.Face, hair = guest.Hair, fashion = guest.Clothes, hat = guest.Hat, wing = guest.Wing,
        fightPoint = 300ul * guest.Level, servId = 1, battleInfo = Strength(),
        petList = guest.Pet == 0 ? [] : [new() { id = PetId, petId = guest.Pet, name = guest.PetName, level = guest.Level, star = 1, hp = Hp / 2, hpFull = Hp / 2 }],
    };
}
