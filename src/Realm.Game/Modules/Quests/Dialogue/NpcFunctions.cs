/*
 * Reads the functions from an NPC's row and opens them in one of two ways. NpcDialogView calls
 * OpenFirst with the first function when the NPC has no quest to talk about, and closes itself on
 * true. NpcFunctionView calls Open for a pressed button. OpenFirst deals with functions that have
 * conditions and with rows that name a map, and leaves the rest to Open.
 */
namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>What NPCs offer besides quests.</summary>
public static class NpcFunctions
{
    public const int GuildRobber = 138, Wedding = 110;

    const int GuildRobberBoss = 173, Banquet = 206, FirstJobTrial = 659, LastJobTrial = 662;
    const uint BanquetMap = 19001;
    // Kinds of functions whose row names a map.
    const int Travel = 2, TeamDungeon = 3;

    public static int[] Of(SysNpcVo? npc) => StringUtils.GetStringToInt(npc?.function);

    /// <summary>Opens a function for one who has walked up to the NPC. False leaves the NPC something to say.</summary>
    public static bool OpenFirst(int function, uint npcId)
    {
        var row = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(function);
        switch (function)
        {
            case >= FirstJobTrial and <= LastJobTrial:
                if (TeamMode.Instance.IsTeamNull()) ChangeJob2TipView.Instance.OpenView((uint)(row?.jump_id ?? 0), 0);
                else if (TeamMode.Instance.IsLeader()) ChangeJobTaskEnterView.Instance.OpenView();
                else MessageManager.Show(Word("NpcDialogView_200"));
                return false;
            case Function.ExpQuest:
                if (TaskModel.Instance.GetTaskVoByType(TaskType.Exp) != null) UIGuideConst.openByUIGuideID2(function);
                return false;
            // With such a quest this case does not match, and the function is opened after the
            // switch.
            case Function.GuildTaskSubmit when TaskModel.Instance.GetTaskVoByType(TaskType.Guild1) == null:
                return false;
            // Without a quest against this NPC nothing opens, yet true still closes the
            // conversation.
            case Function.FightNpc or Function.FightNpcWithHelp when Challenge(npcId) == null:
                return true;
        }
        if (function != Banquet) ViewManager.CloseAllView();
        if (row?.type == TeamDungeon) TeamConfirmControl.Instance.SendConfirmMsg((uint)row.jump_id, 1);
        else if (row?.type == Travel) TaskUtil.ChangeMap((uint)row.jump_id);
        else Open(function, npcId);
        return true;
    }

    /// <summary>
    /// A fight needs a quest against this NPC, which is passed along; without one nothing happens.
    /// </summary>
    public static void Open(int function, uint npcId)
    {
        if (function is GuildRobber or GuildRobberBoss) GuildRobberView.Instance.OpenView();
        else if (function == Banquet) TaskUtil.ChangeMap(BanquetMap);
        else if (function is not (Function.FightNpc or Function.FightNpcWithHelp)) UIGuideConst.openByUIGuideID2(function);
        else if (Challenge(npcId) is { } quest) UIGuideConst.openByUIGuideID2(function, quest);
    }

    /// <summary>
    /// The first quest whose rival is this NPC, or null.
    /// </summary>
    static TaskVo? Challenge(uint npcId) => TaskModel.Instance.GetDoingTaskTZNPC().Find(vo => TaskUtil.RivalOf(vo) == npcId);
}
