/*
 * Holds resource paths, written without a file extension; of these, only the UI root lies under
 * the zh_CN folder.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Addresses of single resources.</summary>
public static class UrlConst
{
    public const string UI_ROOT = "zh_CN/prefab/ui/UIRoot";
    public const string EFFECT_HIT = "effect/hit/hit";
    public const string EFFECT_LEVELUP = "effect/other/levelup/levelup";
    public const string EFFECT_ADDHP = "effect/other/addhp/addhp";
    public const string EFFECT_ADDMP = "effect/other/addmp/addmp";
}
