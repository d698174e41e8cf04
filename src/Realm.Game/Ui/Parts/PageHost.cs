namespace Realm.Game.Ui.Parts;

/// <summary>
/// The room in a window where its pages stand, one at a time, each behind a tab. A page is a window of the layer
/// <see cref="ViewLayer.NoneLayer"/> or a <see cref="SimpleView"/>: with a layout of its own, loaded when it is first wanted, or
/// written into the host. Add the pages in <c>Init</c>, and open one at each opening of the window; all close with it.
/// </summary>
public sealed class PageHost : CommonPart
{
    sealed record Page(Type Kind, UIToggle? Tab, int Function, Action Open, Action Close, Action? OnReturn = null, SimpleView? Part = null,
        Action? End = null)
    {
        public bool IsWindow => OnReturn != null;
        /// <summary>Two tabs share it. Of a part there may be several objects.</summary>
        public bool IsSame(Page? other) => other != null && Kind == other.Kind && Part == other.Part;
    }

    /// <summary>Another page has opened.</summary>
    public Action? onChange;

    readonly List<Page> pages = [];
    Page? current;

    /// <summary>The place of the open page among those that were added, or -1.</summary>
    public int Index => current == null ? -1 : pages.IndexOf(current);

    /// <summary>The pages that are no windows.</summary>
    internal IEnumerable<SimpleView> Parts => pages.Select(page => page.Part).OfType<SimpleView>();

    /// <summary>Two tabs may share a page: add it for each, and say how it opens.</summary>
    /// <param name="function">While it is closed, the tab says why and the page before stays. None: the page's <c>panelID</c>.</param>
    /// <param name="place">The path of its part of the layout, where that is not called like the class.</param>
    /// <param name="open">Opens it for this tab: <c>page => page.OpenView(level)</c>.</param>
    public void Add<V>(UIToggle? tab = null, int? function = null, string? place = null, Action<V>? open = null) where V : BaseView<V>, new()
    {
        if (Owner.Find(place ?? typeof(V).Name) is { } written) Give(BaseView<V>.Instance, written);
        // Without a tab there is nothing to go back to: the page itself says why it stays shut.
        Add(new(typeof(V), tab, function ?? (tab == null ? 0 : BaseView<V>.Instance.panelID), () => OpenWindow(open), CloseWindow<V>,
            static () => BaseView<V>.Instance.OnReturn(), End: EndWindow<V>));
    }

    public void Add(UIToggle? tab, SimpleView page, int function = 0)
    {
        Owner.Find(page.GetType().Name)?.Active = false;
        Add(new(page.GetType(), tab, function, () => OpenPart(page), page.Hide, Part: page));
    }

    void Add(Page page)
    {
        pages.Add(page);
        // The host says which tab is on: one that started by itself would open its page over the one that was asked for.
        page.Tab?.Set(false, notify: false);
        page.Tab?.onChange = on => { if (on) Open(page, page.Open); };
    }

    /// <summary>A page whose function is closed says so, and the first open one is shown if none is yet.</summary>
    public void Open(int index = 0) => Open(pages[index], pages[index].Open);

    /// <summary>A page that is open already is opened once more: it may have been asked for something else.</summary>
    public void Open<V>() => Open(Find<V>(), Find<V>().Open);

    /// <param name="open">In the place of what was said when it was added.</param>
    public void Open<V>(Action<V> open) where V : BaseView<V>, new() => Open(Find<V>(), () => OpenWindow(open));

    Page Find<V>() => pages.Find(page => page.Kind == typeof(V)) ?? throw new ArgumentException($"{Owner} has no {typeof(V).Name}");

    void Open(Page wanted, Action open)
    {
        var page = MayOpen(wanted, tell: true) ? wanted : current ?? pages.Find(other => MayOpen(other, tell: false));
        page?.Tab?.Set(true, notify: false);
        if (page == null || page == current && page != wanted) return;
        var before = current;
        if (!page.IsSame(before)) Close();
        current = page;
        if (page == wanted) open();
        else page.Open();
        if (page != before) onChange?.Invoke();
    }

    static bool MayOpen(Page page, bool tell) => page.Function == 0 || OpenLevelLimitManager.CheckOpenState(page.Function, tell);

    /// <summary>Closes all that stands here, also what has opened by itself.</summary>
    public void Close()
    {
        var before = current;
        current = null;
        before?.Close();
        foreach (var page in pages)
            if (page.IsWindow) page.Close();
    }

    protected override void Closed() => Close();

    protected override void Destroyed()
    {
        base.Destroyed();
        foreach (var page in pages) page.End?.Invoke();
    }

    /// <summary>The open page does its main thing, if it has one.</summary>
    public void OnReturn() => current?.OnReturn?.Invoke();

    // ---- windows

    /// <summary>It may have stood by itself before, or in a window that is gone.</summary>
    static void Give<V>(V window, SceneObject written) where V : BaseView<V>, new()
    {
        if (window.gameObject == written) return;
        window.CloseView();
        if (window.gameObject != null) window.DestoryHelp();
        window.gameObject = written;
        written.Active = false;
    }

    void OpenWindow<V>(Action<V>? open) where V : BaseView<V>, new()
    {
        V window = BaseView<V>.Instance;
        window.StandIn(window.gameObject is { } own && IsHere(own) ? own.Parent! : Owner, LiftPanels);
        if (open == null) window.OpenView();
        else open(window);
    }

    void CloseWindow<V>() where V : BaseView<V>, new()
    {
        // Another host may have it by now.
        if (BaseView<V>.Instance is { IsOpened: true } window && (window.gameObject is not { } own || IsHere(own))) window.CloseView();
    }

    /// <summary>What a page still knows of its window would keep all of that in memory. The next window has the page made anew.</summary>
    void EndWindow<V>() where V : BaseView<V>, new()
    {
        if (BaseView<V>.Instance is { gameObject: { } own } window && IsHere(own)) ((ILeaves)window).Leave();
    }

    bool IsHere(SceneObject page)
    {
        var node = page;
        while (node != null && node != Owner) node = node.Parent;
        return node == Owner;
    }

    // ---- parts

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
        if (current?.Part != page) page.Hide();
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
}
