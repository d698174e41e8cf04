using System.Collections;
using Realm.Engine.Motion;

namespace Realm.Game.Ui.Tips;

/// <summary>Offers to use what the player has just gained, one thing after the other.</summary>
public sealed class GoodsMindUseView : CornerPopUp<GoodsMindUseView>
{
    const uint Diamonds = GoodsConst.DIAM_GOODS_ID;
    const float FadeSeconds = 1;

    /// <summary>For scripts: how "do not remind me" stood at the last closing.</summary>
    public static bool defultCkbValue;

    public override string url => "UI/Tips/GoodsMindUseView.assetbundle";
    public override ViewLayer layerType => ViewLayer.LowMiddleLayer;

    [Child("")]                               UIPanel panel;
    [Child("anchor/item")]                    ItemContainer item;
    [Child("anchor/name")]                    UILabel lab_name;
    [Child("anchor/btn_use")]                 Button btn_use;
    [Child("anchor/need")]                    UILabel lab_need;
    [Child("anchor/notTips/ckb_danxuan_gou")] UIToggle? notTips;

    /// <summary>What waits to be offered. Features add to it, or put in a list of their own.</summary>
    public List<PGoods> pgoods = [];

    SysItemVo sysItemVo = null!;
    uint combimeGoodId;
    bool CanMerge, isAuction;

    public PGoods? cureentGoods { get; private set; }
    /// <summary>How many the button uses.</summary>
    public int currentUseCount { get; private set; } = 1;
    /// <summary>How many the player could pay for.</summary>
    public int curCanUseMaxCount { get; private set; } = 1;

    /// <summary>Offers these goods before all that wait.</summary>
    public void OpenView(PGoods pgoods)
    {
        if (IsBarred(pgoods)) return;
        this.pgoods.Insert(0, pgoods);
        OpenView();
    }

    public void OpenListView() => OpenView();

    // What a sign-in brings has been in the bag before: it is offered with the next thing.
    public override void OpenView()
    {
        if (!MapMode.Instance.IsChangingScene) base.OpenView();
    }

    static bool IsBarred(PGoods goods) => GoodsMode.Instance.CanUseGoodsList.Contains(goods.goodsId);

    public override void Init()
    {
        base.Init();
        btn_use.onClick = OnGoodsClick;
    }

    public override void RegisterUpdateHandler()
    {
        Listen(GoodsMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, OnGoodsGone);
    }

    public override void HandleAfterOpenView() => ShowNextItem(true);

    public override void DataUpdated(object sender, int code)
    {
        if (code == GoodsMode.UPDATE_GOODS) ShowNextItem(false);
    }

    void OnGoodsGone(object sender, int code, object? param)
    {
        if (code != GoodsMode.UPDATE_GOODS || param is not uint id) return;
        pgoods.RemoveAll(waiting => waiting.id == id);
        if (cureentGoods?.id == id) MoveOn();
    }

    // ---- showing

    /// <param name="ShowNext">False: what is shown stays, as long as the bag holds it.</param>
    public void ShowNextItem(bool ShowNext)
    {
        if (gameObject == null) return;
        if (!ShowNext && cureentGoods != null && GoodsMode.Instance.GetPGoodsById(cureentGoods.id) is { count: > 0 } held) Show(held);
        else MoveOn();
    }

    protected override bool ShowNext()
    {
        while (pgoods is [var head, ..])
        {
            pgoods.RemoveAt(0);
            if (head.id == cureentGoods?.id || IsBarred(head) || GoodsMode.Instance.GetPGoodsById(head.id) is not { } held) continue;
            // Goods for the auction are passed over too, unless they ask to be used.
            if (BaseDataMgr.instance.GetDataById<SysItemVo>(held.goodsId) is not { mind_use: not 0 } row) continue;
            (sysItemVo, isAuction, combimeGoodId, CanMerge) = (row, held.canAuction != 0, 0, false);
            CheckIsMerge(held);
            panel.alpha = 0;
            TweenAlpha.Begin(gameObject!, FadeSeconds, 1).method = Ease.ExpoOut;
            Show(held);
            return true;
        }
        return false;
    }

    void Show(PGoods goods)
    {
        // More loot while it stands there gives it no more time.
        if (cureentGoods?.id != goods.id) StartTime();
        cureentGoods = goods;
        pgoods.RemoveAll(waiting => waiting.id == goods.id);
        lab_need.text = "";
        btn_use.isEnabled = CountUses(goods);
        btn_use.text = Word(goods.canAuction == 1 ? "GoodsMindUseView_300" : "GoodsMindUseView_400");
        item.Show(goods);
        lab_name.text = ColorUtils.GetGoodsColorName(sysItemVo);
    }

