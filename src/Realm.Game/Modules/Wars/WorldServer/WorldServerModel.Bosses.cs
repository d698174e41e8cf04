/*
 * Keeps what the server tells about the boss floors and derives the rest from it. There are two
 * sources: the snapshot seen from outside (174_2) and the live counters of the floor the player is
 * on (174_4 in full, 174_5 as changes). Live counters pass through Recount, which rebuilds the
 * lists and the vigour, then the open tasks, then patches the snapshot, so that both agree.
 * Followed bosses, the damage ranking and the log are separate caches, each with its own update
 * code. Headstones are placed from the times at which bosses return.
 */
using System.Text.Json.Nodes;

namespace Realm.Game.Modules.Wars.WorldServer;

// The floors: their bosses, the player's vigour and attempts, and who has hurt whom.
public sealed partial class WorldServerModel
{
    /// <summary>
    /// Boss and Monster serve twice, as task_type in the tables and as counter keys. Keys 5 and 6
    /// carry the vigour, and a key above 10 is the number of something on the floor.
    /// </summary>
    const int Boss = 1, Monster = 2, RemainVigour = 5, FullVigour = 6, LastCounter = 10;
    /// <summary>In lists of what is on a floor: all its bosses together.</summary>
    const uint AllBosses = 9999;
    /// <summary>
    /// Table positions are divided by this to get map units: 100 becomes 20.
    /// </summary>
    const float TilesAUnit = 5;
    const byte Followed = 1;

    public CrossBossMsg_174_2? cacheMsg_174_2;
    public List<PBossLog>? cacheLogList;
    /// <summary>The counters of the floor: up to 10 the player's, above that its bosses, monsters and plants by their numbers.</summary>
    public List<PKeyValue>? cacheFightTaskInfo;
    public CrossBossFocusListMsg_174_7? cacheMsg_174_7;
    public CrossBossDamageRankMsg_174_8? cacheMsg_174_8;
    public uint assistCd;
    /// <summary>The kinds of targets that the player may still take on.</summary>
    public readonly List<int> hasTaskTimes = [];
    /// <summary>The bosses and the monsters of the floor, by their numbers, each boss with the time at which it is back.</summary>
    public List<PKeyValue> actBossList = [], actMonsterList = [];
    public int maxFightVig, remainFightVig;
    /// <summary>The boss to walk to on the next map.</summary>
    public uint curSelectMonsterId;

    static SysCrossBoss? Row(uint id) => Tables.GetDataById<SysCrossBoss>(id);
    /// <summary>
    /// Date 0 means that no time is set and gives 0. The subtraction is done in long, so a past
    /// date turns negative instead of wrapping and is cut to 0: with Now at 1000, 1090 gives 90 and
    /// 900 gives 0.
    /// </summary>
    static int SecondsTo(uint date) => date == 0 ? 0 : (int)Math.Clamp(date - Now, 0, int.MaxValue);

    // ---- as seen from outside

    public void UpdateMsg_174_2(CrossBossMsg_174_2 msg)
    {
        cacheMsg_174_2 = msg;
        CheckBossHHHD();
        DataUpdate(UPDATE_174_2);
    }

    /// <summary>
    /// The snapshot belongs to activity 591 alone. For another id this is null, and the getters
    /// built on it answer null, 0 or false.
    /// </summary>
    CrossBossMsg_174_2? Of(uint actId) => actId == act_1 ? cacheMsg_174_2 : null;

    public int GetMaxVig() => (int)(cacheMsg_174_2?.fullVigour ?? 0);
    public int GetRemainVig() => (int)(cacheMsg_174_2?.remainVigour ?? 0);
    public List<PKvt>? GetActTaskList(uint id) => Of(id)?.taskList;
    public PKvt? GetActTask(uint actId, int taskId) => Of(actId)?.taskList.Find(task => task.key == taskId);
    public PBossSimple? GetActBoss(uint actId, uint bossId) => Of(actId)?.bossList.Find(boss => boss.bossId == bossId);
    public int GetActBossCD(PBossSimple? data) => SecondsTo(data?.rebornTime ?? 0);

    /// <summary>Seconds until the player may enter.</summary>
    /// <param name="isCD">The player has been there and rests; otherwise nobody may enter yet.</param>
    public int GetActCD(uint actId, ref bool isCD)
    {
        // Without a snapshot isCD keeps the value the caller put in, so the caller has to set it
        // beforehand.
        if (Of(actId) is not { } info) return 0;
        // A rest time that is set counts as rest even when it has run out; the result is then 0
        // seconds with isCD true.
        isCD = info.enterCd != 0;
        return SecondsTo(isCD ? info.enterCd : info.startTime);
    }

