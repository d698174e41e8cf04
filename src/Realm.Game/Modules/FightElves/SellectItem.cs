namespace Realm.Game.Modules.FightElves;

/// <summary>A cell of the carousel: the farther it is from the middle, the lower, smaller and paler it is.</summary>
public sealed class SellectItem : Component, IUIEvents
{
    /// <summary>The rates count in half screens, of so many units.</summary>
    const float HalfScreen = 405;
    const float Nearest = 100, DepthRate = 10;

    UIWidget? widget;
    float pos, offectRate, scaleRate, alphaRate, depth;

    public Carousel? carousel;

    public void Init(UIWidget widget, float pos, float offectRate, float scaleRate, float alphaRate, float depth) =>
        (this.widget, this.pos, this.offectRate, this.scaleRate, this.alphaRate, this.depth) = (widget, pos, offectRate, scaleRate, alphaRate, depth);

    /// <param name="x">In the carousel's own units.</param>
    public void MoveTo(float x)
    {
        if (widget == null) return;
        float way = Math.Abs(x - pos) / HalfScreen, size = Math.Max(0, 1 - way * scaleRate);
        (Owner.LocalPosition, Owner.LocalScale) = (new(x, -way * offectRate, 0), new(size, size, 1));
        (widget.alpha, widget.depth) = (1 - way * alphaRate, (int)(Nearest - DepthRate * way));
    }

    void IUIEvents.OnClick() => carousel?.Choose(this);
    void IUIEvents.OnDrag(Vector2 delta) => carousel?.Drag(delta.X);
    void IUIEvents.OnDragEnd() => carousel?.Settle();
}
