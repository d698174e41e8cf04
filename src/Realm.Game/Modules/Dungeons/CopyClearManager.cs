/*
 * Checks reported progress against what the current map asks for and ends the dungeon once that is
 * met. Reports enter through addCopyClearData, which leads to CopyClearedOver. That marks the
 * dungeon as over and starts a short timer, after which a story dungeon shows its ways out, or
 * parks that step in DelayClearAction until ExecuteDelayClearCopy is called. While HasOvered is
 * set reports are dropped, so clearCopyClearData has to be called before a new count.
 */
using static Realm.Game.Modules.Dungeons.CopyClearDataType;

namespace Realm.Game.Modules.Dungeons;

/// <summary>
/// Sees when a dungeon is cleared: its monsters then rest, and a story dungeon shows its ways out. The server hears nothing of it.
/// </summary>
public sealed class CopyClearManager : BaseMode<CopyClearManager>
{
    // What a map asks for.
    const int KillAll = 1, KillListed = 2, KillEnemies = 3, Streak = 4, Collect = 5, Survive = 6;
    const float OverEffectTime = 0.4f;

    /// <summary>Hears the number of kills.</summary>
    public Action<int>? handlListWithParam;
    /// <summary>The moment after the last blow.</summary>
    public bool IsStartOverEffect { get; set; }
    public uint overMapId;
    /// <summary>The ways out wait for the blood of the last monster to be caught.</summary>
    public Action? DelayClearAction;
    /// <summary>Only the last phase counts.</summary>
    public bool NotComputeData { get; set; }
    public bool HasOvered => _hasOvered;
    bool _hasOvered;
    public int KilledMonsters => _killedMonsters;
    int _killedMonsters;

    public void clearCopyClearData() => (_hasOvered, _killedMonsters, NotComputeData) = (false, 0, false);

    public void addCopyClearData(CopyClearDataType type, uint value, ulong value2)
    {
        // Kills reported now are not even counted, so KilledMonsters stands still as well.
        if (HasOvered || NotComputeData) return;
        if (type == TYPE_KILL_MONSTER)
        {
            _killedMonsters++;
            handlListWithParam?.Invoke(_killedMonsters);
        }
        var map = MapParser.Instance;
        // The kill rules are tested at any report, and the check against 0 keeps a map with a
        // MonsterNum of 0 from being cleared before a kill. A streak must hit its number exactly.
        // Survival needs both reported values to be within the limits of the first entry.
        bool met = (map.ClearType, type) switch
        {
            (KillAll or KillEnemies, _) => _killedMonsters != 0 && _killedMonsters == map.MonsterNum,
            (KillListed, TYPE_KILL_MONSTER) or (Collect, TYPE_COLLECT_ITEM) => Count(map.ClearData, value),
            (Streak, TYPE_CONTINUE_CUT) => map.ClearData is [var streak, ..] && streak.num == value,
            (Survive, TYPE_LIVE_TIME) => map.ClearData is [var most, ..] && most.id >= value && (ulong)most.num >= value2,
            _ => false,
        };
        if (met) CopyClearedOver(value);
    }

    static bool Count(List<CopyClearData> wanted, uint id)
    {
        // This changes the map's own entries, so the switch lets it run only for the matching kind
        // of report. With id 7 wanted twice and id 9 once, the reports 7, 7, 9 clear the map at
        // the third. An empty list counts as met.
        foreach (var entry in wanted)
            if (entry.id == id) entry.currentValue++;
        return wanted.TrueForAll(static entry => entry.currentValue >= entry.num);
    }

    public void LuanDouMiniOver() => CopyClearedOver(0);

    public void CopyClearedOver(uint value)
    {
        (_hasOvered, IsStartOverEffect, overMapId) = (true, true, MapParser.Instance.MapId);
        // Ends any slow or fast motion at once; the timer does it again, in case the scale was
        // changed in between.
        Platform.Clocks.Scale = 1;
        Platform.Timers.After(OverEffectTime, () =>
        {
            Platform.Clocks.Scale = 1;
            IsStartOverEffect = false;
            // clearCopyClearData may have run during the delay, and then the ways out are no
            // longer wanted.
            if (!HasOvered || !MapParser.Instance.IsStoryCopy()) return;
            // After a kill, value is the id of the last monster, which decides whether the ways
            // out must wait.
            if (!MonsterMgr.Instance.IsBloodMonster(value, 0))
            {
                ShowWaysOut();
                return;
            }
            DelayClearAction = ShowWaysOut;
            // Half AI stays off while the blood is waited for, and ExecuteDelayClearCopy turns it
            // on again.
            AppMap.Instance.me?.SetHalfAi(false);
        }, Main.Session);
    }

    public void ExecuteDelayClearCopy()
    {
        if (DelayClearAction is not { } waiting) return;
        // Emptied before the call, so that the action runs once even if it leads back here.
        DelayClearAction = null;
        waiting();
        AppMap.Instance.me?.SetHalfAi(true);
    }

    static void ShowWaysOut()
    {
        // The map points are created only if there were none to make visible.
        if (!AppMap.Instance.SetAllMapPointVisible(true)) MapControl.Instance.CreateMapPoint(MapParser.Instance.MapId);
        CopyMode.Instance.DataUpdate(CopyMode.COPY_CLEARED);
    }
}
