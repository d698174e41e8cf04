namespace Realm.Game.Ui.Parts;

/// <summary>A money with its icon: what the player has, followed by itself, or a given sum.</summary>
public sealed class MoneyLabel : CommonPart
{
    /// <summary>The moneys that layouts name; any other is written as its goods id.</summary>
    public enum Kind : uint
    {
        None, Gold = GoodsConst.GOLD_GOODS_ID, Diamonds = GoodsConst.DIAM_GOODS_ID, BoundDiamonds = GoodsConst.BIND_DIAM_GOODSID,
    }

    public Kind goods;

    [Child("icon")]     UISprite icon;
    [Child("amount")]   CountUp amount;
    [Child("btn_more")] Button? btnMore;

    [OwnState] bool isGiven;

    public void Follow(uint goodsId)
    {
        Choose(goodsId, given: false);
        amount.Set(Owned);
    }

    public void Show(uint goodsId, ulong sum)
    {
        Choose(goodsId, given: true);
        amount.Set(sum);
    }

    ulong Owned => GoodsMode.Instance.getGoodsCountInBag((uint)goods);
    bool Follows => goods != Kind.None && !isGiven;

    void Choose(uint goodsId, bool given)
    {
        (goods, isGiven) = ((Kind)goodsId, given);
        icon.SetItemIcon(GoodsConst.GetIcon(goodsId));
    }

    protected override void Created() => btnMore?.onClick = OnClickMore;

    protected override void Activated()
    {
        if (Follows) Follow((uint)goods);
    }

    protected override void Step()
    {
        if (Follows) amount.Show(Owned);
    }

    void OnClickMore(SceneObject sender) => GoodsGuideToGetView.Instance.OpenTheView((uint)goods);
}
