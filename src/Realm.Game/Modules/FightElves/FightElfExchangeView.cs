/*
 * Turns chosen pieces into dust on one side and offers goods for a price on the other. The chosen
 * pieces lie in sellectList, which survives a change of tab and is drawn by UpdateBag. The type
 * and place toggles go through Choose, which looks up the offer kept in info; Exchange then tests
 * the price and sends the offer's id. Changes in the goods or the mode come in through
 * DataUpdated, which redraws what they touch.
 */
namespace Realm.Game.Modules.FightElves;

/// <summary>Fine pieces become dust, and dust becomes a piece of the player's choice, a stone casket or a basket of biscuits.</summary>
public sealed class FightElfExchangeView : FightElfPage<FightElfExchangeView>
{
    const int Fine = 5, Types = 3;
    /// <summary>
    /// Piece offers have types 1 to 3 and a place; the two goods offers follow as 3 + 1 = 4 and 3 +
    /// 2 = 5, with place 0.
    /// </summary>
    const uint BeforeGoods = 3;

    [Child("btn_destroy")]                 Button btn_destroy;
    [Child("go_item")]                     UISprite go_Item;
    [Child("go_item/num")]                 UILabel lab_num;
    [Child("btn_change")]                  Button btn_change;
    [Child("btn_change/label")]            UILabel lab_change;
    [Child("exchangeItem")]                SceneObject go_exchangeItem;
    [Child("exchangeEquip")]               SceneObject go_exchangeEquip;
    [Child("exchangeEquip/btn_exchange")]  Button btn_exchange;
    [Child("exchangeEquip/go_item")]       Cost sp_equipItem;
    [Child("exchangeEquip/item")]          ItemContainer item;
    [Child("exchangeEquip/name")]          UILabel lab_name;
    [Child("exchangeEquip/attributes")]    AttributeList attributes;

    /// <summary>
    /// Compared by id, so a piece stays chosen even if the bag hands out another object for it.
    /// </summary>
    readonly List<PGoods> sellectList = [];
    PieceBag bag = null!;
    uint curPos = 1, curExchangeType = 1;
    SysSoulExchange? info;

    static SysSoulExchange? Offer(uint type, uint pos) => BaseDataMgr.instance.GetDataById<SysSoulExchange>(type, pos);

    public override void Init()
    {
        bag = new(gameObject!, "bag/scrollview", UpdateBag);
        for (uint i = 1; i <= Types; i++)
        {
            // Copied for the handler, which would otherwise see the loop variable after its last
            // step.
            uint type = i;
            FindInChild<UIToggle>("exchangeEquip/jobTogs/" + i)!.onChange = on => { if (on) Choose(type, curPos); };
        }
        for (uint i = 1; i <= FightElfMode.Places; i++)
        {
            uint place = i;
            FindInChild<UIToggle>("exchangeEquip/togs/" + i)!.onChange = on => { if (on) Choose(curExchangeType, place); };
        }
        go_Item.SetItemIcon(BaseDataMgr.instance.getGoodsVo(FightElfMode.Dust)?.icon ?? 0);
        btn_destroy.onClick = _ => Grind();
        btn_exchange.onClick = ExchangeOnClick;
        // While the piece panel is open this shows the goods, and the other way round.
        btn_change.onClick = _ => ShowPanel(go_exchangeEquip.Active);
    }

    public override void RegisterUpdateHandler()
    {
        Listen(FightElfMode.Instance, DataUpdated);
        Listen(GoodsMode.Instance, DataUpdated);
    }

    public override void HandleAfterOpenView()
    {
        sellectList.Clear();
        ShowPanel(items: false);
        bag.Open();
        // Both toggles are set without notice, so that the one call of Choose below loads the
        // offer instead of each handler.
        FindInChild<UIToggle>("exchangeEquip/jobTogs/1")!.Set(true, notify: false);
        FindInChild<UIToggle>("exchangeEquip/togs/1")!.Set(true, notify: false);
        Choose(1, 1);
    }

