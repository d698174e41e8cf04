/*
 * Classifies monsters and builds their display names. MonsterName asks GetTypeName for the
 * element's word, which comes from LanguageManager by way of typeNames, and falls back to a plain
 * label without one.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Kinds of monsters and the names of what they are good at.</summary>
public static class MonsterConst
{
    public const int TypeMonster = 1;
    public const int TypeElite = 2;
    public const int TypeBoss = 3;
    public const int TypeFlash = 4;
    public const uint GoldTree = 980001;
    public const uint DIGGER_BOX = 980002;

    public const int BossQuality = 3;

    public enum MonsterElementType { AttPhy = 1, AttMag, AttAll, DefPhy, DefMag, Dodge, Crit }

    /// <summary>
    /// Indexed by MonsterElementType, so the order must match: AttPhy = 1 finds MonsterConst_100,
    /// Crit = 7 finds MonsterConst_700. The empty first entry keeps 0 free.
    /// </summary>
    static readonly string[] typeNames =
    [
        "", "MonsterConst_100", "MonsterConst_200", "MonsterConst_300", "MonsterConst_400", "MonsterConst_500", "MonsterConst_600", "MonsterConst_700",
    ];

    public static string GetTypeName(MonsterElementType type) => GetTypeName((byte)type);

    /// <summary>
    /// Numbers outside 1 to 7 give an empty text, which MonsterName relies on to leave out the
    /// brackets.
    /// </summary>
    public static string GetTypeName(int type) => type > 0 && type < typeNames.Length ? LanguageManager.GetWord(typeNames[type]) : "";

    public static string MonsterName(SysMonsterVo monster) =>
        monster.quality == BossQuality && GetTypeName(monster.element) is { Length: > 0 } label
            ? $"[{label}]  Lv. {monster.lvl}  {monster.name}"
            : $"Lv. {monster.lvl} {monster.name}";

    /// <summary>
    /// One match is enough to filter; what remains is a non-boss outside camp 1 with must_kill set.
    /// </summary>
    public static bool IsFilteredMonster(SysMonsterVo? mon) => mon is null or { type: TypeBoss } or { camp: 1 } or { must_kill: false };
}
