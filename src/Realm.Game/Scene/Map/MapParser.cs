using System.Globalization;

namespace Realm.Game.Scene.Map;

/// <summary>Told of the map that has been loaded.</summary>
public delegate void MapCallback(uint mapId);

/// <summary>
/// The map on which the player is: its number and phase, its records, what kind of map it is. It lives as long as the program,
/// so a logout resets it instead of dropping it.
/// </summary>
public sealed partial class MapParser
{
    const uint IntroductionMap = 99999;

    public static MapParser Instance { get; } = new();

    public AppMap? _map;
    public SysMapVo? MapVo;
    public MapDataVo? mapDataVo;
    public bool _isChange = true;
    public uint _mapId;
    public uint _phase;
    public uint _totalPhase;
    public byte _comeInPhaseType;
    public byte _goOutPhaseType;
    public uint _mapResouceId;
    public uint _mapResouceIdPrev;
    public MapElementVo? startPointVo, bronPointVo, endPointVo;
    public MapTransferVo? transPointVo, copyPointVo;
    /// <summary>The PK mode in force here.</summary>
    public FightMode fightMode;
    /// <summary>What clears the map, and how much of it.</summary>
    public int ClearType;
    public List<CopyClearData> ClearData = [];
    /// <summary>The monsters of the last phase that count for clearing it.</summary>
    public int MonsterNum;
    public bool _NeedSyn;
    public bool IsSpecialChangeMapType;

    MapParser() { }

    /// <summary>The registry tells itself when it is made.</summary>
    public void SetAppMap(AppMap map) => _map = map;

    public uint MapId
    {
        get => _mapId;
        set
        {
            _mapId = value;
            MapVo = BaseDataMgr.instance.GetMapVo(value);
            UpdateFightMode();
        }
    }

    public uint TotalPhase => _totalPhase;
    /// <summary>How the player enters this phase and leaves it: 1 at a point, 2 walking, 3 jumping.</summary>
    public byte comeInPhaseType => _comeInPhaseType;
    public byte goOutPhaseType => _goOutPhaseType;
    public uint MapResouceId => _mapResouceId;
    public uint MapResouceIdPrev => _mapResouceIdPrev;

    /// <summary>The player's steps and blows are told to the server, which moves everybody else.</summary>
    public bool NeedSyn { get => _NeedSyn; set => _NeedSyn = value; }

    /// <summary>A change of maps is under way; nobody can hurt the player meanwhile.</summary>
    public bool IsChange
    {
        get => _isChange;
        set
        {
            _isChange = value;
            MeVo.instance.IsUnbeatable = value;
        }
    }

    /// <summary>Phases count from 1. One that the map does not have is a fault of the table or of the server.</summary>
    public uint Phase
    {
        get => _phase;
        set
        {
            _phase = value;
            string[] phases = Groups(MapVo?.resource);
            _totalPhase = (uint)phases.Length;
            if (value < 1 || value > phases.Length)
                throw new InvalidOperationException($"map {_mapId} has {phases.Length} phases, not a phase {value}");
            string[] fields = Fields(phases[value - 1]);
            _mapResouceId = uint.Parse(fields[0], CultureInfo.InvariantCulture);
            mapDataVo = BaseDataMgr.instance.GetMapDataVo(_mapResouceId);
            try
            {
                _comeInPhaseType = byte.Parse(fields[1], CultureInfo.InvariantCulture);
                _goOutPhaseType = byte.Parse(fields[2], CultureInfo.InvariantCulture);
                startPointVo = bronPointVo = endPointVo = null;
                transPointVo = copyPointVo = null;
                _mapResouceIdPrev = _mapResouceId;
            }
            catch (Exception error) when (error is FormatException or OverflowException or IndexOutOfRangeException)
            {
                MyDebug.LogError($"map {_mapId}, phase {value}: \"{phases[value - 1]}\" does not say how it is entered and left\n{error}");
            }
        }
    }

    /// <summary>The layout of a phase of any map.</summary>
    public static MapDataVo? GetMapDataVo(uint tMapId, uint tPhase)
    {
        string[] phases = Groups(BaseDataMgr.instance.GetMapVo(tMapId)?.resource);
        if (tPhase < 1 || tPhase > phases.Length || Fields(phases[tPhase - 1]) is not [var id, ..]) return null;
        return uint.TryParse(id, CultureInfo.InvariantCulture, out uint number) ? BaseDataMgr.instance.GetMapDataVo(number) : null;
    }

    /// <summary>"[[1,2],[3]]" to "1,2" and "3".</summary>
    static string[] Groups(string? list)
    {
        string inner = (list ?? "").TrimStart('[').TrimEnd(']');
        return inner.Length == 0 ? [] : inner.Replace("],[", "^").Split('^');
    }

