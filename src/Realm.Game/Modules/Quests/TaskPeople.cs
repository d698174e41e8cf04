namespace Realm.Game.Modules.Quests;

/// <summary>People whom the story takes along: they stand on their map only from one quest to another.</summary>
public static class TaskPeople
{
    /// <summary>Rows of [NPC, the quest whose goal brings it, the quest that takes it away or 0]. Whoever has none is always there.</summary>
    const uint Setting = 2001;

    static TaskModel Quests => TaskModel.Instance;

    public static bool IsHere(uint npcId)
    {
        bool isNamed = false;
        for (int row = 0; Misc.Row(Setting, row) is [var npc, var comes, var goes]; row++)
        {
            if (npc != npcId) continue;
            isNamed = true;
            if (IsReached(comes) && !(goes != 0 && IsBegun(goes))) return true;
        }
        return !isNamed;
    }

    static bool IsReached(uint quest) => Quests.IsDoneTask(quest) || Quests.GetTaskVoById(quest) is { IsReady: true };
    static bool IsBegun(uint quest) => Quests.IsDoneTask(quest) || Quests.GetTaskVoById(quest) is { IsOffered: false };
}
