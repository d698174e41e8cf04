namespace Realm.Game.Config;

/// <summary>One map of the map data file.</summary>
public sealed partial class MapDataVo
{
    public int map_id;
    public string name = "";
    public uint imageLinkId;                                // which grid of tiles it lies on; maps can share one
    public int tileRow, tileCol, offsetX, offsetY, width, height;
    public byte[,]? tiles;                                  // by column and row; the store attaches it
    public Dictionary<uint, List<uint>>? jumpTiles;         // from a packed tile to those it leads to; attached likewise
    public MapElementVo[] elements = [];
    public MapTransferVo[] transfers = [];
    public MapElementVo[]? barriers;
    public Dictionary<uint, Dictionary<uint, MapJumpVo>>? jumpNodes;    // by the packed first and last tile of a fly path
    public Dictionary<string, byte>? oldValues;             // "tx_ty" to what a tile was before the game first changed it
}

/// <summary>Something that stands on a map, or a barrier.</summary>
public sealed class MapElementVo
{
    public int id, tx, ty;
    public float x, z;
    public int itemType;
    public string avatarId = "";
    public int monsterGroup;

    // barriers only
    public int monsterBarrierGroup;
    public float openPtX, openPtZ, openEndPtX, openEndPtZ, openPtDistance;
    public float barrierPt1X, barrierPt1Z, barrierPt2X, barrierPt2Z;
    public int[] barriersX = [], barriersZ = [];
}

/// <summary>A way from one map to another.</summary>
public sealed class MapTransferVo
{
    public int id, tx, ty;
    public float x, y;
    public int tar_Map, tar_tx, tar_ty;
    public float tar_x, tar_z;
    public int hw, yl, wl, minLevel, maxLevel;
    public string avatarId = "";
}

/// <summary>A path for flying over a map: for each node its tile and the way of moving there.</summary>
public sealed class MapJumpVo
{
    public List<int> nodes = [];

    public uint FirstKey => Key(0);
    public uint LastKey => Key(nodes.Count - 3);

    uint Key(int node) => (uint)(nodes[node] * 65536 + nodes[node + 1]);
}
