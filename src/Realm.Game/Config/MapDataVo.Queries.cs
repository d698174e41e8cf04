using System.Globalization;

namespace Realm.Game.Config;

public sealed partial class MapDataVo
{
    public MapElementVo? getStartPointVo() => Point(ItemTypeConstant.PLAYGROUND, BackGroundTypeConst.START_POINT);
    public MapElementVo? getEndPointVo() => Point(ItemTypeConstant.PLAYGROUND, BackGroundTypeConst.END_POINT);
    public MapElementVo? getBornPointVo() => Array.Find(elements, element => element.itemType == ItemTypeConstant.BORN_POINT);

    MapElementVo? Point(int itemType, int id) => Array.Find(elements, element => element.itemType == itemType && element.id == id);

    /// <summary>Nothing when there is none.</summary>
    public List<MapElementVo>? getMapBackGroundVos() =>
        Array.FindAll(elements, element => element.itemType == ItemTypeConstant.BACKGROUD) is { Length: > 0 } found ? [.. found] : null;

    /// <summary>The entrance of a dungeon.</summary>
    public MapTransferVo? getCopyPointVo() => TransferOf(MapTransformConst.POS_TYPE_COPY);

    /// <summary>The way to another map.</summary>
    public MapTransferVo? getTransPointVo() => TransferOf(MapTransformConst.POS_TYPE_CITY);

    MapTransferVo? TransferOf(int type) =>
        Array.Find(transfers, transfer => BaseDataMgr.instance.GetDataById<SysTransPosVo>(transfer.id)?.type == type);

    public MapTransferVo? getTransferVoById(int id) => Array.Find(transfers, transfer => transfer.id == id);

    /// <summary>How many monsters have to be killed, with or without those on the player's side.</summary>
    public int getMonstersInMap(bool isExceptMyGroup) => elements.Count(element => element.itemType == ItemTypeConstant.MONSTER
        && BaseDataMgr.instance.getSysMonsterVo((uint)element.id) is { must_kill: true } monster && !(isExceptMyGroup && monster.camp == 1));

    /// <summary>Where the nearest monster of the map's own stands, on the plane of the scene; zero without any.</summary>
    public Vector3 GetNearestMonsterPosition(Vector3 position)
    {
        var nearest = Vector3.Zero;
        float shortest = float.MaxValue;
        foreach (var element in elements)
        {
            if (element.itemType != ItemTypeConstant.MONSTER) continue;
            float distance = VectorUtils.Distance(element.x, element.z, position.X, position.Y);
            if (distance < shortest) (nearest, shortest) = (new(element.x, element.z, 0), distance);
        }
        return nearest;
    }

    /// <summary>0 outside the map.</summary>
    public byte GetTileVal(int tx, int ty) =>
        (uint)tx < (uint)tileCol && (uint)ty < (uint)tileRow && tiles is { } grid ? grid[tx, ty] : TileConstant.none;

    /// <summary>Changes a tile until <see cref="Reset"/>; it remembers what was there at first.</summary>
    public void ChangeTiles(int tx, int ty, byte val)
    {
        oldValues ??= [];
        oldValues.TryAdd(string.Create(CultureInfo.InvariantCulture, $"{tx}_{ty}"), GetTileVal(tx, ty));
        tiles![tx, ty] = val;
    }

    public void Reset()
    {
        if (oldValues == null) return;
        foreach (var (key, value) in oldValues)
        {
            int line = key.IndexOf('_');
            tiles![int.Parse(key.AsSpan(0, line), CultureInfo.InvariantCulture), int.Parse(key.AsSpan(line + 1), CultureInfo.InvariantCulture)] = value;
        }
        oldValues.Clear();
        MyDebug.Log("reset mapdata vo");
    }
}
