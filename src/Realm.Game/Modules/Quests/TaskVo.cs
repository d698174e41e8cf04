namespace Realm.Game.Modules.Quests;

/// <summary>A quest that the player has.</summary>
public sealed class TaskVo
{
    public int Level;
}
