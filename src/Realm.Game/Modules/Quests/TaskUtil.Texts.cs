/*
 * Builds the text that tells the player what a quest wants now. GetTaskDescribe takes the row's
 * own text, a line for a finished quest, or a target line chosen by the code of the quest's Step.
 * On the way it writes NpcTalkNum, ItemId and monsterIndex into the quest, so a call changes state
 * even when the text is thrown away. The remaining methods name quest types and choose an NPC's
 * words by the player's job.
 */
namespace Realm.Game.Modules.Quests;

// The line that says what a quest asks for now, and the names of the types.
public static partial class TaskUtil
{
    /// <summary>Whom or where to find, and what is still missing.</summary>
    public const string Green = "[00ff00]", Red = "[ff0000]", Crimson = "[fe0000]";

    /// <summary>Words of the language table and of the rows stand side by side with one blank.</summary>
    public static string Join(string first, string second) => $"{first.TrimEnd()} {second.TrimStart()}".Trim();

    /// <summary>
    /// A null text gives nothing at all, not even colour marks, so an unknown NPC or map just drops
    /// out of the line. The leading blank parts it from the words before it, and Join trims it
    /// where it is not wanted.
    /// </summary>
    static string Paint(string color, string? text) => text == null ? "" : $" {color}{text}[-]";
    /// <summary>
    /// The name is put into a longer string before painting, so an unknown name still leaves the
    /// count: 3 of 10 reads " (3/10)" in red.
    /// </summary>
    static string Counted(string? name, TaskVo vo, long goal) => Paint(Red, $"{name} ({vo.Num}/{goal})");

    static string? NpcName(uint id) => BaseDataMgr.instance.GetNpcVoById(id)?.name;
    static string? MapName(uint id) => BaseDataMgr.instance.GetMapVo(id)?.name;
    static string GoodsName(uint id) => GoodsConst.GetItemName(id, false);
    /// <summary>
    /// The loot row is looked up by the quest's own id, not by an id of goods.
    /// </summary>
    static string? LootName(TaskVo vo) => BaseDataMgr.instance.GetDataById<SysKillerCollectionVo>(vo.TaskId)?.goods_name;

    /// <summary>The NPC whom the quest sends the player to challenge.</summary>
    public static uint RivalOf(TaskVo vo) => uint.TryParse(vo.SysTaskVo?.npcMid, out uint id) ? id : 0;

    /// <summary>
    /// The list may be shorter than expected; callers match its length or take a default instead of
    /// indexing it.
    /// </summary>
    public static int[] Requirement(TaskVo vo) => StringUtils.GetArrayStringToInt(vo.SysTaskVo?.req ?? "");

    /// <summary>
    /// The first state that holds decides. A quest without a row, or in none of these states, has
    /// an empty prefix.
    /// </summary>
    public static string GetTracePrefix(TaskVo? taskVo) => taskVo switch
    {
        { SysTaskVo: { } row, IsOffered: true } => row.accept_text,
        { SysTaskVo: { } row, IsReady: true } => row.com_text,
        { SysTaskVo: { } row, IsUnderWay: true } => row.uncom_text,
        _ => "",
    };

