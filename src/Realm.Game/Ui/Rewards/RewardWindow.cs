namespace Realm.Game.Ui.Rewards;

/// <summary>
/// A window that shows the gains of one event. Features add them one by one and complete the batch; the window shows them together,
/// the best first, and closes by a click or by itself.
/// </summary>
public abstract class RewardWindow<T> : BaseView<T> where T : class, new()
{
    protected const string GainSound = "3006";
    const int Seconds = 6;

    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override ShowTweenType isShowTween => ShowTweenType.SCALE;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("mask")]       Button mask;
    [Child("panel")]      protected UIScrollView scroll;
    [Child("panel/grid")] protected UIGrid reward_grid;
    [Child("time")]       protected UILabel lab_downTime;

    /// <summary>The batch, in the order in which it was added.</summary>
    protected readonly List<CommonItemVo> needLoadItemDataList = [];
    protected readonly CloseCountdown countdown = new();
    protected bool showAnim;
    readonly HashSet<uint> excludeList = [];
    Action? guideCallBack;

    /// <summary>Run once, when the window has closed.</summary>
    public Action? CallBack;

    /// <summary>The batch waits until the window that reveals a treasure has closed, or a new level has been told.</summary>
    public bool ShowAfterTrumpEffect { get; private set; }

    /// <summary>A batch is shown, or about to be.</summary>
    public bool IsDue => IsOpened || ShowAfterTrumpEffect;

    public int autoCloseS => countdown.Left;

    /// <summary>For scripts and guides: the cells that exist now, in the order of the batch, and the names under them.</summary>
    public List<ItemContainer> itemContainerList => [.. Rows().Select(static row => row.Cell)];
    public List<UILabel> itemNameList => [.. Rows().Select(static row => row.Caption).OfType<UILabel>()];

    /// <summary>There is something to show.</summary>
    protected virtual bool needOpenView => needLoadItemDataList.Count > 0;

    /// <summary>The line that counts down, with so many seconds.</summary>
    protected abstract string TimeText(int seconds);

    // ---- collecting

    /// <summary>Entries are never merged, and nothing is made of goods that no table knows.</summary>
    protected void Add(uint goodsId, ulong count, byte bind = 0, bool isPet = false)
    {
        var tables = BaseDataMgr.instance;
        int? color = isPet ? (int?)tables.GetDataById<SysPetBase>(goodsId)?.quality
            : GoodsConst.IsEquip(goodsId) ? tables.getEquipVo(goodsId)?.color : tables.getGoodsVo(goodsId)?.color;
        if (color is { } known) needLoadItemDataList.Add(new(goodsId, count, known, isPet, bind));
        else ReportUnknown(goodsId);
    }

    protected abstract void ReportUnknown(uint goodsId);

    protected abstract void AddGoods(uint goodsId, ulong count, byte bind);

    public void addPGoodsList(List<PGoodsSimple> goods)
    {
        foreach (var one in goods) AddGoods(one.id, one.count, one.bind);
    }

    public void addPKeyValueList(List<PKeyValue> goods)
    {
        foreach (var one in goods) AddGoods(one.key, one.val, 0);
    }

    /// <summary>Goods that the next batch leaves out, because somebody else shows them.</summary>
    public void AddExcludeId(uint goodsId) => excludeList.Add(goodsId);
    public void ClearExclude() => excludeList.Clear();
    public bool IsInExcludeList(uint goodsId) => excludeList.Contains(goodsId);

    /// <summary>The tutorial goes on when the window closes.</summary>
    public void AddGuideCallBack(Action callBack) => guideCallBack = callBack;

    public virtual void resetGoods() => needLoadItemDataList.Clear();

    protected void Complete(bool showAnim)
    {
        this.showAnim = showAnim;
        ClearExclude();
        ShowAfterTrumpEffect = true;
        if (!CommonGetTreasureView.Instance.HasTurn) OpenIfWaiting();
    }

    /// <summary>The treasure has been seen.</summary>
    internal void OpenIfWaiting()
    {
        if (!ShowAfterTrumpEffect || CommonGetTreasureView.Instance.HasTurn) return;
        ShowAfterTrumpEffect = false;
        OpenView();
    }

    /// <summary>The player logs out: nothing waits for the next one, and nothing is done on the way.</summary>
    internal void Forget()
    {
        (CallBack, guideCallBack, ShowAfterTrumpEffect) = (null, null, false);
        ClearExclude();
        CloseView();
    }

    // ---- showing

    public override void Init() => mask.onClick = OnClickMask;

    /// <summary>The batch as it is now, the best first: what is added later is not shown.</summary>
    protected List<CommonItemVo> SortedBatch() => [.. needLoadItemDataList.OrderByDescending(static entry => entry.color)];

    /// <summary>None while it is scrolled out of sight.</summary>
    protected GainItem? RowAt(int index) => reward_grid.Owner.Get<UIList>()?.Entry(index)?.Entry<GainItem, Gain>();

    IEnumerable<GainItem> Rows() =>
        Enumerable.Range(0, isInited ? reward_grid.Owner.Get<UIList>()?.Count ?? 0 : 0).Select(RowAt).OfType<GainItem>();

    protected void StartCountdown() => countdown.Start(Seconds, ChangeTime, CloseView);

    protected void ChangeTime()
    {
        if (isInited && gameObject != null) lab_downTime.text = TimeText(autoCloseS);
    }

    /// <summary>Puts a loaded effect behind the heading.</summary>
    public void BgEffectCreatedCallback(SceneObject obj)
    {
        if (!IsOpened || gameObject is not { } window) return;
        var effect = obj.Clone(window);
        CommonEffectControler.DoGameObject(effect, UrlUtils.GetUIEffectUrl("30017"));
        effect.LocalPosition = new(-12.5f, 115.7f, 0);
        effect.SetLayer(Layers.TopUI);
    }

    // ---- closing

    public override void OnEscape() => mask.PressByKey();
    public override void OnReturn() => mask.PressByKey();

    void OnClickMask(SceneObject sender)
    {
        CloseView();
        Once.Run(ref updateCallback);
    }

    /// <summary>Also ends a batch that never came to be shown: whoever waits for it goes on.</summary>
    public override void CloseView()
    {
        countdown.Stop();
        base.CloseView();
        resetGoods();
        ShowAfterTrumpEffect = false;
        Once.Run(ref guideCallBack);
        Once.Run(ref CallBack);
    }

    public override void HandleBeforeCloseView()
    {
        countdown.Stop();
        Once.Run(ref guideCallBack);
        if (GoodsTipsView.Instance.IsOpened) GoodsTipsView.Instance.CloseView();
        base.HandleBeforeCloseView();
    }
}

static class Once
{
    /// <summary>The slot is empty before its action runs, which may fill it again.</summary>
    public static void Run(ref Action? slot)
    {
        var call = slot;
        slot = null;
        call?.Invoke();
    }
}

/// <summary>What the windows of gains keep while they are shut.</summary>
public static class PendingRewards
{
    /// <summary>At logout, before the windows are closed.</summary>
    public static void Forget()
    {
        CommonNewItemsAlertView.Instance.Forget();
        CopyWinReward.Instance.Forget();
        AssistWinReward.Instance.Forget();
        CommonGetTreasureView.Instance.Forget();
        GetItemView.Instance.ClearPGoods();
        GoodsMindUseView.Instance.pgoods.Clear();
        QuickBuyItemView.Instance.goodsIsList.Clear();
    }
}
