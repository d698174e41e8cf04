namespace Realm.Journeys.Bag;

/// <summary>What the journeys of the bag share.</summary>
public abstract class BagJourney : Journey
{
    protected const uint Ore = 2001, CellKey = 100020;

    protected UIHand OpenBag() => Open<GoodsView>("btn_beibao");

    /// <summary>Gives goods, and turns down the offer to use them at once.</summary>
    protected void GiveQuietly(uint goodsId, int count = 1)
    {
        Give(goodsId, count);
        Until(() => Owned(goodsId) >= count);
        Wait(0.5);
        GoodsMindUseView.Instance.pgoods.Clear();
        GoodsMindUseView.Instance.CloseView();
    }

    protected void Use(UIHand bag, uint goodsId)
    {
        bag.Goods(goodsId).Tap();
        Opened<GoodsDetailView>().Named("btn_use").Tap();
    }

    /// <summary>Looks at the window of gains, and closes it.</summary>
    protected void Receive(string name, string picture)
    {
        See(name, Opened<CommonNewItemsAlertView>());
        Wait(1);
        Picture(picture);
        Close<CommonNewItemsAlertView>();
    }
}
