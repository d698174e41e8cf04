namespace Realm.Game.Ui.Widgets;

/// <summary>Where a strip is heading; not <c>moved</c> when a press has stopped it.</summary>
public readonly record struct DragXPostion(float x, bool moved);

/// <summary>The surface by which the strip of a <see cref="UIPageController"/> is dragged; each page carries one.</summary>
public sealed class UIDragXPage : PageSurface
{
    /// <summary>The strip, which carries the controller.</summary>
    public SceneObject? target;
    /// <summary>Where the strip stands on the first page; 0 for an endless one.</summary>
    public float startPageX;
    public int pageSize;
    /// <summary>How far the strip follows the pointer along each of its axes.</summary>
    public Vector3 scale = Vector3.One;

    /// <summary>After the last page comes the first.</summary>
    public bool Loop { get; set; }

    // Pages that have never been shown are told to turn too, so it is looked up when it is needed.
    UIPageController? pageController => Owner.GetAbove<UIPageController>() ?? target?.Get<UIPageController>();

    protected override SceneObject? Strip => target;
    protected override float PageWidth => pageSize;
    protected override int Count => GetPageCount();
    protected override float FirstPageX => startPageX;

    bool IsEndless => Loop && pageSize > 0 && Count > 1 && target.Alive();

    public int GetPageSize() => pageSize;
    public int GetPageCount() => pageController?.pageCount ?? 0;
    public float getDestX(int page) => startPageX - page * pageSize;
    public int getCurrentPage() => target == null || pageSize <= 0 ? 0 : (int)((startPageX - target.LocalPosition.X) / pageSize);

    public void OnTurnToPage(int page)
    {
        if (page < 0 || page >= Count) return;
        stopTarget();
        moveTarget(new(getDestX(page), 0, 0));
    }

    public void OnImmediatelyTurnToPage(int page)
    {
        if (page < 0 || page >= Count) return;
        stopTarget();
        PutAt(target, getDestX(page));
    }

    public void stopTarget()
    {
        StopGlide(target);
        pageController?.OnDragLastMoveX(default);
    }

    public void moveTarget(Vector3 dest)
    {
        Glide(target, dest.X);
        pageController?.OnDragLastMoveX(new(dest.X, moved: true));
    }

    public void sendPage(int page) => pageController?.OnTurnPage(page);
    public void sendOpenAllPage() => pageController?.OpenAllPage();

    protected override void Hold()
    {
        sendOpenAllPage();
        stopTarget();
    }

    protected override void Land(int page)
    {
        sendPage(page);
        moveTarget(new(getDestX(page), 0, 0));
    }

    protected override Vector3 Follow(Vector3 way) =>
        Vector3.Transform(Vector3.Transform(way, Quaternion.Inverse(target!.Rotation)) * scale, target.Rotation);

    /// <summary>A flick over the end of an endless strip sets it one whole round further, where it looks the same.</summary>
    protected override int PageAtEnd(int end, bool flicked)
    {
        if (!flicked || !IsEndless) return end;
        float round = pageSize * Count;
        PutAt(target, target!.LocalPosition.X + startPageX + (end == 0 ? -round : round));
        JoinEnds();
        return Count - 1 - end;
    }

    protected override void Step()
    {
        if (IsEndless) JoinEnds();
    }

    /// <summary>Beyond either end, the page of the other end stands next in line.</summary>
    void JoinEnds()
    {
        var pages = pageController!.pages!;
        float x = target!.LocalPosition.X, lastPlace = pageSize * (Count - 1);
        PutAt(pages[0], x <= -lastPlace ? lastPlace + pageSize : 0);
        PutAt(pages[^1], x > 0 && x <= pageSize ? -pageSize : lastPlace);
    }
}
