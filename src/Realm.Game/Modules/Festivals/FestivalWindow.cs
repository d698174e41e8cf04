namespace Realm.Game.Modules.Festivals;

/// <summary>
/// The window of a great event: a tab for each of its parts that runs and is open to the player, and the chosen one's page. It closes with
/// the last part. The parts are the rows of <see cref="SysFestival"/> that have its type. Name the pages in <c>Init</c>:
/// <c>Page&lt;NewServerCelebration_TurntableView&gt;(489)</c>; <see cref="NewServerCelebrationView"/> is the one to copy, with the block
/// <c>festivalwindow</c> for its layout.
/// </summary>
/// <typeparam name="T">Its tabs, which differ by their colours.</typeparam>
public abstract class FestivalWindow<V, T> : BaseView<V> where V : class, new() where T : FestivalFuncItem, new()
{
    const float EndCheck = 2;

    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;
    public override bool IsShowMoney => true;
    public override bool isDestroy => true;

    [Child("list/temp_item")]        SceneObject temp_item;
    [Child("list/sv_")]              UIScrollView sv_;
    [Child("list/sv_/grid_")]        UIGrid grid_;
    [Child("go_child")]              PageHost go_child;
    [Child("go_markRoot")]           SceneObject go_markRoot;
    [Child("go_markRoot/go_funcMark")] SceneObject go_funcMark;

    readonly Dictionary<uint, (IView View, Action Open)> subViewDic = [];

    /// <summary>The part whose page is open; 0 if none is.</summary>
    protected uint curSelectView;
    /// <summary>The part that the last opening asked for.</summary>
    uint subTypeId;

    protected abstract IFestivalMode Mode { get; }

    /// <summary>Which rows of <see cref="SysFestival"/> are its tabs.</summary>
    protected abstract uint Type { get; }

    /// <summary>The part that an event of the Mode is about; 0 if it changes no tab.</summary>
    protected abstract uint PartOf(int code);

    /// <param name="place">The page's object in the layout, where that is not called like its class.</param>
    /// <param name="open">Parts may share a page, which is told whose it is.</param>
    protected void Page<P>(uint id, string? place = null, Action<P>? open = null) where P : BaseView<P>, new()
    {
        if (!subViewDic.Values.Any(static page => page.View is P)) go_child.Add<P>(place: place);
        subViewDic[id] = (BaseView<P>.Instance, () => go_child.Open<P>(open ?? (static page => page.OpenView())));
    }

    /// <summary>Opens it on a part, or on the first one if that does not run.</summary>
    public void OpenView(uint id)
    {
        subTypeId = id;
        OpenView();
    }

    public override void RegisterUpdateHandler() => Listen(Mode, DataUpdated);

    public override void HandleAfterOpenView()
    {
        go_funcMark.Active = false;
        ShowFuncList(true);
        if (subTypeId != 0 && subTypeId != panelID && FindTab(subTypeId) is { } wanted) OnFuncItemBtnClick(wanted);
        else SetDefaultSelect();
        Opening.Repeat(EndCheck, EndCheck, 0, CloseWhenOver);
    }

    void CloseWhenOver()
    {
        if (Mode.IsOutTime()) CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        go_funcMark.SetParent(go_markRoot, keepWorldPlace: false);
        go_funcMark.Active = false;
    }

    public override void CloseView()
    {
        (curSelectView, subTypeId) = (0, 0);
        base.CloseView();
    }

    public override void Destroy()
    {
        foreach (var page in subViewDic.Values) page.View.CloseView();
        subViewDic.Clear();
        base.Destroy();
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender != Mode || PartOf(code) == 0) return;
        ShowFuncList(false);
        // The open part may have ended by its clock, and its tab is then gone whatever part this is about.
        if (curSelectView == 0 || !Mode.IsOutTime(curSelectView)) return;
        OP(curSelectView, false);
        curSelectView = 0;
        go_funcMark.Active = false;
        SetDefaultSelect();
    }

    // ---- tabs

    SceneObject? FindTab(uint id) => grid_.Owner.Children.FirstOrDefault(tab => tab.Active && tab.Name == $"{id}");

    /// <summary>Draws all tabs, and all as unselected: the mark alone tells which one is open.</summary>
    public void ShowFuncList(bool restSV)
    {
        if (restSV) sv_._Reset_(Vector3.Zero);
        var rows = BaseDataMgr.instance.GetDataListByType<SysFestival>().FindAll(row => row.type == Type
            && OpenLevelLimitManager.CheckOpenState((int)row.guide_id) && !Mode.IsOutTime(row.guide_id));
        foreach (var (tab, row) in VoUtils.GetGameObjList(grid_, temp_item, rows.Count).Zip(rows))
        {
            tab.Name = $"{row.guide_id}";
            tab.Get<Button>()!.onClick = OnFuncItemBtnClick;
            var item = tab.GetOrAdd<T>();
            item.Mode = Mode;
            item.SetData(row, false);
        }
        grid_.Reposition();
        // Tabs before it may have gone.
        if (FindTab(curSelectView) is { } open) Mark(open);
    }

    void Mark(SceneObject tab)
    {
        go_funcMark.SetParent(tab, keepWorldPlace: false);
        go_funcMark.Active = true;
        go_funcMark.LocalScale = Vector3.One;
        go_funcMark.LocalPosition = new(0, -tab.Get<UIWidget>()!.height / 2f, 0);
    }

    public void SetDefaultSelect()
    {
        if (grid_.Owner.Child(0) is { Active: true } first) OnFuncItemBtnClick(first);
    }

    public void OnFuncItemBtnClick(SceneObject go)
    {
        if (!uint.TryParse(go.Name, out uint id))
        {
            MessageManager.ShowError(Word("Festival.NoPart"));
            return;
        }
        if (OpenLevelLimitManager.checkLeveByGuideLimitID((int)id, MeVo.instance.Level)) return;
        foreach (var other in grid_.Owner.Children)
            if (other != go) other.Get<T>()?.SetSelectState(false);
        Mark(go);
        go.Get<T>()?.SetSelectState(true);
        // Before its page opens: that may already change what the tabs say.
        curSelectView = id;
        OP(id, true);
    }

    // ---- pages

    public IView? GetSubView(uint panelId) => subViewDic.TryGetValue(panelId, out var page) ? page.View : null;

    /// <summary>Opens or closes a part's page. The one that was open before closes by itself.</summary>
    public virtual void OP(uint id, bool open)
    {
        if (!subViewDic.TryGetValue(id, out var page)) return;
        if (open) page.Open();
        else if (page.View.IsOpened) go_child.Close();
    }
}
