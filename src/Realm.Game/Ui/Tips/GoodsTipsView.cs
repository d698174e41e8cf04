/*
 * Shows one item of the item table in a small window: its name, kind, level, description and icon.
 * openViewByGoodsId notes the item, the rule and the action in fields and then opens the window;
 * HandleAfterOpenView turns these notes into texts. Arrange comes last, because it measures the
 * finished description and asks whether the button is shown. The binding mark arrives by a call of
 * its own, SetBind, and stays noted until the next such call.
 */
namespace Realm.Game.Ui.Tips;

/// <summary>The small tips of an ordinary item, with one action that the opener may give them.</summary>
public class GoodsTipsView : BaseView<GoodsTipsView>
{
    const int AboveItsBand = 2000, Margin = 20;
    /// <summary>Not to be seen, but still to be clicked.</summary>
    const float Faint = 1f / 255;

    public override string url => "UI/Tips/GoodsTips/GoodsTipsView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool IsAdaptive => true;
    public override bool waiting => false;

    [Child("")]                                 protected UIPanel panel;
    [Child("background")]                       UISprite tipsbg;
    [Child("background/head")]                  UISprite? head;
    [Child("background/sprite_icon")]           ItemContainer goodsIcon;
    [Child("background/lblGoodsName")]          UILabel lblGoodsName;
    [Child("background/lblGoodsType")]          UILabel lblGoodsType;
    [Child("background/lblGoodsLvL")]           UILabel lblGoodsLvL;
    [Child("background/label_goods_tip")]       protected UILabel lblGoodsTip;
    [Child("background/label_test/label_test")] UILabel? label_test;
    [Child("background/btnFun")]                Button btnFun;
    [Child("background/close")]                 Button close;

    uint currentGoodsId;
    UIWidgetContainer.VoidDelegate? function;
    string label = "";
    byte bind;

    public bool isShowUse_tips { get; private set; }

    public override float GetPanelWidth() => tipsbg.width;
    /// <summary>
    /// Fits the present item only once Arrange has run, since the height follows the length of the
    /// description.
    /// </summary>
    public override float GetPanelHeight() => tipsbg.height;

    /// <param name="function">What the action button does; without one it is hidden.</param>
    public void openViewByGoodsId(uint goodsId, PopupRule rule, float clickX = 0, float clickY = 0,
        UIWidgetContainer.VoidDelegate? function = null, string label = "", bool isShowUse_tips = false)
    {
        (currentGoodsId, popupRule, this.function, this.label, this.isShowUse_tips) = (goodsId, rule, function, label, isShowUse_tips);
        SetClickWorldPos(clickX, clickY);
        OpenView();
    }

    /// <summary>
    /// Works before and after the window is built: before, only the field takes the value and
    /// ShowItem hands it on; after, the icon changes at once.
    /// </summary>
    public void SetBind(byte bind)
    {
        this.bind = bind;
        if (isInited) goodsIcon.SetBind(bind);
    }

    public override void Init()
    {
        goodsIcon.initContainer().setTipsActive(false);
        close.onClick += CloseView;
        btnFun.onClick = OnClickFunction;
        btnFun.SetActive(false);
        label_test?.text = "";
    }

    public override void HandleAfterOpenView()
    {
        panel.depth += AboveItsBand;
        // Both values are written at each opening, so nothing remains of an earlier opening under
        // another rule.
        foreach (var part in close.Owner.AllBelow<UISprite>(includeInactive: true))
            part.alpha = popupRule == PopupRule.B_ManualRule ? 1 : Faint;
        if (BaseDataMgr.instance.GetDataById<SysItemVo>(currentGoodsId) is { } item) ShowItem(item);
        // Must come before Arrange, which leaves room for the button only while it is active.
        btnFun.SetActive(function != null);
        btnFun.text = label;
        Arrange();
    }

    void ShowItem(SysItemVo item)
    {
        head?.color = GoodsConst.GetColor(item.color);
        lblGoodsName.text = ColorUtils.GetGoodsColorName(item);
        lblGoodsLvL.text = Word("GoodsTipsView_100", item.lvl);
        lblGoodsType.text = Word(item.type == (int)GoodsType.GiftBag ? "GoodsTipsView_200" : "GoodsTipsView_300");
        lblGoodsTip.text = item.desc;
        goodsIcon.Show(currentGoodsId);
        goodsIcon.SetBind(bind);
        goodsIcon.setGemEffect(currentGoodsId);
    }

    /// <summary>The ground hangs from its upper edge and ends below the last thing on it.</summary>
    protected void Arrange()
    {
        // Y runs downwards into the negative. A description at -120 with 60 of text gives -120 -
        // 60 - 20 = -200, so without a button the ground becomes 200 high.
        float bottom = lblGoodsTip.Owner.LocalPosition.Y - lblGoodsTip.printedSize.Y - Margin;
        if (btnFun.Owner.Active && btnFun.background is { height: var height })
        {
            // The button is placed by its middle. With a height of 40 and a bottom of -200 it
            // stands at -220, and the ground ends at -260.
            btnFun.Owner.LocalPosition = btnFun.Owner.LocalPosition with { Y = bottom - height / 2 };
            bottom -= height + Margin;
        }
        tipsbg.height = (int)-bottom;
    }

    /// <summary>
    /// The window stays open after a press unless the function itself closes it.
    /// </summary>
    void OnClickFunction(SceneObject go) => function?.Invoke(go);

    public override void OnReturn() => btnFun.PressByKey();

    public void CloseView(SceneObject go) => CloseView();
}