    static string[] Fields(string group) =>
        group.Replace("[", "").Replace("]", "").Replace(" ", "").Split(',', StringSplitOptions.RemoveEmptyEntries);

    /// <summary>Tells the kinds of the map anew, with its points, or forgets them.</summary>
    public void CacheMapTypes(bool reset)
    {
        kind = reset ? null : MapVo;
        kindId = reset ? 0 : MapId;
        NeedSyn = kind?.need_synchronization == true;
        if (reset) return;
        startPointVo = mapDataVo?.getStartPointVo();
        bronPointVo = mapDataVo?.getBornPointVo();
        transPointVo = mapDataVo?.getTransPointVo();
        copyPointVo = mapDataVo?.getCopyPointVo();
        endPointVo = mapDataVo?.getEndPointVo();
    }

    /// <summary>A map that allows one mode forces it; elsewhere the player's own holds. The colours of names follow.</summary>
    public void UpdateFightMode()
    {
        if (MapVo == null) return;
        try
        {
            var mode = MapVo.choice_pk is [var only] ? (FightMode)(byte)only : MeVo.instance.FightMode;
            if (mode == fightMode) return;
            fightMode = mode;
            _map?.InitAllRoleName();
        }
        catch (Exception error)
        {
            MyDebug.LogError(error.ToString());
        }
    }

    /// <summary>The player has left the world: what changed on the maps goes back.</summary>
    public void ResetMap()
    {
        _mapId = 0;
        _phase = 0;
        // A load that is under way would put its map behind the login screen.
        load++;
        raised.Clear();
        ResetTiles();
    }

    /// <summary>Whether this actor is a monster that loses no HP here by what the client works out.</summary>
    public bool IsNotCutHpMonsterMap(BaseRoleVo? vo) => vo is MonsterVo { callType.isClient: false } && MapVo?.scene_pos is null or "" or "0";

    public bool IsFishArea => IsFishingMap && _map?.me?.IsSafe == true;

    /// <summary>A monster of this map enters with a show of its own.</summary>
    public bool NeedBornShow => mapDataVo != null && mapDataVo.elements.Any(element =>
        element.itemType == ItemTypeConstant.MONSTER && BaseDataMgr.instance.getSysMonsterVo((uint)element.id) is { born_show: 1 });

    /// <summary>Whether the way from the last map to this one leads between a map and its mirror.</summary>
    public bool IsMirrorCopyTransfer(uint lastMapId)
    {
        if (MapVo is { mirror_mapid: not 0 } own) return own.mirror_mapid == lastMapId;
        return BaseDataMgr.instance.GetMapVo(lastMapId) is { mirror_mapid: not 0 } last && last.mirror_mapid == MapId;
    }

    public bool IsShowChat(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId) is not { talk_button: true };

    public string GetMapName(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId)?.name ?? "";

    /// <summary>The name of the first monster that lives here, or of the boss that belongs to this map.</summary>
    public string GetMonsterName()
    {
        foreach (var element in mapDataVo?.elements ?? [])
            if (element.itemType == ItemTypeConstant.MONSTER && BaseDataMgr.instance.getSysMonsterVo((uint)element.id) is { } monster)
                return monster.name;
        var fight = BaseDataMgr.instance.GetItem<SysBossFight>(record => record.map == MapId);
        return fight == null ? "" : BaseDataMgr.instance.getSysMonsterVo((uint)fight.monster)?.name ?? "";
    }

    /// <summary>The nodes of a flight between two packed tiles, three numbers each: tile x, tile y, way of moving.</summary>
    public List<int>? GetFlyPath(uint k1, uint k2) => mapDataVo?.jumpNodes?.GetValueOrDefault(k1)?.GetValueOrDefault(k2)?.nodes;

    /// <summary>Nearest to the player first.</summary>
    public void SortNpcByDis(List<MapElementVo> list)
    {
        if (_map?.me is not { } me) return;
        me.GetTilePos(out ushort mx, out ushort my);
        list.StableSort((a, b) => Away(a).CompareTo(Away(b)));

        int Away(MapElementVo element) => Math.Abs(mx - element.tx) + Math.Abs(my - element.ty);
    }

    /// <summary>Marks the NPC of the main quest.</summary>
    public void SetNpcTaskEffect()
    {
        uint npcId = TaskNavigator.Instance.CurMainTaskNpcId;
        if (npcId == 0) TaskNavigator.Instance.ClearNpcEffect();
        else if (_map?.NpcDisplayList.Find(npc => npc.ID == npcId) is { } found) TaskNavigator.Instance.SetNpcTaskEffect(found);
    }
}
