namespace Realm.Game.Modules.Bag.Rows;

/// <summary>Lets the player pick stacks of the bag for one slot of another window.</summary>
public sealed class BagGoodsSelecterView : BaseView<BagGoodsSelecterView>
{
    public override string url => "UI/Role/BagGoodsSelecterView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override bool isDestroy => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("root/go_title/lab_title")] UILabel lab_title;
    [Child("root/list/sv_")]           UIScrollView sv_;
    [Child("root/list/sv_/grid_")]     UIGrid grid;
    [Child("root/lab_none")]           UILabel lab_none;
    [Child("root/go_resolve")]         SceneObject go_resolve;
    [Child("root/btn_OK")]             Button btn_OK;

    /// <summary>The picked stacks, in the order in which they were picked.</summary>
    readonly List<uint> selectPosList = [];
    List<uint>? targetList;
    List<PKeyValue>? selected;
    int targetIndex;
    Action<int, List<PKeyValue>>? callback;

    /// <param name="goods">The kinds of goods that may be picked.</param>
    /// <param name="callback">Gets <paramref name="index"/> back, with pairs of stack and kind of goods.</param>
    /// <param name="selected">What lies in the other slots, by stack; it is not offered again.</param>
    public void OpenView(List<uint>? goods, int index, Action<int, List<PKeyValue>>? callback, List<PKeyValue>? selected)
    {
        (targetList, targetIndex, this.callback, this.selected) = (goods, index, callback, selected);
        selectPosList.Clear();
        OpenView();
    }

    public override void Init()
    {
        btn_OK.onClick = OnOKBtnClick;
        go_resolve.Active = false;
    }

    public override void DisposeLangText() => (lab_title.text, lab_none.text, btn_OK.text) =
        (Word("BagGoodsSelecterView_100"), Word("BagGoodsSelecterView_200"), Word("BagGoodsSelecterView_300"));

    public override void RegisterUpdateHandler() => Listen(GoodsMode.Instance, DataUpdated);

    public override void HandleAfterOpenView()
    {
        if (targetList == null) CloseView();
        else Show(true);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) Show(false);
    }

    /// <summary>The picks are forgotten: what was picked may have changed.</summary>
    void Show(bool resetScroll)
    {
        if (resetScroll) sv_._Reset_(Vector3.Zero);
        selectPosList.Clear();
        ShowRows();
    }

    void ShowRows()
    {
        Choice[] choices =
        [
            .. from goods in GoodsMode.Instance.AllDic.Values
               where targetList!.Contains(goods.goodsId) && selected?.Exists(taken => taken.key == goods.id) != true
               select new Choice(goods, selectPosList.Contains(goods.id)),
        ];
        grid.Fill<ChoiceItem, Choice>(choices, OnItemBtnClick);
        lab_none.Owner.Active = choices.Length == 0;
        btn_OK.onlyRefuses = selectPosList.Count == 0;
    }

    void OnItemBtnClick(Choice row)
    {
        if (IsMax(row.Goods.goodsId))
        {
            MessageManager.ShowError(Word("BagGoodsSelecterView_400"));
            return;
        }
        if (!selectPosList.Remove(row.Goods.id)) selectPosList.Add(row.Goods.id);
        ShowRows();
    }

    /// <summary>Whether that would be more kinds than were asked for. Since no others are listed, it never is.</summary>
    bool IsMax(uint goodsId) => Picked().Select(goods => goods.goodsId).Append(goodsId).Distinct().Count() > targetList!.Count;

    IEnumerable<PGoods> Picked() => selectPosList.Select(GoodsMode.Instance.GetPGoodsById).OfType<PGoods>();

    public override void OnReturn() => btn_OK.PressByKey();

    void OnOKBtnClick(SceneObject sender)
    {
        if (GoodsMode.Instance.AllDic.Count > 0)
            callback?.Invoke(targetIndex, [.. Picked().Select(goods => new PKeyValue { key = goods.id, val = goods.goodsId })]);
        CloseView();
    }

    public override void HandleBeforeCloseView()
    {
        (targetIndex, targetList, callback) = (0, null, null);
        selectPosList.Clear();
        base.HandleBeforeCloseView();
    }
}
