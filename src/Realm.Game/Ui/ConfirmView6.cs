namespace Realm.Game.Ui;

/// <summary>Says what an item that the player lacks is good for, and leads to the first place where it can be had.</summary>
public sealed class ConfirmView6 : PurchaseDialog<ConfirmView6>
{
    const string InspirationIcon = "121009";

    public override string url => "UI/Confirm/ConfirmView6.assetbundle";

    [Child("go_goods/Sprite")] UISprite iconSprite;

    int formId;
    string desc = "";
    uint goodsId;
    SysItemVo? item;

    /// <param name="panelId">With 0, the button leads nowhere.</param>
    /// <param name="formId">The function that opens again once the player has topped up.</param>
    public void InitOpenView(uint goodsId, string desc, uint panelId, int formId)
    {
        (this.goodsId, this.desc, this.panelId, this.formId) = (goodsId, desc, panelId, formId);
        OpenView();
    }

    public override void Show()
    {
        sp_icon.Owner.Active = false;
        item = BaseDataMgr.instance.getGoodsVo(goodsId);
        (lab_name.text, lab_desc_goods.text, lab_desc1_goods.text) = (item?.name ?? "", desc, "");
        (iconSprite.atlas, iconSprite.spriteName) = (AtlasManager.Instance.GetAtlas(AtlasManager.CommonIcon2), InspirationIcon);
    }

    protected override void OnClickConfirm(SceneObject sender)
    {
        if (panelId != 0 && FirstSource() is { } source)
        {
            GameUtils.PopSourceItem(source, goodsId);
            MoneyTreeMode.Instance.OnCloseShowPanel = formId;
        }
        if (IsOpened) CloseView();
    }

    GuideSourceItemVO? FirstSource() =>
        item != null && BaseDataMgr.instance.GetItem<SysGuideProduct>(product => product.guide_type == item.id) is { } ways
        && StringUtils.GetArrayStringToInt2(ways.guide_to) is [[var first, ..], ..]
            ? GameUtils.GetGoodsData(goodsId).Find(source => source.id == first) : null;
}
