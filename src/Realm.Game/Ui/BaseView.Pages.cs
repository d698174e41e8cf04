namespace Realm.Game.Ui;

// Pages that a window's tabs show, and whole windows that stand in it.
public partial class BaseView<T>
{
    protected List<SubViewVO>? subViews;
    protected UISubViewGroupType curSubType;
    protected SimpleView? curSubView;
    readonly OrderedDictionary<IView, UISubViewGroupType> subViewGroupDic = [];

    public void AddSubView(SimpleView view, UIToggle? tog, UISubViewGroupType type)
    {
        (subViews ??= []).Add(new(tog, view, type));
        tog?.onChange = OnSelectTog;
    }

    public void AddSubView(SimpleView view, string viewPath, UIToggle? tog, UISubViewGroupType type)
    {
        view.buildView(FindChild(viewPath));
        AddSubView(view, tog, type);
    }

    public void AddSubView(SimpleView view, string viewPath, string togPath, UISubViewGroupType type) =>
        AddSubView(view, viewPath, FindInChild<UIToggle>(togPath), type);

    public SimpleView? GetViewByType(UISubViewGroupType type) => subViews?.Find(page => page.type == type).view;

    public void OnSelectTog(bool state)
    {
        // The one that was switched off hides nothing by itself: the other one does.
        if (!state || subViews == null) return;
        var chosen = UIToggle.current;
        foreach (var (tog, view, type) in subViews.ToArray())
        {
            if (tog != chosen)
            {
                view.Hide();
                continue;
            }
            view.Show();
            OnShowView(view, type);
        }
    }

    /// <summary>Another page is shown. Overrides call the base.</summary>
    public virtual void OnShowView(SimpleView view, UISubViewGroupType type) => (curSubType, curSubView) = (type, view);

    /// <summary>Shows a page, and opens the window when it is closed.</summary>
    public void OpenSubTypeView(UISubViewGroupType type)
    {
        if (isInited && subViews != null) ShowPage(type);
        else if (!isInited) curSubType = type;
        if (!IsOpened) OpenView();
    }

    void ShowPage(UISubViewGroupType type)
    {
        bool found = false;
        foreach (var page in subViews!.ToArray())
        {
            if (found || page.type != type)
            {
                page.view.Hide();
                continue;
            }
            found = true;
            if (page.tog.Alive()) page.tog.ForceOn();
            else
            {
                page.view.Show();
                OnShowView(page.view, type);
            }
        }
    }

    /// <summary>Notes a window that stands in this one. Those of one group exclude each other; all close with this one.</summary>
    public void SetSubViewInfo(IView subView, UISubViewGroupType type) => subViewGroupDic.TryAdd(subView, type);

    public void OpenSubView(IView view, object? param = null)
    {
        view.OpenView(param);
        if (!subViewGroupDic.TryGetValue(view, out var group) || group == UISubViewGroupType.None) return;
        foreach (var (other, otherGroup) in subViewGroupDic.ToArray())
            if (other != view && otherGroup == group) other.CloseView();
    }

    /// <summary>Hides the pages and closes the windows in it. Overrides call the base.</summary>
    public virtual void HandleBeforeCloseView()
    {
        foreach (var page in subViews?.ToArray() ?? []) page.view.Hide();
        curSubView = null;
        curSubType = UISubViewGroupType.None;
        foreach (var view in subViewGroupDic.Keys.ToArray()) view.CloseView();
    }
}
