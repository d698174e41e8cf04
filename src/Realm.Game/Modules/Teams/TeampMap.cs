namespace Realm.Game.Modules.Teams;

/// <summary>Something that a team can be for: a map, or an activity that groups several.</summary>
public sealed class TeampMap
{
    /// <summary>The activity; 0 stands for all.</summary>
    public uint Id;
    /// <summary>0 where it only groups others.</summary>
    public uint mapId;
    public int lvl;
    public string mapName = "";
    public TeampMap? superMap;
    /// <summary>The row that shows it.</summary>
    public SceneObject? obj;
    /// <summary>Its maps are listed.</summary>
    public bool isOpen;
    public bool is_match, is_inter;
    /// <summary>So many harder maps follow its own.</summary>
    public uint diff;
    public bool ishasSubType;

    public TeampMap Clone() => new()
    {
        diff = diff, isOpen = isOpen, is_match = is_match, lvl = lvl, mapId = mapId, mapName = mapName, obj = obj, superMap = superMap,
    };

    /// <summary>The same target at another of its difficulties.</summary>
    public TeampMap On(uint map)
    {
        var copy = Clone();
        copy.mapId = map;
        return copy;
    }
}
