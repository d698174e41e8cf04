/*
 * Checks how quest records from the server become TaskVo objects, lines of text, windows and
 * further requests. Most tests open a window with Show to load the sample data, then pass replies
 * to Hear and read TaskModel, the texts or the last packet sent. Doing builds a quest without
 * putting it into the model, so texts and weights can be tested without changing the list. Where a
 * call itself matters, a Pretence replaces the method and records its calls.
 */
namespace Realm.Game.Tests.Modules.Quests;

/// <summary>Records, lines and odd replies; the journeys show the main road.</summary>
public sealed class QuestTests : CaseTest
{
    const uint Bats = 100118, Buns = 210001, Bounty = 307001, Unknown = 777777;

    static TaskModel Model => TaskModel.Instance;

    /// <summary>
    /// A quest with a single step, by default at 0 of 3. State 1 marks it as ready to hand in.
    /// </summary>
    static TaskVo Doing(uint id, byte state = 0, ushort n = 0, ushort sum = 3) =>
        TaskVoFactory.CreateTaskVo(new PTaskDoing { taskId = id, state = state, track = [new() { n = n, sum = sum }] });

    [Fact]
    public void A_record_sums_its_steps_and_a_ready_main_quest_is_never_finished()
    {
        Show("TaskView");
        // The first and third steps are full and the second is empty, which gives 3 + 0 + 2 = 5 of
        // 3 + 2 + 2 = 7. NpcTalkNum is 1, so it does not count the two full steps.
        var chain = TaskVoFactory.CreateTaskVo(new PTaskDoing
        {
            taskId = Buns, track = [new() { n = 3, sum = 3 }, new() { sum = 2 }, new() { n = 2, sum = 2 }],
        });
        Assert.Equal((1u, 5u, 7u, 1004u), (chain.NpcTalkNum, chain.Num, chain.Sum, chain.TargetNpcId));
        // The same state 1 is read in two ways: the main quest stays accepted, the bounty becomes
        // finished.
        Assert.Equal((TaskStatu.StatuAccepted, TaskStatu.StatuFinished), (Doing(Bats, 1).Statu, Doing(Bounty, 1).Statu));
        Assert.Equal((1009u, 0u), (Doing(100112).TargetNpcId, Doing(Bats).TargetNpcId));
        Assert.Equal("7_StatuUnAccept_False", TaskUtil.GetTaskKey(TaskVoFactory.CreateTaskVoUnAccepted(7)));
        // The main quest just before Bats counts as done, though no reply in this test has said
        // so.
        Assert.Equal((true, false), (Model.IsDoneTask(Bats - 1), Model.IsDoneTask(Bats)));

        Hear(Reply_6.write_6_1(0, 100123, [new() { taskId = 100123 }], []));
        Assert.Equal(20030u, Model.TaskCopyMapId);
    }

    /// <summary>
    /// Each quest is built at 1 of 3. The slime line still reads 1/4, so its total cannot come from
    /// the record.
    /// </summary>
    [Theory]
    [InlineData(100104, 0, "Defeat [ff0000]Meadow Slime (1/4)[-]")]
    [InlineData(100104, 1, "Return to [00ff00]Scout Linnea[-]")]
    [InlineData(100106, 0, "Pick [ff0000]Sunpetal (1/3)[-]")]
    [InlineData(100109, 0, "Find [ff0000]Letter Scraps (1/3)[-]")]
    [InlineData(100112, 1, "Bring Pip to Scout Linnea")]
    [InlineData(100114, 0, "Travel to [00ff00]Emberwood[-]")]
    [InlineData(100117, 0, "Claim [ff0000]Achievements (1/3)[-]")]
    [InlineData(100123, 0, "Go to Sunmeadow. Win in [00ff00]The Mill Cellar[-]")]
    [InlineData(100124, 0, "Bring [ff0000]Slime Jelly (1/3)[-]")]
    [InlineData(241003, 1, "Win any dungeon [00ff00](done)[-]")]
    [InlineData(333001, 1, "Collect the prize for [00ff00]Big Game[-]")]
    public void The_line_of_a_quest_follows_its_trace(uint quest, byte state, string line)
    {
        Show("TaskView");
        Assert.Equal(line, TaskUtil.GetTaskDescribe(Doing(quest, state, n: 1)));
    }

    [Fact]
    public void No_line_of_a_sample_quest_breaks_off_before_its_target()
    {
        Show("TaskView");
        // Each quest with a trace is tried in three states: not accepted, in progress and ready.
        var lines = BaseDataMgr.instance.GetDataListByType<SysTask>().Where(row => row.trace_com.Length > 1).Select(row => (uint)row.taskId)
            .SelectMany(id => (TaskVo[])[TaskVoFactory.CreateTaskVoUnAccepted(id), Doing(id), Doing(id, 1)])
            .Select(quest => $"{quest.TaskId}: {TaskUtil.GetTaskDescribe(quest)}");
        // Catches a line that ends in "to", "in" or "for", also when an empty pair of colour tags
        // follows, as in "Travel to [00ff00][-]".
        Assert.All(lines, line => Assert.DoesNotMatch(@"\b(to|in|for)( ?\[\w+\]\[-\])? *$", line));
    }

