/*
 * Decides which buttons an item gets, how many of it one click uses, and what each click sets off.
 * InitButtons ties the buttons to their handlers, and ShowButtons switches them by item and by the
 * way the window was opened. CheckIsMerge has to run before CountUses, which reads _IsMerge to
 * decide whether to keep the count of possible merges. Both leave their result in currentUseCount
 * and curCanUseMaxCount, which OpenUseView and onUseClicked then work with.
 */
namespace Realm.Game.Modules.Bag.Details;

// What can be done with the item, and how many of it one click takes.
public abstract partial class GoodsDetailBase<T>
{
    const string Buttons = "background/Grid";
    /// <summary>An item's <c>cost</c> that says it is a piece of something.</summary>
    const int Combinable = 1;
    const int DialogDepth = -700;

    [Child(Buttons)]                       UIGrid btnparent;
    [Child(Buttons + "/btn_sell")]         Button btnSell;
    [Child(Buttons + "/btn_sell/lblSell")] UILabel lblSell;
    [Child(Buttons + "/btn_auction")]      Button btn_auction;
    [Child(Buttons + "/btn_recycling")]    Button btn_recycling;
    [Child(Buttons + "/btn_show")]         Button btnShow;
    [Child(Buttons + "/btn_output")]       Button btn_output;
    [Child(Buttons + "/btn_compound")]     protected Button btnCompound;
    [Child(Buttons + "/btn_unuse")]        protected Button btn_unuse;
    [Child(Buttons + "/btn_use")]          protected Button btnUse;
    [Child(Buttons + "/btn_use/lblUse")]   UILabel lblUse;

    public int currentUseCount = 1, curCanUseMaxCount = 1;
    /// <summary>What the pieces would become; 0 = nothing.</summary>
    uint combimeGoodId;
    bool CanMerge, _IsMerge;

    void InitButtons()
    {
        lblUse.text = Word("GoodsDetailView_Use");
        btnUse.onClick = OpenUseView;
        btnSell.onClick = onSellClicked;
        btnShow.onClick = onShowClicked;
        btnCompound.onClick = OncompoundClisked;
        btn_output.onClick = showOutput;
        btn_auction.onClick = OpenAuctionView;
        btn_recycling.onClick = OnRecycling;
        btn_unuse.onClick = OnClickTakeOff;
    }

    // ---- how many

    /// <summary>Whether the item is a piece of something; if so, it counts how often that can be made.</summary>
    bool CheckIsMerge(PGoods goods)
    {
        if (sysItemVo is not { cost: Combinable } item) return false;
        // A Fragment is looked up under its own id, other pieces through the composite relations;
        // a piece without a relation yields 0.
        combimeGoodId = item.Kind == ItemKind.Fragment ? (uint)item.id
            : BaseDataMgr.instance.getCompositeRelations().GetValueOrDefault(goods.goodsId);
        if (BaseDataMgr.instance.getGoodsVo(combimeGoodId) is not { } target) return false;
        // Only pieces with the same binding count, so bound and unbound stacks are not added up.
        long held = GoodsMode.Instance.getGoodsCountInBag(goods.goodsId, goods.bind);
        int pieces = TableNumbers.List(target.formula).ElementAtOrDefault(1);
        // With 35 held and 10 needed, three can be made. Wing fragments are made one at a time, so
        // the same numbers give 1; with 9 held the result is 0 and CanMerge is false.
        currentUseCount = curCanUseMaxCount = item.Kind == ItemKind.WingFragment && held > pieces ? 1 : Times(held, pieces);
        (_IsMerge, CanMerge) = (true, curCanUseMaxCount > 0);
        return true;
    }

    /// <summary>
    /// Takes the smaller of max_use and the stack; a max_use of 0 means no limit for items that do
    /// not merge. With max_use 10, a stack of 4 and keys for 2, a plain box offers 4 and a merging
    /// one 2. Other merging items keep the count from CheckIsMerge, except atlas cards.
    /// </summary>
    void CountUses(PGoods goods, SysItemVo item)
    {
        int most = (int)Math.Min(item.max_use, goods.count);
        bool isBox = item.type == (int)GoodsType.GiftBag && item.Kind != ItemKind.WishGift;
        int payable = isBox ? Math.Min(most, TimesPayable(item)) : most;
        btnUse.isEnabled = !isBox || payable > 0;
        // Keys and diamonds only decide whether the button works: the count that is offered does not look at them.
        if (!_IsMerge) currentUseCount = curCanUseMaxCount = item.max_use != 0 ? most : goods.count;
        else if (isBox || item.Kind == ItemKind.AtlasCard) currentUseCount = curCanUseMaxCount = payable;
    }

    /// <summary>
    /// need_goods is a flat list of goods id and amount in turn. If diamonds come first, only their
    /// price counts. Otherwise the scarcest goods decide: needing 2 and 1 while holding 5 and 1
    /// allows 2 and 1 times, so 1. An empty list gives int.MaxValue, which leaves the caller's own
    /// limit in force.
    /// </summary>
    static int TimesPayable(SysItemVo box)
    {
        int[] needs = TableNumbers.List(box.need_goods);
        if (needs is [(int)GoodsConst.DIAM_GOODS_ID, var price, ..]) return Times((long)MeVo.instance.diamond, price);
        int times = int.MaxValue;
        for (int i = 0; i + 1 < needs.Length; i += 2)
            times = Math.Min(times, Times(GoodsMode.Instance.getGoodsCountInBag((uint)needs[i]), needs[i + 1]));
        return times;
    }