    public bool IsInAcTime(uint actId) => Of(actId) is { } info && info.startTime <= Now && Now <= info.endTime;
    public bool IsBossOpend(PBossSimple? data, uint actId) => GetActBossCD(data) == 0 && IsInAcTime(actId);
    public PBossSimple? GetOneAliveActBoss(uint actId) => Of(actId)?.bossList.Find(static boss => Instance.IsBossOpend(boss, act_1));

    void CheckBossHHHD()
    {
        // The dot lights when a task other than bosses and monsters still has a count, or when the
        // vigour covers the cost of some boss or monster in the table. Whether that boss is alive
        // plays no part.
        Boss591HHHD = cacheMsg_174_2 is { } info && (info.taskList.Exists(static task => task.key is not (Boss or Monster) && task.val != 0)
            || Tables.GetItem<SysCrossBoss>(row => (row.task_type == Boss || row.task_type == Monster && row.act_id == act_1) && row.vigour <= GetRemainVig()) != null);
        DataUpdate(UPDATE_BOSS_HHHD);
    }

    // ---- floors

    public List<int> GetFloorList(uint actId) => [.. Tables.GetDataListByType<SysCrossBoss>()
        .Where(row => row.task_type is Boss or 3 && row.act_id == actId).Select(static row => row.floor).Distinct().Order()];

    /// <summary>
    /// The first boss row found for a floor speaks for the whole floor, in level as well as in
    /// opening day. A floor without one gives 0 for both.
    /// </summary>
    static SysCrossBoss? FirstOf(uint actId, int floor) => Tables.GetItem<SysCrossBoss>(row => row.task_type == Boss && row.act_id == actId && row.floor == floor);
    public int GetFloorLv(uint actId, int floor) => FirstOf(actId, floor)?.open_lvl ?? 0;
    public int GetFloorOpenDay(uint actId, int floor) => FirstOf(actId, floor)?.open_day ?? 0;

    // ---- on a floor

    public void UpdateMsg_174_4(List<PKeyValue> list)
    {
        cacheFightTaskInfo = list;
        // Comes before the signals and the headstones, because both use the lists it rebuilds.
        Recount();
        DataUpdate(UPDATE_174_2);
        DataUpdate(UPDATE_FIGHT_TASK);
        TryCreateHeadStone();
    }

    public void UpdateMsg_174_5(List<PKeyValue> updateList)
    {
        // Taken before the merge, which fills the list. If changes arrive first, they stand in for
        // the full list, and the headstones are placed at the end.
        bool wasEmpty = cacheFightTaskInfo is not { Count: > 0 };
        var live = cacheFightTaskInfo ??= [];
        foreach (var change in updateList)
        {
            // A time of 0 means that the boss is back, so its headstone goes. Keys up to 10 are
            // counters and are kept out, even if the table has a row with such a number.
            if (change.key > LastCounter && change.val == 0 && Row(change.key) is { task_type: Boss }) AppMap.Instance.GetHeadStone(change.key)?.Dispose();
            // A known entry is changed in place, so whoever holds the same entry object sees the
            // new value as well.
            if (live.Find(entry => entry.key == change.key) is { } known) known.val = change.val;
            else live.Add(change);
        }
        Recount();
        DataUpdate(UPDATE_FIGHT_TASK);
        if (wasEmpty) TryCreateHeadStone();
    }

    /// <summary>
    /// A counter that was not sent reads as 0, the same as one that is used up.
    /// </summary>
    uint Live(int key) => cacheFightTaskInfo?.Find(entry => entry.key == key)?.val ?? 0;

    /// <summary>All that follows from the counters.</summary>
    void Recount()
    {
        // The order counts: CheckTasks needs the new vigour, and CheckBossHHHD reads the snapshot
        // that PatchSnapshot has just brought up to date.
        actBossList = OfKind(Boss);
        actMonsterList = OfKind(Monster);
        (remainFightVig, maxFightVig) = ((int)Live(RemainVigour), (int)Live(FullVigour));
        CheckTasks();
        PatchSnapshot();
        CheckBossHHHD();
        DataUpdate(UPDATE_174_2);
    }

    /// <summary>
    /// Picks by the kind in the table, so entries without a row fall out. The new list shares its
    /// entry objects with the cache.
    /// </summary>
    List<PKeyValue> OfKind(int kind) => [.. (cacheFightTaskInfo ?? []).Where(entry => Row(entry.key)?.task_type == kind)];

