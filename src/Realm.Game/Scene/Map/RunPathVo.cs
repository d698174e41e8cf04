namespace Realm.Game.Scene.Map;

/// <summary>Where a trip leads: a tile of a map, or somebody who stands there.</summary>
public class RunPathVo(uint mapId, float x, float y, string targetID, string type, int cut, bool showFly)
{
    public const string TYPE_NPC = "n";
    public const string TYPE_T = "t";
    public const string TYPE_TZ_NPC = "tznpc";

    public uint MapId = mapId;
    public float x = x, y = y;
    public string targetID = targetID;
    public string type = type;
    /// <summary>How many tiles before a target tile the walk ends.</summary>
    public int cut = cut;
    /// <summary>Whether the shortcut of flying there is offered on the way.</summary>
    public bool showFly = showFly;

    public RunPathVo() : this(0, 0, 0, "", "", 0, false) { }

    /// <summary>The one to walk to, when it stands on this map.</summary>
    public BaseDisplay? GetDisplay()
    {
        if (string.IsNullOrEmpty(targetID)) return null;
        return type switch
        {
            TYPE_NPC => AppMap.Instance.GetNpc(targetID),
            TYPE_T => ulong.TryParse(targetID, out ulong id) ? AppMap.Instance.GetTrapDisplay(id) : null,
            TYPE_TZ_NPC => AppMap.Instance.GetServerNpc(targetID),
            _ => null,
        };
    }

    public bool IsTZNpc() => type == TYPE_TZ_NPC;
}

/// <summary>One step of a route in words.</summary>
public class PathStepVo
{
    public int stepType;
    public string targetId = "";

    [TextKeys("PathStepVo_", 100, 500, 100)]
    public string stepDesc() => stepType is >= 1 and <= 5 ? LanguageManager.GetWord($"PathStepVo_{stepType}00") : "";
}
