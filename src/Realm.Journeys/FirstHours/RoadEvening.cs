namespace Realm.Journeys.FirstHours;

/// <summary>
/// One of the evenings on the road of the lamps. The hero begins as the chapter before has left it, and grows by what a player of its level is
/// offered: the quests that come again each day, and after them the hunt.
/// </summary>
/// <param name="chapter">As the chapter window counts.</param>
/// <param name="first">Its first quest.</param>
/// <param name="last">Its last.</param>
public abstract class RoadEvening(int chapter, uint first, uint last) : Evening
{
    const uint NewName = 100166, RoughWhetstone = 100001, FineWhetstone = 100002;

    static readonly TaskType[] daily = [TaskType.Exp, TaskType.Practice, TaskType.Experience, TaskType.Reward, TaskType.Week];

    protected override (int First, int Last) Levels => (10 * (chapter - 2) + 1, 10 * (chapter - 1));

    protected override int AlmostFull => 80;

    protected override void Play()
    {
        Begin(level: Levels.First);
        Order($"vip {chapter - 1}");
        if (chapter > 4) Order($"strengthen 0 {3 * (chapter - 4)}");
        Order($"quest {first}");
        Expect(Quests.GetMainTaskId, first);
        Rest();
        Picture($"chapter {chapter} begins at level {Grown:0.0} with a power of {Me.fightPoint}");
        FollowStory(last);
        ClaimWholeChapter(chapter);
        Require(Ahead.Count == 0, $"these functions never opened: {string.Join(' ', Ahead.Select(use => use.Opens))}");
    }

    /// <summary>The tally of the day is handed in by a window, and a quest for power opens the smithy.</summary>
    protected override void Act(TaskVo quest)
    {
        // The trials of the change take some days.
        if (quest is { TaskId: NewName, IsUnderWay: true }) Order("jobchange 1");
        else if (quest.type == TaskType.Exp && ExpTaskView.Instance.IsOpened) Opened<ExpTaskView>().Button("Hand in").Tap();
        else if (quest.IsUnderWay && AlchemyView.Instance.IsOpened && Owned(RoughWhetstone) + Owned(FineWhetstone) > 0) Press(Key.Enter);
        else base.Act(quest);
    }

    protected override void Grow(int level)
    {
        double began = Platform.Clocks.Game;
        foreach (var type in daily)
            while (Me.Level < level && Quests.GetTaskVoByType(type) is { CanTake: true })
            {
                if (type == TaskType.Reward) DrawCards();
                else Follow(type);
            }
        if (Me.Level < level) Hunt(level);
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
public sealed class LampRoad() : RoadEvening(4, 100131, 100139);

/// <summary>Frostpine Pass: the third, and who puts them out.</summary>
public sealed class ColdWick() : RoadEvening(5, 100140, 100149);

/// <summary>The Cinder Road: one that burns too long.</summary>
public sealed class TooMuchLight() : RoadEvening(6, 100150, 100158);

/// <summary>Starfall Heights: the first lamp, and its keeper.</summary>
public sealed class GoodNightTallow() : RoadEvening(7, 100159, 100166);
