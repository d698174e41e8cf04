namespace Realm.Game.Ui.Parts;

/// <summary>
/// The room in a window where its pages stand, one at a time, each behind a tab. A page is a window of the layer
/// <see cref="ViewLayer.NoneLayer"/> or a <see cref="SimpleView"/>: with a layout of its own, loaded when it is first wanted, or
/// written into the host under the name of its class. Add the pages in <c>Init</c>, and open one at each opening of the window.
/// </summary>
public sealed class PageHost : CommonPart
{
    sealed record Page(Type Kind, UIToggle? Tab, int Function, Action Open, Action Close);

    /// <summary>Another page has opened.</summary>
    public Action? onChange;

    readonly List<Page> pages = [];
    Page? current;

    /// <summary>The place of the open page among those that were added, or -1.</summary>
    public int Index => current == null ? -1 : pages.IndexOf(current);

    /// <summary>The pages that are no windows.</summary>
    internal IEnumerable<SimpleView> Parts => pages.Select(page => page.Close.Target).OfType<SimpleView>();

    /// <param name="function">While it is closed, the tab says why and the page before stays. None: the page's <c>panelID</c>.</param>
    public void Add<V>(UIToggle? tab, int? function = null) where V : BaseView<V>, new() =>
        Add(new(typeof(V), tab, function ?? BaseView<V>.Instance.panelID, OpenWindow<V>,
            static () => BaseView<V>.Instance.CloseView()));

    public void Add(UIToggle? tab, SimpleView page, int function = 0) =>
        Add(new(page.GetType(), tab, function, () => OpenPart(page), page.Hide));

    /// <summary>A page whose function is closed says so, and the first open one is shown if none is yet.</summary>
    public void Open(int index = 0) => Open(pages[index]);

    public void Open<V>() =>
        Open(pages.Find(page => page.Kind == typeof(V)) ?? throw new ArgumentException($"{Owner} has no {typeof(V).Name}"));

    void Add(Page page)
    {
        pages.Add(page);
        Owner.Find(page.Kind.Name)?.Active = false;
        // The host says which tab is on: one that started by itself would open its page over the one that was asked for.
        page.Tab?.Set(false, notify: false);
        page.Tab?.onChange = on => { if (on) Open(page); };
    }

    void Open(Page wanted)
    {
        var page = MayOpen(wanted, tell: true) ? wanted : current ?? pages.Find(other => MayOpen(other, tell: false));
        page?.Tab?.Set(true, notify: false);
        if (page == current || page == null) return;
        Closed();
        current = page;
        page.Open();
        onChange?.Invoke();
    }

    static bool MayOpen(Page page, bool tell) => page.Function == 0 || OpenLevelLimitManager.CheckOpenState(page.Function, tell);

    void OpenWindow<V>() where V : BaseView<V>, new()
    {
        var window = BaseView<V>.Instance;
        if (Owner.Find(typeof(V).Name) is { } written) window.gameObject = written;
        window.LoadToParent(Owner, LiftPanels);
    }

    void OpenPart(SimpleView page)
    {
        if (page.view != null) page.Show();
        else if (Owner.Find(page.GetType().Name) is { } written)
        {
            page.buildView(written);
            Settle(page);
        }
        else page.loadView(Owner, _ => Settle(page));
    }

    /// <summary>Getting its object has shown a page, unless it is lazy; and the player may have left it while it was loading.</summary>
    void Settle(SimpleView page)
    {
        if (!Owner.Alive())
        {
            page.Clear();
            return;
        }
        LiftPanels();
        if (current?.Kind != page.GetType()) page.Hide();
        else if (page.IsLazyUI || !page.IsVisible) page.Show();
    }

    /// <summary>The panels of a layout that came late still have the depths of their file: they belong just over the host's own.</summary>
    void LiftPanels()
    {
        int ground = UIPanel.Above(Owner).depth;
        var late = Owner.AllBelow<UIPanel>(includeInactive: true).FindAll(panel => panel.depth < ground);
        if (late.Count == 0) return;
        foreach (var panel in WindowPanel.Owner.AllBelow<UIPanel>(includeInactive: true))
            if (panel.depth > ground) panel.depth += ViewManager.DepthsOfWindow;
        foreach (var panel in late) panel.depth += ground + 1;
        ViewManager.resetAllDepth();
    }

    protected override void Closed()
    {
        var page = current;
        current = null;
        page?.Close();
    }
}
