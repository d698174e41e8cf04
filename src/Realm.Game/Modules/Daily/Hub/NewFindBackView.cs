/*
 * Lists the attempts a player has missed and lets their rewards be bought back with coins or
 * diamonds, one row at a time or all at once. ShowList takes the entries from ExperienceMode into
 * cacheList, sets the totals and has a loader fill the rows through OnFindItemShow. Both ways to
 * pay run through the same code, parted only by their Payment record. Purchases go out through
 * ExperienceControl, and the list is redrawn when the mode reports UPDATE_FINDBACK.
 */
namespace Realm.Game.Modules.Daily.Hub;

/// <summary>The hub's section of missed attempts, whose rewards can be bought for gold or diamonds.</summary>
public sealed class NewFindBackView : BaseView<NewFindBackView>
{
    /// <summary>A way to pay: its number in requests, its goods, and where a row shows its price and what it brings.</summary>
    sealed record Payment(byte Type, uint Goods, string Button, string Grid, Func<SysFindBackVo, uint> Price, Func<SysFindBackVo,
        uint[][]> Drops);

    const string SuccessEffect = "10544";
    const int MostGoods = 3;

    /// <summary>
    /// The type goes into the requests and also picks the money icon; the goods number is what is
    /// counted in the bag.
    /// </summary>
    static readonly Payment Diamonds = new(1, 900001, "go_btns/btn_diamondBuy", "grid_1", vo => vo.cost_diam, vo => vo.reward);
    static readonly Payment Coins = new(2, 900003, "go_btns/btn_coindBuy", "grid_", vo => vo.common_cost, vo => vo.common_reward);

    public override bool IsLazyUI => true;
    public override int panelID => Function.FindBack;

    [Child("list/sv_")]           UIScrollView sv_;
    [Child("list/sv_/grid_")]     UIGrid grid_;
    [Child("temp_item")]          SceneObject temp_item;
    [Child("temp_goods")]         SceneObject temp_goods;
    [Child("go_none")]            EmptyNote go_none;
    [Child("go_desc/lab_desc_1")] UILabel lab_desc_1;
    [Child("go_desc/lab_desc_2")] UILabel lab_desc_2;
    [Child("go_desc/lab_desc_3")] UILabel lab_desc_3;
    [Child("btn_coinBuy")]        Button btn_coinBuy;
    [Child("btn_diamondBuy")]     Button btn_diamondBuy;
    [Child("wid_eff")]            EffectSlot wid_eff;

    /// <summary>
    /// Holds only entries that have terms, filtered in ShowList; the code that uses TermsOf(entry)!
    /// depends on it.
    /// </summary>
    List<PRewardFind> cacheList = [];

    static SysFindBackVo? TermsOf(PRewardFind entry) => BaseDataMgr.instance.GetDataById<SysFindBackVo>((uint)entry.id);
    /// <summary>
    /// The price is a long because BuyAll passes a sum; having exactly the price is enough.
    /// </summary>
    static bool Affords(Payment payment, long price) => GoodsMode.Instance.getGoodsCountInBag(payment.Goods) >= price;

    public override void Init() => (btn_coinBuy.onClick, btn_diamondBuy.onClick) = (OnCoinBuyAllBtnClick, OnDiamondBuyAllBtnClick);
    public override void DisposeLangText() => lab_desc_3.text = Word("NewFindBackView_1700");
    public override void RegisterUpdateHandler() => Listen(ExperienceMode.Instance, DataUpdated);
    /// <summary>
    /// Opening scrolls to the top, while a refresh after news keeps the player's place.
    /// </summary>
    public override void HandleAfterOpenView() => ShowList(restSV: true);

    public override void DataUpdated(object sender, int code)
    {
        // Success only plays the effect; the rows change with UPDATE_FINDBACK.
        if (code == ExperienceMode.UPDATE_FINDBACK_SUCC) ShowEffect();
        else if (code == ExperienceMode.UPDATE_FINDBACK) ShowList(restSV: false);
    }

    // ---- the list

    void ShowList(bool restSV)
    {
        // A missing list counts as empty, and entries without a configured row are dropped.
        cacheList = ExperienceMode.Instance.GetFindBackList()?.FindAll(entry => TermsOf(entry) != null) ?? [];
        btn_coinBuy.isEnabled = btn_diamondBuy.isEnabled = cacheList.Exists(ExperienceMode.IsLeft);
        lab_desc_1.text = Word("NewFindBackView.AllForGold", PriceOfAll(Coins).ToString("N0"));
        lab_desc_2.text = Word("NewFindBackView.AllForDiamonds", PriceOfAll(Diamonds).ToString("N0"));
        grid_.Owner.BuildGFLoader(temp_item, cacheList.Count, 0, 1, OnFindItemShow, OnFindItemShowOver).Boot();
        // Called directly as well as by the loader, so the empty note and the layout do not wait
        // for it.
        OnFindItemShowOver();
        if (restSV) sv_.ResetPosition();
    }

