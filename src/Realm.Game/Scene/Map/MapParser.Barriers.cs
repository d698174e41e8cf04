namespace Realm.Game.Scene.Map;

// Barriers close the way to the next wave of monsters. A raised one blocks paths; the tiles themselves stay as they are. What
// shows a barrier comes later than the map and follows its state.
public sealed partial class MapParser
{
    const uint BarrierEffect = 20057;

    readonly HashSet<int> raised = [];

    /// <summary>What shows the barriers, by wave.</summary>
    public readonly Dictionary<int, SceneObject> barrierGameObjects = [];

    public MapElementVo? GetBarrierVo(byte monsterWave)
    {
        foreach (var barrier in mapDataVo?.barriers ?? [])
            if (barrier.monsterBarrierGroup == monsterWave) return barrier;
        return null;
    }

    /// <summary>A map begins with all barriers up, but for that of the wave which the player has reached.</summary>
    void ResetBarriers()
    {
        raised.Clear();
        foreach (var barrier in mapDataVo?.barriers ?? []) DoTileDataByBarrier(barrier, true, false);
        if (MeVo.instance.monWave != 0) DoTileDataByBarrier(MeVo.instance.monWave, false, false);
    }

    /// <summary>Raises or lowers one barrier.</summary>
    public void DoTileDataByBarrier(MapElementVo? barrier, bool value, bool force)
    {
        if (barrier == null || !(value ? raised.Add(barrier.monsterBarrierGroup) : raised.Remove(barrier.monsterBarrierGroup))) return;
        if (barrierGameObjects.TryGetValue(barrier.monsterBarrierGroup, out var shown) && shown.Alive()) shown.Active = value;
        Block(barrier, value);
    }

    /// <summary>Sets the barrier of a wave. Lowering it closes the way back: those of all earlier waves rise.</summary>
    public void DoTileDataByBarrier(byte monsterWave, bool value, bool force)
    {
        if (!value && !force)
            for (int wave = 0; wave < monsterWave; wave++) DoTileDataByBarrier(GetBarrierVo((byte)wave), true, false);
        DoTileDataByBarrier(GetBarrierVo(monsterWave), value, false);
    }

    static void Block(MapElementVo barrier, bool value)
    {
        for (int i = 0; i < barrier.barriersX.Length; i++)
            AutoRoad.intance.GetAstar().setTileWalkable(barrier.barriersX[i], barrier.barriersZ[i], !value);
    }

    /// <summary>Where the wave is fought that the player has reached.</summary>
    Vector2? FightPlace => GetBarrierVo(MeVo.instance.monWave) is { } wave ? new(wave.openPtX, wave.openPtZ)
        : (bronPointVo ?? startPointVo) is { } start ? new Vector2(start.x, start.z) : null;

    /// <summary>
    /// Whether a barrier stops who is steered from one tile to the next. It keeps the player in the fight, never out of it: one who
    /// has got to its other side may come back.
    /// </summary>
    public bool BarrierStops(int x, int y, int tx, int ty)
    {
        if (AutoRoad.intance.GetAstar().grid is not { } grid || !grid.IsBlocked(tx, ty) || grid.IsBlocked(x, y)) return false;
        return FightPlace is not { } place || Away(tx, ty) >= Away(x, y);

        float Away(int column, int row) => VectorUtils.Distance(place, TileConstant.ToPiexls(column), TileConstant.ToPiexls(row));
    }

    /// <summary>Whether a raised barrier lies between this column and the fight.</summary>
    public bool IsShutOut(float x) => FightPlace is { } place && IsBarred(x, place.X);

    /// <summary>Whether a raised barrier lies between two columns, or on one of them: no path begins or ends there.</summary>
    public bool IsBarred(float from, float to)
    {
        int start = TileConstant.ToTile(from), end = TileConstant.ToTile(to);
        foreach (var barrier in mapDataVo?.barriers ?? [])
        {
            int column = TileConstant.ToTile(barrier.barrierPt1X);
            if (raised.Contains(barrier.monsterBarrierGroup) && column >= Math.Min(start, end) && column <= Math.Max(start, end)) return true;
        }
        return false;
    }

    /// <summary>The first barrier that is down.</summary>
    public MapElementVo? GetCurrentOpenBarrier()
    {
        foreach (var barrier in mapDataVo?.barriers ?? [])
            if (!raised.Contains(barrier.monsterBarrierGroup)) return barrier;
        return null;
    }

    /// <summary>Lets paths lead through every barrier, or only through those that are down.</summary>
    public void UnLockAllBarrier(bool unlock)
    {
        foreach (var barrier in mapDataVo?.barriers ?? []) Block(barrier, !unlock && raised.Contains(barrier.monsterBarrierGroup));
    }

    public void ShowBarrier()
    {
        int mine = load;
        foreach (var barrier in mapDataVo?.barriers ?? [])
            EffectMgr.Instance.CreateSkillEffect(new()
            {
                Id = BarrierEffect,
                URL = UrlUtils.GetMainEffectUrl($"{BarrierEffect}"),
                NeedCache = true,
                CreatedCallback = effect =>
                {
                    if (!effect.Alive()) return;
                    if (mine == load) PlaceBarrier(barrier, effect);
                    else effect.Active = false;
                },
            });
    }

    void PlaceBarrier(MapElementVo barrier, SceneObject effect)
    {
        // Columns run along x and rows along y, as for everybody who stands here; the effect is four units long.
        var one = new Vector3(barrier.barrierPt1X, barrier.barrierPt1Z, 0);
        var other = new Vector3(barrier.barrierPt2X, barrier.barrierPt2Z, 0);
        effect.Name = $"barrier{barrier.monsterBarrierGroup}";
        effect.Position = (one + other) / 2;
        effect.Right = other - one;
        effect.LocalScale = new(Vector3.Distance(one, other) * 0.25f, 1, 1);
        effect.Active = raised.Contains(barrier.monsterBarrierGroup);
        if (barrierGameObjects.Remove(barrier.monsterBarrierGroup, out var old) && old != effect && old.Alive()) old.Destroy();
        barrierGameObjects.Add(barrier.monsterBarrierGroup, effect);
    }
}
