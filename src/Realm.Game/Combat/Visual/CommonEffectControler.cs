namespace Realm.Game.Combat.Visual;

/// <summary>What is done to each freshly loaded effect.</summary>
public static class CommonEffectControler
{
    public static void DoEffectObject(SceneObject? temp, string url) => ModelEffectManager.ReloadShader(temp);
    public static void DoGameObject(SceneObject? temp, string url) => ModelEffectManager.ReloadShader(temp);
}
