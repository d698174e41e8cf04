using Realm.Engine.Motion;

namespace Realm.Game.Ui.Widgets;

/// <summary>What all pagers share: a strip follows the pointer, and glides to a whole page when let go. Pages count from 0.</summary>
public abstract class PageSurface : Component, IUIEvents
{
    /// <summary>From this many units a second on, over the whole press, a short drag turns the page too.</summary>
    const float FlickSpeed = 200;
    const float GlideStrength = 5;

    [OwnState] Vector3 lastHit;
    /// <summary>Where the strip stands on the last page, and on the first.</summary>
    [OwnState] float leftEdge, rightEdge;
    [OwnState] float lastX;
    [OwnState] double lastTime;

    protected abstract SceneObject? Strip { get; }
    protected abstract float PageWidth { get; }
    protected abstract int Count { get; }
    protected virtual float FirstPageX => 0;

    bool IsReady => Strip.Alive() && PageWidth > 0 && Count > 0;

    public void SetEdge() => (leftEdge, rightEdge) = (FirstPageX - PageWidth * (Count - 1), FirstPageX);

    /// <summary>The player has taken hold of the strip.</summary>
    protected abstract void Hold();

    /// <summary>The player has chosen a page: the strip glides there.</summary>
    protected abstract void Land(int page);

    /// <summary>How far the strip goes for a way of the pointer, both in the world.</summary>
    protected virtual Vector3 Follow(Vector3 way) => new(way.X, 0, 0);

    /// <summary>The strip is let go at or beyond one of its ends.</summary>
    protected virtual int PageAtEnd(int end, bool flicked) => end;

    void IUIEvents.OnPress(bool pressed)
    {
        if (!IsReady) return;
        if (!pressed)
        {
            Land(ChosenPage());
            return;
        }
        Hold();
        (lastHit, lastX, lastTime) = (DragPanel.PointerAt(Owner), Strip!.LocalPosition.X, Platform.Clocks.Game);
    }

    void IUIEvents.OnDrag(Vector2 delta)
    {
        if (!IsReady) return;
        var hit = DragPanel.PointerAt(Owner);
        Strip!.Position += Follow(hit - lastHit);
        lastHit = hit;
    }

    void IUIEvents.OnScroll(float delta)
    {
        if (!IsReady || UIEvents.currentTouch.isDown) return;
        float x = Strip!.Get<SpringPosition>() is { Enabled: true } glide ? glide.target.X : Strip.LocalPosition.X;
        Hold();
        Land(Math.Clamp((int)MathF.Round((FirstPageX - x) / PageWidth) - Math.Sign(delta), 0, Count - 1));
    }

    int ChosenPage()
    {
        SetEdge();
        float x = Strip!.LocalPosition.X, way = x - lastX;
        bool flicked = MathF.Abs(way) > FlickSpeed * (Platform.Clocks.Game - lastTime);
        if (x <= leftEdge) return PageAtEnd(Count - 1, flicked);
        if (x >= rightEdge) return PageAtEnd(0, flicked);
        float pages = (rightEdge - x) / PageWidth;
        return (int)(!flicked ? MathF.Round(pages) : way > 0 ? MathF.Floor(pages) : MathF.Ceiling(pages));
    }

    internal static void Glide(SceneObject? strip, float x)
    {
        if (strip.Alive()) SpringPosition.Begin(strip, strip.LocalPosition with { X = x }, GlideStrength);
    }

    internal static void StopGlide(SceneObject? strip) => strip?.Get<SpringPosition>()?.Enabled = false;

    /// <summary>A jump: nothing is drawn on the way.</summary>
    internal static void PutAt(SceneObject? node, float x)
    {
        if (!node.Alive() || node.LocalPosition.X == x) return;
        node.LocalPosition = node.LocalPosition with { X = x };
        node.SetDown();
    }
}
