using System.Globalization;

namespace Realm.Game.Config;

/// <summary>A lookup named a table that does not exist, or came before the tables were loaded.</summary>
public sealed class MissingTableException(string message) : Exception(message);

/// <summary>
/// Everything static that the game knows: the configuration tables and the maps. Records belong to everybody; who needs
/// one changed makes a copy.
/// </summary>
public sealed partial class BaseDataMgr
{
    public delegate bool Fillter<T>(T record);

    public static readonly BaseDataMgr instance = new();

    /// <summary>By table name, then by key, in the order of the file.</summary>
    public Dictionary<string, Dictionary<uint, object>>? data;
    public bool inited;
    public Dictionary<uint, MapDataVo>? mapDict;
    public Dictionary<uint, byte[,]>? tileDict;
    public Dictionary<uint, Dictionary<uint, List<uint>>>? jumpTileDict;
    public List<string> nullTable = [];

    public void init(Dictionary<string, Dictionary<uint, object>> data)
    {
        this.data = data;
        compositeRelations = null;
        inited = true;
    }

    /// <summary>Takes the three tables "map", "tile" and "jumpTile" of the map data file.</summary>
    public void initMapData(Dictionary<string, object> data)
    {
        mapDict = (Dictionary<uint, MapDataVo>)data["map"];
        tileDict = (Dictionary<uint, byte[,]>)data["tile"];
        jumpTileDict = (Dictionary<uint, Dictionary<uint, List<uint>>>)data["jumpTile"];
    }

    /// <summary>The key of a record that two numbers name; wraps at 32 bits.</summary>
    public static uint GetUniqkey(uint key1, uint key2) => unchecked(key1 * 100 + key2);

    public T? GetDataById<T>(uint id) where T : class
    {
        if (TableOf<T>().TryGetValue(id, out var record))
            return record as T;
        RecordNullTable(MissKey(typeof(T).Name, id));
        return null;
    }

    /// <summary>For the many ids that are kept in signed numbers.</summary>
    public T? GetDataById<T>(long id) where T : class => GetDataById<T>(unchecked((uint)id));

    public T? GetDataById<T>(uint id, uint type) where T : class => GetDataById<T>(GetUniqkey(id, type));

    public T? GetDataById<T>(long id, long type) where T : class => GetDataById<T>(unchecked((uint)id), unchecked((uint)type));

    public object? GetDataById(string type, uint id)
    {
        if (GetTable(type).TryGetValue(id, out var record))
            return record;
        RecordNullTable(MissKey(type, id));
        return null;
    }

    public T? GetDataByTypeAndId<T>(string type, uint id) where T : class => (T?)GetTable(type).GetValueOrDefault(id);

    /// <summary>All records of a table in a list of the caller's own.</summary>
    public List<T> GetDataListByType<T>() where T : class
    {
        var table = TableOf<T>();
        var list = new List<T>(table.Count);
        foreach (object record in table.Values)
            list.Add((T)record);
        return list;
    }

    public List<object> GetDataListByType(string type) => [.. GetTable(type).Values];

    /// <summary>The table itself, to be read only; nothing before the tables are loaded.</summary>
    public Dictionary<uint, object>? GetDicByType<T>() => data?.GetValueOrDefault(typeof(T).Name);

    public Dictionary<uint, object> GetDicByType(string type) => GetTable(type);

    public Dictionary<uint, object> GetTable(string name)
    {
        if (data is null)
            throw new MissingTableException($"{name} was asked for before the tables were loaded.");
        return data.TryGetValue(name, out var table) ? table : throw new MissingTableException($"There is no table {name}.");
    }

    /// <summary>The first record in the order of the table that passes.</summary>
    public T? GetItem<T>(Fillter<T> fillter) where T : class
    {
        foreach (object record in TableOf<T>().Values)
            if (fillter((T)record))
                return (T)record;
        return null;
    }

    public List<T> GetItems<T>(Fillter<T> fillter) where T : class
    {
        var list = new List<T>();
        foreach (object record in TableOf<T>().Values)
            if (fillter((T)record))
                list.Add((T)record);
        return list;
    }

    /// <summary>The data of a map with its tiles, or nothing.</summary>
    public MapDataVo? GetMapDataVo(uint id)
    {
        if (mapDict is null || tileDict is null || jumpTileDict is null)
            throw new MissingTableException($"Map {id} was asked for before the map data were loaded.");
        if (!mapDict.TryGetValue(id, out var map))
        {
            RecordNullTable(MissKey(nameof(MapDataVo), id));
            return null;
        }
        map.tiles = tileDict[map.imageLinkId];
        map.jumpTiles = jumpTileDict.GetValueOrDefault(map.imageLinkId);
        return map;
    }

    /// <summary>Told of each record that was asked for and is not there. Does nothing: a script can put itself here.</summary>
    public void RecordNullTable(string key) { }

    public string NullTableRecord() => string.Concat(Enumerable.Reverse(nullTable).Select(key => key + "\n"));

    static string MissKey(string table, uint id) => string.Create(CultureInfo.InvariantCulture, $"{table}_{id}");

    Dictionary<uint, object> TableOf<T>()
    {
        // Lookups by id run in every fight: the table of a class is found once for each set of tables.
        if (!ReferenceEquals(Found<T>.Data, data) || data is null)
            (Found<T>.Table, Found<T>.Data) = (GetTable(typeof(T).Name), data);
        return Found<T>.Table!;
    }

    static class Found<T>
    {
        public static Dictionary<string, Dictionary<uint, object>>? Data;
        public static Dictionary<uint, object>? Table;
    }
}
