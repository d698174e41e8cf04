/*
 * Shows a sprite's model, texts and time in one of two modes, chosen by the id given to OpenView.
 * An id of 0 means an offer: HandleAfterOpenView puts the offered sprite in its place, shows the
 * buy button and leaves the full duration standing. Any other id hides the button, and Update
 * counts down the time that SpriteDeedDModel reports. ShowInfo fills the labels for both modes,
 * and buying goes out through SpriteDeedControl.
 */
namespace Realm.Game.Modules.Pets.Deeds;

/// <summary>Shows one sprite of the deeds; without one, it offers the first of the shop.</summary>
public sealed class SpriteTipsView : BaseView<SpriteTipsView>
{
    const uint Offered = 997;
    const float Size = 1.3f;

    public override string url => "UI/Sprite/SpriteTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.HighLayer;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_bg_Close")]                  Button btn_bg_Close;
    [Child("go_Root/go_title/lab_title")]    UILabel lab_title;
    [Child("go_Root/go_modelRoot/go_modelPos")] TurningModel model;
    [Child("go_Root/go_desc/lab_descTitle")] UILabel lab_descTitle;
    [Child("go_Root/go_desc/lab_desc")]      UILabel lab_desc;
    [Child("go_Root/go_time/lab_timeTitle")] UILabel lab_timeTitle;
    [Child("go_Root/go_time/lab_timeDesc")]  UILabel lab_timeDesc;
    [Child("go_Root/go_source/lab_sourceTitle")] UILabel lab_sourceTitle;
    [Child("go_Root/go_source/lab_sourceDesc")]  UILabel lab_sourceDesc;
    [Child("go_Root/go_buy")]                SceneObject go_buy;
    [Child("go_Root/go_buy/btn_buy")]        Button btn_buy;
    [Child("go_Root/go_buy/lab_costDesc")]   UILabel lab_costDesc;
    [Child("go_Root/go_buy/lab_costNun")]    UILabel lab_costNun;
    [Child("go_Root/go_buy/icon")]           UISprite money;

    uint wardrobeId;
    /// <summary>It offers the sprite.</summary>
    bool buy;
    double timer;

    public void OpenView(uint wardrobeId)
    {
        // The id has to be stored before the window opens, because HandleAfterOpenView reads it to
        // choose the mode.
        this.wardrobeId = wardrobeId;
        OpenView();
    }

    public override void Init()
    {
        btn_bg_Close.onClick = OnClickClose;
        btn_buy.onClick = OnClickBuy;
    }

    public override void DisposeLangText()
    {
        lab_descTitle.text = Word("SpriteTipsView_100");
        lab_timeTitle.text = Word("SpriteTipsView_200");
        lab_sourceTitle.text = Word("SpriteTipsView_300");
        lab_costDesc.text = Word("SpriteTipsView_500");
    }

    public override void HandleAfterOpenView()
    {
        timer = Platform.Clocks.Real;
        // The mode must be taken before the next line replaces the 0, or the offer could no longer
        // be told from a sprite that was asked for.
        buy = wardrobeId == 0;
        if (buy) wardrobeId = Offered;
        go_buy.Active = buy;
        ShowInfo();
        model.Show(DisplayCreater.CreatDeedSprite(wardrobeId, null), Size);
    }

    void ShowInfo()
    {
        // If the wardrobe row or its goods are missing, all labels keep the text they had; the
        // caller still shows the model.
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>(wardrobeId) is not { } row || BaseDataMgr.instance.getGoodsVo(row.goods) is not { } item)
            return;
        (lab_title.text, lab_desc.text, lab_sourceDesc.text) = (item.name, item.desc, item.use_tips);
        // Index 0 is the price of the shop's first sprite. It is written in both modes, but go_buy
        // is active only for an offer.
        SpriteDeedDModel.Instance.GetDeepPrice(0, out uint price, out int type);
        lab_costNun.text = price.ToString("N0");
        money.SetItemIcon(VoUtils.GetMoneyIcon((uint)type));
        // This is the full duration from the goods, in red for an offer. For other sprites
        // ShowTime replaces it at once if time is left.
        lab_timeDesc.text = (buy ? "[ff0000]" : "") + TimeUtil.GetTimeDd(int.TryParse(item.value, out int seconds) ? seconds : 0);
        if (!buy) ShowTime();
    }

    void ShowTime()
    {
        // Both times are in seconds. At 0 or less the label keeps its last text, which right after
        // opening is the full duration.
        long left = SpriteDeedDModel.Instance.GetSpriteOutTime() - ServerTime.GetMilliSecond() / 1000;
        if (left > 0) lab_timeDesc.text = Word("SpriteTipsView_600", TimeUtil.GetRemainTime((int)left));
    }

    public override void Update()
    {
        base.Update();
        // An offer has no running time, so its label stays as ShowInfo wrote it.
        if (buy || Platform.Clocks.Real - timer <= 1) return;
        timer = Platform.Clocks.Real;
        ShowTime();
    }

    void OnClickBuy(SceneObject go)
    {
        // For an offer the field holds Offered by now, not 0. The window closes without waiting
        // for the answer.
        SpriteDeedControl.Instance.Request_153_2(wardrobeId);
        CloseView();
    }
}
