using System.Globalization;

namespace Realm.Game.Scene.Map;

/// <summary>
/// Takes actors somewhere: along a path of the current map, and the player across maps, from one transfer point to the next.
/// </summary>
public sealed partial class AutoRoad
{
    /// <summary>How many tiles before somebody to talk to the player stops.</summary>
    const int TalkDistance = 4;
    /// <summary>Tiles that one player takes, and within which friends are taken to be going together.</summary>
    const int Room = 6, RoomRows = 2, Together = 12;

    public static AutoRoad intance { get; } = new();

    readonly Astar astar = new();
    Dictionary<string, List<uint>>? roadLinks;
    /// <summary>The maps still to enter, the last one twice: meeting it again means that the player has arrived.</summary>
    public readonly List<uint> rolePaths = [];
    /// <summary>The map to which the present leg leads.</summary>
    uint nextMap;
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
    public bool isRoading
    {
        get;
        set
        {
            field = value;
            AppMap.Instance.me?.SetAutoRoadEffectState(value);
        }
    }

    // ---- on this map

    /// <summary>The way between two points of the world as the server counts it; its first point is the start.</summary>
    public List<PPath>? FindPath(Vector3 start, Vector3 end, int cut)
    {
        var from = new Vector2(TileConstant.ToTile(start.X), TileConstant.ToTile(start.Y));
        var to = new Vector2(TileConstant.ToTile(end.X), TileConstant.ToTile(end.Y));
        if (astar.FindPath(from, to, cut, true) is not { Count: > 0 } steps) return null;
        var path = new List<PPath>(steps.Count);
        foreach (var step in steps)
        {
            path.Add(new() { x = (ushort)TileConstant.ToCommonPiexls(step.x), y = (ushort)TileConstant.ToCommonPiexls(step.y), state = step.moveType });
            step.Dispose();
        }
        return path;
    }

    /// <summary>Lets an actor walk to a point. Answers whether it set out.</summary>
    public bool MoveDislayToTarget(ActionDisplay display, Vector3 end, int cut, OnFinish? endCallback, bool force)
    {
        if (display == AppMap.Instance.me && (!force && !AppMap.Instance.me.CanOperate(true) || display.IsJumping)) return false;
        // A leap may have led out of the fight. As for the keys, the way back in is free.
        bool isShutOut = display is RoleDisplay && MapParser.Instance.IsShutOut(display.Position.X);
        if (isShutOut) MapParser.Instance.UnLockAllBarrier(true);
        var path = FindPath(display.Position, end, cut);
        if (isShutOut) MapParser.Instance.UnLockAllBarrier(false);
        if (path == null) return false;
        display.MoveByPath(path, endCallback, true);
        return true;
    }

    /// <summary>Lets the player walk to somebody, and then do what a click on them would.</summary>
    public bool moveTo(BaseDisplay? display, OnFinish? callback)
    {
        if (display == null) return false;
        Lead(() =>
        {
            // Somebody else may have been there first.
            if (display.HasObject) moveTo(display, callback);
            else StopLeading();
        });
        return WalkTo(display, callback);
    }

    bool WalkTo(BaseDisplay display, OnFinish? callback)
    {
        if (AppMap.Instance.me is not { } me) return true;
        ClickEventHandler.SaveClicker(display);
        if (display is NpcDisplay) WalkUpTo(display, callback);
        else MoveDislayToTarget(me, display.Position, 0, callback, false);
        return true;
    }

    /// <summary>Lets the player walk up to somebody, and never into them, however near it stands already.</summary>
    public void WalkUpTo(BaseDisplay person, OnFinish? callback)
    {
        // Asked here, or whoever may not walk is told so for each way that is tried.
        if (AppMap.Instance.me is not { } me || !me.CanOperate(true)) return;
        if (!GoBeside(Arrive)) MoveDislayToTarget(me, person.Position, TalkDistance, callback, false);

        bool GoBeside(OnFinish? arrived) => PlaceBeside(person, me) is { } place && MoveDislayToTarget(me, place, 0, arrived, false);

        // Two who set out at the same moment could not know of each other.
        void Arrive(BaseDisplay _)
        {
            if (!MustGiveWay(me) || !GoBeside(callback)) callback?.Invoke(me);
        }
    }

    /// <summary>Somebody stands in this place already, or is about to and has the smaller id.</summary>
    static bool MustGiveWay(ActionDisplay me) => AppMap.Instance.playerList.Exists(other =>
        other != me && IsNear(GoalOf(other), me.Position, Room, RoomRows) && (other.nextMove == null || other.ID < me.ID));

    /// <summary>Where somebody will stand.</summary>
    static Vector3 GoalOf(ActionDisplay other) =>
        other.path is [.., var end] ? new(end.x / 100f, end.y / 100f, 0) : other.nextMove is { } step ? new(step.x, step.y, 0) : other.Position;

