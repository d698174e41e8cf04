namespace Realm.Game.Combat.Visual;

/// <summary>Keeps an effect or a model in a window just above or below a widget, on a layer. A new layer holds from the next frame on.</summary>
public class EffectDepth : Component
{
    [OwnState] int layer = -1;
    [OwnState] bool layerChanged, waits;
    [OwnState] UIWidget? target;
    [OwnState] int layerStep = 1;

    /// <summary>What is drawn of it.</summary>
    protected virtual SceneObject? Drawn => Owner;

    public void AddLayer(UIWidget? target, string layer, bool on = true, int add = 1, bool fouce = false) => AddIntLayer(target, Layers.Number(layer), on, add, fouce);

    /// <param name="on">Above the widget; otherwise below it.</param>
    /// <param name="add">So many steps; from 1000 on above everything.</param>
    /// <param name="fouce">Sets the layer again for what has been added below since.</param>
    public void AddIntLayer(UIWidget? target, int layer, bool on = true, int add = 1, bool fouce = false)
    {
        (this.target, layerStep) = (target, on ? add : -add);
        AdjustRQ();
        if (layer < 0 || layer == this.layer && !fouce) return;
        this.layer = layer;
        layerChanged = true;
    }

    /// <summary>Hands it to the interface's drawing order, which follows the widget from then on. A part that is not there yet is waited for.</summary>
    public virtual void AdjustRQ()
    {
        var drawn = Drawn;
        waits = drawn == null;
        if (drawn != null) UIDrawBinding.Bind(drawn, target, layerStep);
    }

    protected override void LateStep()
    {
        if (waits) AdjustRQ();
        if (!layerChanged) return;
        layerChanged = false;
        Owner.SetLayer(layer);
    }
}

/// <summary>The same for effects whose pictures are all on their first part.</summary>
public sealed class EffectCombineDepth : EffectDepth
{
    protected override SceneObject? Drawn => Owner.Child(0);
}
