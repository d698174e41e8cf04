namespace Realm.Practice.World;

/// <summary>Another "player", moved by the world.</summary>
sealed class Wanderer(ulong id, string name, byte job, byte sex, ushort level, uint weapon, uint hair)
{
    public ulong Id => id;
    public byte Job => job;
    public ushort X { get; set; }
    public ushort Y { get; set; }
    public double NextStep { get; set; }

    public PMapRole Seen(uint map) => new()
    {
        id = id, name = name, sex = sex, level = level, job = job, mapId = map, x = X, y = Y, hp = 800 + 80ul * level, hpFull = 800 + 80ul * level,
        weapon = weapon, hair = hair, fightPoint = 300ul * level, servId = 1,
    };
}
