/*
 * Lists the moneys of the SysMoneyBar table, except the one that the money bar already shows in
 * its third place. OpenView keeps the button and the kind of money, and once the layout is there
 * HandleAfterOpenView hangs the list under that button and fills it. Each MoneyRow leads on to the
 * sources, the rules or the use of its money, and closes this list first.
 */
namespace Realm.Game.Hud;

/// <summary>The rarer moneys, in a list that drops from the button that asked for it.</summary>
public sealed class MoneyMoreView : BaseView<MoneyMoreView>
{
    const float BelowButton = 10;

    public override string url => "UI/Main/MoneyMoreView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool waiting => false;

    [Child("mask")]                 Button mask;
    [Child("view")]                 UIWidget view;
    [Child("view/ScrollView")]      UIScrollView scroll;
    [Child("view/ScrollView/Grid")] UIGrid grid;

    SceneObject? panel;
    uint specialType;

    /// <param name="panel">The button under which it opens.</param>
    /// <param name="specialType">The kind of money that the player sees already.</param>
    public void OpenView(SceneObject panel, uint specialType)
    {
        (this.panel, this.specialType) = (panel, specialType);
        // Both fields are set by now, because HandleAfterOpenView reads them.
        OpenView();
    }

    public override void Init() => mask.onClick = OnClickClose;

    public override void HandleAfterOpenView()
    {
        base.HandleAfterOpenView();
        PlaceUnderButton();
        UpdateMoreView();
    }

    void PlaceUnderButton()
    {
        // The anchor is reused when the list opens again, and runOnlyOnce is off so that it isn't
        // placed just once.
        var anchor = view.Owner.GetOrAdd<UIAnchor>();
        (anchor.container, anchor.side, anchor.runOnlyOnce) = (panel, AnchorSide.BottomRight, false);
        // Counted from the button's lower right corner: a view of 200 by 100 gets (-100, -60). If
        // its pivot is the centre, its right edge lines up with the button's and its top lies 10
        // below.
        anchor.unitOffset = new(-view.width / 2f, -view.height / 2f - BelowButton);
        anchor.Place();
    }

    void UpdateMoreView()
    {
        // The caller gives a kind of money, while the table goes by item id, so the kind is
        // translated before comparing.
        uint shown = VoUtils.GetMoneyId(specialType);
        grid.Fill<MoneyRow, SysMoneyBar>(BaseDataMgr.instance.GetDataListByType<SysMoneyBar>().FindAll(money => money.id != shown));
        scroll.ResetPosition();
    }

    sealed class MoneyRow : UIEntry<SysMoneyBar>
    {
        [Child("bg")]       Button ground;
        [Child("icon")]     UISprite icon;
        [Child("name")]     UILabel name;
        [Child("value")]    UILabel value;
        [Child("btn_rule")] Button btnRule;
        [Child("btn_Use")]  Button btnUse;

        protected override void Init() => (ground.onClick, btnRule.onClick, btnUse.onClick) = (OnClickSources, OnClickRule, OnClickUse);

        protected override void Show()
        {
            icon.SetItemIcon(GoodsConst.GetIcon(data.id));
            name.text = BaseDataMgr.instance.GetDataById<SysItemVo>(data.id)?.name ?? "";
            value.text = CommonPart.Amount(GoodsMode.Instance.getGoodsCountInBag(data.id));
            // The same number is the guide that OnClickUse opens; 0 means that there is none, so
            // the button is hidden.
            btnUse.SetActive(data.trans != 0);
        }

        // What a row opens lies below this list.
        void OnClickSources(SceneObject go)
        {
            Instance.CloseView();
            GoodsGuideToGetView.Instance.OpenTheView(data.id);
        }

        void OnClickRule(SceneObject go)
        {
            Instance.CloseView();
            GoodsDetailView.Instance.OpenView(Vector3.Zero, GoodsConst.BuildEquipPGoodsInfo(data.id, 0, 0, 0, null), isNoBag: true);
        }

        void OnClickUse(SceneObject go)
        {
            ViewManager.CloseAllView();
            UIGuideConst.openByUIGuideID2((int)data.trans, null);
        }
    }
}
