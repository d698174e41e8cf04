using Realm.Practice.Features;
using Realm.Tables;

namespace Realm.Practice.World;

/// <summary>Attribute ids, as the client counts them.</summary>
static class Attr
{
    public const int Hp = 1, Mp = 2, Hit = 11, Dodge = 12, Crit = 13, Speed = 22, AttackMin = 32, AttackMax = 33, Defence = 34,
        DefenceMax = 223, RecoverHp = 256, RecoverMp = 257, FightPoint = 2001, HpNow = 2002, MpNow = 2003;
}

/// <summary>A character in the world, with the client behind it.</summary>
sealed class Hero(PracticeSession session, Character character)
{
    const int AttributeBuff = 1;

    public PracticeSession Session => session;
    public Character Character => character;
    public ulong Id => character.Id;

    /// <summary>The place whose crowd sees this hero; none while its client loads.</summary>
    public Place? Place { get; set; }

    public SortedDictionary<int, ulong> Attributes { get; private set; } = [];
    public ulong HpFull => Attributes[Attr.Hp];
    public uint MpFull => (uint)Attributes[Attr.Mp];
    public bool Dead => character.Hp == 0;
    public byte Revivals { get; set; }

    /// <summary>On the last map that it came to, its client fought alone.</summary>
    public bool Alone { get; set; }

    /// <summary>When it last struck or was struck, or got its breath back.</summary>
    public double Stirred { get; set; }

    /// <summary>What its skills have put on it, by the number of the buff, and until when.</summary>
    public Dictionary<uint, (SysBuffVo Row, double Ends)> Buffs { get; } = [];

    /// <summary>What monsters left for this hero alone.</summary>
    public Dictionary<uint, Drop> Finds { get; } = [];

    /// <summary>The phase of its map, counted from 1.</summary>
    public int Phase { get; set; } = 1;

    /// <summary>The way it walks, so that newcomers see it walking.</summary>
    public List<PPath> Path { get; set; } = [];

    /// <summary>Works out what the character can do at its level and in what it wears. Hit, dodge and crit are chances in ten thousand.</summary>
    public void Measure(WorldRules rules)
    {
        var (hp, attack, defence) = character.Job switch { 1 => (620, 34, 16), 2 => (440, 42, 9), _ => (500, 38, 12) };
        ulong level = character.Level;
        Attributes = new()
        {
            [Attr.Hp] = (ulong)hp + 70 * level, [Attr.Mp] = 240 + 20 * level, [Attr.Hit] = 9600 + 15 * level, [Attr.Dodge] = 300 + 10 * level,
            [Attr.Crit] = 600 + 15 * level, [Attr.Speed] = 3650, [Attr.AttackMin] = (ulong)attack + 6 * level, [Attr.AttackMax] = (ulong)attack * 5 / 4 + 7 * level,
            [Attr.Defence] = (ulong)defence + 3 * level, [Attr.DefenceMax] = (ulong)defence * 3 / 2 + 4 * level,
        };
        foreach (var item in character.Worn)
            foreach (var pair in rules.Row<SysEquipVo>(item.GoodsId)?.attribute ?? [])
                if (pair is [var id, var value, ..]) Attributes[(int)id] = Attributes.GetValueOrDefault((int)id) + value;
        Attributes[Attr.RecoverHp] = HpFull / 20;
        Attributes[Attr.RecoverMp] = MpFull / 15;
        Attributes[Attr.FightPoint] = HpFull / 5 + 4 * (Attributes[Attr.AttackMin] + Attributes[Attr.AttackMax]) + 3 * Attributes[Attr.Defence];
        // What passes in seconds is no part of its power.
        foreach (var (buff, _) in Buffs.Values)
            foreach (var row in buff.type == AttributeBuff ? buff.valueArray : [])
                if (row is [var id, var mode, var value, ..] && Attributes.TryGetValue(id, out ulong plain))
                    Attributes[id] = (ulong)Math.Max(0, (long)plain + (mode == 1 ? (long)plain * value / 10000 : value) * (buff.is_debuff ? -1 : 1));
        character.Hp = Math.Min(character.Hp, HpFull);
        character.Mp = Math.Min(character.Mp, MpFull);
    }

    /// <summary>What this character has learned: the number of the skill and, behind it, the button that it lies on.</summary>
    public List<uint> Skills(WorldRules rules) =>
    [
        .. rules.Rows<SysSkillBaseVo>()
            .Where(skill => skill.job == character.Job && skill.position is >= 0 and < 9 && skill.skill_lvl == 1 && skill.lvl <= character.Level)
            .Select(skill => (uint)(skill.id * 10 + skill.position + 1)),
    ];

    public uint Weapon => character.Worn.Find(item => item.GoodsId % 100 == 1)?.GoodsId ?? 0;

    public PMapRole Seen() => new()
    {
        id = Id, name = character.Name, sex = character.Sex, level = character.Level, job = character.Job, mapId = character.Map, x = character.X, y = character.Y,
        hp = character.Hp, hpFull = HpFull, weapon = Weapon, fightPoint = Attributes[Attr.FightPoint], head = character.Head, hat = character.Hat,
        hair = character.Hair, glasses = character.Glasses, mouth = character.Mouth, pkMode = character.PkMode, movePaths = Path,
        // Others walk its paths at its own speed.
        battleInfo = [.. Attributes.Select(pair => Pair(pair.Key, pair.Value)), Pair(Attr.HpNow, character.Hp)],
    };

    public PRoleAttr Whole(WorldRules rules) => new()
    {
        id = Id, name = character.Name, sex = character.Sex, level = character.Level, job = character.Job, exp = character.Exp, expFull = ExpFull(rules),
        gold = character.Gold, diam = character.Diamonds, vigour = 100, vigourFull = 100, weapon = Weapon, head = character.Head, hat = character.Hat,
        hair = character.Hair, glasses = character.Glasses, mouth = character.Mouth, bagCount = Bag.Cells, storeCount = 20, storeCount1 = 20,
        pkMode = character.PkMode, servId = 1, equipSet = 1, equipSetList = [1], skills = Skills(rules),
        attr = [.. Attributes.Select(pair => Pair(pair.Key, pair.Value)), Pair(Attr.HpNow, character.Hp), Pair(Attr.MpNow, character.Mp)],
    };

    /// <summary>What the next level costs; at the last level experience stops there.</summary>
    public ulong ExpFull(WorldRules rules) => rules.Row<SysRoleGrowUp>(character.Level)?.exp_level ?? 0;

    static PKeyValue64 Pair(int id, ulong value) => new() { key = (uint)id, val = value };
}
