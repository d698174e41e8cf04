namespace Realm.Game.Common.Util;

public static class LanguageUtils
{
    static readonly string[] words =
    [
        "Str", "Agi", "Phy", "Wit", "Hp", "Mp", "AttPMin", "AttPMax", "AttMMin", "AttMMax",
        "DefP", "DefM", "Hit", "Dodge", "Crit", "CritRatio", "Flex", "HurtRe", "Speed", "Luck",
    ];

    /// <summary>The name of an equipment attribute, numbered from 1.</summary>
    public static string GetAttrString(int type) => LanguageManager.GetWord(type >= 1 && type <= words.Length ? "Equip." + words[type - 1] : "");
}
