using Realm.Engine.Ui.Layout;

namespace Realm.Game.Ui.Parts;

/// <summary>What something costs, and how much of it the player has. It follows the bag and the moneys by itself.</summary>
public sealed class Cost : CommonPart, IUIEvents
{
    const float Gap = 6;

    public Alignment align;
    /// <summary>False: only the price is written; it still turns red.</summary>
    public bool showsOwned = true;

    /// <summary>What the player has of it has changed.</summary>
    public Action? onChange;

    [Child("caption")] UILabel? caption;
    [Child("icon")]    UISprite? icon;
    [Child("item")]    ItemContainer? item;
    [Child("amount")]  UILabel amount;

    Func<ulong>? counter;
    [OwnState] ulong shown;

    [field: OwnState] public uint GoodsId { get; private set; }
    [field: OwnState] public ulong Need { get; private set; }
    public ulong Owned => counter?.Invoke() ?? GoodsMode.Instance.getGoodsCountInBag(GoodsId);
    public bool IsEnough => Owned >= Need;

    /// <param name="owned">Counts what the bag does not, such as bound and free diamonds together. It is asked every frame.</param>
    public void Show(uint goodsId, ulong need, Func<ulong>? owned = null)
    {
        (GoodsId, Need, counter) = (goodsId, need, owned);
        icon?.SetItemIcon(GoodsConst.GetIcon(goodsId));
        item?.Show(goodsId);
        Write();
    }

    /// <summary>Whether the player can pay; if not, they are told where to get more: <c>if (cost.Check()) Request()</c>.</summary>
    public bool Check()
    {
        if (!IsEnough) GoodsGuideToGetView.Instance.OpenTheView(GoodsId);
        return IsEnough;
    }

    protected override void Step()
    {
        if (GoodsId == 0 || Owned == shown) return;
        Write();
        onChange?.Invoke();
    }

    void Write()
    {
        shown = Owned;
        amount.text = showsOwned ? Share(shown, Need) : Amount(Need);
        amount.color = Layouts.Color(shown >= Need ? "white" : "bad");
        LineUp(align, Gap, caption, icon, amount);
    }

    void IUIEvents.OnClick()
    {
        if (GoodsId != 0 && Check()) TipsManager.Instance.ShowGoodsTips(GoodsId, Owner.Position);
    }
}
