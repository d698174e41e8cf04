/*
 * Carries quests on after the server's replies: the data is brought up to date, then a story, a
 * reward or the next step follows. A story ends in a callback, and PlayReceiveTaskStory and
 * PlayFinishTaskStory go on directly when none plays; from there AutoFindTask runs unless
 * CheckStopAi or a guide holds it back. Rewards lead to FinishTaskAfter, by a timer or by the
 * reward window's callback, which accepts the next quest and opens a waiting draw. The playing
 * flags, autoTaskId and DrawData hold state between these steps.
 */
namespace Realm.Game.Modules.Quests;

// What follows when a quest was accepted, has advanced or was handed in: its story, its guide, its reward and the next step.
public sealed partial class TaskControl
{
    /// <summary>The main quest goes on after this one.</summary>
    public const uint BeforeMainTask = 600000;

    const string AcceptSound = "3008";
    /// <summary>The setting that says that a type of quests has been explained.</summary>
    const uint Explained = 7;
    const int TreasureMapGuide = 186, TreasureMapGuideLevel = 50, StoryDungeon = 5;
    const float RewardSeconds = 1;

    bool _finishTaskStoryPlaying, _receiveTaskStoryPlaying;
    /// <summary>
    /// Set at each hand-in together with the reward; null when the quest was not found in the list.
    /// </summary>
    public TaskVo? taskvoTaskView;
    public List<PGoodsSimple> rewardpgoods = [];
    /// <summary>A quest that has advanced on a map where it does not go on by itself.</summary>
    public uint autoTaskId;
    /// <summary>A level that comes while a finished quest is celebrated waits for the end of that.</summary>
    public bool IsFinishEfffectPlaying, hasLevelUp;

    // ---- accepted

    void OnAccepted(TaskAcceptMsg_6_2 reply)
    {
        Quests.UpdateTaskInfo(reply);
        TaskNavigator.Instance.UpdateNpcTaskEffect();
        if (!MapMode.InStory) PlayReceiveTaskStory(reply.taskId);
        SoundMgr.Instance.PlayUIAudio(AcceptSound);
    }

    public void PlayReceiveTaskStory(uint taskId)
    {
        // The result says whether a story plays. Only then is the callback left to the story;
        // otherwise it is called here, so the quest goes on either way.
        _receiveTaskStoryPlaying = StoryControl.Instance.PlayReceiveTaskStory(taskId, () => ReceiveTaskStoryCallback(taskId));
        if (_receiveTaskStoryPlaying) MainView.Instance.CloseView();
        else ReceiveTaskStoryCallback(taskId);
    }

    public void ReceiveTaskStoryCallback(uint taskId)
    {
        _receiveTaskStoryPlaying = false;
        ShowMainView();
        // The order counts: a guide for the type is tried only if CheckStopAi has not stopped the
        // quest, and the search for the next step starts only if neither took over.
        if (!Quests.CheckStopAi(taskId, TriggerType.AcceptTask) && !ExplainType(taskId)) Quests.AutoFindTask(false);
    }

    /// <summary>The first quest of a type may come with a guide.</summary>
    static bool ExplainType(uint taskId)
    {
        if (BaseDataMgr.instance.GetSysTaskVo(taskId) is not { talk: not 1 } row) return false;
        uint type = (uint)row.type;
        // The quest type itself is the key of the setting, and its mere presence means that the
        // type has been explained.
        if (SystemSettingMode.Instance.AllSeting.ContainsKey(type)) return false;
        if (!GuideScriptManager.Instance.TriggerGuide(type, TriggerType.FirstTaskType)) return false;
        // Saved only once the guide has really started, so a type whose guide did not trigger is
        // tried again with its next quest.
        SystemSettingMode.Instance.SaveSystemSetting(type, Explained);
        return true;
    }

    public void ShowMainView() => MainView.Instance.OpenView();

    // ---- advanced

