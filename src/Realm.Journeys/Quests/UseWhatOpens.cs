/*
 * Takes three quests of one type through the same round: a click in the tracker opens a window,
 * something is used there, and Fetch collects the pay. The first two quests are set by order,
 * while the third has to follow from handing in the second. The window is closed before each
 * Fetch, which works on the tracker.
 */
namespace Realm.Journeys.Quests;

/// <summary>The tracker leads to what has opened: a pony is saddled, the rankings are read, a miner is sent. Each use pays for the next.</summary>
public sealed class UseWhatOpens : QuestJourney
{
    const TaskType Uses = TaskType.ZhiXian7;
    const uint Pony = 216004, Rankings = 216018, Carrot = 100401;

    protected override void Play()
    {
        BeginFree(level: 31, Maps.Town);
        Order($"quest {Pony}");
        // The quest before this one may have begun to talk.
        if (NpcDialogView.Instance.IsOpened) Press(Key.Escape);
        Until(() => !ViewManager.OpenViews.OfType<AchievementMessageView>().Any(), "no banner lies over the tabs", seconds: 30);
        See("Saddle a mount", Tracker);
        Picture("the tracker knows what has opened");
        ClickQuest(Uses);
        var stable = Opened<MountView>();
        Picture("the stable, and no line across it");
        stable.Button("Awaken").Tap();
        stable.Button("Saddle up").Tap();
        Close<MountView>();
        Fetch("A Pony of One's Own");
        Expect(() => Owned(Carrot), 10);

        // Read before the rankings quest is set, so that the wait after Fetch compares against the
        // sum without its pay.
        uint diamonds = Me.bindingDiamond;
        Order($"quest {Rankings}");
        ClickQuest(Uses);
        Opened<RankView>();
        Close<RankView>();
        Fetch("Everybody in Order");
        Until(() => Me.bindingDiamond > diamonds, "it is paid in diamonds");

        ClickQuest(Uses);
        var mine = Opened<GoldMinerView>();
        mine.Button("Send it digging").Tap();
        Picture("he digs");
        Close<GoldMinerView>();
        Fetch("Honest Work");
    }

    void Fetch(string name)
    {
        // State and name are checked on the same quest, so another one of this type that happens
        // to be done does not pass.
        Until(() => Quests.GetTaskVoByType(Uses) is { CanCommit: true } quest && quest.SysTaskVo!.name == name, $"'{name}' is done");
        See("done", Tracker);
        Picture($"{name}: done");
        ClickQuest(Uses);
        Opened<CommonNewItemsAlertView>();
        Picture($"{name}: paid");
        // ClickQuest waits as long as this view has a turn, so leaving it open could hold up the
        // next quest.
        Close<CommonNewItemsAlertView>();
    }
}
