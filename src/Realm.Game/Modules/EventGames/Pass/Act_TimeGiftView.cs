/*
 * Shows the gifts of the activity that is running, with its countdown, and buys them. Opening and
 * both kinds of event from TeilTavernModel lead to UpdateGiftList, which picks the activity, fills
 * the grid and sets the clock. A row hands its offer and its item to Buy, which points to the
 * month card if that is required and missing, and otherwise sends the purchase. Once that is
 * accepted, Fly moves an icon from the row to the bag.
 */
using Realm.Engine.Motion;

namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The gifts of the week. What is bought flies into the bag.</summary>
public sealed class Act_TimeGiftView : BaseView<Act_TimeGiftView>
{
    const float FlightSeconds = 1, SmallSize = 0.4f;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    /// <summary>The server runs one of them at a time.</summary>
    readonly List<uint> actTypeList = [100022, 100023, 100024, 100025, 100026, 100027, 100028];

    [Child("title/time")]      Countdown lab_nowTime;
    [Child("ScrollView/grid")] UIGrid grid;
    [Child("btn_packs")]       Button btn_packs;
    [Child("fly/flyItem")]     UISprite fly_item;

    uint nowActType;

    static TeilTavernModel Model => TeilTavernModel.Instance;

    public override void Init()
    {
        fly_item.Owner.Active = false;
        btn_packs.onClick = static _ => NewTaierPassView.Instance.ShowPacks();
    }

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(Model, DataUpdatedWithParam);
    }

    public override void DataUpdated(object sender, int code) => UpdateGiftList();
    void DataUpdatedWithParam(object sender, int code, object? param) => UpdateGiftList();

    public override void HandleAfterOpenView() => UpdateGiftList();

    /// <summary>The first activity with gifts whose time is not over: the entries of an earlier week are still known.</summary>
    void UpdateGiftList()
    {
        // Find gives 0 when no activity fits, and the lines below read 0 as "none". If several
        // fit, the order of actTypeList decides.
        nowActType = actTypeList.Find(id => Model.GetActData(id) is { Count: > 0 } && Model.GetCD(id) > 0);
        var gifts = nowActType == 0 ? [] : Model.GetActData(nowActType)!.StableOrder((a, b) => a.pos.CompareTo(b.pos));
        grid.Fill<GiftItem, EventOffer>([.. gifts.Select(gift => new EventOffer(nowActType, gift))]);
        // The button to the packs takes the place of the gifts: it shows only when there are none.
        btn_packs.Owner.Active = nowActType == 0;
        lab_nowTime.format = left => left > 0 ? Countdown.Clock(left) : Word("Act_TimeGiftView_500");
        // Without an activity the target is the present second, so nothing is left and the format
        // shows its closing word instead of a clock.
        lab_nowTime.Until(ServerTime.Instance.Timestamp + (nowActType == 0 ? 0 : Model.GetCD(nowActType)));
    }

    void Buy(EventOffer offer, ItemContainer from)
    {
        if (NeedsCard(offer) && !CActivityMode.Instance.HasMonthCard)
            ConfirmMgr.Instance.ShowOkCancelAlert(Word("Act_TimeGiftView_400"), "", () =>
            {
                NewTaierPassView.Instance.CloseView();
                UIGuideConst.openByUIGuideID2(Function.MonthlyCard);
            });
        else
        {
            // Place and goods are noted before the request: by the time it is accepted the grid
            // may have been filled anew, and the container may show another gift.
            var (place, goods) = (from.Owner.Position, from.GoodsId);
            offer.Buy(accepted: Opening.Guard(() => Fly(goods, place)));
        }
    }

    /// <summary>
    /// A first number of 1 in other ties the gift to the month card; an empty list gives 0 and
    /// leaves it open to everyone.
    /// </summary>
    static bool NeedsCard(EventOffer offer) => offer.Entry.other.FirstOrDefault() == 1;

    void Fly(uint goods, Vector3 place)
    {
        // One icon serves all flights, so a purchase made during a flight takes it over and starts
        // from the new place.
        var copy = fly_item.Owner;
        fly_item.SetItemIcon(GoodsConst.GetIcon(goods));
        (copy.Active, copy.Position, copy.LocalScale) = (true, place, Vector3.One);
        TweenScale.Begin(copy, FlightSeconds, new(SmallSize));
        // Without a living bag button the target is the starting place, so the icon only shrinks
        // where it is.
        var flight = TweenPosition.Begin(copy, FlightSeconds, MainBottomView.Instance.btnBeibao is { } bag && bag.Alive() ? bag.Owner.Position : place, worldSpace: true);
        // Clearing first leaves finish as the single handler, whatever the tween carried before.
        flight.onFinished.Clear();
        flight.onFinished.Add(() => finish(copy));
    }

    public static void finish(SceneObject go) => go.Active = false;

    sealed class GiftItem : UIEntry<EventOffer>
    {
        [Child("bg/nowPricePar/nowPrice")] UILabel nowPrice;
        [Child("bg/oldPricePar/oldPrice")] UILabel oldPrice;
        [Child("bg/residueCount")]         UILabel residueCount;
        [Child("bg/name")]                 UILabel name;
        [Child("bg/diban2/off1")]          UILabel off1;
        [Child("forMonCard")]              SceneObject forMonCard;
        [Child("item")]                    ItemContainer item;
        [Child("btn_get")]                 Button btn_get;

        protected override void Init() => btn_get.onClick = _ => Instance.Buy(data, item);

        protected override void Show()
        {
            var (goods, count) = data.Sold;
            item.Show(goods, count);
            name.text = BaseDataMgr.instance.GetDataById<SysItemVo>(goods) is { } row ? ColorUtils.GetGoodsColorName(row) : "";
            (nowPrice.text, oldPrice.text) = ($"{data.Price:N0}", $"{data.FormerPrice:N0}");
            residueCount.text = Word("Act_TimeGiftView_100", data.Left, data.Entry.limitN);
            // The discount in whole percent: 30 instead of 100 gives 70%. The division rounds
            // down, so 10 instead of 30 gives 100 - 33 = 67%. 100L keeps the product from
            // overflowing, and a former price of 0 gives no text, as it cannot be divided by.
            off1.text = data.FormerPrice == 0 ? "" : $"{100 - 100L * data.Price / data.FormerPrice}%";
            forMonCard.Active = NeedsCard(data);
            btn_get.isEnabled = !data.IsSoldOut;
            btn_get.text = Word(data.IsSoldOut ? "Act_TimeGiftView_200" : "Act_TimeGiftView_300");
        }
    }
}
