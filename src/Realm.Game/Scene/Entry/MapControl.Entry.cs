namespace Realm.Game.Scene.Entry;

// The road onto a map: from the server's answer to the moment in which the player can play.
public partial class MapControl
{
    /// <summary>After a logout or a lost connection: the next map asks for the quests anew.</summary>
    public bool NeedCallCopyInfo;
    public bool CanChangeBody = true;
    public bool cacheIsHalfAi;

    /// <summary>The scene's camera; none before the first map.</summary>
    public MyCamera? MyCamera { get; private set; }
    public uint curMapId { get; set; } // TODO
    public SysMapVo? CurMapVo { get; set; }
    /// <summary>The map of the quest dungeon that the player is in.</summary>
    public uint CurTaskCopyMapId { get; set; }

    void Fun_4_1(INetData data) { } // TODO
    void Fun_4_2(INetData data) { } // TODO
    public void ResetFirstIntoScene() { } // TODO
    public void ReadyLoadMap(uint mapId, ushort phase) { } // TODO
    public void LoadMap(uint mapId, uint phase) { } // TODO
    public void MapCallback(uint mapId) { } // TODO
    public void CallLoadMapOk() { } // TODO
    public void TryCallLoadMapOk() { } // TODO
    public string? GetMapBackMusicName(uint mapId, uint phase) => null; // TODO
    public void ChangeSceneOk() { } // TODO
    public void changeSceneByTransPoint(MapTransferVo? transferVo) { } // TODO
    public void ResetDataBeforeChangeScene() { } // TODO
    public void TestLog(string tag) { } // TODO
}
