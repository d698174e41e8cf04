/*
 * Walks through the quests that introduce each function and checks their level, their lead, what
 * completes them and their pay. The table of uses gives a function's number and the orders that
 * use it, and it must match the quest rows in their order. Use carries out such an entry by
 * console order or request, and IsReached asks the quest list whether the goal is met. Further
 * tests cover quests for repeated use, the order by level and the length of the recommending line.
 */
using Realm.Practice.Features;

namespace Realm.Game.Tests.Practice;

/// <summary>Every function that opens on the road has a quest that leads to it, and nothing but its use, or its page, ends that quest.</summary>
public sealed class FirstUseTests : PracticeTest
{
    /// <summary>
    /// Marks a function whose quest ends when its page is opened; the test compares with it to
    /// decide which lead and which end to expect.
    /// </summary>
    const string Reads = "";

    /// <summary>The functions in the order in which they open, and how somebody uses them.</summary>
    static readonly (int Function, string Use)[] uses =
    [
        (345, "mount 1"), (441, "attempt 441"), (484, "attempt 484"), (514, "attempt 514"), (561, "training 60;go 24001"),
        (2, "strengthen 0 1"), (562, "attempt 562"), (65, "wings 1 1"), (465, Reads), (655, Reads), (402, Reads), (512, Reads), (14, Reads),
        (549, "dig"), (117, "go 17001"), (510, "card 105"), (498, Reads), (497, "go 17101"), (573, Reads), (18, "attempt 18"),
        (593, "wand"), (400, Reads), (513, "attempt 513"), (462, Reads), (410, "blood 1"), (404, "go 16001"), (434, "artifact 100 1"),
        (403, "go 16002"), (508, "go 36001"), (545, "ruin 5;bloodgear 1"), (480, Reads), (459, Reads), (437, "soul"), (590, Reads), (364, Reads), (663, "godhead 1"),
    ];

    /// <summary>The story itself leads to the change of job.</summary>
    const int AfterStory = 16;
    /// <summary>Behind it, quests lead on to what was used long ago.</summary>
    const int ChangeOfJob = 216042;