    void CheckTasks()
    {
        // Kept because the list is emptied and refilled in place. Say it held 3, 1 and 2 and the
        // vigour drops to 0: just 3 is left, 1 is less than 3, and the player's PK mode is reset.
        int before = hasTaskTimes.Count;
        hasTaskTimes.Clear();
        var left = GetFightTaskList() ?? [];
        foreach (var task in Tables.GetDataListByType<SysCrossBossTask>())
            if (left.Find(entry => entry.key == task.task_type) is { val: not 0 }) hasTaskTimes.Add(task.task_type);
        // Bosses and monsters have no task counter in the list above; any vigour left opens both
        // kinds. Whether it covers a given target is decided by CanCollection.
        if (remainFightVig > 0) hasTaskTimes.AddRange([Boss, Monster]);
        // What may no longer be attacked is let go of.
        if (hasTaskTimes.Count < before) AppMap.Instance.me?.OnResetPKMode();
    }

    void PatchSnapshot()
    {
        if (cacheMsg_174_2 is not { } info) return;
        // Each key has one target: 5 and 6 the vigour, above 10 the return time of a boss, the
        // rest a task count. What the snapshot does not list, such as a monster's number, is
        // passed over.
        foreach (var (key, val) in (cacheFightTaskInfo ?? []).Select(static entry => (entry.key, entry.val)))
            if (key == RemainVigour) info.remainVigour = val;
            else if (key == FullVigour) info.fullVigour = val;
            else if (key > LastCounter) info.bossList.Find(boss => boss.bossId == key)?.rebornTime = val;
            else info.taskList.Find(task => task.key == key)?.val = val;
    }

    public List<PKeyValue>? GetFightTaskList() => cacheFightTaskInfo?.FindAll(static entry => entry.key < LastCounter && entry.key is not (Boss or Monster));

    /// <summary>What is on the floor besides the bosses, and at its end a line for all of these together.</summary>
    public List<PKeyValue>? GetFightOtherList() => cacheFightTaskInfo == null ? null
        : [.. cacheFightTaskInfo.Where(static entry => entry.key >= LastCounter && Row(entry.key)?.task_type != Boss), new() { key = AllBosses, val = GetAliveBossNum() }];

    /// <summary>
    /// Alive means that the time of return is 0 or has been reached.
    /// </summary>
    public uint GetAliveBossNum() => (uint)actBossList.Count(static boss => boss.val <= Now);
    public int GetBossRemainTimes(int id) => (int)Live(id);
    /// <summary>
    /// A boss that is not on the floor gives 0, so its cooldown is 0 too and OnMonsterDieEvent
    /// places no stone for it.
    /// </summary>
    public uint GetFightBossEndTime(uint bossId) => actBossList.Find(boss => boss.key == bossId)?.val ?? 0;
    public int GetFightBOSSCD(uint bossId) => SecondsTo(GetFightBossEndTime(bossId));
    public bool HasTaskTimes(uint bossId) => Row(bossId) is { } row && hasTaskTimes.Contains(row.task_type);
    public bool CanCollection(int taskId) => hasTaskTimes.Contains(taskId);
    /// <summary>
    /// Bosses and monsters are weighed by their cost: with 2 vigour left, a boss that costs 3 is
    /// refused although its kind is still in hasTaskTimes. Other kinds go by their remaining count.
    /// CanAttack relies on this for monsters.
    /// </summary>
    public bool CanCollection(SysCrossBoss cfg) => cfg.task_type is Boss or Monster ? remainFightVig >= cfg.vigour : CanCollection(cfg.task_type);

    // ---- where bosses have fallen, and the way to the chosen one

    public void TryCreateHeadStone()
    {
        if (!MapParser.Instance.IsCrossBoss) return;
        // Goes through a copy, since a list that changed during the loop would make it throw.
        // Bosses still waiting to return and placed on this very map are handed on.
        foreach (var boss in actBossList.ToArray())
            if (boss.key > LastCounter && boss.val > Now && Row(boss.key) is { } row && row.map_id == MapParser.Instance.MapId) OnMonsterDieEvent(boss.key);
    }

    public void OnMonsterDieEvent(uint monsterId)
    {
        // The pattern takes the first position in the row and needs at least two numbers in it; a
        // row without one gets no stone.
        if (!MapParser.Instance.IsCrossBoss || Row(monsterId) is not { task_type: Boss, pos: [[var x, var y, ..], ..] } boss) return;
        // No stone on a day when the boss does not appear, none when less than a second is left,
        // and no second one for the same boss. That makes repeated calls harmless.
        if (!IsOpenWeekDay(boss.ref_data, TimeUtil.GetCurWeekDay()) || GetFightBOSSCD(monsterId) < 1 || AppMap.Instance.GetHeadStone(monsterId) != null) return;
        DisplayCreater.CreateHeadStone(monsterId, new(x / TilesAUnit, y / TilesAUnit, 0), GetFightBossEndTime(monsterId), Word("WorldServerModel_400", boss.name), null);
    }

