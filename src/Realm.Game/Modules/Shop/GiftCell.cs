namespace Realm.Game.Modules.Shop;

/// <summary>The states of a step whose reward is claimed when enough was paid.</summary>
static class PayStep
{
    public const byte Missing = 0, Claimable = 1, Claimed = 2;
}

/// <summary>Goods of a reward, in a cell named after their place.</summary>
class GiftCell : UIEntry<PGoodsSimple>
{
    [Child("")] protected ItemContainer item;

    protected override void Show() => item.Show(data.id, data.count);
}

/// <summary>The same, with the mark of what cannot be sold.</summary>
sealed class BoundGiftCell : GiftCell
{
    protected override void Show()
    {
        base.Show();
        item.SetBind(data.bind);
    }
}
