namespace Realm.Game.Combat.Visual;

/// <summary>The camera of the effects that windows ask for; it rests until the first one.</summary>
public sealed class EffectCameraMgr : Singleton<EffectCameraMgr>
{
    const string Tag = "EffectCamera";

    Camera? camera;

    Camera? EffectCamera => camera.Alive() ? camera : camera = Platform.Scene.FindTag(Tag)?.Get<Camera>();

    public bool CameraEnabled => EffectCamera?.Enabled ?? false;
    public Vector3 CameraPosition => EffectCamera?.Owner.Position ?? default;

    /// <summary>Shows the same part of the screen as the camera of the windows.</summary>
    public void Init()
    {
        if (EffectCamera is not { } effects) return;
        if (ViewTree.uiCamera is { } windows && windows.Alive())
        {
            effects.Owner.Position = windows.Owner.Position with { Z = effects.Owner.Position.Z };
            effects.Size = windows.Size;
        }
        CloseCamera();
    }

    public void OpenCamera() => EffectCamera?.Enabled = true;
    public void CloseCamera() => EffectCamera?.Enabled = false;
}