    /// <summary>Also settles what is gathered and which monster is hunted: a click goes where the line says.</summary>
    public static string GetTaskDescribe(TaskVo taskVo, string? Color_format_prefix = null, string? Color_format_TaskDescribe = null)
    {
        if (taskVo.SysTaskVo is not { } row) return "";
        string prefix = GetTracePrefix(taskVo);
        bool accepted = taskVo.Statu == TaskStatu.StatuAccepted;
        // An accepted convoy never reaches the target line. This is the one place where the colour
        // format is used; without one the text passes through "{0}" unchanged.
        if (accepted && taskVo.SubType == TaskSubType.convoy)
            return taskVo.type == TaskType.Week ? row.accept_text : StringUtils.Fill(Color_format_prefix ?? "{0}", row.com_text);
        // Needs at least two numbers: with 5 as the second, the line ends in "×5". A shorter
        // requirement falls through to the cases below.
        if (accepted && taskVo is { type: TaskType.Guild, SubType: TaskSubType.gm } && Requirement(taskVo) is [var goods, var count, ..])
            return Join(prefix, $"{GoodsConst.GetItemName((uint)goods, true)} ×{count}");

        // Talks with several NPCs pass by both the finished line and the side quest line, and
        // always end at the target line at the bottom.
        if (taskVo.SubType == TaskSubType.npc)
        {
            // The count of talks goes back to 0 before Step is read below.
            if (taskVo.IsReady) taskVo.NpcTalkNum = 0;
        }
        else if (taskVo.Statu == TaskStatu.StatuFinished && GetFinishedDescribe(taskVo, prefix) is { } finished) return finished;
        else if (taskVo is { IsZhiXian: true, type: not TaskType.ZhiXian10 })
        {
            // Its line has no target, but it must still know what it gathers.
            GetTargetDescribe(taskVo.Step, taskVo);
            // A talk is not done before it has begun.
            return taskVo.CanCommit && taskVo.SubType != 0 ? Join(row.uncom_text, Word("TaskUtil_3500")) : row.uncom_text;
        }
        // For these two codes the target text stands alone and the row's prefix is left out. A
        // code without a target text leaves the prefix alone.
        var items = taskVo.Step;
        return Join(items.Code is TaskAction.FBT or TaskAction.Draw ? "" : prefix, GetTargetDescribe(items, taskVo));
    }

    /// <summary>
    /// Null means that there is no special line, and the caller goes on with its next case. The
    /// monster type is tested before any subtype, so it wins over all of them. The caller has
    /// already made sure that the row exists.
    /// </summary>
    static string? GetFinishedDescribe(TaskVo vo, string prefix) => vo.SubType switch
    {
        _ when vo.type == TaskType.Monster => Join(prefix, Word("TaskUtil_600", vo.SysTaskVo!.name)),
        TaskSubType.zs => Join(prefix, Word("TaskUtil_600", GoodsName(vo.Step.Number(1)))),
        TaskSubType.cj => Word("TaskUtil_1500"),
        TaskSubType.sh => Join(prefix, Word("TaskUtil_1600")),
        TaskSubType.sr => Word("TaskUtil_1700"),
        TaskSubType.tznpc => Join(prefix, Word("TaskUtil_1800", NpcName(RivalOf(vo)))),
        TaskSubType.killCollect => Join(prefix, Word("TaskUtil_3700", LootName(vo))),
        _ => null,
    };

    /// <summary>
    /// The arms for Collect and for monsters also write to the quest, which is why side quests call
    /// this and drop the text.
    /// </summary>
    static string GetTargetDescribe(QuestTrace items, TaskVo vo) => items.Code switch
    {
        TaskAction.Collect => GetCollectionTaskDescribe(items, vo),
        TaskAction.Npc or TaskAction.Fly_To_Npc => GetFindNpcTaskDescribe(items),
        TaskAction.TzNpc => GetTzNpcTaskDescribe(NpcName(RivalOf(vo))),
        TaskAction.Protect => GetProtectTaskDescribe(items),
        TaskAction.FB => GetFindCopyTaskDescribe(items),
        TaskAction.FBT => GetFindCopyTaskDescribe2(items),
        TaskAction.MapEnter or TaskAction.ChangeMap => GetMapEnterTaskDescribe(items),
        TaskAction.Flower_Give => GetFindFlowerzsTaskDescribe(items),
        TaskAction.Flower_Recive => GetFindFlowersdTaskDescribe(items, vo),
        TaskAction.Item => GetFindGoodsTaskDescribe(items, vo),
        TaskAction.HouDong => GetFindActivityTaskDescribe(items, vo),
        TaskAction.Mall_Limit => Word("TaskUtil_1900"),
        TaskAction.Draw => Word("TaskUtil_2000"),
        TaskAction.FB_Normal => GetFindFbTaskDescribe(items, vo),
        TaskAction.MONSTER or TaskAction.Fly_To_MONSTER => ChooseMonster(items, vo),
        _ => "",
    };

    // ---- targets

    public static string GetCollectionTaskDescribe(QuestTrace items, TaskVo vo)
    {
        // The id gathered is kept on the quest as well as named in the line.
        vo.ItemId = (int)items.Target;
        return Word("TaskUtil_2500", BaseDataMgr.instance.GetDataById<SysTrapVo>(items.Target)?.name, vo.Num, vo.Sum);
    }

