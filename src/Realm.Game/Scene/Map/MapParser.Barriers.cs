namespace Realm.Game.Scene.Map;

// Barriers close the way to the next wave of monsters. A raised one blocks paths; the tiles themselves stay as they are.
public sealed partial class MapParser
{
    /// <summary>What shows the barriers, by wave. An active object is a raised barrier.</summary>
    public readonly Dictionary<int, SceneObject> barrierGameObjects = [];

    public MapElementVo? GetBarrierVo(byte monsterWave)
    {
        foreach (var barrier in mapDataVo?.barriers ?? [])
            if (barrier.monsterBarrierGroup == monsterWave) return barrier;
        return null;
    }

    /// <summary>Raises or lowers one barrier.</summary>
    public void DoTileDataByBarrier(MapElementVo? barrier, bool value, bool force)
    {
        // TODO
    }

    /// <summary>Sets the barrier of a wave. Lowering it closes the way back: those of all earlier waves rise.</summary>
    public void DoTileDataByBarrier(byte monsterWave, bool value, bool force)
    {
        if (monsterWave != 0 && !value && !force)
            for (int wave = 0; wave < monsterWave; wave++) DoTileDataByBarrier(GetBarrierVo((byte)wave), true, false);
        DoTileDataByBarrier(GetBarrierVo(monsterWave), value, false);
    }

    /// <summary>The barrier that is down now.</summary>
    public MapElementVo? GetCurrentOpenBarrier() => null; // TODO

    /// <summary>Lets paths lead through every barrier, or only through those that are down.</summary>
    public void UnLockAllBarrier(bool unlock) { } // TODO
}
