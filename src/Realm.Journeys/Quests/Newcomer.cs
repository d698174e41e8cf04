using Realm.Game.Scene.Control;
using TaskAction = Realm.Game.Modules.Quests.TaskAction;

namespace Realm.Journeys.Quests;

/// <summary>
/// A player who knows nothing but what the tracker and the guides say: it never dodges, drinks no potion, and clicks its quest when the
/// hero has stood still for a while. Whatever kills it or leaves it standing would do so to a beginner.
/// </summary>
public abstract class Newcomer : QuestJourney
{
    /// <summary>Seconds that it watches the hero stand or reads a window, and that one quest may take.</summary>
    const double Idle = 2, LongestQuest = 400;
    const uint Cellar = 20030, Granary = 20031;

    double stirred;

    static double Now => Platform.Clocks.Game;
    protected static bool IsInDungeon => MapParser.Instance.MapVo!.type == MapTypeConst.COPY_MAP;

    /// <summary>Follows the quest of a type until it is handed in.</summary>
    protected void Follow(TaskType type)
    {
        Until(() => Quests.GetTaskVoByType(type) != null, () => $"there is a quest of type {type}; the tracker says {Tracker.Reading()}");
        var (first, began, taken) = (Quests.GetTaskVoByType(type)!, Now, false);
        ulong weakest = 100;
        while (Quests.GetTaskVoByType(type) is { } quest && quest.TaskId == first.TaskId && !(taken && quest.IsOffered))
        {
            if (!quest.CanTake)
            {
                Grow(quest.Level);
                began = Now;
                continue;
            }
            if (Now - began > LongestQuest)
                throw new JourneyException($"quest {quest.TaskId} never ends; the hero is at {Hero?.Position}: {Anywhere.Reading()}");
            if (Hero is { IsDie: true }) throw new JourneyException($"quest {quest.TaskId} kills a hero of level {Me.Level}");
            weakest = Math.Min(weakest, 100 * Me.CurHp / Me.Hp);
            taken |= !quest.IsOffered;
            if (IsFree(fights: quest.IsUnderWay) && Quests.GetTaskVoById(quest.TaskId) is { } still) Act(still);
        }
        Picture($"{first.SysTaskVo!.name}: {Now - began:0} s, level {Me.Level}, least HP {weakest}%");
    }

    /// <summary>Takes the first of the ways to experience that the quest's row offers.</summary>
    void Grow(int level)
    {
        double began = Now;
        while (Me.Level < level)
        {
            if (Now - began > 2 * LongestQuest || Hero is { IsDie: true })
                throw new JourneyException($"level {level} is not reached; the hero is at {Hero?.Position}: {Anywhere.Reading()}");
            if (!IsFree(fights: true)) continue;
            if (NeedLevelUpPanel.Instance.IsOpened) Opened<NeedLevelUpPanel>().Button("Go").Tap();
            else if (ViewManager.Topmost() != null) Press(Key.Escape);
            else ClickQuest();
        }
        Picture($"grown to level {level} in {Now - began:0} seconds");
    }

    /// <summary>Waits until all is said, and closes what has opened meanwhile.</summary>
    protected void Rest() => Until(() =>
    {
        if (!IsFree(fights: false)) return false;
        if (ViewManager.Topmost() == null) return true;
        Press(Key.Escape);
        return false;
    }, "the screen is free");

    /// <summary>Lets a frame go by, answers whoever speaks, and tells whether nothing has happened for a while.</summary>
    bool IsFree(bool fights)
    {
        Frames(1);
        if (GuideScriptManager.IsInGuide) ObeyGuide();
        else if (NpcDialogView.Instance.IsOpened) Listen();
        else if (TakesClicks && MainView.Instance.CanOperate && !WarningView.Instance.IsOpened && !IsBusy(fights))
        {
            if (Now - stirred < Idle) return false;
            stirred = Now;
            return true;
        }
        stirred = Now;
        return false;
    }

    static bool IsBusy(bool fights) => Hero.ActState == ActionState.RUN || CollectView.Instance.IsShow
        || fights && Hero.IsHalfAI && Platform.Clocks.Real - Hero.AttackTime < Idle;

    void Listen()
    {
        Wait(1);
        if (NpcDialogView.Instance.IsOpened) Press(Key.Enter);
    }

    /// <summary>Does what the quest's line says.</summary>
    protected virtual void Act(TaskVo quest)
    {
        if (quest.IsUnderWay && ViewManager.Topmost() is AchievementView) Opened<AchievementView>().Button("Claim").Tap();
        else if (quest.IsUnderWay && ViewManager.Topmost() is ChapterView) ClaimChapter();
        else if (ViewManager.Topmost() != null) Press(Key.Escape);
        else if (IsInDungeon) Frames(1);
        else if (quest is { IsUnderWay: true, Step.Code: TaskAction.FB }) CrossCellar();
        else if (quest is { IsUnderWay: true, SubType: TaskSubType.gm }) Hunt(quest);
        else ClickQuest(quest.type);
    }

    /// <summary>The first of its targets, or the chapter itself.</summary>
    protected void ClaimChapter()
    {
        var window = Opened<ChapterView>();
        window.Tap(window.Shows("go/task/btn_get") ? "go/task/btn_get" : "go/task/scrollview/grid/0/btn");
    }

    /// <summary>No click leads there, and no enemy shows the way past its traps.</summary>
    void CrossCellar()
    {
        Reach(Maps.Sunmeadow);
        GoTo(Cellar);
        HoldKeysUntil(() => Nearest() != null, "the slimes come out", Key.Right);
        Until(() => Nearest() == null, "the slimes are beaten");
        GoTo(Granary);
    }

    /// <summary>Town, meadow and wood lie in a row.</summary>
    protected void Reach(uint map)
    {
        while (MapParser.Instance.MapId is var here && here != map) GoTo(here < map ? here + 1 : here - 1);
    }

    void Hunt(TaskVo quest)
    {
        Reach(Maps.Sunmeadow);
        Fight(() => Quests.GetTaskVoById(quest.TaskId)!.CanCommit, "enough is found");
    }
}
