namespace Realm.Game.Scene.Map;

// What can be done where. Points are in world units unless a name says tile; what lies outside the map reads as 0.
public sealed partial class MapParser
{
    /// <summary>The layouts of which the game has changed tiles.</summary>
    readonly List<MapDataVo> mapList = [];

    /// <summary>0 means the current map; of any other the first phase counts.</summary>
    MapDataVo? DataOf(uint tarMapId) => tarMapId == 0 || tarMapId == MapId ? mapDataVo : GetMapDataVo(tarMapId, 1);

    public byte GetTileVal(int tx, int ty, uint tarMapId) => DataOf(tarMapId)?.GetTileVal(tx, ty) ?? 0;

    byte Tile(int tx, int ty) => mapDataVo?.GetTileVal(tx, ty) ?? 0;
    byte TileAt(float fx, float fy) => Tile(TileConstant.ToTile(fx), TileConstant.ToTile(fy));

    public bool IsTypeByVal(byte val, int type) => (val & type) != 0;
    public bool IsTypeTile(int tx, int ty, int type) => (Tile(tx, ty) & type) != 0;
    public bool isType(float fx, float fy, int type) => (TileAt(fx, fy) & type) != 0;
    public bool isHalf_Transparent(float fx, float fy) => isType(fx, fy, TileConstant.alpha);
    public bool IsStairs(float fx, float fy) => isType(fx, fy, TileConstant.stairs);
    public bool IsFallArea(float fx, float fy) => isType(fx, fy, TileConstant.fall);
    public bool IsStopArea(float fx, float fy) => isType(fx, fy, TileConstant.stopArea);
    public bool IsStopAreaTile(int tx, int ty) => IsTypeTile(tx, ty, TileConstant.stopArea);
    public bool IsSafeTile(int tx, int ty) => IsTypeTile(tx, ty, TileConstant.safe);
    public bool IsStairsTile(int tx, int ty) => IsTypeTile(tx, ty, TileConstant.stairs);
    public bool CanJumpDown(float fx, float fy) => isType(fx, fy, TileConstant.jumpDown | TileConstant.fall | TileConstant.stairs);

    public bool IsGround(float fx, float fy) => IsGroundTile(TileConstant.ToTile(fx), TileConstant.ToTile(fy));

    public bool IsGroundTile(int tx, int ty) =>
        (Tile(tx, ty) & (TileConstant.walk | TileConstant.stairs | TileConstant.stopArea | TileConstant.fall)) == TileConstant.walk;

    /// <summary>A tap may send the player here.</summary>
    public bool CanSelect(int tx, int ty, uint mapId) =>
        (GetTileVal(tx, ty, mapId) & (TileConstant.walk | TileConstant.stopArea | TileConstant.fall)) == TileConstant.walk;

    public bool isHalf_Safe(float fx, float fy) => isHalf_Safe(fx, fy, out _);

    public bool isHalf_Safe(float fx, float fy, out byte type)
    {
        type = TileAt(fx, fy);
        return type == 0 || (type & TileConstant.safe) != 0;
    }

    public bool isCanMove(float fx, float fy) => fx >= 0 && fy >= 0 && isCanMoveByTile(TileConstant.ToTile(fx), TileConstant.ToTile(fy));

    public bool isCanMoveByTile(int x, int y) => Tile(x, y) is not 0 and var val && (val & TileConstant.stopArea) == 0;

    public bool CanMove(float fx, float fy, out int tx, out int ty)
    {
        tx = TileConstant.ToTile(fx);
        ty = TileConstant.ToTile(fy);
        return isCanMoveByTile(tx, ty);
    }

    /// <summary>On another map than the current one: whether a path could lead here.</summary>
    public bool isCanMoveByTile(uint mapId, int x, int y) =>
        mapId == MapId ? isCanMoveByTile(x, y) : GetMapDataVo(mapId, 1) is { } data && IsCanMoveByVal(data.GetTileVal(x, y));

    public bool IsCanMoveByVal(byte val) => (val & (TileConstant.walk | TileConstant.stopArea)) == TileConstant.walk;

    public bool isCanStandByTile(int x, int y) => CanStandByVal(Tile(x, y));
    public static bool CanStandByVal(byte val) => val != 0 && (val & (TileConstant.stopArea | TileConstant.fall)) == 0;

    /// <summary>Above the highest row is not outside: a tap on the sky means the ground below it.</summary>
    public bool IsClickOutOfMap(int x, int y, uint mapId) => x < 0 || y < 0 || DataOf(mapId) is not { } data || x >= data.tileCol;

    /// <summary>A path may lead here now: barriers count.</summary>
    public bool IsWalkable(int x, int y) => AutoRoad.intance.GetAstar().getTileWalkable(x, y);

    public bool IsSameTile(float fx1, float fy1, float fx2, float fy2) =>
        TileConstant.ToTile(fx1) == TileConstant.ToTile(fx2) && TileConstant.ToTile(fy1) == TileConstant.ToTile(fy2);

    /// <summary>The middle of the farthest tile that can be reached along the row, at most <paramref name="max"/> tiles away.</summary>
    public Vector3 FindForward(int max, int dir, Vector3 curPos)
    {
        var tile = TileConstant.ToTile(curPos);
        int x = (int)tile.X, y = (int)tile.Y, step = dir == Directions.Left ? -1 : 1;
        for (int i = 0; i < max && isCanMoveByTile(x + step, y); i++) x += step;
        return TileConstant.ToPiexls(new Vector3(x, y, curPos.Z));
    }

    /// <summary>Changes a tile until the map is entered anew.</summary>
    public void ChangeTileVal(int tx, int ty, byte val)
    {
        if (mapDataVo is not { } data || tx < 0 || ty < 0 || tx >= data.tileCol || ty >= data.tileRow) return;
        AutoRoad.intance.GetAstar().grid?.ChangeGridNode(tx, ty, val == TileConstant.walk ? new Node(tx, ty) : null);
        if (!mapList.Contains(data)) mapList.Add(data);
        data.ChangeTiles(tx, ty, val);
    }

    void ResetTiles()
    {
        if (mapList.Count == 0) return;
        foreach (var data in mapList) data.Reset();
        mapList.Clear();
        MyDebug.Log("ResetMap===");
    }
}
