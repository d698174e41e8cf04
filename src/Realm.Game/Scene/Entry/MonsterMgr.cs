/*
 * Turns monster records into displays at a steady pace and leads them through birth and removal.
 * addMonster queues a record under its map; once start has run, each due execute takes the nearest
 * record of the current map and asks DisplayCreater for a display. LoadMonsterCallBack then goes
 * through Born and StartShowMonsterAdditionalView to BornEnd, with BornShowTime in front for a
 * great entrance. lockKey holds the display key of the entrance in progress, and BornEnd or the
 * story's callback has to release it. stop drops the queue and the lock.
 */
using System.Collections;

namespace Realm.Game.Scene.Entry;

/// <summary>The monsters of the map: made one by one, the nearest first, and kept for the next of their kind.</summary>
public sealed partial class MonsterMgr : BaseMode<MonsterMgr>
{
    public const int EventBossUpdate = 1;
    public const float AiStartDelayTime = 1.5f;

    const int Boss = 3, Elite = 1;
    const uint StoryMonster = 980001;
    const uint FightPhase = 2;

    /// <summary>Monsters may think.</summary>
    public static bool CanSetAi = true;

    /// <summary>Monsters added since the last stop, less those that died.</summary>
    public int LiveMonsterNumber;

    readonly Dictionary<string, List<MonsterVo>> _monsterVoList = [];
    readonly List<ulong> bombMonsters = [];
    double _beginTime;
    bool _isRuning;
    /// <summary>The monster whose entrance is played now.</summary>
    public string? lockKey;

    /// <summary>The boss that was added last.</summary>
    public MonsterVo? BossVo
    {
        get;
        set
        {
            // The event is raised on each assignment, also for null or the same boss again.
            field = value;
            DataUpdate(EventBossUpdate);
        }
    }

    /// <summary>The map's first great entrance has been played.</summary>
    public bool HaveShowBornEffect { get; set; }
    public int PositionIndex { get; set; }
    public int WoodIndex { get; set; }
    public float delay => MapParser.Instance.IsGoldCopy ? 1 : 0.1f;

    public void start()
    {
        // A second start changes nothing: neither the beat nor the two indexes begin anew while
        // the manager runs.
        if (_isRuning) return;
        _isRuning = true;
        _beginTime = Platform.Clocks.Game;
        PositionIndex = WoodIndex = 0;
    }

    public void stop()
    {
        HaveShowBornEffect = false;
        _isRuning = false;
        _monsterVoList.Clear();
        LiveMonsterNumber = 0;
        // Whoever was about to make an entrance is gone with the map.
        lockKey = null;
    }

    // Coming

    public void addMonster(string mapId, MonsterVo? vo)
    {
        if (vo == null || mapId.Length == 0) return;
        if (!_monsterVoList.TryGetValue(mapId, out var list)) _monsterVoList[mapId] = list = [];
        list.Add(vo);
        if (vo.SysMonsterVO is { quality: Boss }) BossVo = vo;
        LiveMonsterNumber++;
    }

    public void execute()
    {
        if (!_isRuning || Platform.Clocks.Game - _beginTime < delay) return;
        // The beat begins again before any work is looked for, so one delay brings at most one
        // monster, however many wait.
        _beginTime = Platform.Clocks.Game;
        if (_monsterVoList.Count == 0) return;
        string map = MapParser.Instance.MapId.ToString();
        if (!_monsterVoList.TryGetValue(map, out var list)) return;
        // Lists are removed from the dictionary as soon as they are empty, here and in
        // RemoveMonster. A list that is found therefore has an entry, and index 0 is valid even
        // when there is no player to measure from.
        int next = FindNearestIndex(list);
        var vo = list[next];
        list.RemoveAt(next);
        if (list.Count == 0) _monsterVoList.Remove(map);
        // The record has left the queue by now, so one that is dead or already has a display is
        // simply dropped.
        if (!vo.isDie && AppMap.Instance.GetMonster(vo.Id.ToString()) == null) DisplayCreater.CreateMonster(vo, isScene: true, LoadMonsterCallBack);
    }

