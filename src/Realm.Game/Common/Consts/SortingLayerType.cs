/*
 * Names a map's sorting layers by strings whose exact spelling counts: "Roadground" has a small g,
 * "RoadBackground" a capital B.
 */
namespace Realm.Game.Common.Consts;

/// <summary>Names of the sorting layers of a map.</summary>
public static class SortingLayerType
{
    public const string BACKGROUND_LAYER = "Background";
    public const string ROAD_BACKGROUND_LAYER = "RoadBackground";
    public const string ROAD_GROUND = "Roadground";
    public const string ROAD_FOR_ROUND_LAYER = "RoadgroundUp";
    public const string FOREGROUND = "Foreground";
    public const string Default = "Default";
}
