namespace Realm.Game.Modules.Bag.Details;

/// <summary>The detail of something that the first detail mentions. It lies over that one.</summary>
public sealed class GoodsDetail2View : GoodsDetailBase<GoodsDetail2View>
{
    protected override DetailTexts Texts => DetailTexts.Second;

    /// <inheritdoc cref="GoodsDetailView.OpenView(Vector3, PGoods?, bool, bool, bool, bool, float, float, bool)"/>
    public void OpenView(PGoods? goods, bool isGuideCompound = false, bool isNoBag = false, bool isSource = false, bool showAccess = true,
        float x = 0, float y = 0, bool IsAutoMoveUI = true) => Open(goods, isNoBag, isSource, new(x, y, 0), IsAutoMoveUI);

    protected override bool OffersSale(SysItemVo item) => item.can_sell || isShowPreview || isDisPlay;

    protected override void GoToSynthesis(SysItemVo item) => GoodsView.Instance.SkipCompound(0, 0);
}
