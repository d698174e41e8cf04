namespace Realm.Game.Scene.Entry;

public partial class MapMode
{
    public void OnChangeMap() => DataUpdate(CHANGE_MAP);
    public void SelectMapAgain() => DataUpdate(UPDATE_START_CHANGE_MAP);
    public void UpdateExpire(uint leftTime) { } // TODO
    public void StopLeftTime() => DataUpdate(EVENT_CODE_STOP_LEFTTIME);
    public static int PassTime => 0; // TODO
    public void UpdateLine(uint line) { } // TODO
    public void UpdateMonsterNum(MapMonCountMsg_4_59 msg) { } // TODO
    public void UpdateEnemyLocal(MapWhereIsTheEnemyMsg_4_50 msg) { } // TODO
    public void UpdateFlyShoeFreeCount(byte num) => FlyShoeFreeCount = num;
    public void CheckMapAction(Action callBack, bool needCheck) { } // TODO
    public void GotoHangUpOnlineMap() { } // TODO
    public bool IsAutoAIMap(uint type) => Array.IndexOf(autoAIMap, type) >= 0;
    /// <summary>Not 0 where the heads of targets are shown.</summary>
    public uint isShowHead => 0; // TODO
    public Vector2 GetMonsterTargetPos() => goldTargetPos;
    public string? GetLoadEffectName() => null; // TODO
    public bool NeedShowEnterEffect() => GetLoadEffectName() != null;
}