    [Fact]
    public void Quests_without_a_row_are_left_out_and_a_second_hand_in_is_silent()
    {
        Show("TaskView");
        int held = Model.TaskList.Count;
        // Five kinds of reply name a quest that has no row in the data. None may throw or change
        // the number of quests held.
        Hear(Reply_6.write_6_2(0, Unknown, 1, [], 0, 0));
        Hear(Reply_6.write_6_3(0, Unknown));
        Hear(Reply_6.write_6_4(0, Unknown, 0, [], []));
        Hear(Reply_6.write_6_5(Unknown, 1, []));
        Hear(Reply_6.write_6_6([Unknown]));
        // Bats is handed in a second time and refused with 619; the player must not be told about
        // it.
        Hear(Reply_6.write_6_4(619, Bats, 0, [], []));
        Assert.Equal(held, Model.TaskList.Count);
        Assert.DoesNotContain("You have no such quest.", Texts());

        // Handing in the bounty offers two quests. The one without a row is skipped and the bounty
        // is asked for again, which is the last packet sent.
        Hear(Reply_6.write_6_4(0, Bounty, 0, [Unknown, Bounty], []));
        Assert.Equal(Hex(Module_6.write_6_2(Bounty, 0)), Sent[^1]);
        // This reply replaces the whole list. Of one unknown quest in progress and two on offer,
        // only Buns may remain.
        Hear(Reply_6.write_6_1(0, 0, [new() { taskId = Unknown }], [Unknown, Buns]));
        Assert.Equal(Buns, Model.TaskList.Values.Single().TaskId);
    }

    [Fact]
    public void Only_the_chosen_row_is_lit_and_stars_multiply_its_reward()
    {
        var window = Show("TaskView", "bounty");
        Assert.Equal([false, true, false], Lit());
        Assert.Contains("900", Texts());

        TaskUtil.m_CurrTask = Model.GetTaskVoById(Buns);
        Hear(Reply_6.write_6_9([]));
        Assert.Equal([true, false, false], Lit());

        // The rows are read anew at each call, so the same helper serves before and after the
        // change.
        IEnumerable<bool> Lit() => Enumerable.Range(1, 3).Select(row => window.Shows($"window/left/body/ScrollView/Grid/{row}/bg2"));
    }

    [Fact]
    public void A_card_that_is_refused_lies_face_down_again_and_does_not_count()
    {
        // The sample opens with the second card already turned and its request sent.
        var draw = Show("TaskDrawView");
        Assert.Equal(("Health Potion", Hex(Module_6.write_6_21(1, 1))), (draw.Text("cards/2/kapai/itemName"), Sent[^1]));
        Hear(Reply_6.write_6_21(65006));
        Assert.Contains("Your bag is full.", Texts());
        Seconds(1);
        // The card needs the second that has passed to turn back, and no price may appear on the
        // first card.
        Assert.Equal((true, false, false), (draw.Shows("cards/2/Beimian"), draw.Shows("cards/2/kapai"), draw.Shows("cards/1/price")));

        draw.Tap("cards/3/Beimian");
        Seconds(1);
        // The request is the same as the first one, which proves that the refused draw was not
        // counted.
        Assert.Equal(("Health Potion", Hex(Module_6.write_6_21(1, 1))), (draw.Text("cards/3/kapai/itemName"), Sent[^1]));
    }

    [Fact]
    public void A_name_is_spoken_as_it_is_written_and_a_talk_never_switches_the_pointer_on_for_somebody_else()
    {
        var talk = Show("NpcDialogView", "player");
        // The name looks like markup on purpose. The label must show it letter by letter instead
        // of turning bold.
        MeVo.instance.Name = "[b]Al[-]";
        talk.Tap("Buttom/Button");
        // Zero-width spaces are removed before comparing, so only the visible characters count.
        Assert.Contains("Find her, [b]Al[-].", talk.Text("Buttom/Content/rightLabel").Replace("\u200B", ""));

        // The pointer is switched off and on by hand around the talk's own click. A second later
        // the camera must still take events, so nothing the talk left behind may switch it off
        // again.
        MapControl.Instance.doUICamera(false);
        NpcDialogView.Instance.AutoClick();
        Assert.Contains(Hex(Module_6.write_6_2(100102, 1002)), Sent);
        MapControl.Instance.doUICamera(true);
        Seconds(1);
        Assert.NotEqual(0, Camera.Of(Layers.UI)!.EventMask);
    }