    /// <summary>
    /// Price times attempts left: at 200 each, with remain 5 and already 2, a row adds 600. A row
    /// with none left adds 0, never less, and the cast to long comes before the product so that it
    /// cannot overflow a uint.
    /// </summary>
    long PriceOfAll(Payment payment) =>
        cacheList.Sum(entry => (long)payment.Price(TermsOf(entry)!) * Math.Max(0, entry.remain - entry.already));

    void OnFindItemShowOver()
    {
        go_none.Show(cacheList.Count == 0);
        grid_.Reposition();
    }

    void OnFindItemShow(SceneObject go, int index, int firstIndex, bool respostion)
    {
        var entry = cacheList[index];
        var terms = TermsOf(entry)!;
        // Decides the whole row: with attempts left it shows the number in green and the buy
        // buttons, otherwise a red 0 and the flag.
        bool open = ExperienceMode.IsLeft(entry);
        go.Name = entry.id.ToString();
        Label(go, "go_title/lab_title").text = terms.name;
        Label(go, "go_title/lab_times").text =
            Word("NewFindBackView_1800", open ? "[129f31]" : "[ff0b0b]", open ? entry.remain - entry.already : 0);
        (go.Find("go_btns")!.Active, go.Find("go_flag")!.Active) = (open, !open);
        foreach (var payment in (Payment[])[Diamonds, Coins])
        {
            var button = go.Find(payment.Button)!;
            uint price = payment.Price(terms);
            button.Find("sp_icon")!.Get<UISprite>()!.SetItemIcon(VoUtils.GetMoneyIcon(payment.Type));
            // Red when the bag cannot pay for a single attempt.
            Label(button, "lab_price").text = (Affords(payment, price) ? "[402427]" : "[ff0b0b]") + price.ToString("N0");
            // Payment and price are declared inside the loop, so each button keeps its own pair.
            button.Get<Button>()!.onClick = _ => Buy(entry.id, payment, price);
            // GetDropId takes the last step whose level the player has reached: with steps [1, 10]
            // and [30, 11], level 20 gives list 10 and level 35 gives 11. No steps give 0, and a
            // list that is not found shows no goods.
            ShowDropItem(go.Find(payment.Grid)!.Get<UIGrid>()!,
                BaseDataMgr.instance.GetDropItems(GetDropId(payment.Drops(terms)), true) ?? []);
        }
        // Lays out again only when the loader asks for it.
        if (respostion) grid_.Reposition();
    }

    static UILabel Label(SceneObject row, string path) => row.Find(path)!.Get<UILabel>()!;

    /// <param name="arr">[level, drop list] with rising levels; the first also serves those who are younger.</param>
    public static uint GetDropId(uint[][] arr) =>
        (arr.LastOrDefault(step => step[0] <= MeVo.instance.Level) ?? arr.FirstOrDefault())?[1] ?? 0;

    void ShowDropItem(UIGrid grid, ulong[][] dropItems)
    {
        // At most three goods are shown, and the cells never outnumber the drops, so the index
        // stays in range.
        foreach (var (index, cell) in VoUtils.GetGameObjList(grid, temp_goods, Math.Min(dropItems.Length, MostGoods)).Index())
            cell.Get<ItemContainer>()!.Show((uint)dropItems[index][0], dropItems[index][1]);
    }

    void ShowEffect() => wid_eff.Play(SuccessEffect);

    // ---- clicks

    void Buy(byte id, Payment payment, uint price)
    {
        // Checks the price that was drawn on the row; a player who lacks it is shown where to get
        // the currency instead.
        if (Affords(payment, price)) ExperienceControl.Instance.RewardFindSingle(id, 1, payment.Type);
        else GoodsGuideToGetView.Instance.OpenTheView(payment.Goods);
    }

    void OnCoinBuyAllBtnClick(SceneObject go) => BuyAll(Coins);
    void OnDiamondBuyAllBtnClick(SceneObject go) => BuyAll(Diamonds);

    /// <summary>It asks for the least that any server takes, one price a row; the rest is for the server to refuse.</summary>
    void BuyAll(Payment payment)
    {
        // With 3 attempts left at 200 and 1 at 100, this asks for 300, though the label above
        // quotes 700 for everything.
        if (Affords(payment, cacheList.Where(ExperienceMode.IsLeft).Sum(entry => (long)payment.Price(TermsOf(entry)!))))
            ExperienceControl.Instance.RewardFindOneKeyAll(payment.Type);
        else GoodsGuideToGetView.Instance.OpenTheView(payment.Goods);
    }

    public override void HandleBeforeCloseView()
    {
        DisposeEffect();
        // The rows go back to the loader before the base class closes the view.
        grid_.Owner.RecycleGFLoader();
        base.HandleBeforeCloseView();
    }

    void DisposeEffect() => wid_eff.Stop();
}