    /// <summary>Height counts double: who stands on another ledge is farther away.</summary>
    public int FindNearestIndex(List<MonsterVo> list)
    {
        if (AppMap.Instance.me is not { } me) return 0;
        var at = me.Position;
        int nearest = 0;
        float best = float.MaxValue;
        for (int i = 0; i < list.Count; i++)
        {
            // With the player at 0,0 a monster at 3,0 is 3 away and one at 0,2 is 4 away, so the
            // first is taken. On a tie the earlier entry stays, since an equal distance does not
            // replace the best.
            float distance = Math.Abs(list[i].X - at.X) + 2 * Math.Abs(list[i].Y - at.Y);
            if (distance >= best) continue;
            best = distance;
            nearest = i;
        }
        return nearest;
    }

    public void LoadMonsterCallBack(BaseDisplay display)
    {
        if (display is not MonsterDisplay { MonsterVo: { } vo } monster) return;
        // It turns towards the player: left if the player stands at a smaller X, otherwise right,
        // also when there is no player.
        monster.ChangeDirect(AppMap.Instance.me is { } me && me.Position.X < vo.X ? Directions.Left : Directions.Right);
        var row = monster.SysMonsterVo;
        if (row is { type: MonsterType.TRANSPARENT_MONSTER or MonsterType.TRANSPARENT_MONSTER_ATT }) monster.isTransparent = true;
        if (row is { type: MonsterType.RUN_SUPER_MONSTER or MonsterType.CIRCLE_SHOOTER }) monster.NoBeFind = true;
        if (HaveShowBornEffect || row is not { born_show: 1 })
        {
            Born(display);
            return;
        }
        // Set before the coroutine starts, so that another monster loaded during the entrance goes
        // straight to Born.
        HaveShowBornEffect = true;
        // The row gives milliseconds: 2500 becomes 2.5 seconds.
        CoroutineManager.StartCoroutine(BornShowTime(display, row.born_show_time / 1000f), true);
    }

    /// <summary>A great entrance: a warning with music of its own, and the others wait.</summary>
    public IEnumerator BornShowTime(BaseDisplay display, float time)
    {
        SoundMgr.Instance.StopAll();
        SoundMgr.Instance.PlaySceneAudio(MapControl.Instance.GetMapBackMusicName(MeVo.instance.mapId, FightPhase), true);
        WarningView.Instance.OpenView(time);
        if (!display.body.Alive()) yield break;
        display.body.Active = false;
        display.SetFootShowdowVisible(false);
        while (!string.IsNullOrEmpty(lockKey)) yield return null;
        // The wait for an earlier entrance can last many frames, and the display may have been
        // given up meanwhile. The lock is taken after this check, or it would be held for a
        // display that never reaches BornEnd.
        if (!display.IsUsing) yield break;
        lockKey = display.Key;
        Born(display);
    }

    public void Born(BaseDisplay display)
    {
        if (!display.body.Alive()) return;
        display.body.SetActive_EX(true);
        display.SetFootShowdowVisible(true);
        // The difference is 0 or 1 for the ids 980001 and 980002 alone; these two have their
        // collider switched on here.
        if (display is MonsterDisplay { SysMonsterVo: { } row } monster && row.id - StoryMonster is 0 or 1) monster.BoxCollider?.Enabled = true;
        StartShowMonsterAdditionalView(display);
    }

    /// <summary>What stands above its head, then the story of its coming, if the map has one.</summary>
    public void StartShowMonsterAdditionalView(BaseDisplay display)
    {
        if (!display.body.Alive()) return;
        AddMonsterAdditionalView(display);
        if (display is not MonsterDisplay { SysMonsterVo: { } row })
        {
            BornEnd(display);
            return;
        }
        // The key is kept now because the callback compares it with the key the display has when
        // the story ends.
        string key = display.Key;
        MapControl.Instance.PlayMonsterBornStory((int)row.id, () =>
        {
            // By then the display may serve another monster; the entrance is over all the same.
            if (display.Key == key) BornEnd(display);
            else if (lockKey == key) lockKey = null;
        });
    }

