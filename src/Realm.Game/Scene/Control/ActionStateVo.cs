namespace Realm.Game.Scene.Control;

/// <summary>The pose that an actor is held in, and the clip that each part of it played last.</summary>
public struct ActionStateVo
{
    public bool isStop;
    public string? stopAction;
    /// <summary>A fraction of the clip.</summary>
    public float stopTime;
    public bool haveStop;
    public int delay;
    public int count;
    public string? wingAct, mountAct, headAct, bodyAct, weaponAct, hairAct;
}
