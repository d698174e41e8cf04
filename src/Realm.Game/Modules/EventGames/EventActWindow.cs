namespace Realm.Game.Modules.EventGames;

/// <summary>
/// A window for all open activities of one type: a tab for each, with its red dot, beside the chosen one's page. It closes with the last
/// of them. Name the pages in <c>Init</c>: <c>Page&lt;TeilTavern_ShopView&gt;(100013)</c>.
/// </summary>
public abstract class EventActWindow<V> : BaseView<V> where V : class, new()
{
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    readonly Dictionary<uint, Action> pages = [];

    /// <summary>The activity whose page is shown; 0 lets the next opening choose.</summary>
    protected uint curShowAct;

    protected abstract ActType Type { get; }
    protected abstract UIGrid Tabs { get; }
    protected abstract PageHost Host { get; }

    static TeilTavernModel Model => TeilTavernModel.Instance;

    /// <summary>One that the tables don't name gets no tab.</summary>
    List<uint> Shown => Model.OpenedActDic[Type].FindAll(static id => BaseDataMgr.instance.GetDataById<SysActPlot>(id) != null);

    /// <summary>The activity whose page a tab shows; where that has none, nothing stands beside the tabs.</summary>
    protected virtual uint PageOf(uint act) => act;

    protected void Page<P>(uint id) where P : BaseView<P>, new()
    {
        Host.Add<P>();
        // Activities may share a page, which is told whose it is.
        pages[id] = () => Host.Open<P>(page => page.OpenView(id));
    }

    public override void RegisterUpdateHandler() => Listen(Model, DataUpdated);

    public override void HandleAfterOpenView()
    {
        ShowDefault();
        UpdateFuncBtns();
    }

    public override void HandleBeforeCloseView()
    {
        base.HandleBeforeCloseView();
        curShowAct = 0;
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == TeilTavernModel.UPDATE_INFO && !Model.IsOpened(Type))
        {
            CloseView();
            return;
        }
        if (!Shown.Contains(curShowAct)) ShowDefault();
        UpdateFuncBtns();
    }

    /// <summary>The chosen activity, or else the first that waits.</summary>
    void ShowDefault()
    {
        var shown = Shown;
        if (!shown.Contains(curShowAct)) curShowAct = shown.Find(Model.HasHHHD) is not 0 and var waiting ? waiting : shown.FirstOrDefault();
        if (pages.TryGetValue(PageOf(curShowAct), out var open)) open();
        else Host.Close();
    }

    void UpdateFuncBtns() => Tabs.Fill<Tab, (uint Id, bool Chosen)>(Shown.ConvertAll(id => (id, id == curShowAct)), OnFuncBtnClick);

    void OnFuncBtnClick((uint Id, bool Chosen) tab)
    {
        curShowAct = tab.Id;
        ShowDefault();
        UpdateFuncBtns();
    }

    sealed class Tab : UIEntry<(uint Id, bool Chosen)>
    {
        [Child("on")]    SceneObject on;
        [Child("label")] UILabel label;
        [Child("hhhd")]  SceneObject hhhd;

        protected override void Show()
        {
            on.Active = data.Chosen;
            label.text = BaseDataMgr.instance.GetDataById<SysActPlot>(data.Id)?.name ?? "";
            hhhd.Active = Model.HasHHHD(data.Id);
        }
    }
}
