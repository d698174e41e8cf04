/*
 * Controls one card of the draw: its goods, its price, its lift and the flip between face and
 * back. TaskDrawView creates the cards and decides when they turn. Raise and PutBack belong
 * together, since PutBack subtracts the same Lift that Raise added.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.Quests.Windows;

/// <summary>One card of the draw. It begins face up.</summary>
public sealed class TaskCard
{
    const float HalfFlip = 0.15f, Lift = 20;

    /// <summary>
    /// Zero width with full height and depth: a side narrows to an upright edge.
    /// </summary>
    static readonly Vector3 folded = new(0, 1, 1);

    [Child("")]               public TweenPosition move;
    [Child("effect")]         SceneObject effect;
    [Child("effect/30043")]   SceneObject waitingGlow;
    [Child("effect/30044")]   SceneObject wonGlow;
    [Child("Beimian")]        public Button back;
    [Child("kapai")]          SceneObject face;
    [Child("kapai/item")]     ItemContainer item;
    [Child("kapai/itemName")] UILabel itemName;
    [Child("price")]          SceneObject price;
    [Child("price/txt")]      UILabel priceText;

    public TaskCard(SceneObject node)
    {
        this.node = node;
        Binder.Bind(this, node, nameof(TaskCard));
    }

    public SceneObject node { get; }

    public void Show(PGoodsSimple goods)
    {
        item.Show(goods.id, goods.count);
        itemName.text = GoodsConst.GetItemName(goods.id, true);
    }

    /// <summary>
    /// Null hides the price, whereas 0 is still shown.
    /// </summary>
    public void ShowPrice(uint? diamonds) => (price.Active, priceText.text) = (diamonds != null, $"{diamonds}");

    public void Raise() => node.LocalPosition += new Vector3(0, Lift, 0);

    /// <summary>As it lay before it was turned.</summary>
    public void PutBack()
    {
        node.LocalPosition -= new Vector3(0, Lift, 0);
        Flip(open: false, won: false);
    }

    /// <summary>One side folds away, then the other unfolds. A flip that is still under way gives way.</summary>
    public void Flip(bool open, bool won)
    {
        var (going, coming) = open ? (back.Owner, face) : (face, back.Owner);
        // If the card is turned back midway, the side now coming still carries the callback of the
        // earlier flip, which would hide it again. It has no tween before its first flip.
        coming.Get<TweenScale>()?.onFinished.Clear();
        (going.Active, coming.Active) = (true, false);
        TweenScale.Begin(effect, HalfFlip, folded);
        // The sides swap at zero width, after 0.15 s, and the coming side starts folded so that it
        // can grow; the whole flip takes 0.3 s.
        TweenScale.Begin(going, HalfFlip, folded).onFinished.AddOnce(() =>
        {
            (going.Active, coming.Active, coming.LocalScale) = (false, true, folded);
            (waitingGlow.Active, wonGlow.Active) = (!won, open);
            TweenScale.Begin(coming, HalfFlip, Vector3.One);
            TweenScale.Begin(effect, HalfFlip, Vector3.One);
        });
    }
}
