/*
 * Works through the side quests by type: one round of each repeating kind, then the three chains
 * of errands until none is left. Follow drives a quest, and Act overrides how single steps are
 * done, handing what it does not know to the base class. Three errands are looked up as done after
 * a new sign-in.
 */
using TaskAction = Realm.Game.Modules.Quests.TaskAction;

namespace Realm.Journeys.Quests;

/// <summary>All side quests, and a round of each quest that comes again.</summary>
public sealed class EveryErrand : Newcomer
{
    const TaskType Ranks = TaskType.ZhiXian, Toms = TaskType.ZhiXian1, Hildes = TaskType.zhixianRange1;
    const uint Posy = 1102, Companion = 241900;

    protected override void Play()
    {
        Begin(level: 26);
        // Each job's gear lies 100000 further on: job 1 wears 101100301 to 101100306, job 2 wears
        // 101200301 to 101200306.
        uint job = 100_000 * (Me.job - 1u);
        Order($"wear {string.Join(' ', Enumerable.Range(1, 6).Select(position => 101100300 + job + position))}");
        Order("quest end");
        Follow(TaskType.ZhiXian7);
        foreach (var type in (TaskType[])[TaskType.Week, TaskType.Map, TaskType.Practice, TaskType.Monster, TaskType.Experience])
        {
            var wealth = (Me.Level, Me.exp, Me.gold);
            if (type == TaskType.Monster) Take("Hunting Quest");
            Follow(type);
            // Experience may drop when a level is gained, so it has to differ rather than grow;
            // gold has to grow.
            Until(() => (Me.Level, Me.exp) != (wealth.Level, wealth.exp) && Me.gold > wealth.gold, "the round is paid");
        }
        // The quest is looked up again after each one followed, and a chain ends when its type has
        // none to give.
        foreach (var type in (TaskType[])[Ranks, Toms, Hildes])
            while (Quests.GetTaskVoByType(type) != null)
            {
                Follow(type);
                Wait(2);
            }
        // The errands alone may have brought the hero there.
        if (!Quests.IsDoneTask(Companion))
        {
            // The companion's errand is still open, so the level is raised and Hilde's chain is
            // followed once more.
            Order("level 29");
            Follow(Hildes);
        }

        SignInAnew();
        Require(Quests.IsDoneTask(209002) && Quests.IsDoneTask(210004) && Quests.IsDoneTask(Companion), "an errand is not done");
    }

    /// <summary>
    /// Windows and offers come first, and each ends the call; the step's code is looked at last.
    /// </summary>
    protected override void Act(TaskVo quest)
    {
        if (!quest.IsUnderWay && ViewManager.Topmost() is VipPetGetView)
        {
            Close<VipPetGetView>("btn_go");
            return;
        }
        // She had to leave the way on which she would have taken it.
        if (quest is { type: TaskType.Monster, IsOffered: true })
        {
            Choose("Hunting Quest");
            return;
        }
        // A quest not under way, or a window on top, makes this null, which falls through to the
        // base class.
        switch (quest.IsUnderWay && ViewManager.Topmost() == null ? quest.Step.Code : null)
        {
            case TaskAction.Flower_Give:
                Ask("Use the flowers in your bag");
                var bag = Open<GoodsView>("btn_beibao");
                Close<AutoUseMoneyItem>();
                bag.Goods(Posy).Tap();
                Opened<GoodsDetailView>().Button("Use").Tap();
                break;
            case TaskAction.Flower_Recive:
                Ask("Find some");
                Reach(Maps.Sunmeadow);
                // The quest is fetched by its id at each check, so the fight ends on its present
                // state and not on that of the argument.
                Fight(() => Quests.GetTaskVoById(quest.TaskId)!.CanCommit, "a rose is found");
                break;
            // Inside a dungeon this case does not match, and the base class does the fighting.
            case TaskAction.FB_Normal when !IsInDungeon:
                Ask("Win any dungeon");
                Reach(Maps.Emberwood);
                GoTo(Maps.GlimmerHollow);
                break;
            case TaskAction.Draw or TaskAction.Mall_Limit:
                DrawCards(buys: quest.Step.Code == TaskAction.Mall_Limit);
                break;
            // Closing the offer does not finish the errand; the order then grants the VIP level
            // that it waits for.
            case TaskAction.OpenUI when quest.TaskId == Companion:
                ClickQuest(quest.type);
                Opened<VipPetGetView>();
                Picture("a companion waits for VIP 4");
                Close<VipPetGetView>();
                Order("vip 4");
                break;
            default:
                base.Act(quest);
                break;
        }

        // Clicks the quest in the tracker and expects the hint that tells what to do.
        void Ask(string answer)
        {
            ClickQuest(quest.type);
            Toast(answer);
        }
    }

    /// <summary>The tracker lists a hunt only once it is taken.</summary>
    void Take(string name)
    {
        CloseGains();
        Choose(name);
    }

    /// <summary>
    /// Picks a quest by name among those that can be taken; the go button closes the window and
    /// sets the hero on the way.
    /// </summary>
    void Choose(string name)
    {
        var window = Open<TaskView>("left/task/panel/btnTask");
        window.Tap("window/function/cantake");
        window.Row(name).Tap();
        Close<TaskView>("window/right/btn_go");
    }
}
