/*
 * Holds the numbers shared by Task, TaskCondition and TaskExecute, and turns states and types into
 * words for display. A number without a word gives an empty text, except in getNpcTaskState.
 */
namespace Realm.Game.Modules.Quests.Apart;

/// <summary>Numbers and words of the quests that the client counts by itself; see <see cref="TaskExecute"/>.</summary>
public static class TaskConst
{
    public const string ZERO = "0";
    public const int MAIN_TASK = 1, SUB_TASK = 2, DAY_TASK = 3, FOR_TASK = 4, NEW_TAKS = 5;
    /// <summary>
    /// TaskExecute accepts every state from STATE_ACCEPT to STATE_UNACCEPT as a range, so these
    /// must stay without gaps and with those two at the ends.
    /// </summary>
    public const int STATE_ACCEPT = 0, STATE_DOING = 1, STATE_FINISH = 2, STATE_UNACCEPT = 3;
    /// <summary>
    /// The numbers are no ranking: TaskExecute.npcTaskState looks for ACCPET first, then FINISH,
    /// then DOING.
    /// </summary>
    public const int NPC_TASK_NO = 0, NPC_TASK_ACCPET = 1, NPC_TASK_DOING = 2, NPC_TASK_FINISH = 3;
    /// <summary>Sorts of conditions.</summary>
    public const string C_3 = "3", C_4 = "4", C_5 = "5", C_6 = "6", C_7 = "7", C_8 = "8", C_9 = "9", C_10 = "10";
    public const int ID_SILK_ROAD = 800000, PROTECT_TASK_NPCID = 999999, FIRST_PET = 100019;

    public static string getTaskState(int state) => state switch
    {
        STATE_ACCEPT => Word("TaskConst_200"),
        STATE_DOING => Word("TaskConst_300"),
        STATE_FINISH => Word("TaskConst_400"),
        STATE_UNACCEPT => Word("TaskConst_100"),
        _ => "",
    };

    public static string getTaskType(int type) => type switch
    {
        MAIN_TASK => Word("TaskConst_500"),
        SUB_TASK => Word("TaskConst_600"),
        DAY_TASK => Word("TaskConst_700"),
        FOR_TASK => Word("TaskConst_800"),
        _ => "",
    };

    /// <summary>
    /// The last arm takes NPC_TASK_NO and unknown numbers alike, so there is a word for every
    /// state.
    /// </summary>
    public static string getNpcTaskState(int state) => Word(state switch
    {
        NPC_TASK_ACCPET => "TaskConst_1000",
        NPC_TASK_DOING => "TaskConst_1100",
        NPC_TASK_FINISH => "TaskConst_1200",
        _ => "TaskConst_900",
    });
}

public sealed class TaskGoodsVo(string goodsId, int goodsSum, string carser)
{
    public string goodsId = goodsId, carser = carser;
    public int goodsSum = goodsSum;
}
