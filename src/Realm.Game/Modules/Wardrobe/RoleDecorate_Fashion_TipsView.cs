/*
 * Shows a panel beside a tapped cell with a look's name, description, attributes and the sources
 * of its goods. The OpenView with four arguments stores them before the window opens;
 * HandleAfterOpenView then places the panel and calls Show, which fills it. Show also sets
 * goodsId, which OnBTNClick needs when a source is tapped.
 */
namespace Realm.Game.Modules.Wardrobe;

/// <summary>Explains a look beside its cell: what it gives, and where its goods are to be had.</summary>
public sealed class RoleDecorate_Fashion_TipsView : BaseView<RoleDecorate_Fashion_TipsView>
{
    const float Gap = 5;

    public override bool IsLazyUI => true;
    public override ShowTweenType isShowTween => ShowTweenType.NORMAL;

    [Child("btn_mask")]                     Button btn_mask;
    [Child("go_root")]                      SceneObject go_root;
    [Child("go_root/sp_Floor")]             UIWidget sp_Floor;
    [Child("go_root/glow")]                 EffectSlot TipsEffect;
    [Child("go_root/sp_icon")]              ItemContainer sp_icon;
    [Child("go_root/lab_name")]             UILabel lab_name;
    [Child("go_root/lab_type")]             UILabel lab_type;
    [Child("go_root/lab_desc")]             UILabel lab_desc;
    [Child("go_root/lab_baseAttr_title")]   UILabel lab_baseAttr_title;
    [Child("go_root/lab_baseAttr")]         UILabel lab_baseAttr;
    [Child("go_root/go_upAttr")]            SceneObject go_upAttr;
    [Child("go_root/go_upAttr/lab_upAttr_title")] UILabel lab_upAttr_title;
    [Child("go_root/go_upAttr/lab_upAttr")] UILabel lab_upAttr;
    [Child("go_root/go_source/sv_source")]  UIScrollView sv_source;
    [Child("go_root/go_source/sv_source/grid_source")] UIGrid grid_source;

    uint fashionId, goodsId;
    Vector3 wpos, offset;
    bool moveLeft;

    /// <param name="wpos">The middle of the cell, in the world.</param>
    /// <param name="offset">From there to its side.</param>
    public void OpenView(uint fashionId, Vector3 wpos, bool moveLeft, Vector3 offset)
    {
        (this.fashionId, this.wpos, this.moveLeft, this.offset) = (fashionId, wpos, moveLeft, offset);
        // Opens only after the fields are set, as HandleAfterOpenView reads them.
        OpenView();
    }

    public override void Init() => btn_mask.onClick = OnClickClose;

    public override void DisposeLangText() => lab_upAttr_title.text = Word("RoleDecorate_Fashion_TipsView_100");

    public override void HandleAfterOpenView()
    {
        // The world position comes first and the shift is then made in local units, in which the
        // panel's width is measured. With an offset of 50 and a floor 300 wide the shift is 50 +
        // 150 + 5 = 205, negative to the left. Y becomes 0, so the panel follows the cell's column
        // but not its height.
        go_root.Position = wpos;
        float beside = offset.X + sp_Floor.width / 2f + Gap;
        go_root.LocalPosition = new(go_root.LocalPosition.X + (moveLeft ? -beside : beside), 0, 0);
        Show(fashionId);
    }

    public void Show(uint fashionId)
    {
        if (BaseDataMgr.instance.GetDataById<SysWardrobe>(fashionId) is not { } look) return;
        // May be null. Name, description and colour then fall back on the look's own name, an
        // empty text and 0.
        var item = BaseDataMgr.instance.getGoodsVo(look.goods);
        goodsId = look.goods;
        int effect = GoodsConst.GetTipsEffectId(item?.color ?? 0);
        // An effect id of 0 means none, and hides the slot.
        TipsEffect.Show(effect.ToString(), effect != 0);
        sp_icon.Show(goodsId);
        lab_name.text = GoodsConst.GetGoods16Color(goodsId) + (item?.name ?? look.name);
        lab_type.text = Word("RoleDecorate_Fashion_TipsView_200", ClosetMode.GetPartName((int)look.type));
        lab_desc.text = item?.desc ?? "";
        lab_baseAttr_title.text = Word("RoleDecorate_Fashion_TipsView_400");
        lab_baseAttr.text = GetAttrStr(look.attribute);
        // A look without an owned item counts as 0 stars, which hides the star attributes.
        uint star = ClosetMode.Instance.GetSelectPWardrobeItem((int)look.type, fashionId)?.star ?? 0;
        go_upAttr.Active = star > 0;
        if (star > 0) lab_upAttr.text = GetAttrStr(ClosetMode.Instance.StarRow(fashionId, star)?.attribute ?? []);
        ShowSource(goodsId);
    }

    /// <summary>
    /// Each pair holds the property first and its value second, while GetAttr takes the value
    /// first. Shorter entries are skipped, and no pairs give an empty text.
    /// </summary>
    static string GetAttrStr(uint[][] pairs) => string.Join('\n', pairs.Where(pair => pair.Length >= 2).Select(pair =>
        $"{PlayerConst.getPropertyNameById((int)pair[0], false)}: [c=good]+{VoUtils.GetAttr(pair[1], pair[0])}[-]"));

    void ShowSource(uint goodsId)
    {
        sv_source.ResetPosition();
        grid_source.Fill<SourceSign, GoodsSource>(
            GoodsSource.Listed(GameUtils.GetGoodsData(goodsId), "RoleDecorate_Fashion_TipsView_500", hidesSealed: false, OnBTNClick));
    }

    void OnBTNClick(GuideSourceItemVO source)
    {
        // The window stays open unless PopSourceItem returns true.
        if (GameUtils.PopSourceItem(source, goodsId)) CloseView();
    }
}
