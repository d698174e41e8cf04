using System.Collections;

namespace Realm.Game.Scene.Entry;

// The phases and stages of a dungeon, their stories, and flights to other places.
public partial class MapControl
{
    public bool endStageStoryPlaying, enterSceneStoryPlaying, fightStageStoryPlaying, startStageStoryPlaying;
    public bool TweenFinished;

    public void comeInPhaseFunc() { } // TODO
    public IEnumerator AutoComeInPhase() { yield break; } // TODO
    public IEnumerator AutoMoveToNextPhase() { yield break; } // TODO
    public void ctrlChangePhaseByJump(Vector3 endPoint, bool isJump) { } // TODO
    public void RefreshMonster() { } // TODO
    public void PlayEnterSceneStory() { } // TODO
    public void StartBattle() { } // TODO
    public void PlayStartStageStory() { } // TODO
    public void StartStage() { } // TODO
    public void PlayFightStageStory(uint MonsterID) { } // TODO
    public void FightStage() { } // TODO
    public void PostSortStoryStop() { } // TODO
    public void PlayMonsterDeadStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO
    public void PlayMonsterBornStory(int monsterId, Action? callBack) => callBack?.Invoke(); // TODO
    public static bool isBeginnersCopy(uint mapId) => false; // TODO
    public static bool IsMirrorCopy(uint mapId) => BaseDataMgr.instance.GetMapVo(mapId) is { mirror_mapid: not 0 };
    public void OpenMainView() { } // TODO
    public void CloseMainView() { } // TODO
    public void CheckBattleView() { } // TODO
    public void doUICamera(bool value) { } // TODO

    public void FlyToMap(uint mapId, ushort x, ushort y, bool needRandom, TaskVo? vo) { } // TODO
    public void FlyToMap2(uint mapId, ushort x, ushort y, bool needRandom, bool Waiting, TaskVo? vo) { } // TODO
    public void taskFly(TaskVo? vo) { } // TODO
    public void ChangeDungeonLeftTime(uint leftTime) { } // TODO
    public void PickDropItems() { } // TODO
    public bool IsShowWelcomeView() => false; // TODO
}