    void OnProgress(TaskTrackInfoMsg_6_5 reply)
    {
        var vo = Quests.GetTaskVoById(reply.taskId);
        // Whoever was stopped, or only defends herself, goes on with nothing but the story. The next lines end a defence.
        bool hasStopped = vo is { IsMain: false } && AppMap.Instance.me is { Defends: true } or { HasStopped: true };
        // Taken from the reply, because the quest's own data is not updated until further down.
        bool reached = reply.state == TaskVoFactory.GoalReached;
        if (vo is { IsZhiXian: false } && reached && MapParser.Instance.IsWildMap && TaskUtil.IsBeingDone(vo))
        {
            // Another may have been looked at meanwhile.
            if (AppMap.Instance.me?.TaskMonster != null) TaskUtil.m_CurrTask = vo;
            AppMap.Instance.me?.SetHalfAi(false);
        }
        // Forgets the quest noted by an earlier reply; only the last branch below notes one again.
        autoTaskId = 0;
        // Read before the update, so that a change in the number of talks can be seen afterwards:
        // from 1 to 2 counts as a move even though the goal is not reached.
        uint? talks = TaskUtil.m_CurrTask?.NpcTalkNum;
        Quests.UpdateTaskTrack(reply);
        TaskNavigator.Instance.UpdateNpcTaskEffect();
        if (MapParser.Instance.MapVo is not { } map || vo is not { IsZhiXian: false, SysTaskVo: { } row }) return;

        if (map.type is MapTypeConst.CITY_MAP or MapTypeConst.WILD_BOSS_MAP)
        {
            bool moved = TaskUtil.m_CurrTask is { } current && current.TaskId == vo.TaskId && (reached || current.NpcTalkNum != talks);
            // A reached goal does not lead on by itself for the first pet quest, nor for a main
            // quest without auto_com once the player has AutoTaskLvl. One level below that, the
            // main quest still goes on.
            bool waits = reached
                && (vo.TaskId == TaskModel.FirstPetTask || vo.IsMain && MeVo.instance.Level >= Quests.AutoTaskLvl && !row.auto_com);
            if (moved && !waits && !hasStopped && !TaskUtil.m_IsNoAutoTask) TaskUtil.AutoTask(vo.TaskId, true);
        }
        else if (row.auto_com && reached && map is { type: MapTypeConst.COPY_MAP, subtype: StoryDungeon })
            Quests.CommitTask(vo.TaskId, 0, 0);
        else autoTaskId = vo.TaskId;

        // Holds for one reply only, so it is cleared after the check above has used it.
        TaskUtil.m_IsNoAutoTask = false;
        Quests.CreatConvoy(vo);
        if (vo.IsMain && !MapParser.Instance.IsWildMap) MapMode.Instance.needAutoTask = true;
    }

    // ---- handed in

    void OnHandedIn(TaskCommitMsg_6_4 reply)
    {
        Quests.MainTaskId = reply.nextId;
        var vo = Quests.GetTaskVoById(reply.taskId);
        (taskvoTaskView, rewardpgoods) = (vo, reply.reward);
        if (vo == null)
        {
            // The result is not needed: for a quest missing from the list, only the end of a story
            // leads on from here. A main quest gets no reward window.
            StartFinishStory(reply.taskId);
            if (TypeOf(reply.taskId) is not TaskType.Main and var type) ShowTaskReward(reply.reward, type);
            return;
        }
        if (vo.Step is { Code: TaskAction.Npc } step) AppMap.Instance.GetNpcDisplay(step.Target)?.SetTaskInfo(false);
        Quests.UpdateTaskInfo(reply);
        Celebrate(vo, reply.reward);
        PlayFinishTaskStory(vo.TaskId);
        // This quest has no successor of its own kind to follow, so the main quest is taken up
        // explicitly.
        if (vo.TaskId != BeforeMainTask) return;
        TaskNavigator.Instance.ResetTaskKey();
        TaskNavigator.Instance.AutoDoMainTask(false);
    }

    void Celebrate(TaskVo vo, List<PGoodsSimple> reward)
    {
        if (vo.IsMain)
        {
            TaskNavigator.Instance.UpdateNpcTaskEffect();
            Quests.UpdateSkillOpen(vo.TaskId);
            ChapterMode.Instance.needUpdateChapter = true;
            return;
        }
        bool forGuild = vo.type == TaskType.Guild || vo.IsGuideTask;
        // True at the last round, say 10 accepted of 10; the guild windows have then served their
        // purpose and are closed.
        if (vo.IsGuideTask && Quests.CountOf(TaskType.Guild1) is { } rounds && rounds.accept == rounds.total)
        {
            MessageManager.Show(Word("TaskControl_500"));
            if (GuildTaskSubmitView.Instance.IsOpened) GuildTaskSubmitView.Instance.CloseView();
            if (GuildTaskShowView.Instance.IsOpened) GuildTaskShowView.Instance.CloseView();
        }
        // Closes windows before the reward is shown, so that the reward window is not closed with
        // them.
        if (!forGuild && vo.SubType == TaskSubType.zs) ViewManager.CloseAllView();
        if (forGuild || Quests.IsChapterTask(vo.TaskId)) ShowTaskReward(reward, vo.type);
    }