    public static string GetFindNpcTaskDescribe(QuestTrace items) => Paint(Green, NpcName(items.Target));
    public static string GetTzNpcTaskDescribe(string? name) => Paint(Green, name);
    public static string GetProtectTaskDescribe(QuestTrace items) => Paint(Crimson, NpcName(items.Number(1)));
    /// <summary>
    /// If the map is unknown, only the leading words remain.
    /// </summary>
    public static string GetFindCopyTaskDescribe(QuestTrace items) => Word("TaskUtil_200") + GetMapEnterTaskDescribe(items);
    public static string GetFindCopyTaskDescribe2(QuestTrace items) => GetFindCopyTaskDescribe(items);
    public static string GetMapEnterTaskDescribe(QuestTrace items) => Paint(Green, MapName(items.Map));
    public static string GetFindFlowerzsTaskDescribe(QuestTrace items) => Paint(Crimson, GoodsName(items.Number(1)));

    public static string GetFindFlowersdTaskDescribe(QuestTrace items, TaskVo vo) =>
        vo.CanCommit ? Word("TaskUtil_400", GoodsName(items.Number(1))) : GetFindFlowerzsTaskDescribe(items);

    /// <summary>
    /// A finished quest shows its goal as reached: for a goal of 5 both numbers are 5, whatever Num
    /// says.
    /// </summary>
    public static string GetFindGoodsTaskDescribe(QuestTrace items, TaskVo vo) =>
        Word("TaskUtil_700", GoodsName(GoodsOf(items)), vo.Statu == TaskStatu.StatuFinished ? items.Number(2) : vo.Num, items.Number(2));

    public static string GetFindActivityTaskDescribe(QuestTrace items, TaskVo vo) =>
        Counted(BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(items.Number(1))?.name, vo, vo.Sum);

    /// <summary>
    /// The second part of the step, "0", "1" or "2", picks the word that is filled in; anything
    /// else fills in nothing. The main quest keeps the second sentence even when it can be handed
    /// in.
    /// </summary>
    public static string GetFindFbTaskDescribe(QuestTrace items, TaskVo vo) =>
        Word(!vo.IsMain && vo.CanCommit ? "TaskUtil_1300" : "TaskUtil_1400",
        items[1] switch { "0" => Word("TaskUtil_1000"), "1" => Word("TaskUtil_1100"), "2" => Word("TaskUtil_1200"), _ => "" });

    public static string GetChangeTaskDescribe(QuestTrace items) =>
        NpcName(items.Number(3)) is { } name ? Word("TaskUtil_100") + Paint(Green, name) : "";

    public static string getSilkRoadDesc(TaskVo taskVo, string? Color_format_TaskDescribe) => Word("TaskUtil_2100", taskVo.Num, taskVo.Sum);

    // ---- hunts

    static string ChooseMonster(QuestTrace items, TaskVo vo)
    {
        // With several monsters in the step, each call draws again and may name another one. The
        // index is stored first and the line is built from it, so the two agree.
        vo.monsterIndex = SelectRandomMonsterIndex(items);
        // Only a requirement of two or more numbers sets the item; otherwise ItemId stays as it
        // was.
        if (Requirement(vo) is [var wanted, _, ..]) vo.ItemId = wanted;
        return GetKillMonstTaskDescribe(CreateNewItemByMonsterIndex(items, vo.monsterIndex), vo);
    }

    /// <summary>
    /// With one monster or none the index is 0 and nothing is drawn.
    /// </summary>
    public static int SelectRandomMonsterIndex(QuestTrace item) => item.MonsterCount < 2 ? 0 : Platform.Random.Next(item.MonsterCount);
    public static QuestTrace CreateNewItemByMonsterIndex(QuestTrace item, int monsterIndex) => item.Monster(monsterIndex);

