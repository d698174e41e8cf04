namespace Realm.Game.Combat.Visual;

public enum SceneCameraEffectType { Default, Water }

/// <summary>What is done to the whole picture of the scene. Under water it sways: the camera rolls a little to and fro.</summary>
public sealed class SceneCameraEffectMgr : Component
{
    /// <summary>In radians, and in swells a second.</summary>
    const float Sway = 0.012f, Pace = 0.35f;

    [OwnState] Quaternion level, swayed;

    public SceneCameraEffectType effectType = SceneCameraEffectType.Water;

    /// <summary>That of the main camera; none while there is no camera.</summary>
    public static SceneCameraEffectMgr? Instance => Camera.Of(Layers.Default)?.Owner.GetOrAdd<SceneCameraEffectMgr>();

    public void SetEffect(SceneCameraEffectType type) => effectType = type;

    protected override void LateStep()
    {
        // Whoever has turned the camera since has said what level is.
        if (Owner.LocalRotation != swayed) level = Owner.LocalRotation;
        float roll = effectType == SceneCameraEffectType.Water ? Sway * (float)Math.Sin(Platform.Clocks.Game * Pace * Math.Tau) : 0;
        Owner.LocalRotation = level * Quaternion.CreateFromAxisAngle(Vector3.UnitZ, roll);
        swayed = Owner.LocalRotation;
    }
}
