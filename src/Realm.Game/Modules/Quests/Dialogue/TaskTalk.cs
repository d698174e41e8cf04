namespace Realm.Game.Modules.Quests.Dialogue;

/// <summary>One line of a conversation.</summary>
public readonly record struct TalkLine(bool IsNpc, string Words);

/// <summary>What is said about a quest, and what comes of it.</summary>
public static class TaskTalk
{
    /// <summary>The talk for the state that a quest is in. Lines begin with "#n" for the NPC and "#p" for the player.</summary>
    public static string TextOf(TaskVo vo) => vo.SysTaskVo is not { } row ? ""
        : vo.IsOffered ? TaskUtil.GetNpcTalkAccept(row)
        : vo is { Statu: TaskStatu.StatuFinished, IsMain: true } ? ""
        : vo.IsReady ? TaskUtil.GetNpcTalkComplete(row)
        : vo.SubType == TaskSubType.npc ? row.talk_mid.Split('|').ElementAtOrDefault((int)vo.NpcTalkNum) ?? ""
        : row.talk_uncom;

    public static List<TalkLine> Lines(string text) =>
        [.. text.Split('#', StringSplitOptions.RemoveEmptyEntries).Select(part => new TalkLine(part[0] == 'n', part[1..]))];

    /// <summary>The NPC's share of a talk as one text, for windows that show no conversation.</summary>
    public static string Told(string text, string? npcName) =>
        StoryConst.ConvertTalkString(string.Join(' ', Lines(text).Where(line => line.IsNpc).Select(line => line.Words)), npcName);

    /// <summary>The talk is over: accepts the quest, hands it in or reports the visit.</summary>
    /// <param name="reportsTalk">Whether the server counts this visit while the quest is under way.</param>
    public static void Conclude(TaskVo vo, bool reportsTalk)
    {
        var quests = TaskModel.Instance;
        uint npc = NpcDialogModel.Instance.CurrentNpcId;
        if (vo.Statu == TaskStatu.StatuFinished)
        {
            if (!vo.IsMain) quests.CommitTask(vo.TaskId, vo.TargetNpcId, 0);
        }
        else if (vo.IsUnderWay)
        {
            if (reportsTalk) quests.RequestNPCtalk(vo.TaskId, vo.TargetNpcId);
            else MessageManager.Show(Word("NpcDialogView.NotFinished"));
        }
        else
        {
            if (vo.IsOffered) quests.AccetpTask(vo.TaskId, npc, waits: true);
            else quests.CommitTask(vo.TaskId, npc, 0, waits: true);
        }
    }
}
