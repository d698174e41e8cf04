namespace Realm.Game.Scene.Entry;

/// <summary>Things that the server lays on the map, and the barriers that close behind a wave of monsters.</summary>
public sealed class MapElemsMgr : BaseMode<MapElemsMgr>
{
    const double SearchSeconds = 12;

    /// <summary>The scene stands: things are shown as they come.</summary>
    public bool IsStart;
    /// <summary>A wave waits for the player to come near.</summary>
    public bool isWaitingMonsterBorn;
    bool pointsOnward;
    /// <summary>Until then the automatic fight counts as lost; it asks again before.</summary>
    double lostUntil;

    readonly Dictionary<ulong, TrapVo> _trapList = [];
    readonly List<TrapVo> waitList = [];
    readonly List<ulong> eatedGolds = [];

    public void AddTrap(TrapVo vo)
    {
        if (!_trapList.TryAdd(vo.Id, vo)) return;
        if (IsStart) Show(vo);
        else waitList.Add(vo);
    }

    void Show(TrapVo vo)
    {
        if (vo.SysTrapVo == null) Log.Warning($"Trap {vo.TrapId} has no row and is left out.");
        else if (!eatedGolds.Contains(vo.Id)) DisplayCreater.CreateTrap(vo, true, null, false);
    }

    public void RemoveTrap(ulong id)
    {
        if (_trapList.Remove(id)) AppMap.Instance.GetTrapDisplay(id)?.Dispose();
        waitList.RemoveAll(vo => vo.Id == id);
    }

    public void PlayEffect(uint id) { }

    public void start()
    {
        IsStart = true;
        foreach (var vo in waitList) Show(vo);
        waitList.Clear();
    }

    public void stop()
    {
        IsStart = false;
        _trapList.Clear();
        waitList.Clear();
        foreach (var barrier in MapParser.Instance.barrierGameObjects.Values) barrier.Destroy();
        MapParser.Instance.barrierGameObjects.Clear();
    }

    public void Reset()
    {
        isWaitingMonsterBorn = false;
        lostUntil = 0;
        eatedGolds.Clear();
    }

    /// <summary>Gold that was picked up does not come back on this map.</summary>
    public void AddEatedGold(ulong id)
    {
        if (!eatedGolds.Contains(id)) eatedGolds.Add(id);
    }

    // Waves

    /// <summary>The player stands where the wave begins.</summary>
    public bool CheckCanStartMonsterBorn()
    {
        if (MapParser.Instance.GetBarrierVo(MeVo.instance.monWave) is not { } barrier || AppMap.Instance.me is not { } me) return true;
        return VectorUtils.Distance(me.Position.X, me.Position.Y, barrier.openPtX, barrier.openPtZ) <= barrier.openPtDistance;
    }

    /// <summary>A stage begins: the way is open until the player has come, then it closes behind it.</summary>
    public void DoBarriersLogic()
    {
        isWaitingMonsterBorn = false;
        byte wave = MeVo.instance.monWave;
        if (wave != 0)
        {
            isWaitingMonsterBorn = !CheckCanStartMonsterBorn();
            MapParser.Instance.DoTileDataByBarrier(wave, !isWaitingMonsterBorn, false);
            if (isWaitingMonsterBorn) return;
        }
        CopyMode.Instance.StartCopyMonsterBorn();
    }

    public void execute()
    {
        PointOnward();
        if (!isWaitingMonsterBorn || !CheckCanStartMonsterBorn()) return;
        isWaitingMonsterBorn = false;
        MapParser.Instance.DoTileDataByBarrier(MeVo.instance.monWave, true, false);
        CopyMode.Instance.StartCopyMonsterBorn();
        if (MeVo.instance.monWave == 1) StatisLog.SendNewbieStep(StatisLog.S_10110);
    }

    /// <summary>
    /// The automatic fight looks for an enemy, and there is none. Where the player has to find the way, it says so and points there.
    /// </summary>
    public void LoseTheWay()
    {
        // The gates of the guild war lead from one fight to the next, not onward.
        if (MapParser.Instance.IsGuildWar || !MapControl.Instance.IsFighting || AppMap.Instance.me is not { } me || GoalOf(me) == null) return;
        if (Platform.Clocks.Game > lostUntil) MessageManager.Show(Word("MapElemsMgr.Lost"));
        lostUntil = Platform.Clocks.Game + SearchSeconds;
    }

    /// <summary>An open gate, or what lies in wait further on.</summary>
    static BaseDisplay? GoalOf(MeDisplay me) => AppMap.Instance.monsterList.Count > 0 ? null : AppMap.Instance.FindMapPoint()
        ?? (BaseDisplay?)AppMap.Instance.trapList.Find(trap => trap.Position.X > me.Position.X
            && trap.TrapVo?.SysTrapVo?.type == (int)TrapVoIdType.TYPE_REFRESH_MONSTER);

    void PointOnward()
    {
        float? goal = AppMap.Instance.me is not { } me ? null
            : isWaitingMonsterBorn ? MapParser.Instance.GetBarrierVo(MeVo.instance.monWave)?.openPtX
            : Platform.Clocks.Game < lostUntil ? GoalOf(me)?.Position.X : null;
        if (goal is { } x)
        {
            pointsOnward = true;
            OnwardView.Instance.Point(toTheLeft: x < AppMap.Instance.me!.Position.X);
        }
        else if (pointsOnward)
        {
            pointsOnward = false;
            OnwardView.Instance.CloseView();
        }
    }
}
