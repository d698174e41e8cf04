namespace Realm.Game.Modules.Bag.Details;

/// <summary>The detail of an item of the bag, or of any cell. It follows its stack while that is used up or sold.</summary>
public sealed class GoodsDetailView : GoodsDetailBase<GoodsDetailView>
{
    const int DeedSynthesisPage = 6;

    protected override DetailTexts Texts => DetailTexts.First;
    protected override bool OffersBatch => !canAuction;
    protected override bool MakesRoomForPreview => true;
    protected override bool HidesSealedSources => true;

    /// <summary>What a link or a list shows.</summary>
    public override void OpenView(object? param)
    {
        if (param is PGoods goods) OpenView(Vector3.Zero, goods, isNoBag: true);
    }

    /// <param name="pos">Of the cell that was clicked, in the world: what is used flies from there.</param>
    /// <param name="goods">None: the one that was chosen in the bag.</param>
    /// <param name="isNoBag">It is only shown, and can be neither used nor sold.</param>
    /// <param name="isSource">It stands beside the window that says where to get it, and closes with that.</param>
    /// <param name="x">With <paramref name="y"/>, a place of the caller's choice.</param>
    public void OpenView(Vector3 pos, PGoods? goods, bool isGuideCompound = false, bool isNoBag = false, bool isSource = false,
        bool showAccess = true, float x = 0, float y = 0, bool IsAutoMoveUI = true)
    {
        this.pos = pos;
        Open(goods, isNoBag, isSource, new(x, y, 0), IsAutoMoveUI);
    }

    protected override void ShowCompoundButton(SysItemVo item)
    {
        if (item.Kind == ItemKind.SpriteDeed) btnCompound.SetActive((btn_unuse.Owner.Active || btnUse.Owner.Active) && item.show == "1");
        else base.ShowCompoundButton(item);
    }

    protected override void GoToSynthesis(SysItemVo item) =>
        GoodsView.Instance.SkipCompound(item.Kind == ItemKind.SpriteDeed ? DeedSynthesisPage : 0, (uint)item.id);

    /// <summary>The server has told of changed stacks.</summary>
    public void Follow(List<PGoods> changed)
    {
        if (!IsOpened || cureentGoods is not { id: not 0 } shown || changed.Find(goods => goods.id == shown.id) is not { } now) return;
        if (GoodsView.Instance.IsOpened) GoodsView.Instance.currentGoods = now;
        cureentGoods = now;
        if (now.count == 0) CloseView();
        else if (gameObject != null) showGoodsDetail(now);
    }

    /// <summary>The server has told of stacks that are gone.</summary>
    public void Forget(List<uint> ids)
    {
        if (IsOpened && cureentGoods is { id: not 0 } shown && ids.Contains(shown.id)) CloseView();
    }
}
