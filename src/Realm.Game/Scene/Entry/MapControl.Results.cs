namespace Realm.Game.Scene.Entry;

// Deaths, the end of a stage, and how the fight on a map ended.
public partial class MapControl
{
    /// <summary>The map's fight is over.</summary>
    public bool isSceneFightOver;

    void Fun_4_13(INetData data) { } // TODO
    void Fun_4_15(INetData data) { } // TODO
    void Fun_4_16(INetData data) { } // TODO
    void Fun_4_17(INetData data) { } // TODO
    void Fun_4_19(INetData data) { } // TODO
    void Fun_4_20(INetData data) { } // TODO
    void Fun_4_21(INetData data) { }
    void Fun_4_39(INetData data) { } // TODO
    void Fun_4_59(INetData data) { } // TODO
    void Fun_4_66(INetData data) { } // TODO
    void Fun_4_67(INetData data) { } // TODO
    void Fun_136_5(INetData data) { } // TODO

    public void MonsterDeadFromServer(uint monsterId, ulong killer) { } // TODO
    public bool CanPlayCopyStory(uint mapId) => false; // TODO
    public void PreSortStoryPlay() { } // TODO
    public void EndStage() { } // TODO
    public void EndStageStoryEnd() { } // TODO
    public void changePhaseFunc() { } // TODO
}
