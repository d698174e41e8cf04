using Realm.Game.Combat;
using Realm.Game.Common.Goods;
using TaskAction = Realm.Game.Modules.Quests.TaskAction;

namespace Realm.Journeys.Quests;

/// <summary>
/// The story from its first quest to its last, by a player who only does what the tracker says. Orders spare it the hunting for a
/// level and the potions in dungeons, and nothing else.
/// </summary>
public sealed class WholeStory : QuestJourney
{
    const uint Tonic = 1101, Remedy = 100115, OnlyALook = 100122;
    /// <summary>Seconds that a player watches the hero stand before clicking, that one quest may take, and between two looks in a fight.</summary>
    const double Idle = 2, LongestQuest = 600, Bout = 5;

    readonly List<uint> unworn = [];

    protected override void Play()
    {
        BeginAt(100101, level: 1, Maps.Town);
        while (Quests.CurrentMainTaskVo is { } quest)
        {
            double began = Platform.Clocks.Game;
            while (Quests.GetMainTaskId() == quest.TaskId)
            {
                Require(Platform.Clocks.Game - began < LongestQuest, $"quest {quest.TaskId} never ends, with the hero at {Hero.Position}");
                Act(Quests.CurrentMainTaskVo!);
            }
            unworn.AddRange(TaskRewards.Items(quest.SysTaskVo!).Select(reward => reward.Goods).Where(GoodsConst.IsEquip));
            Picture($"{quest.SysTaskVo!.name}, after {Platform.Clocks.Game - began:0} seconds at level {Me.Level}");
        }
        Talk("Warden Elsa", "after the story");
    }

    void Act(TaskVo quest)
    {
        if (NpcDialogView.Instance.IsOpened) Press(Key.Enter);
        else if (CommonNewItemsAlertView.Instance.IsOpened || GoodsView.Instance.IsOpened || TitlePutOnView.Instance.IsOpened)
            Press(Key.Escape);
        else if (AchievementView.Instance.IsOpened) ClaimAchievement(quest);
        else if (ChapterView.Instance.IsOpened) ClaimChapter(quest);
        else if (Hero is { IsDie: true }) throw new JourneyException($"quest {quest.TaskId} kills a hero of level {Me.Level}");
        else if (!TakesClicks) Frames(1);
        else if (MapParser.Instance.MapVo!.type == MapTypeConst.COPY_MAP) InDungeon(quest);
        else if (!quest.CanTake) Order($"exp {Me.expFull - Me.exp}");
        else if (HasPeace(quest)
            && unworn.Find(piece => Owned(piece) > 0) is > 0 and var piece)
        {
            uint owned = Owned(piece);
            UseFromBag(piece, "Put on");
            if (Owned(piece) < owned) unworn.Remove(piece);
        }
        else if ((!quest.IsOffered || ViewManager.hasOpen || AutoRoad.intance.isRoading) && IsBusy(Idle)) Frames(1);
        else if (quest is { IsUnderWay: true, Step.Code: TaskAction.FB }) GoTo(quest.Step.Map);
        else if (quest is { IsUnderWay: true, TaskId: Remedy }) UseFromBag(Tonic, "Use");
        else if (quest is { IsUnderWay: true, SubType: TaskSubType.gm }) Hunt(quest);
        else ClickQuest();
        Frames(3);
    }

    static bool HasPeace(TaskVo quest) => !ViewManager.hasOpen && quest.Step.Code != TaskAction.MONSTER
        && (Nearest() is not { } monster || Vector3.Distance(monster.Position, Hero.Position) > 3);

    /// <summary>Whether anything happens within a while.</summary>
    bool IsBusy(double seconds)
    {
        var (place, key) = (Hero.Position, TaskUtil.GetTaskKey(Quests.CurrentMainTaskVo!));
        for (double end = Platform.Clocks.Game + seconds; Platform.Clocks.Game < end; Frames(1))
            if (!TakesClicks || ViewManager.hasOpen || Hero.Position != place || BattleMode.Instance.IsHalfAutoSystem
                || Quests.CurrentMainTaskVo is not { } quest || TaskUtil.GetTaskKey(quest) != key) return true;
        return false;
    }

    /// <summary>A dungeon that is won lets the hero out by itself.</summary>
    void InDungeon(TaskVo quest)
    {
        if (Me.CurHp < Me.Hp / 2) Order($"hp {Me.Hp}");
        double pause = Platform.Clocks.Game + Bout;
        if (quest.IsUnderWay)
            Fight(() => !quest.IsUnderWay || MapMode.InStory || !MainView.Instance.CanOperate || Platform.Clocks.Game > pause);
        else if (quest is { TaskId: OnlyALook, IsReady: true })
        {
            Arrive(Maps.GlimmerHollow);
            Screen.Tap("topright/container/btn_exit");
            Asked("leave").Ok();
            Arrive(Maps.Emberwood);
        }
    }

    /// <summary>One try: a talk or a new function may close the bag meanwhile.</summary>
    void UseFromBag(uint goodsId, string button)
    {
        Screen.Named("btn_beibao").Tap();
        Frames(30);
        if (AutoUseMoneyItem.Instance.IsOpened) Close<AutoUseMoneyItem>();
        if (GoodsView.Instance.IsOpened && !FunOpenMgr.Instance.IsRunning) Opened<GoodsView>().Goods(goodsId).Tap();
        Frames(30);
        // The same piece may have been found and put on already; then that is the one that was clicked.
        if (GoodsDetailView.Instance.IsOpened && Opened<GoodsDetailView>().Says("Take off")) unworn.Remove(goodsId);
        else if (GoodsDetailView.Instance.IsOpened) Opened<GoodsDetailView>().Button(button).Tap();
        Frames(30);
    }

    void ClaimAchievement(TaskVo quest)
    {
        // Its list is drawn anew after each claim.
        Frames(60);
        if (TitlePutOnView.Instance.IsOpened || !AchievementView.Instance.IsOpened) return;
        if (quest.IsUnderWay) Opened<AchievementView>().Button("Claim").Tap();
        else Press(Key.Escape);
        Frames(30);
    }

    void ClaimChapter(TaskVo quest)
    {
        var window = Opened<ChapterView>();
        if (!quest.IsUnderWay) Press(Key.Escape);
        else window.Tap(window.Shows("go/task/btn_get") ? "go/task/btn_get" : "go/task/scrollview/grid/0/btn");
        Frames(45);
    }

    void Hunt(TaskVo quest)
    {
        if (MapParser.Instance.MapId != Maps.Sunmeadow) GoTo(Maps.Sunmeadow);
        Fight(() => quest.CanCommit, "enough is found");
    }
}
