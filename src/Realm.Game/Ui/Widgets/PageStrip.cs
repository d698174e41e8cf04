namespace Realm.Game.Ui.Widgets;

/// <summary>Pages of one width side by side on a strip, which stands at 0 on the first.</summary>
public abstract class PageStrip : Component
{
    public List<SceneObject> pages = [];
    /// <summary>The page that it starts on.</summary>
    public int firstPage;
    public float width;
    /// <summary>The strip.</summary>
    public SceneObject? target;

    public int pageCount => pages.Count;

    public float getX(int page) => -page * width;
    public SceneObject? getPage(int id) => pages.ElementAtOrDefault(id);
    public virtual void addPage(SceneObject page) => pages.Add(page);

    public void immediatelyTurnToPage(int page)
    {
        if (getPage(page) == null) return;
        stop();
        PageSurface.PutAt(target, getX(page));
    }

    public virtual void turnToPage(int page)
    {
        if (getPage(page) == null) return;
        stop();
        moveToTarget(new(getX(page), 0, 0));
    }

    public void stop() => PageSurface.StopGlide(target);
    public void moveToTarget(Vector3 dest) => PageSurface.Glide(target, dest.X);

    protected override void Created() => immediatelyTurnToPage(firstPage);
}

/// <summary>The surface by which such a strip is dragged.</summary>
public abstract class PageStripSurface<C> : PageSurface where C : PageStrip
{
    /// <summary>None: the nearest one above.</summary>
    public C? controller;

    protected override SceneObject? Strip => controller?.target;
    protected override float PageWidth => controller?.width ?? 0;
    protected override int Count => controller?.pageCount ?? 0;

    protected override void Created() => controller ??= Owner.GetAbove<C>();
    protected override void Hold() => controller!.stop();
    protected override void Land(int page) => controller!.turnToPage(page);
}
