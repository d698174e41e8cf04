using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui;

/// <summary>Sells one more attempt at something that may be done only so often a day.</summary>
public sealed class ConfirmView3 : PurchaseDialog<ConfirmView3>
{
    public delegate void onBuyTimesCallBack(byte way);

    // A price row: what is paid with, the purchases that everybody has, the goods that are sold, and then the price of each purchase.
    const int CostColumn = 0, GoodsColumn = 2, FirstPriceColumn = 3;
    const string Plain = "[c=white]", Enough = "[c=good]", Short = "[c=bad]";
    static readonly Vector3 BesideNextLevel = new(-64.6f, 75.7f, 0), Alone = new(24, 75.7f, 0);

    public override string url => "UI/Confirm/ConfirmView3.assetbundle";

    [Child("title/cost")]         UILabel m_titleLabel;
    [Child("personal/myvip")]     UILabel m_vipLevel;
    [Child("personal/cost")]      UILabel m_personByNum;
    [Child("vip/myvip")]          UILabel m_nextVipLevel;
    [Child("vip/cost")]           UILabel m_vipBuyNum;
    [Child("bill/price")]         UILabel labPrice;
    [Child("bill/owned")]         UILabel labOwned;
    [Child("go_goods/sp_icon")]   UISprite sp_cost_goods;
    [Child("go_times/lab_desc")]  UILabel lab_desc_times;
    [Child("go_times/lab_desc1")] UILabel lab_desc1_times;
    [Child("go_times/sp_icon")]   UISprite sp_const_times;

    /// <summary>Kept for scripts: no button runs it.</summary>
    public onBuyTimesCallBack? oneCallBack;
    Action<SceneObject>? cloneCB;
    uint vipType, priceType;
    int buyNum;

    /// <param name="buyNum">Purchases that were made today.</param>
    /// <param name="scId">The client setting that holds the prices.</param>
    /// <param name="vipType">The VIP right that allows more purchases.</param>
    /// <param name="cloneCB">Gets a copy of the goods' cell when the player buys, and owns it.</param>
    /// <param name="panelId">The function whose icon and name are shown.</param>
    public void InitOpenView(int buyNum, uint scId, uint vipType, onBuyTimesCallBack? oneCallBack = null,
        Action<SceneObject>? cloneCB = null, uint panelId = 0)
    {
        if (VIPModel.Instance.CanBuyTimes(scId, vipType, buyNum) <= 0)
        {
            MessageManager.Show(Word("ConfirmView3_100"));
            return;
        }
        (this.buyNum, priceType, this.vipType) = (buyNum, scId, vipType);
        (this.oneCallBack, this.cloneCB, this.panelId) = (oneCallBack, cloneCB, panelId);
        OpenView();
    }

    /// <summary>What the server calls the purchase that a price setting is for.</summary>
    public static byte GetBuyTimesCopyType(uint type) => type switch
    {
        GameConst.BuyTimes_WildLeader => 1,
        GameConst.BuyTimes_DarkBoss => 5,
        GameConst.BuyTimes_ExpCopy => 20,
        GameConst.BuyTimes_BloodBoss => 4,
        GameConst.BuyTimes_Arena => 21,
        GameConst.BuyTimes_MiningWar => 22,
        GameConst.BuyTimes_mount => 23,
        GameConst.BuyTimes_StarBoss => 9,
        _ => 0,
    };

