namespace Realm.Game.Modules.Quests;

/// <summary>The ways into quests.</summary>
public sealed class QuestJumps : Jumps
{
    [Jump(Function.FightNpc, Function.FightNpcWithHelp)]
    void FightNpc() =>
        MapMode.Instance.FightNpc(MeVo.instance.Id, Data<TaskVo>().TaskId, help: Id == Function.FightNpcWithHelp);

    [Jump(Function.QuestsTaken, Function.QuestsOffered), Unbuilt]
    void Quests() => NotYet();

    [Jump(Function.NeedLevel), Unbuilt]
    void NeedLevel() => NotYet();
}
