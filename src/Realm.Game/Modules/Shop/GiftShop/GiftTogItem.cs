/*
 * Draws one tab of the gift shop and reports to the shop view when it is switched on. UpdateData
 * keeps the tab's gifts in vo, which OnStateChanged hands to UpdateRightView.
 */
namespace Realm.Game.Modules.Shop.GiftShop;

/// <summary>A tab of the gift shop. One whose gift is paid for opens by itself.</summary>
public sealed class GiftTogItem : ItemRender
{
    [Child("background")]       SceneObject background;
    [Child("background/label")] UILabel label1;
    [Child("hightlight")]       SceneObject hightlight;
    [Child("hightlight/label")] UILabel label2;
    [Child("")]                 UIToggle tog;
    [Child("tips")]             SceneObject tips;

    GiftVO vo = new();

    public override void Init()
    {
        base.Init();
        Binder.Bind(this, Owner);
        tog.onChange = OnStateChanged;
    }

    public override void UpdateData(object? obj)
    {
        base.UpdateData(obj);
        if (obj is not GiftVO { data: [var gift, ..] } tab) return;
        vo = tab;
        label1.text = label2.text = gift.words is [[var word, ..], ..] ? word : "";
        Owner.Name = gift.type.ToString();
        ShowState(tog.value);
        // Only the tab's first gift decides whether it counts as paid.
        bool isPaid = vo.data2[0].isPayed == 1;
        tips.Active = isPaid;
        // UpdateRightView records the chosen tab, so a later paid tab does not take over.
        if (!isPaid || GratiaGiftShopMode.Instance.nowSelectGiftVo != null) return;
        // Tells SelectDefaultTog not to choose the first tab over this one.
        GratiaGiftShopMode.Instance.haveRedBall = true;
        tog.ForceOn();
    }

    void OnStateChanged(bool state)
    {
        ShowState(state);
        if (state) GratiaGiftShopView.Instance.UpdateRightView(vo);
    }

    void ShowState(bool on) => (hightlight.Active, background.Active) = (on, !on);
}
