namespace Realm.Practice.World;

/// <summary>Another "player", moved by the world.</summary>
sealed class Wanderer(ulong id, string name, byte job, byte sex, ushort level, uint weapon, uint hair)
{
    public ulong Id => id;
    public byte Job => job;
    public ushort X { get; set; }
    public ushort Y { get; set; }
    public double NextStep { get; set; }

    // What its blows are worked out from. They are weak: the monsters are there for the player.
    List<PKeyValue64> Strength() =>
    [
        new() { key = Attr.AttackMin, val = 14 + 2ul * level }, new() { key = Attr.AttackMax, val = 18 + 3ul * level }, new() { key = Attr.Hit, val = 9600 + 15ul * level },
        new() { key = Attr.Defence, val = 14 + 3ul * level }, new() { key = Attr.Speed, val = 3650 },
        new() { key = Attr.Hp, val = 800 + 80ul * level }, new() { key = Attr.HpNow, val = 800 + 80ul * level },
    ];

    public PMapRole Seen(uint map) => new()
    {
        id = id, name = name, sex = sex, level = level, job = job, mapId = map, x = X, y = Y, hp = 800 + 80ul * level, hpFull = 800 + 80ul * level,
        weapon = weapon, hair = hair, fightPoint = 300ul * level, servId = 1, battleInfo = Strength(),
    };
}
