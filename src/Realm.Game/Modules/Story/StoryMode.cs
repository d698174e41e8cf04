namespace Realm.Game.Modules.Story;

public class StoryMode : BaseMode<StoryMode>
{
    public static bool IsStopAI => false;
    public static bool StoryCanOperate => true;
    public bool IsStoryHideMonster(uint monsterId) => false;
    /// <summary>The story that a monster's HP set off, or none.</summary>
    public string? GetTriggerMonsterHPCG(MonsterDisplay monster) => null;
    public void RemoveMonsterHPTrigger() { }
}
