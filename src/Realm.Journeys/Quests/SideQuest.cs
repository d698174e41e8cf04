/*
 * Takes an errand from the quest window, carries it through its talks with a new sign-in halfway,
 * and hands it in where it began. The window is opened twice through OpenQuests: first to take the
 * errand, then to show that its progress outlasted the sign-in. In between, ClickQuest and Talk
 * move the hero along by way of the tracker.
 */
namespace Realm.Journeys.Quests;

/// <summary>A side quest is picked in the quest window, and leads to two NPCs in turn.</summary>
public sealed class SideQuest : QuestJourney
{
    const TaskType Errands = TaskType.ZhiXian1;

    protected override void Play()
    {
        BeginFree(level: 8, Maps.Town);
        var window = OpenQuests();
        window.Tap("window/function/cantake");
        window.Row("The Morning Round").Tap();
        See("Baker Tom", window);
        Picture("a side quest can be taken");
        Close<TaskView>("window/right/btn_go");
        Talk("Baker Tom");
        ClickQuest(Errands);
        Talk("Warden Elsa", "the first bun");
        // One finished talk is the same progress that the window shows as (1/2) after the sign-in.
        Expect(() => Quests.GetTaskVoByType(Errands)!.NpcTalkNum, 1u);
        // The button tapped next talks only beside an NPC, so one must be near before the tap.
        Until(() => AppMap.Instance.NearestNpc != null && SeesButtons(), "the main screen is back beside her");
        // A click too many at the end of a talk hits nothing.
        Wait(1);
        Screen.Named("btn_xiaoxi").Tap();
        See("Eyes open, traveller", Anywhere);
        Picture("beside one of the locals the attack button talks");

        SignInAnew();
        window = OpenQuests();
        See("(1/2)", window.Row("The Morning Round"));
        See("Bring a bun to Merchant Poppy", window);
        Picture("it is taken, and half done");
        Close<TaskView>("window/right/btn_go");
        Talk("Merchant Poppy");
        See("Return to Baker Tom", Tracker);
        Picture("it can be handed in");
        ClickQuest(Errands);
        Talk("Baker Tom");
        Opened<CommonNewItemsAlertView>();
        Wait(1);
        Picture("the reward");
        // A new TaskId that is still only offered shows that the first errand was handed in.
        Until(() => Quests.GetTaskVoByType(Errands) is { TaskId: 210002, IsOffered: true }, "the baker has another errand");
    }

    UIHand OpenQuests()
    {
        Until(() => TakesClicks, "clicks are taken");
        Screen.Tap("left/task/panel/btnTask");
        return Opened<TaskView>();
    }
}