    /// <summary>False when none can be used.</summary>
    bool CountUses(PGoods goods)
    {
        bool isPaidFor = sysItemVo is { type: 1, subtype: not (9 or 13) };
        bool isUnlimited = sysItemVo.max_use == 0 && !isPaidFor && sysItemVo is not { type: 6, subtype: 19 };
        currentUseCount = curCanUseMaxCount = isUnlimited ? goods.count : (int)Math.Min(sysItemVo.max_use, goods.count);
        if (!isPaidFor) return true;
        uint[] needs = ItemRules.Numbers(sysItemVo.need_goods);
        // Diamonds are asked for when it is used, so they leave the count as it is.
        if (needs is [Diamonds, var price, ..]) Afford(Diamonds, MeVo.instance.diamond, price);
        else
            for (int i = 0; i + 1 < needs.Length; i += 2)
                currentUseCount = Afford(needs[i], GoodsMode.Instance.getGoodsCountInBag(needs[i]), needs[i + 1]);
        return curCanUseMaxCount > 0;
    }

    int Afford(uint goodsId, ulong owned, uint each)
    {
        if (owned < each) lab_need.text = Word("GoodsMindUseView.Needs", GoodsConst.GetItemName(goodsId, false), each);
        return curCanUseMaxCount = each == 0 ? 0 : (int)Math.Min((ulong)curCanUseMaxCount, owned / each);
    }

    /// <summary>Whether the goods are pieces of something; notes of what, and whether there are enough.</summary>
    public bool CheckIsMerge(PGoods goods)
    {
        if (sysItemVo.cost != 1) return false;
        var tables = BaseDataMgr.instance;
        combimeGoodId = sysItemVo is { type: 20, subtype: 1 } ? goods.goodsId
            : tables.getCompositeRelations().GetValueOrDefault(goods.goodsId);
        if (combimeGoodId == 0) return false;
        CanMerge = ItemRules.Numbers(tables.GetDataById<SysItemVo>(combimeGoodId)?.formula) is [_, > 0 and var each, ..]
            && GoodsMode.Instance.getGoodsCountInBag(goods.goodsId, goods.bind) >= each;
        return true;
    }

    // ---- the button

    void OnGoodsClick(SceneObject go)
    {
        if (cureentGoods is not { } goods) return;
        ulong owned = GoodsMode.Instance.getGoodsCountInBag(goods.goodsId);
        if (isAuction) Main.Session.Start(ShowInBag(goods));
        else if (goods.goodsId == GoodsConst.RandomBoxGoodsId)
        {
            GoodsRandomSelectTipsView.Instance.OpenView(goods.goodsId, goods.id);
            if (owned > 1) return;
        }
        else if (owned >= 2 && sysItemVo is { show_num: 1, can_use: true, max_use: not 1 } and not { type: 6, subtype: 19 })
        {
            GoodsBatchUseView.Instance.OpenView();
            GoodsBatchUseView.Instance.SetGoodsInfo(goods);
        }
        else
        {
            GoodsMode.Instance.UseGoods(goods, currentUseCount, CanMerge, combimeGoodId, btn_use, Handled, item.Owner.Position);
            return;
        }
        Handled();

        // After a question the card may show something else by now.
        void Handled()
        {
            if (cureentGoods?.id == goods.id) MoveOn();
        }
    }

    /// <summary>The bag puts every detail away when it turns to its first tab, so this one waits until the bag stands.</summary>
    static IEnumerator ShowInBag(PGoods goods)
    {
        GoodsView.Instance.OpenView();
        while (GoodsView.Instance is { IsOpened: true, gameObject: null }) yield return null;
        yield return null;
        if (!GoodsView.Instance.IsOpened || GoodsMode.Instance.GetPGoodsById(goods.id) is not { } held) yield break;
        GoodsView.Instance.currentGoods = held;
        GoodsDetailView.Instance.OpenView(Vector3.Zero, null);
    }

    public override void OnReturn() => btn_use.PressByKey();

    public override void HandleBeforeCloseView()
    {
        defultCkbValue = notTips?.value ?? false;
        pgoods.Clear();
        cureentGoods = null;
        base.HandleBeforeCloseView();
    }
}
