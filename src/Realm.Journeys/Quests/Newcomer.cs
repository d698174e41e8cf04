using Realm.Game.Combat;
using Realm.Game.Scene.Control;
using TaskAction = Realm.Game.Modules.Quests.TaskAction;

namespace Realm.Journeys.Quests;

/// <summary>
/// A player who knows nothing but what the tracker and the guides say: it runs off red ground, leaves potions to Auto, and clicks its quest
/// when the hero has stood still for a while. Whatever kills it or leaves it standing would do so to a beginner.
/// </summary>
public abstract class Newcomer : QuestJourney
{
    /// <summary>Seconds that it watches the hero stand or reads a window, and that one quest may take.</summary>
    const double Idle = 2, Breath = 3, LongestQuest = 400;
    /// <summary>Before this level quests only lead to the prey.</summary>
    const int FightingAlone = 8;
    const float ASight = 5;
    const uint Cellar = 20030, Granary = 20031;

    double stirred;

    static double Now => Platform.Clocks.Game;
    /// <summary>With the tenths that have been earned of the next one.</summary>
    protected static double Grown => Me.Level + Math.Floor(10.0 * Me.exp / Math.Max(1, Me.expFull)) / 10;
    /// <summary>What a tour tells of the hero at each stage.</summary>
    protected static string Standing => $"level {Grown:0.0}, bag {GoodsMode.Instance.AllDic.Count}/{GoodsMode.Instance.capacity}";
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
            if (Hero is { IsDie: true }) throw new JourneyException($"quest {quest.TaskId} kills a hero of level {Me.Level}: {Anywhere.Reading()}");
            weakest = Math.Min(weakest, 100 * Me.CurHp / Me.Hp);
            taken |= !quest.IsOffered;
            if (IsInDungeon && !MapControl.Instance.isSceneFightOver && TakesClicks && !GuideScriptManager.IsInGuide) FightOn(static () => false);
            if (IsFree(fights: quest.IsUnderWay) && Quests.GetTaskVoById(quest.TaskId) is { } still) Act(still);
        }
        Picture($"{first.SysTaskVo!.name}: {Now - began:0} s, {Standing}, least HP {weakest}%");
    }

    /// <summary>What it does in a dungeon as long as nobody talks, until something holds. It leaves the fight to Auto.</summary>
    protected virtual void FightOn(Func<bool> holds) { }

    /// <summary>Takes the first of the ways to experience that the quest's row offers.</summary>
    protected virtual void Grow(int level)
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

    /// <summary>Stands still wherever the story was leading, as soon as all is said, and closes what has opened meanwhile.</summary>
    protected void Rest()
    {
        double stands = Now;
        Until(() =>
        {
            if (!TakesOrders() || IsInDungeon) stands = Now;
            else if (EquipPutOnView.Instance.IsOpened)
            {
                SettleOffers();
                stands = Now;
            }
            else if (ViewManager.Topmost() != null || Hero.IsHalfAI || Hero.ActState == ActionState.RUN || AutoRoad.intance.isRoading || CollectView.Instance.IsShow)
            {
                if (ViewManager.Topmost() != null) Press(Key.Escape);
                else if (BattleMode.Instance.IsHalfAutoSystem) Screen.Button("Stop").Tap();
                else HoldKeys(Key.Left);
                Frames(2);
                HoldKeys();
                stands = Now;
            }
            else if (IsPraised || SkillOpenView.Instance.IsDue) stands = Now;
            else if (IsBitten && Me.CurHp < Me.Hp / 2)
            {
                Fight(() => !IsBitten || !CanFight, "whoever bites is beaten");
                stands = Now;
            }
            return Now - stands > Breath;
        }, "the hero rests", LongWay);
    }

    static bool IsBitten => Platform.Clocks.Real - Hero.StruckTime < Idle;
    static bool CanFight => !Hero.IsDie && ViewManager.Topmost() == null && !NpcDialogView.Instance.IsOpened && !GuideScriptManager.IsInGuide;

    /// <summary>Lets a frame go by, and tells whether nothing has happened for a while.</summary>
    bool IsFree(bool fights)
    {
        if (!TakesOrders() || IsBusy(fights)) stirred = Now;
        if (Now - stirred < Idle) return false;
        stirred = Now;
        return true;
    }

    /// <summary>Lets a frame go by, answers whoever speaks, and tells whether nobody did.</summary>
    protected bool TakesOrders()
    {
        Frames(1);
        LeaveRedGround();
        if (GuideScriptManager.IsInGuide) ObeyGuide();
        else if (NpcDialogView.Instance.IsOpened) Listen();
        else return TakesClicks && MainView.Instance.CanOperate && !WarningView.Instance.IsOpened;
        return false;
    }

    static bool IsBusy(bool fights) => Hero.ActState == ActionState.RUN || CollectView.Instance.IsShow
        || fights && Hero.IsHalfAI && Platform.Clocks.Real - Hero.AttackTime < Idle;

    void Listen()
    {
        Wait(Math.Max(1, SecondsToRead(NpcDialogView.Instance.gameObject is { } talk ? new UIHand(talk)["Buttom/Content"].Reading() : "")));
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
        else if (quest.IsUnderWay && Me.Level < FightingAlone && PreyOf(quest) is not 0 and var prey && IsNear(prey))
            Fight(() => Quests.GetTaskVoById(quest.TaskId) is not { IsUnderWay: true } || GuideScriptManager.IsInGuide || ViewManager.Topmost() != null,
                "the prey is beaten by hand", prey);
        else ClickQuest(quest.type);
    }

    static uint PreyOf(TaskVo quest) => quest.Step is { Code: TaskAction.MONSTER or TaskAction.Fly_To_MONSTER } hunt ? hunt.Monster(quest.monsterIndex).Target : 0;
    static bool IsNear(uint kind) => Nearest(kind) is { } monster && MathF.Abs(monster.Position.X - Hero.Position.X) < ASight;

    /// <summary>The first of its targets, or the chapter itself.</summary>
    protected void ClaimChapter()
    {
        var window = Opened<ChapterView>();
        window.Tap(window.Shows("go/task/btn_get") ? "go/task/btn_get" : "go/task/scrollview/grid/0/btn");
    }

    /// <summary>The quest only leads to its door, and no enemy shows the way past its traps.</summary>
    void CrossCellar()
    {
        Reach(Maps.Sunmeadow);
        GoTo(Cellar);
        HoldKeysUntil(() => Nearest() != null, "the slimes come out", Key.Right);
        FightOn(static () => Nearest() == null);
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
        // The quest may say once more where its goods are found: that is closed, and the hunt goes on.
        Fight(() => GoodsGuideToGetView.Instance.IsOpened || Quests.GetTaskVoById(quest.TaskId)!.CanCommit, "enough is found");
    }

    /// <summary>Earns a bounty and turns one of its cards; another costs diamonds.</summary>
    protected void DrawCards(bool buys = false)
    {
        Follow(TaskType.Reward);
        var draw = Opened<TaskDrawView>();
        Until(() => draw.Shows("win/bottom/btn_turnover"), "the cards are dealt");
        draw.Tap("win/bottom/btn_turnover");
        See("Click a card", draw);
        draw.Tap("cards/2/Beimian");
        Wait(1);
        if (buys)
        {
            draw.Tap("cards/1/Beimian");
            Asked("10 diamonds").Ok();
            Wait(1);
        }
        Close<TaskDrawView>("win/bottom/btn_close");
    }
}
