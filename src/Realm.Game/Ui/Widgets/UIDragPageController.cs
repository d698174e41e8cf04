namespace Realm.Game.Ui.Widgets;

/// <summary>The simple pager: it remembers the page that the player chose, and may keep touches from all others.</summary>
public sealed class UIDragPageController : PageStrip
{
    /// <summary>Only the current page can be touched.</summary>
    public bool disableColliderInChildren;

    /// <summary>Where the player last let go; turns made by code do not count.</summary>
    [field: OwnState] public int lastPage { get; set; }

    public void setLastPage(int page) => lastPage = page;

    public override void addPage(SceneObject? page)
    {
        if (page != null && !pages.Contains(page)) base.addPage(page);
    }

    public override void turnToPage(int page)
    {
        if (disableColliderInChildren && getPage(page) != null) disableColliderInChildrenExcept(page);
        base.turnToPage(page);
    }

    public void disableColliderInChildrenExcept(int id)
    {
        for (int page = 0; page < pages.Count; page++)
            foreach (var collider in pages[page].AllBelow<UICollider>()) collider.Enabled = page == id;
    }
}

/// <summary>The surface of the simple pager.</summary>
public sealed class UIDragPageX : PageStripSurface<UIDragPageController>
{
    protected override void Land(int page)
    {
        controller!.setLastPage(page);
        base.Land(page);
    }
}