    [Fact]
    public void The_runner_runs_each_step_once_also_when_the_list_changes_while_a_story_holds_it_up()
    {
        using var pretence = new Pretence();
        Show("MainLeftView", "tracker");
        // Clicks are recorded instead of carried out; the list grows with each call.
        var clicks = pretence.Replace(typeof(TaskUtil), nameof(TaskUtil.OnTaskClick), true);
        Hear(Reply_6.write_6_9([]));
        Assert.Empty(clicks);

        // During a story the step becomes ready and the list changes once more, but nothing may
        // run yet.
        MapMode.InStory = true;
        Hear(Reply_6.write_6_5(Bats, 1, []));
        Hear(Reply_6.write_6_9([]));
        Assert.Empty(clicks);
        MapMode.InStory = false;
        Stage.Settle();
        // Another change of the list after the story must not run the same step again.
        Hear(Reply_6.write_6_9([]));
        Assert.Single(clicks);

        // The reply runs the quest that was run last, and the runner must not do it again.
        Hear(Reply_6.write_6_5(Bats, 0, []));
        // Notes the quest as run while its state is still 0, before the next reply makes it ready.
        TaskNavigator.Instance.RecordTaskKey(Model.CurrentMainTaskVo);
        Hear(Reply_6.write_6_5(Bats, 1, []));
        // One click came after the story and one from these steps. A third would mean that both
        // the reply and the runner had acted.
        Assert.Equal(2, clicks.Count);
    }

    [Fact]
    public void A_call_for_help_stands_in_the_guilds_channel_and_its_link_joins_the_duel()
    {
        Show("MainLeftView", "tracker");
        Hear(Reply_6.write_6_23(0, 77, "Petra", 1, 1, 30, 0, 100113, 1012, 0));
        // The place 39, 12 in this reply has to appear in the line of the chat.
        Hear(Reply_6.write_6_34(MeVo.instance.Id, "Tilda", 1, 1, 30, 0, 0, "", 0, 10002, 39, 12, 6101));
        var lines = ChatMode.Instance.GetChatList(ChatType.Guild)!;
        Assert.Equal("A Sunpetal has grown at 39, 12. Come and gather it!", lines[1].content);
        Assert.Contains("Something rare has grown on the guild's land.", Texts());

        // The event is taken from the text of the line itself, so the test fails if the link is
        // missing or names the wrong player or quest.
        ChatView.Instance.ChatEvent(ChatView.Instance.GetUrlEvent(lines[0].content)!);
        Stage.Settle();
        Assert.Contains(Texts(), text => text.Contains("Petra needs help"));
        new UIHand(ConfirmMgr.Instance.CurrentConfirmView!.btnOk.Owner).Tap();
        Assert.Equal(Hex(Module_6.write_6_22(77, 100113)), Sent[^1]);
    }

    [Fact]
    public void The_quests_of_a_change_of_jobs_are_left_to_that_feature()
    {
        Show("MainLeftView", "job_change_quests");
        Assert.Contains("The Drowned Bell", Texts());
        using var pretence = new Pretence();
        // ToList makes the replacements at once; a lazy Select would make them only after the
        // replies. Five replies follow for five methods, and each must be called exactly once, so
        // the two quests cannot share a path.
        var told = ((string[])["UpdateTaskAcc", "UpdateTaskTrace", "UpdateTaskCommit", "UpdateSecondTask", "UpdateSecondTaskTrace"])
            .Select(name => pretence.Replace(typeof(ChangeJobTaskModel), name)).ToList();
        foreach (uint quest in (uint[])[472001, 480001])
        {
            Hear(Reply_6.write_6_2(0, quest, 0, [], 0, 0));
            Hear(Reply_6.write_6_5(quest, 1, []));
        }
        Hear(Reply_6.write_6_4(0, 472001, 0, [], []));
        Assert.All(told, calls => Assert.Single(calls));
    }

    [Fact]
    public void What_leads_along_the_road_stands_above_each_round_that_has_begun()
    {
        Show("TaskView");
        int[] Weights(Func<SysTask, bool> which) =>
            [.. BaseDataMgr.instance.GetDataListByType<SysTask>().Where(which).Select(row => TaskUtil.GetTaskWeight(Doing((uint)row.taskId)))];
        // A smaller weight stands higher. Comparing the greatest of one group with the least of
        // the other covers each pair, and an empty group throws instead of passing.
        Assert.True(Weights(row => row.type == (int)TaskType.ZhiXian7).Max() < Weights(row => BaseDataMgr.instance.GetDataById<SysDailyTaskVo>(row.type) != null).Min());
    }

    [Fact]
    public void The_card_of_a_quest_accepts_it_by_itself()
    {
        Show("NewTaskView");
        // Nobody taps: within eleven seconds the window must accept the quest once and close.
        Seconds(11);
        Assert.Single(Sent, Hex(Module_6.write_6_2(100104, 0)));
        Assert.False(NewTaskView.Instance.IsOpened);
    }
}
