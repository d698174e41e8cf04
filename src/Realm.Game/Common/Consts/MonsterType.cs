/*
 * Numbers monster behaviours in a series separate from the kinds in MonsterConst: 3 is
 * TRANSPARENT_MONSTER here but TypeBoss there, so the two must not be compared.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Kinds of monster behaviour.</summary>
public static class MonsterType
{
    public const int NOAI_MONSTER = 2;
    public const int TRANSPARENT_MONSTER = 3;
    public const int TRANSPARENT_MONSTER_ATT = 4;
    public const int RUN_MONSTER = 5;
    public const int RUN_TO_POINT_MONSTER = 6;
    public const int RUN_SUPER_MONSTER = 7;
    public const int COLLECTION_MONSTER = 8;
    public const int CIRCLE_SHOOTER = 9;
    public const int COLLECTION_MONSTER_MISSION = 10;
    public const int CRUISE_MONSTER = 11;
}