    /// <summary>
    /// Where to stand: on this side, or when somebody else stands there or will, on the other one or in front. None when all is taken. Of friends
    /// who go together the one with the smallest id takes the first.
    /// </summary>
    static Vector3? PlaceBeside(BaseDisplay npc, ActionDisplay me)
    {
        const float tile = TileConstant.TILE_SIZE;
        float side = me.Position.X < npc.Position.X ? -1 : 1;
        int ahead = AppMap.Instance.playerList.Count(other => other != me && other.ID < me.ID && IsNear(other.Position, me.Position, Together, Together)
            && !IsNear(GoalOf(other), npc.Position, Together, Together)
            && (TeamMode.Instance.CheckTeamMember(other.ID) || FriendMode.Instance.friendsList.Exists(friend => friend.roleId == other.ID)));
        foreach (var (column, row) in (ReadOnlySpan<(float, float)>)[(side, 0), (-side, 0), (side, -RoomRows - 1), (-side, -RoomRows - 1)])
        {
            var place = npc.Position + new Vector3(column * TalkDistance * tile, row * tile, 0);
            if (!MapParser.Instance.isCanMoveByTile(TileConstant.ToTile(place.X), TileConstant.ToTile(place.Y))
                || AppMap.Instance.playerList.Exists(other => other != me && IsNear(GoalOf(other), place, Room, RoomRows)) || ahead-- > 0) continue;
            return place;
        }
        return null;
    }

    static bool IsNear(Vector3 a, Vector3 b, int columns, int rows) =>
        Math.Abs(a.X - b.X) < columns * TileConstant.TILE_SIZE && Math.Abs(a.Y - b.Y) < rows * TileConstant.TILE_SIZE;

    // ---- across maps

    public void moveTo(RunPathVo runVo, OnFinish? endCallback, bool isTask)
    {
        isRoading = true;
        targetPoint = runVo;
        rolePaths.Clear();
        Lead(() => moveTo(runVo, endCallback, isTask));
        uint here = MeVo.instance.mapId;
        if (here == runVo.MapId)
        {
            MoveToPoint(runVo, endCallback);
            return;
        }
        if (MapParser.Instance.IsShowQuitTips)
        {
            CopyMode.Instance.ApplyQuitCopy();
            LastTargetPoint = GetNewLastPath(runVo);
            return;
        }
        Init();
        if (!roadLinks!.TryGetValue(string.Create(CultureInfo.InvariantCulture, $"{here}_{runVo.MapId}"), out var maps))
        {
            StopLeading();
            return;
        }
        this.endCallback = endCallback;
        rolePaths.AddRange(maps);
        rolePaths.Add(runVo.MapId);
        MoveToNextMap();
    }

    /// <summary>Whether the player can walk there, or leaves a dungeon first. No road leads out of a city or off the hunting downs.</summary>
    public bool Leads(uint map)
    {
        Init();
        return roadLinks!.ContainsKey(string.Create(CultureInfo.InvariantCulture, $"{MeVo.instance.mapId}_{map}"))
            || MapParser.Instance.MapVo is not { type: MapTypeConst.CITY_MAP or MapTypeConst.WILD_BOSS_MAP };
    }

    public void MoveToNpc(uint npcID, bool isTask, OnFinish? callBack)
    {
        if (BaseDataMgr.instance.GetNpcVoById(npcID) is { } npc)
            moveTo(new RunPathVo((uint)npc.mapid, 0, 0, npcID.ToString(CultureInfo.InvariantCulture), RunPathVo.TYPE_NPC, 1, false), callBack, isTask);
    }

    /// <summary>The last walk, on the map of the target.</summary>
    public void MoveToPoint(RunPathVo? point, OnFinish? callback)
    {
        if (point == null) return;
        if (point.GetDisplay() is { } display)
        {
            WalkTo(display, callback);
            return;
        }
        int x = (int)point.x, y = (int)point.y;
        if (AppMap.Instance.me is { } me && MapParser.Instance.isCanMoveByTile(x, y))
            MoveDislayToTarget(me, new(TileConstant.ToPiexls(x), TileConstant.ToPiexls(y), 0), point.cut, Arrive, false);

        void Arrive(BaseDisplay hero)
        {
            StopLeading();
            callback?.Invoke(hero);
        }
    }

    public void MoveToNextMap()
    {
        if (rolePaths.Count == 0) return;
        uint next = nextMap = rolePaths[0];
        rolePaths.RemoveAt(0);
        if (next == MeVo.instance.mapId)
        {
            MoveToPoint(targetPoint, endCallback);
            return;
        }
        if (AppMap.Instance.GetMapPointByMapid(next) is not { } transfer || AppMap.Instance.me is not { } me)
        {
            ClearRoadPath();
            return;
        }
        MoveDislayToTarget(me, new(transfer.x, transfer.y, 0), 0, _ => MapControl.Instance.changeSceneByTransPoint(transfer), false);
    }

    /// <summary>After each change of maps: the next leg of the trip.</summary>
    public void CheckCrossMove()
    {
        if (rolePaths.Count == 0) return;
        if (nextMap != MeVo.instance.mapId)
        {
            // She has only just set out from here. Otherwise the player has gone elsewhere meanwhile, out of a window.
            if (ledOn == MeVo.instance.mapId) Hold();
            else ClearRoadPath();
            return;
        }
        // The walk to the gate has ended, the trip has not.
        isRoading = true;
        ledOn = MeVo.instance.mapId;
        MoveToNextMap();
        if (targetPoint is { showFly: true }) MainBottomView.Instance.ShowAutoRoadUseOld(targetPoint.MapId);
    }

    /// <summary>The one to whom the player is on the way has only now come into the scene.</summary>
    public void CheckMoveToServerNPC(BaseDisplay display)
    {
        if (targetPoint is { } target && target.IsTZNpc() && target.targetID == display.ID.ToString(CultureInfo.InvariantCulture)
            && ClickEventHandler.GetClicker() == null) ClickEventHandler.SaveClicker(display);
    }

    public void ClearRoadPath()
    {
        isRoading = false;
        rolePaths.Clear();
        endCallback = null;
        StopLeading();
    }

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
