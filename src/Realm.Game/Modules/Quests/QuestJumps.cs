/*
 * Ties function ids to quest windows and fights; where one method serves two ids, Id tells which
 * was asked for.
 */
namespace Realm.Game.Modules.Quests;

/// <summary>The ways into quests.</summary>
public sealed class QuestJumps : Jumps
{
    /// <summary>
    /// Whoever jumps here has to supply the quest as data.
    /// </summary>
    [Jump(Function.FightNpc, Function.FightNpcWithHelp)]
    void FightNpc() =>
        MapMode.Instance.FightNpc(MeVo.instance.Id, Data<TaskVo>().TaskId, help: Id == Function.FightNpcWithHelp);

    [Jump(Function.QuestsTaken, Function.QuestsOffered)]
    void Quests() => TaskView.Instance.OpenView(Id == Function.QuestsTaken ? TaskView.TaskTogView.taken : TaskView.TaskTogView.canTake);

    [Jump(Function.NeedLevel)]
    void NeedLevel() => NeedLevelUpPanel.Instance.ShowPanel(NeedLevelUpPanel.AnyLevel);
}
