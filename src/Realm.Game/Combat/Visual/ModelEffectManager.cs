namespace Realm.Game.Combat.Visual;

/// <summary>Tints and fades models.</summary>
public static class ModelEffectManager
{
    /// <summary>Start-up and every freshly loaded model pass here; scripts may prepare them.</summary>
    public static void Init() { }
    public static void ReloadShader(SceneObject? obj) { }

    public static void ShowSpriteColorEffect(SceneObject? model, Color32 color) { } // TODO
    public static void RemoveSpriteColorEffect(SceneObject? model) { } // TODO
    public static void ShowPuleColor(SceneObject? model) { } // TODO
    public static void RemovePuleColor(SceneObject? model) { } // TODO
    public static void ChangeAlpha(SceneObject? model, float alpha, bool isReset = false) { } // TODO
    public static void Clear() { } // TODO
}
