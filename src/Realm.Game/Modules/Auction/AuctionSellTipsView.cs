/*
 * Offers goods for sale or, when isSell is false, a choice between visiting the auction and using
 * the piece. Open stores its arguments before OpenView, because HandleAfterOpenView reads them to
 * set up buttons, limits and prices. The count lives in the stepper; a change there or through num
 * ends in ShowPrices, and a number out of range ends in Refuse. Each button acts and then closes
 * the view.
 */
namespace Realm.Game.Modules.Auction;

/// <summary>How many of a stack go into a lot, and whether the whole market may bid for it or only the guild. The table knows the prices.</summary>
public sealed class AuctionSellTipsView : BaseView<AuctionSellTipsView>
{
    const byte InMarket = 0, InGuild = 1;

    public override string url => "UI/Auction/AuctionSellTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;

    [Child("")]               CountStepper stepper;
    [Child("name")]           UILabel labName;
    [Child("totlePrice")]     UILabel lab_totalPrice;
    [Child("totlePrice/icon")] UISprite sp_total;
    [Child("clapPrice")]      UILabel lab_clapPrice;
    [Child("clapPrice/icon")] UISprite sp_clap;
    [Child("icon")]           ItemContainer item;
    [Child("btnWorld")]       Button btnWorld;
    [Child("btnGuild")]       Button btnGuild;
    [Child("btnAuction")]     Button btnAuction;
    [Child("btnUse")]         Button btnUse;
    [Child("mask")]           Button mask;

    /// <summary>
    /// Null if the table has no row for goodsId, in which case the view closes at once.
    /// </summary>
    SysAuctionVo? CurVo;
    PGoods p = new();
    AuctionMode.Opr opr;
    uint goodsId, id;
    /// <summary>
    /// Upper limit for num, set on each opening that finds a table row.
    /// </summary>
    int bagCount;
    bool isSell = true;

    /// <summary>How many are sold. One that the player does not have is refused, and the number stays.</summary>
    public uint num
    {
        get => (uint)stepper.Value;
        set
        {
            if (value >= 1 && value <= bagCount)
            {
                // Comes before ShowPrices, which reads the count back from the stepper.
                stepper.Show((int)value, bagCount);
                ShowPrices();
            }
            else Refuse((int)Math.Min(value, int.MaxValue));
        }
    }

    public void Open(uint goodsId, uint id, PGoods p, AuctionMode.Opr opr, bool isSell)
    {
        (this.goodsId, this.id, this.p, this.opr, this.isSell) = (goodsId, id, p, opr, isSell);
        OpenView();
    }

    /// <summary>Once more for the same goods.</summary>
    public void OpenView(bool isSell)
    {
        // The goods, id and piece of the last Open stay in force, so that call must have come
        // before.
        this.isSell = isSell;
        OpenView();
    }

    public override void Init()
    {
        (stepper.onChange, stepper.onRefused) = (_ => ShowPrices(), Refuse);
        (btnWorld.onClick, btnGuild.onClick, btnAuction.onClick, btnUse.onClick) = (OnClickWorld, OnClickGuild, OnClickAuction, OnClickUse);
        mask.onClick = OnClickClose;
    }

    public override void HandleAfterOpenView()
    {
        CurVo = LotPrices.RowOf(goodsId);
        if (CurVo == null)
        {
            MyDebug.LogError($"Auction表没有该商品id=> {goodsId}");
            CloseView();
            // The lines below read CurVo without a null check.
            return;
        }
        // Equipment sells one at a time whatever the stack says. This must be set before num,
        // whose setter checks against it.
        bagCount = GoodsConst.IsEquip(goodsId) ? 1 : p.count;
        bool inGuild = MeVo.instance.guildId != 0;
        btnGuild.SetActive(isSell && inGuild);
        btnGuild.Owner.LocalPosition = new(-120, -174, 0);
        btnWorld.SetActive(isSell);
        // Without a guild this is the only sale button, so it moves to the middle.
        btnWorld.Owner.LocalPosition = new(inGuild ? 120 : 0, -174, 0);
        btnAuction.SetActive(!isSell);
        btnUse.SetActive(!isSell);
        uint money = AuctionMode.GetMoneyType(CurVo.is_pearl);
        LotPrices.ShowMoney(sp_total, money);
        LotPrices.ShowMoney(sp_clap, money);
        item.Show(goodsId);
        labName.text = GoodsConst.GetItemName(goodsId, true);
        // Goes through the setter, which fills both stepper and prices. With a bagCount of 0 it is
        // refused, and Refuse shows no message for 1.
        num = 1;
    }

    void ShowPrices()
    {
        // Opening bid for the whole count: 300 for 5 pieces gives 1500. Widened before multiplying
        // so that large stacks do not overflow a uint.
        lab_clapPrice.text = ((ulong)(CurVo?.opening_bid ?? 0) * num).ToString("N0");
        lab_totalPrice.text = LotPrices.BuyOut(CurVo, num).ToString("N0");
    }

    void Refuse(int wanted)
    {
        // With 5 in the bag, 6 brings the first message and 0 the second.
        if (bagCount != 0 && wanted > bagCount) MessageManager.Show(Word("AuctionSellTipsView_100"));
        else if (wanted <= 0) MessageManager.Show(Word("AuctionSellTipsView_200"));
    }

    // ---- clicks

    void OnClickWorld(SceneObject go)
    {
        AuctionMode.Instance.curAuctionItem = p;
        AuctionControl.Instance.Sell(id, num, InMarket);
        CloseView();
    }

    void OnClickGuild(SceneObject go)
    {
        AuctionControl.Instance.Sell(id, num, InGuild);
        CloseView();
    }

    void OnClickAuction(SceneObject go)
    {
        // Passes the piece's id where AuctionJumps passes the number of a jump.
        AuctionView.Instance.OpenAuctionView(Function.AuctionPage5, p.id);
        CloseView();
    }

    void OnClickUse(SceneObject go)
    {
        // Puts the piece on only if its kind is Common and CompareOnBodyEquipt agrees; otherwise
        // the click just closes the view.
        if (p.EquipRow is { EquipKind: GoodsConst.EquipType.Common } row && GoodsConst.CompareOnBodyEquipt(p))
            Equip1Control.Instance.requestTakeOnEquip(p, GoodsMode.GOODS_REPOS, (byte)row.transfer, true);
        CloseView();
    }

    /// <summary>
    /// Chooses a button that is active in the current mode: btnWorld is there for every sale, while
    /// btnGuild also needs a guild.
    /// </summary>
    public override void OnReturn() => (isSell ? btnWorld : btnAuction).PressByKey();
}
