/*
 * Shows the offer kept by ActivityMode and buys it after a question. Opening draws a known offer
 * at once and then asks the server; each UPDATE_HUNDRED_GIFT event leads to Draw again. Draw keeps
 * the offer in pHundredGift, which the button reads, while the time left comes on its own through
 * UpdateTime.
 */
namespace Realm.Game.Modules.Welfare;

/// <summary>A gift pack that the server offers for a time: what is in it, its finest piece as a figure, and its price.</summary>
public sealed class HundredGiftView : BaseView<HundredGiftView>
{
    const int Wings = 3, Fashion = 5, Effect = 8;
    const string ButtonLight = "30053";

    public override string url => "UI/Activity/HundredGiftView.assetbundle";
    public override ViewLayer layerType => ViewLayer.MiddleLayer;
    public override int panelID => Function.HundredGift;

    [Child("neikuang/left")]  UILabel lab_left;
    [Child("neikuang/right")] UILabel lab_right;
    [Child("model")]          TurningModel model;
    [Child("model/effect")]   EffectSlot effect;
    [Child("model/name")]     UILabel lab_name;
    [Child("time")]           UILabel lab_time;
    [Child("items")]          RewardRow items;
    [Child("price")]          MoneyLabel price;
    [Child("btn_pay")]        Button btn_get;
    [Child("btn_pay/light")]  EffectSlot bigEffect;

    PHundredGift? pHundredGift;
    string time = "";

    public override void Init() => btn_get.onClick = GetOnClick;

    public override void RegisterUpdateHandler()
    {
        base.RegisterUpdateHandler();
        Listen(ActivityMode.Instance, UpdateOnlineInfoHandler);
    }

    public override void HandleAfterOpenView()
    {
        bigEffect.Play(ButtonLight);
        // What is known is there at once; the answer draws it anew.
        if (ActivityMode.Instance.hundredGift != null) Draw(ActivityMode.Instance.hundredGift);
        ActivityMode.Instance.GetHundredInfo();
    }

    void UpdateOnlineInfoHandler(object sender, int code)
    {
        if (code == ActivityMode.UPDATE_HUNDRED_GIFT && ActivityMode.Instance.hundredGift is { } offer) Draw(offer);
    }

    /// <summary>Every answer of the server brings the time that is left.</summary>
    public void UpdateTime(int seconds)
    {
        // The text is kept even while the window is not built, as the label can be written only
        // once isInited holds; Draw puts it there later.
        time = TimeUtil.GetTimeDdHhmmss2(seconds);
        if (isInited) lab_time.text = time;
    }

    void Draw(PHundredGift offer)
    {
        (lab_left.text, lab_right.text, lab_name.text) = (offer.words1, offer.words2, offer.words3);
        lab_time.text = time;
        price.Show(GoodsConst.DIAM_GOODS_ID, offer.price);
        // Must be worked out before pHundredGift is overwritten. A second answer with the same id
        // renews words, time and price only, so the goods are not revealed again while a figure
        // stands.
        bool isNew = pHundredGift?.id != offer.id || model.Display == null;
        pHundredGift = offer;
        if (!isNew) return;
        items.Show(offer.reward.Select(static goods => (goods.id, goods.count)));
        items.Reveal();
        // Jobs count from 1, so job 2 takes entry 1. A list too short for the job gives 0, which
        // ShowModel takes as no figure.
        ShowModel(offer.modelType, offer.model.ElementAtOrDefault(MeVo.instance.job - 1));
    }

    /// <summary>An offer without a figure for the hero's job shows none.</summary>
    void ShowModel(int kind, uint id)
    {
        // Both are emptied first: an offer shown as an effect would otherwise leave the last
        // figure standing, and the other way round.
        effect.Stop();
        model.Clear();
        if (id == 0) return;
        switch (kind)
        {
            case 1 or 2 or 4: model.Show(DisplayCreater.CreatMountByModelId(id, null)); break;
            case Wings: model.Show(DisplayCreater.CreatWing(id, null)); break;
            case Fashion: model.Show(DisplayCreater.CreatePlayer(MeVo.instance.Clone(false), id, false)); break;
            case Effect: effect.Play($"{id}"); break;
        }
    }

    void GetOnClick(SceneObject go)
    {
        if (pHundredGift is not { } offer) return;
        // A balance equal to the price is enough; below it, the question leads to the payment page
        // and nothing is claimed.
        if (MeVo.instance.diamond < offer.price) Confirm(Word("HundredGiftView_200"), () => MallMainView.Instance.OpenView(MallMainView.OpenType.FirstPay));
        else Confirm(Word("HundredGiftView_100", offer.words1, offer.price), () => ActivityMode.Instance.GetHundredGift(offer.id));
    }

    void Confirm(string question, Action yes) => ConfirmMgr.Instance.ShowOkCancelAlert(question, ConfirmCommands.OK_CANCEL, () =>
    {
        CloseView();
        yes();
    });

    public override void OnReturn() => btn_get.PressByKey();
}
