using Realm.Game.Modules.EventGames;
using Realm.Journeys.Dungeons;

namespace Realm.Journeys.FirstHours;

/// <summary>
/// One of the evenings on the road of the lamps. The hero begins as the chapter before has left it, and grows by what a player of its level is
/// offered: the quests that come again each day, and after them the hunt.
/// </summary>
/// <param name="chapter">As the chapter window counts.</param>
/// <param name="first">Its first quest.</param>
/// <param name="last">Its last.</param>
/// <param name="use">The first of those that lead to what opens meanwhile.</param>
public abstract class RoadEvening(int chapter, uint first, uint last, uint use) : Evening
{
    const uint NewName = 100168, RoughWhetstone = 100001, FineWhetstone = 100002, WolfTooth = 108000101;
    const TaskType Uses = TaskType.ZhiXian7;

    static readonly TaskType[] daily = [TaskType.Exp, TaskType.Practice, TaskType.Experience, TaskType.Reward, TaskType.Week];

    protected override (int First, int Last) Levels => (10 * (chapter - 2) + 1, 10 * (chapter - 1));

    protected override int AlmostFull => 80;

    protected override void Play()
    {
        Begin(level: Levels.First);
        Order($"vip {chapter - 1}");
        // What the chapters before have brought.
        if (chapter > 4) Order($"strengthen 0 {3 * (chapter - 4)}");
        if (chapter > 4) Order("floor 3");
        if (chapter > 6) Order("blood 6");
        if (chapter > 6) Order("artifact 100 1");
        Order($"quest {use}");
        Order($"quest {first}");
        Expect(Quests.GetMainTaskId, first);
        Rest();
        Picture($"chapter {chapter} begins at level {Grown:0.0} with a power of {Me.fightPoint}");
        FollowStory(last);
        ClaimWholeChapter(chapter);
        Require(Ahead.Count == 0, $"these functions never opened: {string.Join(' ', Ahead.Select(use => use.Opens))}");
        FetchPay();
        Require(StoryCalls || Quests.GetTaskVoByType(Uses) is not { IsOffered: false, SysTaskVo: { } left } || TaskVo.LevelOf(left) > Levels.Last,
            $"all that has opened is used, unless the story goes on already; the tracker says {Tracker.Reading()}");
    }

    /// <summary>Whatever has its day or its hour is read about, and the rest is used; what somebody is about to try can wait.</summary>
    protected override void FetchPay()
    {
        while (Quests.GetTaskVoByType(Uses) is { IsOffered: false, SysTaskVo: { } row } quest && TaskVo.LevelOf(row) <= Levels.Last && !StoryCalls
            && (quest.CanCommit || !Ahead.Exists(one => LevelOf(one) <= TaskVo.LevelOf(row))))
        {
            Rest();
            bool isFight = quest is { SubType: TaskSubType.pfb, CanCommit: false };
            // The story would call the hero away from a dungeon's door.
            if (StoryCalls || isFight && Quests.CurrentMainTaskVo is { CanTake: true }) return;
            if (!quest.CanCommit && (IsInDanger || !MapParser.Instance.IsWildMap)) GoHome();
            // Any dungeon will do.
            if (isFight) Include(new TryMysteriousPlaces());
            else Follow(Uses);
            Rest();
        }
    }

    /// <summary>The tally of the day is handed in by a window, and a quest for power opens the smithy.</summary>
    protected override void Act(TaskVo quest)
    {
        // The trials of the change take some days.
        if (quest is { TaskId: NewName, IsUnderWay: true }) Order("jobchange 1");
        else if (quest is { type: Uses, IsUnderWay: true } && Use(quest)) Wait(1);
        else if (quest.type == TaskType.Exp && ExpTaskView.Instance.IsOpened) Opened<ExpTaskView>().Button("Hand in").Tap();
        else if (quest.IsUnderWay && AlchemyView.Instance.IsOpened && Owned(RoughWhetstone) + Owned(FineWhetstone) > 0) Press(Key.Enter);
        else base.Act(quest);
    }

    /// <summary>What has no first use of its own, because something else opens at its level.</summary>
    bool Use(TaskVo quest)
    {
        if (GoldMinerView.Instance.IsOpened) Opened<GoldMinerView>().Button("Send it digging").Tap();
        else if (BloodEquipView.Instance.IsOpened && Owned(WolfTooth) > 0)
        {
            var page = Opened<BloodEquipView>();
            page.Tap("Background/left/L/1");
            // Or it has gone on by itself.
            if (Owned(WolfTooth) > 0) page["equipBag"].Goods(WolfTooth).Tap();
        }
        else return false;
        return true;
    }

    protected override void Grow(int level)
    {
        double began = Platform.Clocks.Game;
        foreach (var type in daily)
            while (Me.Level < level && Quests.GetTaskVoByType(type) is { CanTake: true })
            {
                if (type == TaskType.Reward) DrawCards();
                else Follow(type);
                TryWhatIsNew();
            }
        if (Me.Level < level) Hunt(level);
        TryWhatIsNew();
        Picture($"grown to level {level} in {Platform.Clocks.Game - began:0} seconds, power {Me.fightPoint}");
    }

    /// <summary>On the downs, where a hero fights alone for as long as its player likes.</summary>
    void Hunt(int level)
    {
        const int idleHunt = 622;
        const double longest = 1500;
        Rest();
        if (!MapParser.Instance.IsWildMap) GoHome();
        Entry(OpenHub(), idleHunt).Button("Go").Tap();
        Until(() => MapParser.Instance.isHangUpOnline && Stands(), "the downs are reached");
        Until(() => Me.Level >= level, $"the hunt leads to level {level}", longest);
        // After a while the game itself asks whether the story should go on.
        while (MapParser.Instance.isHangUpOnline)
        {
            Wait(2);
            if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("Go on with your quest").Ok();
            // The last quest shows the trials as soon as the hero has its level.
            else if (ChangeJobTaskView.Instance.IsOpened) Close<ChangeJobTaskView>();
            else if (!MapMode.Instance.IsChangingScene && HangUpOnlineBattleView.Instance.IsOpened) Opened<HangUpOnlineBattleView>().Tap("btn_exit");
        }
        Until(() => !MapMode.Instance.IsChangingScene && Stands(), "the way leads home");
    }
}

/// <summary>Reedmere: the second lamp.</summary>
public sealed class LampRoad() : RoadEvening(4, 100131, 100139, use: 216004);

/// <summary>Frostpine Pass: the third, and who puts them out.</summary>
public sealed class ColdWick() : RoadEvening(5, 100140, 100149, use: 216018);

/// <summary>The Cinder Road: one that burns too long.</summary>
public sealed class TooMuchLight() : RoadEvening(6, 100150, 100159, use: 216029);

/// <summary>Starfall Heights: the first lamp, and its keeper.</summary>
public sealed class GoodNightTallow() : RoadEvening(7, 100160, 100168, use: 216040);