    /// <summary>
    /// The goal of a plain hunt comes from its stage. With kills [[7,10],[8,20]] and one round done
    /// today, the daily hunt takes stage 1 and needs 20; after two rounds there is no such stage
    /// and vo.Sum is used. Other types read stage 0.
    /// </summary>
    public static string GetKillMonstTaskDescribe(QuestTrace items, TaskVo vo) => vo.SubType switch
    {
        TaskSubType.killCollect => Counted(LootName(vo), vo, vo.Sum),
        TaskSubType.gm => Counted(GoodsName((uint)Requirement(vo).FirstOrDefault()), vo, vo.Sum),
        _ => Counted(BaseDataMgr.instance.getSysMonsterVo(items.Target)?.name, vo,
            Kills(vo).ElementAtOrDefault(GetActivityTaskCount(vo)) is [_, var needed, ..] ? needed : vo.Sum),
    };

    /// <summary>[monster, count] for each stage.</summary>
    public static int[][] Kills(TaskVo vo) => StringUtils.GetArrayStringToInt2(vo.SysTaskVo?.kill_monster ?? "");

    /// <summary>The daily hunt has a stage for each time that it was done today.</summary>
    public static int GetActivityTaskCount(TaskVo task) => task is { type: TaskType.Monster, SysDailyTask: not null }
        ? ExperienceMode.Instance.Infos.GetValueOrDefault(TaskModel.TypeFunctions + (uint)TaskType.Monster)?.count ?? 0 : 0;

    // ---- types

    public static string GetTaskTypeDesc(TaskType type, bool AddSuffix, bool addDesc)
    {
        // The side quest test comes after the named types and ranges, so those win. A type that no
        // arm takes has no key and yields only the suffix, if one is asked for.
        string? key = type switch
        {
            TaskType.Main => "TaskUtil_2600",
            TaskType.Week => addDesc ? "TaskUtil_2700" : "TaskUtil_4100",
            TaskType.Guild or (>= TaskType.Guild1 and <= TaskType.Guild3) => addDesc ? "TaskUtil_2800" : "TaskUtil_4200",
            TaskType.Map => addDesc ? "TaskUtil_2900" : "TaskUtil_4300",
            TaskType.Practice => "TaskUtil_3000",
            TaskType.Exp => addDesc ? "TaskUtil_3100" : "TaskUtil_4400",
            TaskType.Reward => addDesc ? "TaskUtil_3200" : "TaskUtil_4500",
            TaskType.Monster => "TaskUtil_4000",
            >= TaskType.Experience and <= TaskType.Experience5 => addDesc ? "TaskUtil_4900" : "TaskUtil_5000",
            _ when TaskVo.CheckIsZhiXian(type) => addDesc ? "TaskUtil_3600" : "TaskUtil_4700",
            _ => null,
        };
        return Join(key == null ? "" : Word(key), AddSuffix ? Word("TaskUtil_3400") : "");
    }

    /// <summary>Quests that tell a story go by their names, the others by type and round.</summary>
    public static string GetTaskTypeDesc(TaskVo vo, bool AddSuffix, bool addDesc)
    {
        // These quests must have a row, since the name is read from it without a test.
        if (vo.IsMain || vo.type == TaskType.Monster || vo.IsZhiXian || TaskModel.Instance.IsChapterTask((uint)vo.type))
            return vo.SysTaskVo!.name;
        // The round is capped at the total: 11 accepted of 10 shows as 10/10. Without round info
        // only the type is shown.
        return Join(GetTaskTypeDesc(vo.type, AddSuffix, addDesc),
            vo.taskCountInfo is { } rounds ? $"{Red}({Math.Min(rounds.accept, rounds.total)}/{rounds.total})"
            : "");
    }

    // ---- what NPCs say

    public static string GetNpcTalkAccept(SysTask? task) =>
        task == null ? "" : ForJob(task.talk_accept_1, task.talk_accept_2, task.talk_accept_3);
    public static string GetNpcTalkComplete(SysTask? task) => task == null ? "" : ForJob(task.talk_com_1, task.talk_com_2, task.talk_com_3);

    /// <summary>
    /// If the second or third text is blank or "0", every job hears the first. Otherwise the job
    /// picks its own, and a job outside 1 to 3 gets nothing.
    /// </summary>
    static string ForJob(string first, string second, string third) =>
        second is "" or "0" || third is "" or "0" ? first : MeVo.instance.job switch { 1 => first, 2 => second, 3 => third, _ => "" };
}
