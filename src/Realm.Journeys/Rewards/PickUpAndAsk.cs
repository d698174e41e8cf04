namespace Realm.Journeys.Rewards;

/// <summary>What is picked up rises as a line with its cell; goods explain themselves wherever they are clicked.</summary>
public sealed class PickUpAndAsk : Journey
{
    const uint Potion = 1002, Ruby = 3013;

    static ItemContainer? Rising => GetItemView.Instance.gameObject?.GetBelow<ItemContainer>();

    protected override void Play()
    {
        Begin(level: 8, map: Maps.Sunmeadow);
        Fight(() => Rising is { GoodsId: not 0 }, "something is picked up");
        Wait(0.3);
        Picture("a find rises");
        Travel(Maps.Town);

        Order($"send reply 5/21 type:1 reward:[{{id:{Potion} count:2}} {{id:{Ruby} count:1}}]");
        var gains = Opened<CommonNewItemsAlertView>();
        gains.Goods(Ruby).Tap();
        var first = Opened<GoodsDetailView>();
        See("Radiant Ruby", first);
        Picture("a gain is explained");
        Close<GoodsDetailView>();
        Close<CommonNewItemsAlertView>();
    }
}
