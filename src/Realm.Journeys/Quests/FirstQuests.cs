/*
 * Plays the first quest by clicks in the tracker, then the hunt of a later one, with orders
 * skipping what lies between. Progress is checked both in the quest's data and in the tracker's
 * text. A new sign-in and a cut link come in between, and neither may lose it.
 */
namespace Realm.Journeys.Quests;

/// <summary>A newcomer follows the tracker to the marked NPC, accepts, hands in, and later hunts by hand.</summary>
public sealed class FirstQuests : QuestJourney
{
    const uint SmallHealthPotion = 1001;

    protected override void Play()
    {
        BeginAt(100101, level: 1, Maps.Town);
        See("Talk to Warden Elsa", Tracker);
        See("Click here to begin", Tracker);
        Require(Actor("Warden Elsa").gameObject!.Get<TaskNpcEffect>()?.EffectId == TaskVo.OpenMark, "the warden bears no mark");
        Picture("the first quest waits");
        // A tap before the main screen takes clicks would be lost, and the hero would not set out.
        Until(() => TakesClicks, "the main screen takes clicks");
        Tracker.Tap("guide/Arrow");
        Talk("Warden Elsa", "the warden has a quest");
        Talk("Alderman Oswin", "the hero has walked on by itself");
        Reaches(100102);
        Expect(() => Owned(SmallHealthPotion), 5u);
        See("Something Sturdy", Tracker);
        Picture("the next quest has come");

        SignInAnew();
        See("Something Sturdy", Tracker);
        Require(Quests.IsDoneTask(100101) && !Quests.IsDoneTask(100102));

        Order("quest 100101");
        See("Click here to begin", Tracker);
        Order("quest end");
        Until(() => !Tracker.Says("Click here to begin"), "nothing is left to begin");

        Level(3);
        Travel(Maps.Sunmeadow);
        Order("quest 100104");
        ClickQuest();
        Talk("Scout Linnea");
        Until(() => Nearest() is { } slime && MathF.Abs(slime.Position.X - Hero.Position.X) < 3, "the quest leads to the slimes", LongWay);
        // The count is captured once and sought in the text, so data and row must agree: one kill
        // has to read (1/4).
        Fight(() => Quests.CurrentMainTaskVo is { Num: > 0 and var kills } && Tracker.Says($"Meadow Slime ({kills}/4)"), "the row counts up");
        Picture("a slime less");
        // The link is cut in the middle of the hunt, which then has to be finished on the new
        // connection.
        CutLink();
        Reconnected();
        Fight(() => Quests.CurrentMainTaskVo!.CanCommit, "the hunt is over");
        Picture("the quest can be handed in");
        // Read before the quest is handed in, as the reward of at least 100 is measured from here.
        uint gold = (uint)Me.gold;
        Talk("Scout Linnea");
        Reaches(100105);
        Until(() => Quests.CurrentMainTaskVo!.IsUnderWay, "the story flows on unasked");
        Until(() => Me.gold >= gold + 100, "the reward is paid");
    }
}
