namespace Realm.Game.Hud;

// The walk that is under way, and the offer to fly instead.
public sealed partial class MainBottomView
{
    FlyData? _FlyData;
    /// <summary>The target of a walk across maps, between two of them.</summary>
    FlyData? _OldFlyData;

    public void ShowAutoRoad(uint mapId, ushort x, ushort y, bool needRandom, TaskVo? taskVo)
    {
        if (!isInited || !autoRoad.Alive()) return;
        _FlyData = new() { mapId = mapId, x = x, y = y, needRandom = needRandom, task = taskVo };
        autoRoad.Active = true;
        btn_fly.Owner.Active = mapId != NoFlightMap;
    }

    /// <summary>The walk goes on, on the next map.</summary>
    public void ShowAutoRoadUseOld(uint mapId)
    {
        if (_OldFlyData is not { } old || old.mapId != mapId) return;
        ShowAutoRoad(old.mapId, old.x, old.y, old.needRandom, null);
        _OldFlyData = null;
    }

    void HideAutoRole()
    {
        (_OldFlyData, _FlyData) = (_FlyData, null);
        autoRoad.Active = autoFly.Active = false;
    }

    /// <summary>The next character is on its way to nowhere.</summary>
    public void ForgetRoad()
    {
        if (isInited && autoRoad.Alive()) HideAutoRole();
        _OldFlyData = null;
    }

    void OnClickFly(SceneObject go) => OnFly();

    /// <summary>Some quests pay the flight to another map.</summary>
    public void OnFly()
    {
        if (_FlyData is not { } to) return;
        bool free = to.mapId != MeVo.instance.mapId && to.task is { } task && TaskUtil.PaysFlight(task);
        if (free) MapControl.Instance.FlyToMap2(to.mapId, to.x, to.y, to.needRandom, false, to.task);
        else MapControl.Instance.FlyToMap(to.mapId, to.x, to.y, to.needRandom, to.task);
    }

    /// <summary>Counts down to a free flight.</summary>
    public void ShowAutoFly()
    {
        if (!isInited || !autoFly.Alive()) return;
        autoFly.Active = true;
        CountDown(3);
        Main.Session.After(1, UpdateLabAutoFly1);
        Main.Session.After(2, UpdateLabAutoFly2);
        Main.Session.After(3, UpdateLabAutoFly3);
    }

    void UpdateLabAutoFly1() => CountDown(2);
    void UpdateLabAutoFly2() => CountDown(1);

    void UpdateLabAutoFly3()
    {
        if (autoFly.Alive()) autoFly.Active = false;
    }

    void CountDown(int seconds)
    {
        if (lab_autoFly.Alive()) lab_autoFly.text = Word("MainBottomView_300", seconds);
    }
}