    [Fact]
    public void Each_function_is_led_to_at_its_level_and_done_by_its_first_use()
    {
        // Takes the quests of first use from the rules, only those numbered below the change of
        // job, in the order of their numbers.
        var quests = World.Rules.Rows<SysTask>().Where(row => row is { type: AfterStory, subType: (int)Goal.FirstUse, taskId: < ChangeOfJob }).OrderBy(row => row.taskId).ToList();
        // Zip below would silently stop at the shorter list, so the functions must first agree one
        // by one.
        Assert.Equal(uses.Select(use => use.Function), quests.Select(FunctionOf));
        var mira = Enter("Mira");
        World.Console.Run("level 60");
        World.Console.Run("quest end");
        mira.Ask(Module_6.write_6_1());
        // Faults are gathered rather than asserted one at a time, so that one run names every
        // quest that is wrong.
        List<string> wrong = [];
        foreach (var (quest, (function, use)) in quests.Zip(uses))
        {
            var row = World.Rules.Row<SysGuideLimitVo>((uint)function)!;
            // A quest keeps its level as text in brackets, so a function that opens at 20 needs
            // "[20]".
            if ($"[{row.lvl}]" != quest.level) wrong.Add($"{quest.name} comes at {quest.level}, and {function} opens at {row.lvl}");
            if (!UIGuideConst.Actions.ContainsKey(function)) wrong.Add($"{quest.name} leads nowhere");
            // The lead begins with "hd" for a page to be read and with "c" for something to be
            // done: "c.345" belongs to function 345.
            if (quest.trace_uncom != $"{(use == Reads ? "hd" : "c")}.{function}") wrong.Add($"{quest.name} leads by {quest.trace_uncom}");
            World.Console.Run($"quest {quest.taskId}");
            // Must be asked before the page is opened; a quest done already here would make the
            // checks below worthless.
            if (IsReached(mira, quest)) wrong.Add($"{quest.name} is done before the first use");
            mira.Ask(Module_6.write_6_26((uint)quest.taskId, 0));
            // For function 465 the page alone must be enough; for 345 it must not be, and only the
            // use that follows may end the quest.
            if (IsReached(mira, quest) != (use == Reads)) wrong.Add($"{quest.name} is {(use == Reads ? "not " : "")}done by reading");
            Use(mira, use);
            if (!IsReached(mira, quest)) wrong.Add($"{quest.name} is not done by '{use}'");
            string paid = mira.Ask(Module_6.write_6_4((uint)quest.taskId, 0, 0)).First(line => line.StartsWith("reply 6/4 "));
            if (!paid.Contains("code:0 ")) wrong.Add($"{quest.name} is not paid: {paid}");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        // Whoever has done it all before is only paid.
        World.Console.Run($"quest {quests[0].taskId}");
        // The function was used in the loop above, so the quest is reached as soon as it is given.
        Assert.True(IsReached(mira, quests[0]));
    }

    /// <summary>Behind the change of job, quests lead back to what a hero has long known: only what it does from then on counts.</summary>
    [Theory]
    [InlineData(216043, "attempt 62")]
    [InlineData(216044, "attempt 442")]
    [InlineData(216046, "ruin 40;bloodgear 1;go 17501")]
    [InlineData(216047, "go 59101")]
    [InlineData(216053, "attempt 444")]
    public void What_is_to_be_used_again_does_not_count_from_before(int id, string use)
    {
        var quest = World.Rules.Row<SysTask>((uint)id)!;
        var mira = Enter("Mira");
        World.Console.Run("level 75");
        World.Console.Run("quest end");
        mira.Ask(Module_6.write_6_1());
        // The first use comes before the quest is given and must not count, though the same use
        // afterwards does.
        Use(mira, use);
        World.Console.Run("go 10001");
        World.Console.Run("day");
        World.Console.Run($"quest {id}");
        Assert.False(IsReached(mira, quest));
        Use(mira, use);
        Assert.True(IsReached(mira, quest));
    }

    /// <summary>The errands between the first uses were written later, with higher numbers.</summary>
    [Fact]
    public void They_come_by_level_whatever_their_numbers_are()
    {
        // Orders by the level as a number, since as text "[10]" would come before "[9]"; quests of
        // one level follow their own numbers.
        var quests = World.Rules.Rows<SysTask>().Where(row => row is { type: AfterStory, taskId: > 216003 and < 217000 })
            .OrderBy(row => int.Parse(row.level.Trim('[', ']'))).ThenBy(row => row.taskId).ToList();
        var mira = Enter("Mira");
        World.Console.Run("level 80");
        World.Console.Run("quest end");
        mira.Ask(Module_6.write_6_1());
        List<string> wrong = [];
        foreach (var quest in quests)
        {
            World.Console.Run($"quest {quest.taskId}");
            // The first line of the quest list must name this very quest; the blank after the
            // number keeps a longer number from matching.
            if (!mira.Ask(Module_6.write_6_1())[0].Contains($"taskId:{quest.taskId} ")) wrong.Add($"{quest.taskId} is not next at its place");
        }
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));
    }

    /// <summary>It is told in one line across the screen.</summary>
    [Fact]
    public void What_recommends_them_fits_on_the_screen()
    {
        const int widest = 135;
        // Compares the names of the quests whose text is too long with nothing, so a failure says
        // which they are.
        Assert.Empty(World.Rules.Rows<SysTask>().Where(row => row.type == AfterStory && TaskTalk.Told(row.talk_uncom, null).Length > widest).Select(row => row.name));
    }

    /// <summary>
    /// The requirement is a list in brackets whose first number is the function: "[345,1]" gives
    /// 345.
    /// </summary>
    static int FunctionOf(SysTask quest) => int.Parse(quest.req.Trim('[', ']').Split(',')[0]);

    /// <summary>
    /// Asks the world anew each time, so it tells what the client would see and not what the server
    /// holds.
    /// </summary>
    static bool IsReached(Player mira, SysTask quest) =>
        mira.Ask(Module_6.write_6_1())[0].Contains($"taskId:{quest.taskId} state:1");

    /// <summary>
    /// Three words stand for uses that need an item's id from the hero's own goods and so cannot be
    /// written as plain orders. Everything else is a list of orders separated by semicolons, such
    /// as "ruin 5;bloodgear 1".
    /// </summary>
    void Use(Player mira, string use)
    {
        switch (use)
        {
            case "dig":
                mira.Ask(Module_151.write_151_2());
                break;
            case "wand":
                World.Console.Run("give 126010101 1");
                mira.Ask(Module_5.write_5_50(mira.Hero.Goods.Bag.Items.Last(item => item.GoodsId == 126010101).Id));
                break;
            case "soul":
                // Comes first because the request below needs a soul in the store.
                World.Console.Run("floor 30");
                mira.Ask(Module_148.write_148_5(1, mira.Hero.Goods[Realm.Practice.World.Store.Souls].Items[0].Id, 1, false));
                break;
            default:
                foreach (string order in use.Split(';', StringSplitOptions.RemoveEmptyEntries))
                    if (order.StartsWith("go ")) Visit(mira, uint.Parse(order[3..]));
                    else World.Console.Run(order);
                break;
        }
    }

    /// <summary>The first visit to a boss leads to a place of one's own.</summary>
    static void Visit(Player mira, uint map)
    {
        // The order matters: the first request asks for the map and the other two complete the
        // arrival.
        foreach (var request in (ByteStream[])[Module_4.write_4_1(map, 0, 0, 0), Module_4.write_4_2(), Module_4.write_4_3()]) mira.Ask(request);
    }
}
