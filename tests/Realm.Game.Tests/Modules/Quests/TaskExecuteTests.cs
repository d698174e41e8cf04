/*
 * Tests the quest classes of the Apart namespace by themselves, without a window or server
 * replies, which is why the class does not derive from CaseTest. A Task reads its conditions from
 * text and counts events through execute; TaskExecute keeps tasks by id, takes progress from
 * outside and answers what an NPC has to offer.
 */
using Realm.Game.Modules.Quests.Apart;
using Task = Realm.Game.Modules.Quests.Apart.Task;

namespace Realm.Game.Tests.Modules.Quests;

public sealed class TaskExecuteTests
{
    /// <summary>
    /// Sort 3 minds the map but not the goods, sort 7 counts although id, map and goods all differ,
    /// and sort 5 needs goods 9.
    /// </summary>
    [Theory]
    [InlineData("3", "2001", "1001", "0", true)]
    [InlineData("3", "2001", "1002", "9", false)]
    [InlineData("7", "5", "5", "5", true)]
    [InlineData("5", "2001", "1001", "0", false)]
    [InlineData("5", "2001", "1001", "9", true)]
    public void An_event_counts_when_it_fits_what_the_sort_cares_about(string sort, string id, string map, string goods, bool counts)
    {
        // The last number of the condition is its target. An event of 4 leaves the quest at 4/5,
        // and one more finishes it.
        var task = new Task("a", TaskConst.STATE_DOING, $"[{{1,{sort},0,1001,2001,9,5}}]");
        task.execute(sort, id, 4, map, "0", goods);
        Assert.Equal((counts ? "4/5" : "0/5", TaskConst.STATE_DOING), (task.progress(), task.state));
        task.execute(sort, id, 1, map, "0", goods);
        Assert.Equal(counts, task.state == TaskConst.STATE_FINISH);
    }

    [Fact]
    public void Progress_from_outside_finishes_a_quest_and_its_NPC_knows()
    {
        var quests = new TaskExecute();
        var task = quests.add("a", TaskConst.STATE_ACCEPT, 0, "[{1,3,0,1,2,0,4},{2,4,0,1,2,0,6}]")!;
        (task.startNpc, task.endNpc, task.endTalk) = ("7", "8", "[{1,Well done.},{2,Thank you.}]");
        // Adding an id that is already held returns the same task, and the empty text does not
        // wipe its conditions.
        Assert.Same(task, quests.add("a", TaskConst.STATE_DOING, 0, ""));
        // Pairs of index and progress, joined by @. Condition 1 is full at 4 of 4 and condition 2
        // stands at 5 of 6, so 2 is the current one.
        quests.update("a", TaskConst.STATE_DOING, 0, "1#4@2#5");
        Assert.Equal(2, task.curCondition()!.index);
        // Only condition 2 is named, so condition 1 must keep its 4. The quest then counts as
        // finished although the state passed is still "doing".
        quests.update("a", TaskConst.STATE_DOING, 0, "2#6");
        Assert.Equal([task], quests.npcTask("8"));
        Assert.Equal(["Well done.", "Thank you."], task.finishSay());
        Assert.Equal(TaskConst.NPC_TASK_FINISH, quests.npcTaskState("8"));
        // A quest that the NPC can give outranks the finished one in its state, and null
        // conditions are accepted.
        quests.add("b", TaskConst.STATE_ACCEPT, 0, null)!.startNpc = "8";
        Assert.Equal(TaskConst.NPC_TASK_ACCPET, quests.npcTaskState("8"));
    }
}
