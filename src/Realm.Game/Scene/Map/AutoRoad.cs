namespace Realm.Game.Scene.Map;

/// <summary>
/// Takes actors somewhere: along a path of the current map, and the player across maps, from one transfer point to the next.
/// </summary>
public sealed class AutoRoad
{
    public static AutoRoad intance { get; } = new();

    readonly Astar astar = new();
    Dictionary<string, List<uint>>? roadLinks;
    /// <summary>The maps still to enter, the last one twice: meeting it again means that the player has arrived.</summary>
    public List<uint> rolePaths = [];
    public RunPathVo? targetPoint;
    public OnFinish? endCallback;
    /// <summary>Where to go once the player has left a map that had to be quit first.</summary>
    public RunPathVo? LastTargetPoint;

    public Astar GetAstar() => astar;

    public void Init() => roadLinks ??= RoadLinkData.GetRoadLinks();

    public void InitAStar()
    {
        if (MapParser.Instance.mapDataVo is { } data) astar.Init(data);
    }

    /// <summary>A trip is under way; the player carries a mark that says so.</summary>
    public bool isRoading { get; set; } // TODO

    public List<PPath>? FindPath(Vector3 start, Vector3 end, int cut) => null; // TODO
    public bool MoveDislayToTarget(ActionDisplay display, Vector3 end, int cut, OnFinish? endCallback, bool force) => false; // TODO
    public bool moveTo(BaseDisplay? display, OnFinish? callback) => false; // TODO
    public void moveTo(RunPathVo runVo, OnFinish? endCallback, bool isTask) { } // TODO
    public void MoveToNpc(uint npcID, bool isTask, OnFinish? callBack) { } // TODO
    public void MoveToPoint(RunPathVo? point, OnFinish? callback) { } // TODO
    public void MoveToNextMap() { } // TODO
    public void CheckCrossMove() { } // TODO
    public void CheckMoveToServerNPC(BaseDisplay display) { } // TODO
    public void ClearRoadPath() { } // TODO
    public RunPathVo GetNewLastPath(RunPathVo vo) => new(vo.MapId, vo.x, vo.y, vo.targetID, vo.type, vo.cut, vo.showFly);

    /// <summary>Looks for ground that a tap may mean: up to three rows above the tile, then below it.</summary>
    public static void FindClickPointNearWalkTile(ref int mx, ref int my, out bool find, uint mapId)
    {
        find = false;
        int start = my;
        for (int above = 0; !MapParser.Instance.IsClickOutOfMap(mx, my, mapId);)
        {
            if (MapParser.Instance.CanSelect(mx, my, mapId))
            {
                find = true;
                return;
            }
            if (above < 3) my = start + ++above;
            else if (above++ == 3) my = start - 1;
            else my--;
        }
    }
}