    public override void Show()
    {
        if (BaseDataMgr.instance.GetDataById<SysMiscClient>(priceType)?.num is not [{ Length: > FirstPriceColumn } row, ..])
        {
            CloseView();
            ErrorCodeManager.ShowError(Word("ConfirmView3_900"));
            return;
        }
        int limit = VIPModel.Instance.CanBuyTimes(priceType, vipType, 0), left = limit - buyNum;
        int purchase = Math.Min(Math.Min(limit, buyNum + 1), row.Length - FirstPriceColumn);
        uint price = row[FirstPriceColumn + Math.Max(purchase - 1, 0)], money = row[CostColumn], goodsId = row[GoodsColumn];
        bool canPay = MeVo.instance.diamond >= price;
        string priceColor = canPay ? Enough : Short, leftColor = purchase < 1 ? Short : Enough;
        var (offer, rest) = panelId != 0 ? ("ConfirmView3_300", "ConfirmView3_400")
            : goodsId != 0 ? ("ConfirmView3_500", "ConfirmView3_600") : ("ConfirmView3_700", "ConfirmView3_800");

        go_goods.Active = goodsId != 0 || panelId != 0;
        go_times.Active = !go_goods.Active;
        if (panelId != 0) ShowFunction();
        else if (goodsId != 0) ShowGoods(goodsId);
        var (labOffer, labRest, coin) = go_goods.Active
            ? (lab_desc_goods, lab_desc1_goods, sp_cost_goods) : (lab_desc_times, lab_desc1_times, sp_const_times);
        labOffer.text = Word(offer, Plain, priceColor, price, GoodsConst.GetItemName(money, false), lab_name.text);
        labRest.text = Word(rest, Plain, leftColor, left);
        coin.SetItemIcon(GoodsConst.GetIcon(money));
        coin.MakePixelPerfect();
        labPrice.text = CommonPart.Amount(price);
        labPrice.color = Layouts.Color(canPay ? "gold" : "bad");
        labOwned.text = Word("Purchase.Owned", CommonPart.Amount(GoodsMode.Instance.getGoodsCountInBag(money)));
    }

    void ShowFunction()
    {
        (temp_goods.Owner.Active, sp_icon.Owner.Active) = (false, true);
        var function = BaseDataMgr.instance.GetDataById<SysGuideLimitVo>(panelId);
        (sp_icon.spriteName, lab_name.text) = (function?.show_icon ?? "", function?.name ?? "");
    }

    void ShowGoods(uint goodsId)
    {
        (temp_goods.Owner.Active, sp_icon.Owner.Active) = (true, false);
        temp_goods.Show(goodsId);
        temp_goods.SetBind(0);
        temp_goods.setTipsActive();
        lab_name.text = GoodsConst.GetItemName(goodsId, false);
    }

    /// <summary>Compares the player's purchases with those of the next VIP level that has this right. Only scripts ask for it.</summary>
    public void InitData()
    {
        byte vip = MeVo.instance.vip;
        var next = BaseDataMgr.instance.GetItem<SysVipDroitVo>(right => right.type == vipType && right.vip > vip);
        m_nextObj.Active = next != null;
        m_personalObj.LocalPosition = next != null ? BesideNextLevel : Alone;
        if (next != null) (m_vipBuyNum.text, m_nextVipLevel.text) = (Word("ConfirmView_200", next.value), $"VIP{next.vip}");
        m_vipLevel.text = vip > 0 ? $"VIP{vip}" : Word("ConfirmView3_200");
        m_personByNum.text = Word("ConfirmView_200", $"{buyNum}/{VIPModel.Instance.GetRight(vipType)}");
        if (BaseDataMgr.instance.GetDataById<SysPriceVo>(priceType)?.diam is not [_, ..] prices) return;
        buyNum = Math.Min(buyNum, prices.Length);
        m_titleLabel.text = Word("ConfirmView_100", prices[Math.Max(buyNum - 1, 0)]);
    }

    protected override void OnClickConfirm(SceneObject sender)
    {
        if (cloneCB != null)
        {
            var copy = temp_goods.Owner.Clone();
            (copy.Position, copy.LocalScale) = (temp_goods.Owner.Position, temp_goods.Owner.WorldScale);
            // What a cell shows is not copied.
            copy.Get<ItemContainer>()?.Show(temp_goods.GoodsId);
            cloneCB(copy);
        }
        // The two material dungeons share their prices, and the purchase of the common kind is one for mounts.
        if (panelId == Function.WingMaterialDungeon) CopyPointMode.Instance.AddCopyTimes(0, (uint)MaterialType.YuLing);
        else ActivityControl.Instance.Request_136_4(GetBuyTimesCopyType(priceType));
        CloseView();
    }
}