    public void AddMonsterAdditionalView(BaseDisplay display)
    {
        if (display is not MonsterDisplay monster) return;
        // The views above the head need the row, but the AI is made ready with or without one.
        if (monster.SysMonsterVo is { } row)
        {
            monster.InitHealthView();
            if (row.quality is Boss or Elite) monster.InitMonsterNickname();
            if (row.quality == Elite && row.type != MonsterType.TRANSPARENT_MONSTER) monster.InitGTH();
            if (row.expire != 0) monster.InitGoLifeTime();
            MapMode.Instance.guajiCallback?.Invoke();
        }
        monster.ReadyToUseAi(AiStartDelayTime);
    }

    /// <summary>It stands: the fight may begin.</summary>
    public void BornEnd(BaseDisplay display)
    {
        // While another display holds the lock, this one neither releases it nor lets monsters
        // think. Its born skill below is used all the same.
        if (lockKey == null || lockKey == display.Key)
        {
            lockKey = null;
            // Without a row for the map the display is disposed, and the return keeps the born
            // skill from being used on it.
            if (BaseDataMgr.instance.GetMapVo(MeVo.instance.mapId) is not { } map)
            {
                display.Dispose();
                return;
            }
            if (!MapMode.InStory && !BattleView.Instance.IsOpened && map.type != MapTypeConst.CITY_MAP) CanSetAi = true;
        }
        if (display is MonsterDisplay { IsCallMonster: true, Monster: { } monster } called) called.UseSkillForce(monster.callType.bornSkill);
    }

    // Going

    public void RemoveMonster(string id)
    {
        // A monster that stands is disposed; otherwise its record is taken from the current map's
        // queue, so that it does not appear later.
        if (id.Length == 0) return;
        if (AppMap.Instance.GetMonster(id) is { } display)
        {
            // Read before Dispose, so that the answer does not depend on what the display still
            // holds afterwards.
            bool boss = display.SysMonsterVo is { quality: Boss };
            if (boss) StatisLog.BossDead();
            display.Dispose();
            if (boss) BattleMode.Instance.DoMonsterDeath();
            return;
        }
        // FindIndex gives -1 for an unknown id, which fails the pattern and ends the method;
        // otherwise at holds the index.
        if (Waiting(MapParser.Instance.MapId.ToString()) is not { } list || list.FindIndex(vo => vo.Id.ToString() == id) is not (>= 0 and var at)) return;
        if (list[at].SysMonsterVO is { quality: Boss }) BossVo = null;
        list.RemoveAt(at);
        if (list.Count == 0) _monsterVoList.Remove(MapParser.Instance.MapId.ToString());
    }

    public void AddBombMonster(ulong id)
    {
        // The list holds no id twice, so a single Remove is enough to forget one.
        if (!bombMonsters.Contains(id)) bombMonsters.Add(id);
    }

    public void RemoveBombMonster(ulong id) => bombMonsters.Remove(id);
    public bool IsSelfBombing(uint id) => bombMonsters.Contains(id);

    // Questions

    List<MonsterVo>? Waiting(string mapId) => _monsterVoList.GetValueOrDefault(mapId);
    /// <summary>
    /// Searches the records that still wait, whereas the overload with one argument searches the
    /// displays that stand.
    /// </summary>
    public MonsterVo? GetMonster(string mapId, string monsterId) => Waiting(mapId)?.Find(vo => vo.Id.ToString() == monsterId);
    /// <summary>
    /// The record added earliest, which need not be created next, as execute picks by distance.
    /// </summary>
    public MonsterVo? GetCurrentMonster(string mapId) => Waiting(mapId) is [var first, ..] ? first : null;
    public MonsterDisplay? GetMonster(string id) => id.Length == 0 ? null : AppMap.Instance.GetMonster(id);

    /// <summary>
    /// Compares the monsterId, which several monsters may share, and not the Id of a single one;
    /// the first display that matches wins.
    /// </summary>
    public MonsterVo? GetMonsterWithConfigId(string id) =>
        AppMap.Instance.monsterList.Find(display => display.Monster?.monsterId.ToString() == id)?.Monster;
}
