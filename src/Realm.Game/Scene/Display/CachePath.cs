namespace Realm.Game.Scene.Display;

/// <summary>A path that waits until its actor can walk.</summary>
public struct CachePath
{
    public List<PPath>? path;
    public OnFinish? call;

    public readonly bool HaveData => path != null;
    public void Clear() => (path, call) = (null, null);
    public void UpdateData(List<PPath>? newPath, OnFinish? newCall) => (path, call) = (newPath, newCall);
}
