/*
 * Keeps one quest with its conditions, talks and rewards, and decides when it is met. The
 * constructor turns the target text into TaskCondition objects; execute feeds them an event,
 * update overwrites their progress, and FinishIfMet then marks a met quest as finished and calls
 * the callback of TaskExecute.instance. state steers the rest: which NPC the quest belongs to at
 * the moment, and what that NPC has to say.
 */
using static Realm.Game.Modules.Quests.Apart.TaskConst;

namespace Realm.Game.Modules.Quests.Apart;

/// <summary>A quest whose conditions the client counts by itself.</summary>
public sealed class Task
{
    /// <summary>A line of a talk begins with its brace, a digit and a comma.</summary>
    const int LineHead = 3;

    public int count;
    readonly List<TaskCondition> vector = [];
    List<string>? acceptBeforeSayList, acceptAfterSayList, finishSayList;
    string formatReward = "";

    public Task(string taskId, int state, string? target)
    {
        (this.taskId, this.state) = (taskId, state);
        parserTarget(target);
    }

    public string taskId { get; set; }
    public int taskType { get; set; }
    public string? taskName { get; set; }
    public int state { get; set; }
    public string? tip { get; set; }
    public string? startNpc { get; set; }
    public string? endNpc { get; set; }
    public string? startTalk1 { get; set; }
    public string? startTalk2 { get; set; }
    public string? endTalk { get; set; }
    public int exp { get; set; }
    public int copper { get; set; }
    public string? rewardGoodsDesc { get; set; }
    public int prestige { get; set; }
    public int manual { get; set; }
    public int diam { get; set; }
    public string? desc { get; set; }
    public int cryle { get; set; }

    /// <summary>
    /// Once it isn't empty the text is kept, so later changes to copper, diam or exp don't show
    /// until dispose clears it.
    /// </summary>
    public string rewardMoneyDesc => formatReward != "" ? formatReward
        : formatReward = Amount("Task_100", copper) + Amount("Task_200", diam) + Amount("Task_300", exp);

    static string Amount(string key, int amount) => amount > 0 ? $"{Word(key)}{amount}[-] " : "";
    static bool Blank(string? text) => string.IsNullOrWhiteSpace(text);

    /// <summary>The parts of "[{…},{…}]", each with its braces.</summary>
    static IEnumerable<string> Braced(string text)
    {
        // The closing bracket is left out of the search, and + 2 skips a brace and its comma:
        // "[{a},{b}]" has its closing braces at 3 and 7 and yields {a} and {b}.
        for (int start = 1, end; start < text.Length - 1 && (end = text.IndexOf('}', start, text.Length - 1 - start)) >= 0; start = end + 2)
            yield return text[start..(end + 1)];
    }

    // ---- conditions

    public void parserTarget(string? target) => vector.AddRange(Braced(target ?? "").Select(part => new TaskCondition(part)));

    public List<TaskCondition> conditionList() => vector;
    public TaskCondition? getCondition(int index) => index <= 0 ? null : vector.Find(one => one.index == index);
    /// <summary>
    /// The "or" belongs to the pattern, so the test for unfinished conditions covers all five
    /// sorts. Conditions of other sorts are passed over.
    /// </summary>
    public TaskCondition? curCondition() => vector.Find(one => !one.isFinish() && one.sort is C_3 or C_4 or C_5 or C_6 or C_9);
    public string progress() => vector is [{ count: > 0 } first, ..] ? $"{first.value}/{first.count}" : "";

    public void execute(string? sort, string? id, int sum, string? mapId, string? backupId, string? goodsId)
    {
        if (state != STATE_DOING) return;
        foreach (var condition in vector) condition.match(sort, id, sum, mapId, backupId, null, goodsId);
        FinishIfMet();
    }

    /// <param name="c">The progress, as "index#value@index#value".</param>
    public void update(int state, int count, string? c)
    {
        (this.state, this.count) = (state, count);
        if (vector.Count > 0)
        {
            // Without progress text a quest that has conditions isn't checked, though state and
            // count are already set.
            if (Blank(c)) return;
            // "1#5@2#3" sets condition 1 to 5 and condition 2 to 3, replacing what was counted. An
            // unknown index is skipped; an index that is not a number throws.
            foreach (string[] entry in c!.Split('@').Select(entry => entry.Split('#')))
                vector.Find(one => one.index == int.Parse(entry[0]))?.value = int.Parse(entry[1]);
        }
        FinishIfMet();
    }

    void FinishIfMet()
    {
        // TrueForAll holds for an empty list, so a quest without conditions is finished by the
        // first execute or update that finds it under way.
        if (state == STATE_DOING && vector.TrueForAll(one => one.isFinish())) taskFinishCallback();
    }

    public void taskFinishCallback()
    {
        // Set before the callback, which thus sees a finished quest; a later execute returns at
        // once and doesn't report it again.
        state = STATE_FINISH;
        TaskExecute.instance.callback?.Invoke(this);
    }

    // ---- NPCs

    public string? curNpc() => state switch { STATE_ACCEPT or STATE_DOING or STATE_UNACCEPT => startNpc, STATE_FINISH => endNpc, _ => "" };

    /// <summary>
    /// Only the NPC whose turn it is gets anything but NPC_TASK_NO. The last arm serves both
    /// STATE_ACCEPT and STATE_UNACCEPT.
    /// </summary>
    public int npcTaskState(string? npcId) => Blank(npcId) || npcId != curNpc() ? NPC_TASK_NO
        : state switch { STATE_DOING => NPC_TASK_DOING, STATE_FINISH => NPC_TASK_FINISH, _ => NPC_TASK_ACCPET };

    /// <summary>
    /// A quest under way counts even without a talk text; before and after that it needs one.
    /// </summary>
    public bool npcSayable(string? npcId) => npcTaskState(npcId) switch
    {
        NPC_TASK_ACCPET => !Blank(startTalk1),
        NPC_TASK_FINISH => !Blank(endTalk),
        var other => other == NPC_TASK_DOING,
    };

    /// <summary>
    /// Split on first use and kept, so a text changed afterwards has no effect until dispose.
    /// </summary>
    public List<string>? acceptBeforeSay() => Blank(startTalk1) ? null : acceptBeforeSayList ??= str2vector(startTalk1!);
    public List<string>? acceptAfterSay() => Blank(startTalk2) ? null : acceptAfterSayList ??= str2vector(startTalk2!);
    public List<string>? finishSay() => Blank(endTalk) ? null : finishSayList ??= str2vector(endTalk!);

    /// <summary>
    /// "{0,Hello}" becomes "Hello"; a number of two digits would leave its comma in the text.
    /// </summary>
    public List<string> str2vector(string str) => [.. Braced(str).Select(line => line[LineHead..^1])];

    public void dispose()
    {
        vector.Clear();
        (acceptBeforeSayList, acceptAfterSayList, finishSayList, formatReward) = (null, null, null, "");
    }
}