    public override void DataUpdated(object sender, int code)
    {
        if (sender is GoodsMode)
        {
            if (code != GoodsMode.UPDATE_GOODS) return;
            // Pieces that are gone must leave the choice, or their ids would be sent with the next
            // request.
            GoodsMode.Instance.ForgetGone(sellectList);
            UpdateBag();
        }
        else if (code is FightElfMode.UPDATE_EXCHANGE or FightElfMode.UPDATE_DESTROY or FightElfMode.UPDATE_STONE)
        {
            // The chosen pieces have become dust; the choice is emptied before UpdateBag draws it.
            if (code == FightElfMode.UPDATE_DESTROY)
            {
                sellectList.Clear();
                bag.ToStart();
            }
            UpdateBag();
            UdpateExchangeInfo();
            UpdateExchangeItem();
        }
    }

    public override void HandleBeforeCloseView()
    {
        sellectList.Clear();
        base.HandleBeforeCloseView();
    }

    public override void OnReturn() => btn_exchange.PressByKey();

    // ---- destroying

    void UpdateBag()
    {
        var pieces = GoodsMode.Instance.GetElfEquipListInBag(false).FindAll(piece => piece.EquipRow is { color: Fine } && bag.Lists(piece));
        bag.Show(pieces.ConvertAll(piece => new BagPiece(piece, IsChosen(piece), Tap: ItemOnClick)));
        btn_destroy.onlyRefuses = sellectList.Count == 0;
        // Summed as long, so that many yields do not overflow an int.
        long gain = pieces.Where(IsChosen).Sum(static piece => (long)ElfGoods.Yield(piece));
        lab_num.text = CommonPart.Amount(Held(FightElfMode.Dust)) + (gain > 0 ? $" [c=good]+{gain}[-]" : "");
    }

    bool IsChosen(PGoods piece) => sellectList.Exists(chosen => chosen.id == piece.id);

    void ItemOnClick(PGoods goods)
    {
        // RemoveAll counts what it removed: 0 means the piece was not chosen yet and is added, so
        // a second tap takes it out again.
        if (sellectList.RemoveAll(chosen => chosen.id == goods.id) == 0) sellectList.Add(goods);
        UpdateBag();
    }

    /// <summary>All that was chosen, also what another tab hides now.</summary>
    void Grind()
    {
        if (sellectList.Count == 0) MessageManager.Show(Word("FightElfExchangeView_100"));
        else FightElfControl.Instance.Send_14_63(sellectList.ConvertAll(piece => piece.id));
    }

    // ---- exchanging

    void ShowPanel(bool items)
    {
        (go_exchangeItem.Active, go_exchangeEquip.Active) = (items, !items);
        lab_change.text = Word(items ? "FightElf.ToPieces" : "FightElf.ToGoods");
        if (items) UpdateExchangeItem();
    }

    void Choose(uint type, uint place)
    {
        (curExchangeType, curPos) = (type, place);
        UdpateExchangeInfo();
    }

    void UdpateExchangeInfo()
    {
        info = Offer(curExchangeType, curPos);
        // Without an offer the panel keeps its former picture, but info no longer holds that
        // offer, so Exchange does nothing.
        if (info is not { exchange: [var cost, var count, ..] }) return;
        sp_equipItem.Show(cost, count);
        item.Show(info.id);
        // The colour and name come from the container, so it has to show the offer first.
        lab_name.text = GoodsConst.ConvertColorFormat(item.MyColor, true) + item.MyName;
        attributes.Show(PieceRow(info.id)?.attribute);
    }

    void UpdateExchangeItem()
    {
        for (uint i = 1; i <= 2; i++)
        {
            var entry = go_exchangeItem.Find(i.ToString())!;
            // Declared inside the loop, so that each button keeps its own offer.
            var offer = Offer(BeforeGoods + i, 0);
            entry.Active = offer != null;
            if (offer is not { exchange: [var cost, var count, ..] }) continue;
            entry.Find("icon")!.Get<ItemContainer>()!.Show(offer.id);
            entry.Find("name")!.Get<UILabel>()!.text = GoodsConst.GetGoodsName(offer.id);
            entry.Find("go_item")!.Get<Cost>()!.Show(cost, count);
            entry.Find("btn_exchange")!.Get<Button>()!.onClick = _ => Exchange(offer);
        }
    }

    void ExchangeOnClick(SceneObject go) => Exchange(info);

    static void Exchange(SysSoulExchange? offer)
    {
        if (offer is not { exchange: [var cost, var count, ..] }) return;
        // Holding exactly the price is enough; with 80 of 100 the guide for the cost opens and
        // nothing is sent.
        if (Held(cost) < count) GoodsGuideToGetView.Instance.OpenTheView(cost);
        else FightElfControl.Instance.Send_14_62(offer.id);
    }
}
