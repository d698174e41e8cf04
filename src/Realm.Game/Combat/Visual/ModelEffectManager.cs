using Realm.Engine.Effects;

namespace Realm.Game.Combat.Visual;

/// <summary>Tints and fades models. Each copy has its own look, so nothing has to be given back when the map changes.</summary>
public static class ModelEffectManager
{
    public delegate void DissolveOkCallBack();

    static readonly List<ModelRenderer> models = [];
    static readonly List<SpriteRenderer> sprites = [];

    // Start-up, every freshly loaded model and every new map pass here; scripts may have something to do then.
    public static void Init() { }
    public static void ReloadShader(SceneObject? obj) { }
    public static void Clear() { }

    /// <summary>Tints every body below; how transparent it is stays.</summary>
    public static void ShowSpriteColorEffect(SceneObject? model, Color32 color)
    {
        if (!model.Alive()) return;
        var tint = color.ToVector().AsVector3();
        // Red over green would only be brown: some of what the tint takes away comes back as light of its colour.
        var glow = tint * (1 - MathF.Min(tint.X, MathF.Min(tint.Y, tint.Z))) * 0.5f;
        models.Clear();
        foreach (var body in model.AllBelow(includeInactive: true, models)) (body.Look.Tint, body.Look.Glow) = (tint, glow);
        models.Clear();
    }

    public static void RemoveSpriteColorEffect(SceneObject? model) => ShowSpriteColorEffect(model, Color32.White);

    /// <summary>Everything below becomes one flat white shape.</summary>
    public static void ShowPuleColor(SceneObject? model)
    {
        if (!model.Alive()) return;
        foreach (var body in model.AllBelow<ModelRenderer>(includeInactive: true))
            (body.Look.Tint, body.Look.Glow) = (Vector3.Zero, Vector3.One);
    }

    public static void RemovePuleColor(SceneObject? model) => RemoveSpriteColorEffect(model);

    /// <summary>Nothing dissolves: whoever waits for it goes on in the next frame.</summary>
    public static System.Collections.IEnumerator _Dissolve(IEnumerable<ModelRenderer>? materials, DissolveOkCallBack? callback)
    {
        yield return null;
        callback?.Invoke();
    }

    public static void ChangeAlpha(SceneObject? model, float alpha, bool isReset = false)
    {
        if (!model.Alive()) return;
        models.Clear();
        sprites.Clear();
        foreach (var body in model.AllBelow(includeInactive: true, models)) body.Alpha = alpha;
        foreach (var sprite in model.AllBelow(includeInactive: true, sprites)) sprite.Alpha = alpha;
        models.Clear();
        sprites.Clear();
    }
}
