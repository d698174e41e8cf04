/*
 * Reports a world without stories: AI runs, no monster is hidden and no HP sets off a story.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class StoryMode : BaseMode<StoryMode>
{
    public static bool IsStopAI => false;
    public bool IsStoryHideMonster(uint monsterId) => false;

    public const int FORCE_STOP_STORY = 3;
    /// <summary>
    /// Starts as true, so the player may act until a caller sets it otherwise.
    /// </summary>
    public static bool StoryCanOperate { get; set; } = true;
    public void ClearData() { }
    public void CallCloseStoryFun() { }
    /// <summary>The story that a monster's HP set off, or none.</summary>
    public string? GetTriggerMonsterHPCG(MonsterDisplay monster) => null;
    public void RemoveMonsterHPTrigger() { }

    public void Init() { }
}
