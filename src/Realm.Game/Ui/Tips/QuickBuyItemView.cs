namespace Realm.Game.Ui.Tips;

/// <summary>Offers goods that the player lacks, and leads to them in the shop.</summary>
public sealed class QuickBuyItemView : CornerPopUp<QuickBuyItemView>
{
    const uint HangUpCard = 100242;

    public override string url => "UI/Tips/QuickBuyItemView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    /// <summary>It has no cross: it goes by its time or its button.</summary>
    public override bool IgnoresKeys => true;
    protected override bool IsInFront => true;
    // What runs out in a fight is needed there.
    protected override bool ShowsInFights => true;

    [Child("anchor/item")]    ItemContainer item;
    [Child("anchor/name")]    UILabel lab_name;
    [Child("anchor/desc")]    UILabel lab_desc;
    [Child("anchor/btn_use")] Button btn_use;

    /// <summary>The goods that wait; features add to it.</summary>
    public readonly List<uint> goodsIsList = [];

    public uint cureentGoodsId { get; private set; }

    public void OpenView(uint goodsid)
    {
        cureentGoodsId = goodsid;
        OpenView();
    }

    public override void Init()
    {
        base.Init();
        btn_use.onClick = OnClickBuy;
    }

    public override void HandleAfterOpenView()
    {
        if (!ShowGoods()) MoveOn();
    }

    bool ShowGoods()
    {
        if (BaseDataMgr.instance.GetDataById<SysItemVo>(cureentGoodsId) is not { } sysItemVo) return false;
        lab_name.text = ColorUtils.GetGoodsColorName(sysItemVo);
        item.Show(cureentGoodsId);
        lab_desc.text = cureentGoodsId != HangUpCard ? ""
            : Word("QuickBuyItemView_100", TimeUtil.GetTimeHhmm2(OffHookMode.Instance.info.remainTime));
        return true;
    }

    protected override bool ShowNext()
    {
        while (goodsIsList is [var next, ..])
        {
            goodsIsList.RemoveAt(0);
            cureentGoodsId = next;
            if (ShowGoods()) return true;
        }
        return false;
    }

    void OnClickBuy(SceneObject go)
    {
        MallShopView.Instance.OpenView(MallShopView.OpenType.must, cureentGoodsId);
        MoveOn();
    }
}
