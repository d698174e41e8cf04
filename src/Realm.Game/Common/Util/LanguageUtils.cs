/*
 * Turns an equipment attribute's number into a language key by table position, then has
 * LanguageManager look it up.
 */
namespace Realm.Game.Common.Util;

public static class LanguageUtils
{
    /// <summary>
    /// Order is the numbering: 1 gives "Equip.Str", 20 "Equip.Luck"; a key inserted midway shifts
    /// all later ones.
    /// </summary>
    static readonly string[] keys =
    [
        "Equip.Str", "Equip.Agi", "Equip.Phy", "Equip.Wit", "Equip.Hp", "Equip.Mp", "Equip.AttPMin", "Equip.AttPMax", "Equip.AttMMin", "Equip.AttMMax",
        "Equip.DefP", "Equip.DefM", "Equip.Hit", "Equip.Dodge", "Equip.Crit", "Equip.CritRatio", "Equip.Flex", "Equip.HurtRe", "Equip.Speed", "Equip.Luck",
    ];

    /// <summary>The name of an equipment attribute, numbered from 1.</summary>
    public static string GetAttrString(int type) => LanguageManager.GetWord(type >= 1 && type <= keys.Length ? keys[type - 1] : "");
}
