/*
 * Numbers two separate series, MT_ and ST_, that overlap: 1 is both MT_SCENE and ST_SKILL, so keep
 * them apart.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Kinds of preloaded resources.</summary>
public static class PRTypeConst
{
    public const int MT_SCENE = 1;
    public const int MT_TASK = 2;
    public const int MT_MODULE = 3;
    public const int ST_SKILL = 1;
    public const int ST_MODULE = 2;
    public const int ST_MUL = 3;
    public const int ST_ICON = 4;
    public const int ST_SOUND = 5;
}
