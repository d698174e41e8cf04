/*
 * Shows one pack out of a chain, with its step, prices, contents and the time left. Opening and
 * the events of TeilTavernModel all run UpdateGiftList, which chooses the pack and keeps it in
 * offer for the button. Buying changes nothing here by itself; the view moves on when the model
 * reports new states.
 */
namespace Realm.Game.Modules.EventGames.Pass;

/// <summary>The packs that follow each other: buying one brings the next.</summary>
public sealed class Act_XiShiGiftView : BaseView<Act_XiShiGiftView>
{
    const uint Activity = (uint)ActType.TaierPassXianShiGift;
    const byte OnSale = 1, Bought = 2;

    public override ViewLayer layerType => ViewLayer.NoneLayer;

    [Child("time")]                 Countdown lab_nowTime;
    [Child("nowPricePar/nowPrice")] UILabel new_price;
    [Child("oldPricePar/oldPrice")] UILabel old_price;
    [Child("name")]                 UILabel lab_giftname;
    [Child("step")]                 UILabel step;
    [Child("next")]                 SceneObject next;
    [Child("rewards")]              RewardRow rewards;
    [Child("btn_get")]              Button btn_buy;

    EventOffer? offer;

    static TeilTavernModel Model => TeilTavernModel.Instance;

    /// <summary>
    /// Before any packs are known offer is null, and a press does nothing.
    /// </summary>
    public override void Init() => btn_buy.onClick = _ => offer?.Buy();

    public override void RegisterUpdateHandler()
    {
        Listen(Model, DataUpdated);
        Listen(Model, DataUpdatedWithParam);
    }

    public override void DataUpdated(object sender, int code) => UpdateGiftList();
    void DataUpdatedWithParam(object sender, int code, object? param) => UpdateGiftList();

    public override void HandleAfterOpenView() => UpdateGiftList();

    /// <summary>The first one that is on sale, or else the last.</summary>
    void UpdateGiftList()
    {
        // The clock comes before the check, so it is right even without packs; in that case the
        // pack drawn last stays as it is.
        ShowTime();
        if (Model.GetActData(Activity) is not { Count: > 0 } packs) return;
        // With statuses 2, 1, 0 the index is 1, shown as step 2 of 3 with next visible. With 2, 2,
        // 2 nothing is on sale, FindIndex gives -1, and the last pack is shown with next hidden.
        int at = packs.FindIndex(pack => pack.status == OnSale) is >= 0 and var first ? first : packs.Count - 1;
        next.Active = at < packs.Count - 1;
        offer = new(Activity, packs[at]);
        (lab_giftname.text, step.text) = (BaseDataMgr.instance.GetDataById<SysItemVo>(offer.Sold.Goods)?.name ?? "", Word("Act_TimeGiftView.Step", at + 1, packs.Count));
        (new_price.text, old_price.text) = ($"{offer.Price:N0}", $"{offer.FormerPrice:N0}");
        btn_buy.isEnabled = offer.IsOnSale;
        btn_buy.text = Word(offer.Entry.status == Bought ? "Act_TimeGiftView_600" : "Act_TimeGiftView_700");
        rewards.Show(offer.Contents);
    }

    void ShowTime()
    {
        // At zero or below a word replaces the clock.
        lab_nowTime.format = left => left > 0 ? Countdown.Clock(left) : Word("Act_TimeGiftView_800");
        lab_nowTime.Until(ServerTime.Instance.Timestamp + Model.GetCD(Activity));
    }

    public override void OnReturn() => btn_buy.PressByKey();
}
