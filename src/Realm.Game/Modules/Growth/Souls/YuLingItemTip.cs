/*
 * Fills a dialog about one soul from the tables and turns its buttons into requests to
 * YuLingControl. The two InitOpenView methods set the fields before OpenView: a card of the bag
 * goes by its own number, a card in an orb by its place. HandleAfterOpenView chooses the buttons
 * from these fields, and each button closes the dialog without waiting for an answer.
 */
using Realm.Engine.Ui.Layout;

namespace Realm.Game.Modules.Growth.Souls;

/// <summary>Explains a soul. One in the bag can be put into its orb or resolved, one in an orb taken out.</summary>
public sealed class YuLingItemTip : BaseView<YuLingItemTip>
{
    public override string url => "UI/YuLingView/YuLingItemTip.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopLayer;
    public override bool isDestroy => true;
    public override bool IsShowMoney => false;

    [Child("Sprite/icon")]    ItemContainer m_icon;
    [Child("Sprite/name")]    UILabel m_name;
    [Child("Sprite/zl")]      UILabel m_zl;
    [Child("Sprite/hunling")] UILabel m_hunlingName;
    [Child("Sprite/level")]   UILabel m_level;
    [Child("attr/grid")]      UIGrid m_grid;
    [Child("btn_compose")]    Button m_resolveBtn;
    [Child("btn_remove")]     Button m_removeBtn;
    [Child("btn_use")]        Button m_useBtn;

    uint m_goodsId, m_id;
    /// <summary>In its orb; 0 for a card of the bag.</summary>
    uint m_pos;
    bool m_canUse;

    static YuLingModel Model => YuLingModel.Instance;

    /// <summary>
    /// An id of 0 hides the use and resolve buttons even when canUse is true, since both requests
    /// name the card by this number.
    /// </summary>
    public void InitOpenView(uint goodsid, uint id, bool canUse)
    {
        (m_goodsId, m_id, m_pos, m_canUse) = (goodsid, id, 0, canUse && id != 0);
        OpenView();
    }

    public void InitOpenView(uint goodsid, uint pos)
    {
        (m_goodsId, m_id, m_pos, m_canUse) = (goodsid, 0, pos, false);
        OpenView();
    }

    public override void Init()
    {
        m_useBtn.onClick = OnUseBtnClick;
        m_resolveBtn.onClick = OnComposeBtnClick;
        m_removeBtn.onClick = OnRemoveClick;
    }

    public override void HandleAfterOpenView()
    {
        m_removeBtn.Owner.Active = m_pos != 0;
        m_useBtn.Owner.Active = m_resolveBtn.Owner.Active = m_canUse;
        // The buttons are settled before this, so they fit the mode even when the goods have no
        // soul row and the texts are left alone.
        if (YuLingModel.Soul(m_goodsId) is not { } soul) return;
        m_icon.Show(soul.id);
        m_icon.onClick = null;
        m_name.text = GoodsConst.GetItemColorName(soul.name, (int)soul.color);
        // Level 0 means no condition, which IsPassed counts as met, so the line is hidden.
        m_level.Owner.Active = soul.level != 0;
        m_level.text = $"{Word("YuLingItemTip_100")} {YuLingModel.GetMapNameByCondition(soul.level)}";
        m_level.color = Model.CheckEquipCanEquip(soul) ? new(225, 201, 176) : Layouts.Color("bad");
        m_hunlingName.text = BaseDataMgr.instance.GetDataById<SysEleSoulBall>(soul.type)?.name ?? "";
        m_zl.text = Word("YuLingItemTip.Power", YuLingModel.GetFightPoint(soul));
        m_grid.Fill<SoulAttribute, KeyValuePair<string, string>>([.. PlayerConst.GetDicByAttr(soul.attribute, true)]);
    }

    void OnUseBtnClick(SceneObject sender)
    {
        if (YuLingModel.Soul(m_goodsId) is { } soul) YuLingControl.Instance.UseCard(soul.type, m_id, Model.GetUsePos(m_goodsId), false);
        CloseView();
    }

    void OnComposeBtnClick(SceneObject sender)
    {
        // Resolves this one card at once, without the question that YuLingComposeView asks.
        YuLingControl.Instance.ResolveItem([new() { key = m_id, val = 1 }]);
        CloseView();
    }

    void OnRemoveClick(SceneObject sender)
    {
        if (YuLingModel.Soul(m_goodsId) is { } soul) YuLingControl.Instance.PickUpInfo(soul.type, (byte)m_pos);
        CloseView();
    }
}
