namespace Realm.Game.Combat.Visual;

/// <summary>Shakes and zooms of the scene.</summary>
public static class CameraEffectManager
{
    public static void ShakeCamera(float delaySeconds, float shakeSeconds) { } // TODO
    public static void TweenShakeCamera(float delaySeconds, float shakeSeconds) { } // TODO
    public static void NormalAttackShake() { } // TODO
    public static void ScaleOutCamera(float stepSize, float toSize) { } // TODO
    public static void ScaleInOutCamera(float delay, float stepSizePercent, float toSizePercent) { } // TODO
}
