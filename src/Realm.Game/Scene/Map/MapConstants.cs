namespace Realm.Game.Scene.Map;

/// <summary>Kinds of things that the map data place.</summary>
public static class ItemTypeConstant
{
    /// <summary>With an id of its own it is a trap.</summary>
    public const int BACKGROUD = 0;
    public const int PLAYGROUND = 1;
    public const int TURN_POINT = 2;
    public const int BORN_POINT = 3;
    public const int NPC = 4;
    public const int MONSTER = 5;
}

/// <summary>Ids of points with a meaning.</summary>
public static class BackGroundTypeConst
{
    public const int START_POINT = 10000;
    public const int END_POINT = 10001;
    public const int ITME_20000 = 20000;
    public const int ITME_20001 = 20001;
}

/// <summary>Where a transfer point leads.</summary>
public static class MapTransformConst
{
    public const int POS_TYPE_COPY = 1;
    public const int POS_TYPE_CITY = 2;
    public const int POS_TYPE_WILDBOSS = 3;
}
