/*
 * Takes the server's answers about quests and passes them on to the models, the views and the
 * guild chat. NetListener binds command numbers to handlers; a handler reads its message, stops on
 * a refused code where it checks one, and leaves the change itself to TaskModel. Quests of a job
 * change take another path: accept, hand-in and progress are sorted by the type in the quest's
 * table row and go to ChangeJobTaskModel. That type can only be read from an existing row, so
 * IsKnown has to be asked before TypeOf.
 */
namespace Realm.Game.Modules.Quests;

/// <summary>Server traffic of the quests. The requests that windows make stand in <see cref="TaskModel"/>.</summary>
public sealed partial class TaskControl : BaseControl<TaskControl>
{
    /// <summary>The refusal of a quest that was handed in twice. Nobody needs to be told.</summary>
    const ushort AlreadyHandedIn = 619;

    /// <summary>Cards that wait until the reward of their quest has been shown.</summary>
    public TaskDrawRewardMsg_6_20? DrawData;

    static TaskModel Quests => TaskModel.Instance;
    static ChangeJobTaskModel JobChange => ChangeJobTaskModel.Instance;

    /// <summary>
    /// A handler is reached through its line here and reads the data as one fixed message type, so
    /// a number and its handler have to stay paired.
    /// </summary>
    public override void NetListener()
    {
        AppNet.main.addCMD(CMD.CMD_6_1, Fun_6_1);
        AppNet.main.addCMD(CMD.CMD_6_2, Fun_6_2);
        AppNet.main.addCMD(CMD.CMD_6_3, Fun_6_3);
        AppNet.main.addCMD(CMD.CMD_6_4, Fun_6_4);
        AppNet.main.addCMD(CMD.CMD_6_5, Fun_6_5);
        AppNet.main.addCMD(CMD.CMD_6_6, Fun_6_6);
        AppNet.main.addCMD(CMD.CMD_6_8, Fun_6_8);
        AppNet.main.addCMD(CMD.CMD_6_9, Fun_6_9);
        AppNet.main.addCMD(CMD.CMD_6_10, Fun_6_10);
        AppNet.main.addCMD(CMD.CMD_6_20, Fun_6_20);
        AppNet.main.addCMD(CMD.CMD_6_21, Fun_6_21);
        AppNet.main.addCMD(CMD.CMD_6_22, Fun_6_22);
        AppNet.main.addCMD(CMD.CMD_6_23, Fun_6_23);
        AppNet.main.addCMD(CMD.CMD_6_24, Fun_6_24);
        AppNet.main.addCMD(CMD.CMD_6_25, Fun_6_25);
        AppNet.main.addCMD(CMD.CMD_6_26, Fun_6_26);
        AppNet.main.addCMD(CMD.CMD_6_28, Fun_6_28);
        AppNet.main.addCMD(CMD.CMD_6_29, Fun_6_29);
        AppNet.main.addCMD(CMD.CMD_6_30, Fun_6_30);
        AppNet.main.addCMD(CMD.CMD_6_31, Fun_6_31);
        AppNet.main.addCMD(CMD.CMD_6_32, Fun_6_32);
        AppNet.main.addCMD(CMD.CMD_6_33, Fun_6_33);
        AppNet.main.addCMD(CMD.CMD_6_34, Fun_6_34);
    }

    // ---- requests

    public void Request_6_31(byte id) => Send(Module_6.write_6_31(id));
    /// <summary>
    /// The answer comes as 6/32 and fills DoneDic, on which IsDoneTask rests.
    /// </summary>
    public void RequestDoneTaskList() => Send(Module_6.write_6_32());

    // ---- answers

    static TaskType TypeOf(uint taskId) => (TaskType)BaseDataMgr.instance.GetSysTaskVo(taskId)!.type;

    void Fun_6_1(INetData data)
    {
        var reply = data.Read<TaskInfoMsg_6_1>();
        if (!Accepted(reply.code)) return;
        Quests.UpdateTaskInfo(reply);
        TaskNavigator.Instance.UpdateNpcTaskEffect();
        // Keeps the server's number as it came: a nextId of 0 stays 0 here, while UpdateTaskInfo
        // has turned it into LastMainTaskId (110000) for NextMainTaskId.
        Quests.MainTaskId = reply.nextId;
        MainView.Instance.InitTaskInfo();
    }

    void Fun_6_2(INetData data)
    {
        var reply = data.Read<TaskAcceptMsg_6_2>();
        if (!Accepted(reply.code) || !TaskModel.IsKnown(reply.taskId)) return;
        // TypeOf reads the row without a null test; the IsKnown test above is what keeps an id
        // that the table lacks from throwing here.
        var type = TypeOf(reply.taskId);
        // Quests of a job change are kept out of TaskModel.TaskList, which has a single place for
        // each type. For the second change a new TaskVo is built from id and state alone.
        if (JobChange.IsTrial(type)) JobChange.UpdateTaskAcc(reply);
        else if (JobChange.isSecondeChangeJobTask(type)) JobChange.UpdateSecondTask(TaskVoFactory.CreateTaskVo(reply.taskId, reply.state));
        else OnAccepted(reply);
    }

    void Fun_6_3(INetData data)
    {
        var reply = data.Read<TaskGiveUpMsg_6_3>();
        if (!Accepted(reply.code) || !TaskModel.IsKnown(reply.taskId)) return;
        TaskNavigator.Instance.showZhiXianTime(null, null, true);
        Quests.UpdataTaskInfo(reply);
    }

    void Fun_6_4(INetData data)
    {
        var reply = data.Read<TaskCommitMsg_6_4>();
        // The order of the tests matters: code 619 ends the method before Accepted sees it, and
        // the id is looked up only once the code has passed.
        if (reply.code == AlreadyHandedIn || !Accepted(reply.code) || !TaskModel.IsKnown(reply.taskId)) return;
        if (JobChange.IsTrial(TypeOf(reply.taskId))) JobChange.UpdateTaskCommit(reply.taskId);
        else OnHandedIn(reply);
    }

