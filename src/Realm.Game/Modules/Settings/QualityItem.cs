using Realm.Engine.Effects;

namespace Realm.Game.Modules.Settings;

/// <summary>The wish to show or hide the particles below an object. Disposing of it carries it out.</summary>
public sealed class QualityItem : IPoolable
{
    const int Deepest = 5;

    public SceneObject? go;
    public bool show;

    public void Init(SceneObject go, bool show) => (this.go, this.show) = (go, show);
    public void getBefore() { }
    public void putBefore() { }

    public void Dispose()
    {
        if (go.Alive() && go.Active) ChangeQuality(go, 0);
        go = null;
        ObjectPoolMgr.put(this);
    }

    /// <summary>Particles are known by what they are, or by their name where a model brings them along.</summary>
    public void ChangeQuality(SceneObject go, int depth)
    {
        if (depth > Deepest) return;
        if (depth > 0 && (go.Name.StartsWith("par_", StringComparison.Ordinal) || go.Get<ParticleSystem>() != null)) go.Active = show;
        for (int i = 0; i < go.Children.Count; i++) ChangeQuality(go.Children[i], depth + 1);
    }
}
