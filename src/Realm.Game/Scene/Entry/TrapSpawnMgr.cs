/*
 * Lays traps in rounds on the background places of the current map. start reads the settings and
 * gathers the places, execute lays a round whenever the wait is over, and stop ends the rounds
 * until the next start. A used place leaves the free list, which only start fills again.
 */
namespace Realm.Game.Scene.Entry;

/// <summary>Strews traps over a dungeon, as its table row says; no place gets two in one visit.</summary>
public sealed class TrapSpawnMgr
{
    const int MAX_TRAP_NUM = 15;
    /// <summary>They come one after the other.</summary>
    const float Apart = 0.1f;

    public static readonly TrapSpawnMgr instance = new();

    readonly List<Vector2> free = [];
    bool _isRuning;
    double _nextSpawnTime;
    int _randomMaxNum;
    float _spawnInternal;
    int[] _TrapIds = [], _TrapWeights = [];

    public void start()
    {
        // The numbers 3, 5000, 7, 60, 8, 40 mean up to 3 traps a round, 5 seconds between rounds,
        // and traps 7 and 8 with weights 60 and 40. A last number without a partner is ignored.
        int[] settings = StringUtils.GetStringToInt(MapParser.Instance.MapVo?.memo ?? "");
        if (_isRuning || settings.Length < 4) return;
        _isRuning = true;
        _randomMaxNum = settings[0];
        _spawnInternal = settings[1] / 1000f;
        int kinds = (settings.Length - 2) / 2;
        _TrapIds = new int[kinds];
        _TrapWeights = new int[kinds];
        for (int i = 0; i < kinds; i++) (_TrapIds[i], _TrapWeights[i]) = (settings[2 + 2 * i], settings[3 + 2 * i]);
        free.Clear();
        foreach (var place in MapParser.Instance.mapDataVo?.getMapBackGroundVos() ?? [])
            if (!free.Contains(new(place.x, place.z))) free.Add(new(place.x, place.z));
    }

    public void stop() => _isRuning = false;

    public void execute()
    {
        if (!_isRuning || free.Count == 0 || Platform.Clocks.Game < _nextSpawnTime) return;
        if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is { type: 1 or 4 } or { type: 5, subtype: 9 }) return;
        if (MapParser.Instance is { IsPUBGMap: true } or { IsKingWarFinals: true } or { IsGuildPreBattleMap: true }) return;
        int lying = AppMap.Instance.trapList.Count;
        if (lying >= MAX_TRAP_NUM) return;
        // With 13 traps lying, a round adds at most 2, as lying is read once and i counts the new
        // ones.
        for (int i = 0; i < _randomMaxNum && lying + i + 1 <= MAX_TRAP_NUM && free.Count > 0; i++)
        {
            uint trap = (uint)_TrapIds[MathUtils.RandomByWeights(_TrapWeights)];
            int at = GetRandomPos();
            DisplayCreater.CreateTrap(new TrapVo { Id = trap, TrapId = trap, X = free[at].X, Y = free[at].Y, delay = i * Apart }, true, null, false);
            // Removed only after CreateTrap has read it, since the index would then name another
            // place.
            free.RemoveAt(at);
        }
        _nextSpawnTime = Platform.Clocks.Game + _spawnInternal;
    }

    /// <summary>One of the places that have had no trap yet.</summary>
    public int GetRandomPos() => Platform.Random.Next(free.Count);
}
