namespace Realm.Game.Modules.Bag;

// What happens when the player uses an item.
public sealed partial class GoodsMode
{
    /// <summary>Uses so many of a stack, or says why not.</summary>
    /// <param name="btn">Takes no touch until the server has answered.</param>
    /// <param name="OnCloseClick">Closes the window that asked; it stays open while a question is.</param>
    public void UseGoods(PGoods p, int currentUseCount, bool CanMerge, uint combimeGoodId, Button? btn, Action? OnCloseClick, Vector3 pos)
    {
        GoodsView.Instance.currentGoods = p;
        if (getGoodsCountInBag(p.goodsId, -1) == 0) Refuse("GoodsMode_1000");
        else if (BaseDataMgr.instance.GetDataById<SysItemVo>(p.goodsId) is not { } item) OnCloseClick?.Invoke();
        else if (MeVo.instance.Level < item.lvl)
        {
            MessageManager.ShowError(Word("GoodsDetailView_500", item.lvl));
            OnCloseClick?.Invoke();
        }
        else if (!item.can_use) Refuse("GoodsDetailView_700");
        else
        {
            if (currentUseCount >= 2) GoodsControl.Instance.UseGoodsMany(p.id, (ushort)(p.canAuction == 1 ? 1 : currentUseCount));
            else if (currentUseCount == 1 && !AskForPrice(p, item, btn)) GoodsControl.Instance.UseGoods(p.id, "");
            if (currentUseCount >= 1 && btn != null) WaitingView.Instance.DelayOpenView(btn);
            OnCloseClick?.Invoke();
        }

        void Refuse(string key)
        {
            MessageManager.Show(LanguageManager.GetWord(key));
            OnCloseClick?.Invoke();
        }
    }

    /// <summary>Some chests cost diamonds to open. True when the player is being asked.</summary>
    static bool AskForPrice(PGoods p, SysItemVo item, Button? btn)
    {
        const int Diamonds = 900001;
        if (StringUtils.GetStringToInt(item.need_goods) is not [Diamonds, var price, ..] || MeVo.instance.diamond < price) return false;
        ConfirmMgr.Instance.ShowOkCancelAlert(Word("GoodsMode_1500", price, item.name), "OK_CANCEL",
            () => GoodsControl.Instance.UseGoods(p.id, ""));
        return true;
    }

    /// <summary>The red dot of the bag: something in it should be used, and can be.</summary>
    public void CheckCanUseGoods()
    {
        const uint RandomBox = GoodsConst.RandomBoxGoodsId;
        bool can = false;
        foreach (var goods in AllDic.Values)
        {
            if (BaseDataMgr.instance.GetDataById<SysItemVo>(goods.goodsId) is not { } item || item.lvl > MeVo.instance.Level) continue;
            if (item.mind_use != 0)
            {
                can = ShouldBeUsed(item);
                break;
            }
            if (item.id == RandomBox) can = getGoodsCountInBag(GoodsConst.Goods_100006, -1) != 0;
        }
        if (can == goodsCanUseTip) return;
        goodsCanUseTip = can;
        DataUpdate(UPDATE_GOODS_CANUSE);
    }

    /// <summary>Whether an item that asks to be used would do something now.</summary>
    public bool ShouldBeUsed(SysItemVo item) =>
        StringUtils.GetStringToInt(item.need_goods) is [var goods, var count, ..] ? getGoodsCountInBag((uint)goods, -1) >= count
        : item is not { type: 6, subtype: 19 } || OpenLevelLimitManager.CheckOpenState(510, false);
}
