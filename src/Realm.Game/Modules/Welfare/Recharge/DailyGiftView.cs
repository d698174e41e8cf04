/*
 * Lists the daily gifts and sums up the pearls in them. Opening the view and two update codes of
 * CActivityMode lead to UpdateGift, which refills the grid from DailyGiftlist and rewrites the
 * summary line. Each row is a Gift of one of two kinds: one is paid for through PayUtils, the
 * other needs data.val points of liveness and is claimed from the server. A click does not redraw
 * the row; that is left to the next refill.
 */
namespace Realm.Game.Modules.Welfare.Recharge;

/// <summary>The gifts of the day: some for liveness, the others for play money.</summary>
public sealed class DailyGiftView : BaseView<DailyGiftView>
{
    public override ViewLayer layerType => ViewLayer.NoneLayer;
    public override bool IsLazyUI => true;
    public override int panelID => Function.RechargeGift;

    [Child("scrollview/scrollview/grid")] UIGrid grid_gifts;
    [Child("desc")]                       UILabel lab_desc;
    [Child("desc/icon")]                  UISprite sp_icon;

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(CActivityMode.Instance, DataUpdate);
    }

    public override void HandleAfterOpenView() => UpdateGift();

    void DataUpdate(object sender, int code)
    {
        if (code is CActivityMode.UPDATE_DAILYGIFT or CActivityMode.UPDATE_DAILYGIFT_TREASUREBOX) UpdateGift();
    }

    void UpdateGift()
    {
        var gifts = CActivityMode.Instance.DailyGiftlist;
        grid_gifts.Fill<Gift, PDailyGiftItem>(gifts);
        // The first number covers gifts of both kinds that are no longer untaken, the second the
        // untaken ones for money. Untaken gifts for liveness count in neither.
        lab_desc.text = Word("DailyGiftView_1100", PearlsOf(gifts.FindAll(static gift => !IsLeft(gift))),
            PearlsOf(gifts.FindAll(static gift => IsLeft(gift) && gift.type == CActivityMode.ForMoney)));
        sp_icon.SetItemIcon(GoodsConst.GetIcon(GoodsConst.SPECIAL_GOLD_GOODS_ID));
    }

    static bool IsLeft(PDailyGiftItem gift) => gift.state == CActivityMode.Untaken;

    /// <summary>
    /// Goods with other ids are skipped. Counts are added as long, so large ones do not overflow
    /// int, and an empty list gives 0.
    /// </summary>
    static long PearlsOf(List<PDailyGiftItem> gifts) =>
        gifts.Sum(static gift => gift.showReward.Where(static goods => goods.id == GoodsConst.SPECIAL_GOLD_GOODS_ID).Sum(static goods => (long)goods.count));

    /// <summary>Claims the first gift for liveness. Scripts bind it.</summary>
    public void OnClaim(SceneObject go) => CActivityControl.Instance.GetFreeDailyGift(CActivityMode.freeDailyGiftId);

    public sealed class Gift : UIEntry<PDailyGiftItem>
    {
        [Child("name")]     UILabel lab_name;
        [Child("price")]    UILabel lab_price;
        [Child("oldPrice")] UILabel oldPrice;
        [Child("reward")]   RewardRow rewards;
        [Child("buy")]      Button buy;
        [Child("buy/hhhd")] RedDot hhhd;

        static uint Liveness => ExperienceMode.Instance.CurLivenessValue;

        bool IsForMoney => data.type == CActivityMode.ForMoney;

        protected override void Init() => buy.onClick = OnBuy;

        protected override void Show()
        {
            if (IsForMoney)
            {
                // What it cost before, and what is said beside the price.
                string[] parts = data.desc.Split(',', 2);
                // Split cuts at the first comma only: "30,a,b" gives the old price 30 and the text
                // "a,b", while "30" alone leaves lab_price empty. An empty desc still yields one
                // empty part, so parts[0] exists and the old price stays blank.
                lab_name.text = Word("DailyGiftView_400");
                lab_price.text = parts.ElementAtOrDefault(1) ?? "";
                oldPrice.text = parts[0] == "" ? "" : $"{Word("DailyGiftView_500")}{parts[0]}{Word("DailyGiftView_600")}";
            }
            else
            {
                lab_name.text = Word("DailyGiftView_300");
                lab_price.text = "";
                oldPrice.text = Word("DailyGiftView_200", Liveness < data.val ? "[ff0000]" : "[25a750]", Liveness, data.val);
            }
            // The server says itself that a gift for liveness was taken.
            buy.onlyRefuses = !IsLeft(data);
            buy.text = !IsLeft(data) ? Word("DailyGiftView_1000") : IsForMoney ? Word("PayView.Price", PayView.convertMoney((int)data.val))
                : Word(Liveness < data.val ? "DailyGiftView_900" : "DailyGiftView_800");
            hhhd.Show(CActivityMode.IsEarned(data));
            rewards.Show(data.showReward.Select(static goods => (goods.id, goods.count)), taken: !IsLeft(data));
        }

        /// <summary>
        /// A gift for money goes to payment only while it is untaken. One for liveness is requested
        /// whenever the points suffice, without a look at its state, because the refusal comes from
        /// the server. With too few points the player leaves the recharge panel for ExperienceView.
        /// </summary>
        void OnBuy(SceneObject go)
        {
            if (IsForMoney)
            {
                if (IsLeft(data)) PayUtils.GoToPay(PayUtils.PAY_DAILY_GIFT, (int)data.val, "1", Word("DailyGiftView_100"), true);
            }
            else if (Liveness >= data.val) CActivityControl.Instance.GetFreeDailyGift(data.id);
            else
            {
                LeiChongView.Instance.CloseView();
                ExperienceView.Instance.OpenView();
            }
        }
    }
}
