namespace Realm.Game.Modules.Quests;

/// <summary>Kinds of quests, as the tables count them.</summary>
[Unbuilt]
public static class TaskType
{
    public const int Main = 1, Exp = 6;
    public const int Guild1 = 30, Guild2 = 31, Guild3 = 32;
}