    public void PlayFinishTaskStory(uint taskId)
    {
        if (!StartFinishStory(taskId)) GoOnAfter(taskId);
    }

    bool StartFinishStory(uint taskId)
    {
        bool plays = StoryControl.Instance.PlayFinishTaskStory(taskId, () => FinishTaskStoryCallback(taskId));
        // Adds to the flag instead of assigning it, so that a quest without a story does not clear
        // the flag of a story still playing.
        _finishTaskStoryPlaying |= plays;
        return plays;
    }

    public void FinishTaskStoryCallback(uint taskId)
    {
        // The first callback clears the flag, and a further one finds it cleared and does nothing.
        if (!_finishTaskStoryPlaying) return;
        _finishTaskStoryPlaying = false;
        ShowMainView();
        GoOnAfter(taskId);
    }

    static void GoOnAfter(uint taskId)
    {
        if (!Quests.CheckStopAi(taskId, TriggerType.FinishTask)) Quests.AutoFindTask(false);
    }

    // ---- the reward

    public void ShowTaskReward(List<PGoodsSimple> reward, TaskType type)
    {
        // An empty reward goes on at once. Otherwise the timer starts only if the window's method
        // returns true; while a guide is shown, no window opens and no timer starts.
        if (reward.Count == 0) FinishTaskAfter();
        else if (!GuideModel.Instance.IsShowGuide && (type == TaskType.Exp ? ShowExperience(reward) : ShowGoods(reward, type)))
            Platform.Timers.After(RewardSeconds, FinishTaskAfter, Main.Session);
    }

    /// <returns>Whether what follows comes by the clock.</returns>
    static bool ShowExperience(List<PGoodsSimple> reward)
    {
        // Several entries of experience are added up: 200 and 300 are shown as 500. Other goods
        // are left out.
        ulong sum = reward.Where(goods => goods.id == TaskRewards.Experience).Aggregate(0ul, (all, goods) => all + goods.count);
        if (sum > 0) addExpView.Instance.OpenView(sum, Quests.LastMeExp, MeVo.instance.Level, static () => Quests.AutoFindTask(true), false);
        return sum > 0;
    }

    /// <returns>Whether what follows comes by the clock.</returns>
    bool ShowGoods(List<PGoodsSimple> reward, TaskType type)
    {
        var window = CommonNewItemsAlertView.Instance;
        if (BaseDataMgr.instance.GetDataById<SysDailyTaskVo>((int)type) != null)
        {
            string name = TaskUtil.GetTaskTypeDesc(type, true, false);
            window.setTitle($"{name}\n\n{Word("TaskControl_200", name)}");
        }
        window.addPGoodsList(reward);
        window.addComplete();
        var guides = GuideScriptManager.Instance;
        // Level 50 itself still gets the guide. In that one case the window's callback leads on in
        // place of the timer, and the flag keeps it from happening twice.
        if (type != TaskType.Map || MeVo.instance.Level > TreasureMapGuideLevel || guides.GetGuideFlag(TreasureMapGuide)) return true;
        window.CallBack = GuideCangBaoTu;
        guides.SetGuideFlag(TreasureMapGuide, true);
        return false;
    }

    public void GuideCangBaoTu() => FinishTaskAfter();

    public void FinishTaskAfter()
    {
        Quests.AccpetNext();
        if (DrawData is not { } cards) return;
        // Cleared before the window is queued, so a second call does not queue the same draw; the
        // local variable keeps the cards for the delayed opening.
        DrawData = null;
        // The last reward is read first.
        Unasked.InTurn(Kind.Title, () => TaskDrawView.Instance.OpenView(cards, false));
    }

    // ---- for scripts

    public void LevelUp() { }
    public void EnterCityAutoTask() { }

    public void FinishEffectPlayedCallback()
    {
        IsFinishEfffectPlaying = false;
        if (!hasLevelUp) return;
        // Reset before LevelUp, so that one waiting level is handled once.
        hasLevelUp = false;
        LevelUp();
    }

    /// <summary>
    /// Shows three fixed prizes and leaves DrawData untouched.
    /// </summary>
    public void TestDrawAward() => TaskDrawView.Instance.OpenView(
        new() { type = 2, list = [new() { id = 100001, count = 3 }, new() { id = 100002, count = 5 }, new() { id = 100003, count = 2 }] },
            true);
}
