namespace Realm.Game.Modules.Bag;

/// <summary>One cell of a bag: a record, nothing, or a lock.</summary>
public sealed class BagItemView : ItemRender
{
    [OwnState] public ItemContainer? item;
    [OwnState] public PGoods? pGoods;
    [OwnState] public int pos;
    /// <summary>The tap on a cell that is not locked.</summary>
    [OwnState] public Action<BagItemView>? OnClickHandler;
    /// <summary>It is better than what the player wears.</summary>
    [OwnState] public bool isBetter;
    public UISprite? uptips, mask;
    public SceneObject? hhhd;
    SceneObject? extend;
    [OwnState] UIWidgetContainer.VoidDelegate? _onClick;
    [OwnState] bool _isLock;

    /// <summary>Takes the place of what a tap on a filled cell does.</summary>
    public UIWidgetContainer.VoidDelegate? onClick
    {
        set
        {
            if (item == null) return;
            item.onClick = _onClick = value;
        }
    }

    public bool isLock
    {
        get => _isLock;
        set
        {
            if (_isLock == value) return;
            _isLock = value;
            if (pGoods != null) return;
            if (item == null) Init();
            ShowEmpty();
        }
    }

    public override void Init()
    {
        if (IsInitial) return;
        base.Init();
        item = Owner.GetOrAdd<ItemContainer>().initContainer();
        uptips = FindInChild<UISprite>("uptips");
        mask = FindInChild<UISprite>("mask");
        (hhhd, extend) = (FindChild("hhhd"), FindChild("extend"));
        foreach (var mark in (ReadOnlySpan<SceneObject?>)[uptips?.Owner, mask?.Owner, hhhd, extend]) mark?.SetActive_EX(false);
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        SetInfo(obj as PGoods);
    }

    public void SetInfo(PGoods? vo)
    {
        Init();
        var itemVo = vo == null ? null : BaseDataMgr.instance.getGoodsVo(vo.goodsId);
        if (vo == null) mask?.Owner.SetActive_EX(false);
        else if (itemVo != null) mask?.Owner.SetActive_EX(!itemVo.filter);
        if (vo == null)
        {
            pGoods = null;
            item!.buttonType = Button.ButtonType.None;
            item.Clear();
            ShowEmpty();
            item.onClick = OnItemClick;
            hhhd?.SetActive_EX(false);
        }
        else if (vo != pGoods)
        {
            pGoods = vo;
            item!.onClick = _onClick ?? OnItemClick;
            item.buttonType = Button.ButtonType.Toggle;
            item.setTipsActive(false);
            item.setGoods(vo.goodsId, vo.id);
            item.GoodsInfo = vo;
            item.updateGoodsSprite();
            item.setGemEffect(vo);
        }
        if (vo != null) UpdateHhhd(itemVo, vo);
        UpdateInfo();
    }

    void ShowEmpty()
    {
        ItemManager.Instance.InitItem(Owner, _isLock ? ItemManager.LOCK_ICON : ItemManager.EMPTY_ICON);
        item?.setMaskColor(ColorConst.WHITE_COLOR);
    }

    /// <summary>A red dot says that it can be used, and should be.</summary>
    public void UpdateHhhd(SysItemVo? itemVo, PGoods vo) => hhhd?.SetActive_EX(itemVo is { mind_use: not 0 } && GoodsMode.Instance.ShouldBeUsed(itemVo));

    /// <summary>An arrow marks what the player could wear instead of something worse.</summary>
    public void UpdateInfo()
    {
        isBetter = pGoods != null && GoodsConst.IsEquip(pGoods.goodsId) && GoodsConst.CompareOnBodyEquipt(pGoods);
        uptips?.Owner.SetActive_EX(isBetter);
    }

    public void ShowFristLockdesc(bool state) => extend?.SetActive_EX(state);

    public void OnItemClick(SceneObject go)
    {
        if (_isLock) GoodsControl.Instance.ReqUnLockBag(pos);
        else OnClickHandler?.Invoke(this);
        if (pGoods != null && !GoodsControl.Instance.HasGoodsInfo.Contains(pGoods.id)) GoodsControl.Instance.HasGoodsInfo.Add(pGoods.id);
    }
}