    void Fun_6_5(INetData data)
    {
        var reply = data.Read<TaskTrackInfoMsg_6_5>();
        // No code is checked for progress. An unknown id is dropped here, before its type decides
        // which model gets the steps.
        if (!TaskModel.IsKnown(reply.taskId)) return;
        var type = TypeOf(reply.taskId);
        if (JobChange.IsTrial(type)) JobChange.UpdateTaskTrace(reply);
        else if (type == TaskType.ChangeJob2BossTask) JobChange.UpdateSecondTaskTrace(reply);
        else OnProgress(reply);
    }

    void Fun_6_6(INetData data) => Quests.UpdateCanTakeList(data.Read<TaskVisibleMsg_6_6>());

    void Fun_6_8(INetData data)
    {
        var reply = data.Read<TaskFinishMsg_6_8>();
        if (!Accepted(reply.code)) return;
        // The model goes first: it may put the next quest into nextTaskIds, and that list is meant
        // to be read once the reward has been shown.
        Quests.OnQuicklyFinishTask(reply);
        ShowTaskReward(reply.reward, (TaskType)reply.taskType);
    }

    void Fun_6_9(INetData data) => Quests.UpdateTaskLoopInfo(data.Read<TaskTaskCountMsg_6_9>().list);
    /// <summary>
    /// Only the code matters here; an accepted talk changes nothing in the model.
    /// </summary>
    void Fun_6_10(INetData data) => Accepted(data.Read<TaskNpcTalkMsg_6_10>().code);

    [Unregistered("the counts come with 6/9")]
    void Fun_6_12(INetData data) => data.Read<TaskUpdateCountMsg_6_12>();

    /// <summary>
    /// Kept without being shown. A second message before the first was used replaces it.
    /// </summary>
    void Fun_6_20(INetData data) => DrawData = data.Read<TaskDrawRewardMsg_6_20>();

    void Fun_6_21(INetData data)
    {
        // Only a refusal is passed on, so that a view can react to the card that gave nothing;
        // success raises no event here.
        if (!Accepted(data.Read<TaskGetDrawRewardMsg_6_21>().code)) Quests.DataUpdate(TaskModel.UpdateDrawRefused);
    }

    void Fun_6_22(INetData data) => Accepted(data.Read<TaskEnterTaskDungeonMsg_6_22>().code);

    // Somebody of the guild asks for help with a fight.
    void Fun_6_23(INetData data)
    {
        var call = data.Read<TaskTaskDungeonForHelpMsg_6_23>();
        if (!Accepted(call.code)) return;
        // An NPC without a row gives a null name, and the call for help still goes out. The chat
        // line carries the caller's name, level and job, not those of the player who reads it.
        string text = Word("TaskControl_100", call.roleId, call.taskId, BaseDataMgr.instance.GetNpcVoById(call.npcId)?.name,
            ChatConstant.ToField(call.name));
        ChatMode.Instance.AddMsg(call.roleId, call.name, call.turnLvl, call.sex, call.job, call.lvl, call.vip, text, ChatType.Guild);
    }

    void Fun_6_24(INetData data)
    {
        var reply = data.Read<TaskRefreshStarMsg_6_24>();
        if (Accepted(reply.code)) Quests.UpdateTaskStar(reply);
    }

    void Fun_6_25(INetData data) => Quests.UpdateTaskTimes(data.Read<TaskFreeRefreshTimesMsg_6_25>());

    void Fun_6_26(INetData data)
    {
        // Cleared before the code is looked at, so a refused action releases the quest as well.
        TaskUtil.lastSpecialTaskId = 0;
        Accepted(data.Read<TaskPlayActionMsg_6_26>().code);
    }

    void Fun_6_28(INetData data) => data.Read<TaskChapterMsg_6_28>();
    void Fun_6_29(INetData data) => Accepted(data.Read<TaskGetChapterRewardMsg_6_29>().code);
    void Fun_6_30(INetData data) => Quests.TrainId = data.Read<TaskFuncTrailerMsg_6_30>().id;

    void Fun_6_31(INetData data)
    {
        var reply = data.Read<TaskGetFuncTrailerRewardMsg_6_31>();
        // The reward moves the preview on to the next function; after a refusal TrainId stays and
        // the same preview remains.
        if (Accepted(reply.code)) Quests.TrainId = reply.nextId;
    }

    void Fun_6_32(INetData data) => Quests.UpdateDoneLeafTaskList(data.Read<TaskLeafDoneMsg_6_32>().list);
    /// <summary>
    /// Replaces the whole list of end times. TrapTime looks in it for the quest's trackId and
    /// counts down against the server's clock.
    /// </summary>
    void Fun_6_33(INetData data) => Quests.guildTrapsTime = data.Read<TaskCollectRefreshTimeMsg_6_33>().list;

    // Somebody of the guild has made something grow that all may gather.
    void Fun_6_34(INetData data)
    {
        var news = data.Read<TaskCollectGenMsg_6_34>();
        // The player who made it grow gets a message of their own in addition to the guild line,
        // which is added in either case.
        if (news.roleId == MeVo.instance.Id) MessageManager.Show(Word("TaskControl_300"));
        string text = Word("TaskControl_400", news.x, news.y, BaseDataMgr.instance.GetDataById<SysTrapVo>(news.trapId)?.name);
        ChatMode.Instance.AddMsg(news.roleId, news.name, news.turnLvl, news.sex, news.job, news.lvl, news.vip, text, ChatType.Guild,
            senderCustomIcon: news.customIcon);
    }
}
