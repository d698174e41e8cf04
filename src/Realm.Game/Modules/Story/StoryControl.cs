/*
 * Answers story events with false and leaves the remaining requests without effect. No callback
 * handed in is run, so a caller must carry on by itself when it gets false.
 */
namespace Realm.Game.Modules.Story;

[Unbuilt]
public class StoryControl : BaseControl<StoryControl>
{
    // No map has a story yet.
    public bool PlayEnterSceneStory(uint sceneId, Action? closed) => false;
    public bool PlayStartStageStory(uint mapId, uint resourceId, Action? closed) => false;
    public bool PlayFightStageStory(uint mapId, uint resourceId, uint monsterId, Action? closed) => false;
    public bool PlayHeroHpChangeStory(Action closed) => false;
    public bool PlayMonsterHpChangeStory(string monsterId, Action closed) => false;
    public bool PlayMonsterBornStory(uint sceneId, int monsterId, Action closed) => false;
    public bool PlayMonsterDeadStory(uint sceneId, int monsterId, Action closed) => false;
    /// <summary>
    /// Sends nothing, so no story starts from a server reply.
    /// </summary>
    public void QueryStory() { }
    public void PlayStory(string name) { }
    /// <summary>False when there is none.</summary>
    public bool PlayEndStageStory(uint mapId, uint resourceId, Action closed) => false;

    public void ClearPlayerPrefs() { }
}
