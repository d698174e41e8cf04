namespace Realm.Game.Combat.Visual;

/// <summary>Keeps an effect or a model in a window just above or below a widget, on a layer.</summary>
public class EffectDepth : Component
{
    public void AddLayer(UIWidget? target, string layer, bool on = true, int add = 1, bool fouce = false) => AddIntLayer(target, Layers.Number(layer), on, add, fouce);
    public virtual void AddIntLayer(UIWidget? target, int layer, bool on = true, int add = 1, bool fouce = false) { } // TODO
}