    /// <summary>
    /// Rounds down and caps the result before the cast, so a huge holding cannot overflow. An
    /// amount of 0 or less gives 0 instead of a division by zero.
    /// </summary>
    static int Times(long held, int each) => each > 0 ? (int)Math.Min(held / each, int.MaxValue) : 0;

    // ---- which buttons

    void ShowButtons(PGoods goods, SysItemVo item)
    {
        btnSell.SetActive(OffersSale(item) && !isNoBag);
        lblSell.text = Word(!item.can_sell && (isShowPreview || isDisPlay) ? "GoodsDetailView_2000" : "GoodsDetailView_1900");
        // This only shows or hides the button; whether it can be pressed was set apart from this,
        // in CountUses.
        btnUse.SetActive(item.can_use && !isNoBag);
        btn_auction.SetActive(canAuction);
        btn_recycling.SetActive(!isNoBag && GoodsMode.Instance.skillCanDestory(goods)
            && OpenLevelLimitManager.CheckOpenState(Function.DismantleSkills));
        btn_unuse.SetActive(item.Kind == ItemKind.SpriteDeed && GoodsConst.IsEquipedDeed(goods.id));
        ShowCompoundButton(item);
    }

    /// <summary>
    /// Looks only at the kind of item, not at whether enough pieces are held.
    /// </summary>
    protected virtual void ShowCompoundButton(SysItemVo item) => btnCompound.SetActive(item.cost == Combinable && !isNoBag);

    // ---- what they do

    public override void OnReturn()
    {
        // While the window of sources stands beside this one, the key belongs to that window.
        if (isSource) GoodsGuideToGetView.Instance.OnReturn();
        else btnUse.PressByKey();
    }

    /// <summary>
    /// Only an item with show_num 1 that OffersBatch accepts goes back to a count of 1, and it gets
    /// the batch window unless the maximum is exactly 1. For others the full count stands: with 7
    /// usable, one click asks for 7.
    /// </summary>
    void OpenUseView(SceneObject sender)
    {
        if (sysItemVo is { show_num: 1 } && OffersBatch)
        {
            currentUseCount = 1;
            if (curCanUseMaxCount != 1)
            {
                GoodsBatchUseView.Instance.OpenView();
                GoodsBatchUseView.Instance.SetGoodsInfo(cureentGoods!);
                return;
            }
        }
        onUseClicked();
    }

    /// <summary>
    /// Does not close the window itself; CloseView is handed to UseGoods as a callback.
    /// </summary>
    void onUseClicked() => GoodsMode.Instance.UseGoods(cureentGoods!, currentUseCount, CanMerge, combimeGoodId, btnUse, CloseView, pos);

    void onSellClicked(SceneObject sender)
    {
        if (!isDisPlay) GoodsSellView.Instance.OpenView(cureentGoods!);
    }

    void OpenAuctionView(SceneObject sender)
    {
        // All views are closed first, because closing them afterwards would take the auction
        // window away too.
        ViewManager.CloseAllView();
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, cureentGoods!.id);
    }

    void OnRecycling(SceneObject sender)
    {
        // Held in a local, so the answer to the question concerns the item that was clicked, even
        // if the window shows another by then.
        var goods = cureentGoods!;
        if (!GoodsMode.Instance.skillCanDestory(goods)) MessageManager.Show(Word(Texts.RecycleRefused));
        else
            ConfirmMgr.Instance.ShowSelectOneAlert(Word(Texts.RecycleQuestion), ConfirmCommands.SELECT_ONE,
                () => SkillDestoryControl.Instance.Sen_164_2([new() { key = goods.id, val = 1 }]), Z: DialogDepth);
    }

    void OncompoundClisked(SceneObject sender)
    {
        GoToSynthesis(sysItemVo!);
        CloseView();
    }

    void OnClickTakeOff(SceneObject sender)
    {
        SpriteDeedControl.Instance.Request_5_60(cureentGoods!.id);
        OnClickClose(sender);
    }

    void showOutput(SceneObject sender) => GoodsGuideToGetView.Instance.OpenTheView(OutPutGoodsid);

    /// <summary>Shows the stack to the world, or to the guild.</summary>
    void onShowClicked(SceneObject sender)
    {
        if (sysItemVo is not { } item || cureentGoods is not { } goods) return;
        string caption = ChatText.ItemCaption(item, goods.count);
        string link = Word("GoodsDetailView_2100", ChatConstant.LINK_TAG_ITEM, goods.goodsId, goods.count, caption);
        // Without a guild there is only one channel, so the question is skipped.
        if (MeVo.instance.guildId == 0) Say(ChatType.World);
        else
            ConfirmMgr.Instance.ShowCommonAlert(Word("TrumpInfoView_1700"), Word("TrumpInfoView_1800"), () => Say(ChatType.World),
                Word("TrumpInfoView_1900"), () => Say(ChatType.Guild), Word("TrumpInfoView_1800"));

        void Say(ChatType channel) => ChatMode.Instance.SendPublicMsg((byte)channel, link);
    }

    /// <summary>Goes on from a fragment to what it is a piece of. No button does this; scripts may.</summary>
    public void showSubTips()
    {
        // The first number of formula is the whole piece, and 0 means there is none. It is read
        // before CloseView. A pet fragment with an id in other only closes all views.
        if (sysItemVo is { Kind: ItemKind.Fragment } piece && TableNumbers.List(piece.formula) is [not 0 and var whole, ..])
        {
            CloseView();
            EquiptTipsView.Instance.OpenViewById((uint)whole, EquiptTipsState.NoBtns, PopupRule.A_AutoRule, 0, 0, null, false);
        }
        else if (sysItemVo is { Kind: ItemKind.PetFragment } && TableNumbers.Id(sysItemVo.other) != 0) ViewManager.CloseAllView();
    }
}
