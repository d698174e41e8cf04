namespace Realm.Game.Scene.Display;

/// <summary>An action asked for before the body could play it.</summary>
public struct CacheAction
{
    public string? action;
    public bool force;
    /// <summary>Shown as a still at <see cref="time"/>, a fraction of the clip.</summary>
    public bool isStop;
    public float time;

    public void Clear() => (action, isStop) = (null, false);
}

/// <summary>An action whose speed is changed until its clip has come to a moment, in seconds.</summary>
public struct WarnAction
{
    public string? action;
    public float normalWarnTime;

    public void Clear() => (action, normalWarnTime) = (null, 0);
}