    /// <summary>For scripts.</summary>
    public void OnBossDied(uint id) { }

    public void OnEnterScene()
    {
        // Without a chosen boss, or one with a position in the table, the player stays put. The
        // choice is cleared in either case, so it works for one map change.
        if (curSelectMonsterId != 0 && Row(curSelectMonsterId) is { task_type: Boss, pos: [[var x, var y, ..], ..] })
            AppMap.Instance.me?.MoveTo(x / TilesAUnit, y / TilesAUnit, null);
        curSelectMonsterId = 0;
    }

    // ---- followed bosses

    public void UpdateMsg_174_7(CrossBossFocusListMsg_174_7 msg)
    {
        cacheMsg_174_7 = msg;
        FocusChanged();
    }

    public void UpdateMsg_174_6(uint bossId, byte state)
    {
        // If the full list has not come yet, an empty one is made to hold this change. A later
        // 174_7 replaces it.
        var followed = (cacheMsg_174_7 ??= new()).bossList;
        // Removing a boss that is not in the list does nothing, and the check before adding keeps
        // a boss from being listed twice.
        if (state != Followed) followed.Remove(bossId);
        else if (!followed.Contains(bossId)) followed.Add(bossId);
        FocusChanged();
    }

    void FocusChanged()
    {
        DataUpdate(UPDATE_BOSS_FOURCE);
        SaveToAndroid();
    }

    public bool IsFouce(uint bossId) => cacheMsg_174_7?.bossList.Contains(bossId) == true;

    /// <summary>A phone may remind its owner while the game is shut.</summary>
    public void SaveToAndroid() => Main.MySDKManager?.extFunc("WorldBoss",
        new JsonObject { ["type"] = cacheMsg_174_7?.bossList.Count > 0 ? "1" : "0", ["roleId"] = $"{MeVo.instance.Id}" }.ToJsonString());

    /// <summary>
    /// Gives the first boss row whose level the player has reached and which BossRemindMode reports
    /// as followed, or 0 if there is none. It asks BossRemindMode and not the list kept here.
    /// </summary>
    public uint GetMyFouceAndAliveBossId() => (uint)(Tables.GetItem<SysCrossBoss>(static row => row.task_type == Boss && row.open_lvl <= MeVo.instance.Level
        && BossRemindMode.Instance.GetFouceState(BossRemindMode.BossType.WorldServerBoss, (uint)row.id))?.id ?? 0);

    // ---- who has hurt the boss

    public void UpdateMsg_174_8(CrossBossDamageRankMsg_174_8 msg)
    {
        cacheMsg_174_8 = msg;
        DataUpdate(UPDATE_RANK_BOSS_591);
    }

    public void UpdateMsg_174_9()
    {
        // With the message gone the four getters below give null or 0, which is how the battle
        // view learns that the ranking is over.
        cacheMsg_174_8 = null;
        DataUpdate(UPDATE_RANK_BOSS_591);
    }

    public List<PSimpleCrossRankRole>? GetBoss591RankList() => cacheMsg_174_8?.rankList;
    public uint GetBoss591RankBossId() => cacheMsg_174_8?.id ?? 0;
    public ushort GetBoss591_MyRank() => cacheMsg_174_8?.myRank ?? 0;
    public ulong GetBoss591_MyDamage() => cacheMsg_174_8?.myDamage ?? 0;

    // ---- what was won, and help

    /// <summary>Precious things first, then what is new.</summary>
    public void UpdateMsg_174_3(List<PBossLog>? logList)
    {
        const int Precious = 5;
        // True sorts before false in descending order: an item of colour 5 from time 100 stands
        // above one of colour 4 from time 200. Within each group the newest comes first.
        cacheLogList = logList == null ? null
            : [.. logList.OrderByDescending(static entry => GoodsConst.GetGoodsColorInt(entry.goodsId) >= Precious).ThenByDescending(static entry => entry.mTime)];
        DataUpdate(UPDATE_LOG);
    }

    public int GetLogCount() => cacheLogList?.Count ?? 0;
    /// <summary>
    /// An index outside the log, or no log at all, gives null instead of throwing.
    /// </summary>
    public PBossLog? GetLog(int index) => cacheLogList?.ElementAtOrDefault(index);

    public void UpdateAssistCd(uint cd)
    {
        assistCd = cd;
        DataUpdate(UPDATE_ASSIST);
    }
}
