namespace Realm.Game.Combat.Visual;

/// <summary>The camera of the effects that windows ask for; it rests until the first one.</summary>
public sealed class EffectCameraMgr : Singleton<EffectCameraMgr>
{
    public void Init() { } // TODO
    public void OpenCamera() { } // TODO
    public void CloseCamera() { } // TODO
    public bool CameraEnabled => false; // TODO
    public Vector3 CameraPosition => default; // TODO
}
