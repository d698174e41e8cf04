using Realm.Game.Scene.Entry;

namespace Realm.Journeys.Fields;

/// <summary>
/// Emberbloom opens under the moon. Whoever looks into the bag in Emberwood may finish that, sees night fall with the next step, picks some, and sees
/// day break again.
/// </summary>
public sealed class PickByMoonlight : Journey
{
    const uint Harvest = 20115, Emberbloom = 2112;

    protected override void Play()
    {
        Begin(Job.Mage, level: 30, map: Maps.Emberwood);
        Picture("Emberwood by day");
        SettleOffers();
        Open<GoodsView>("btn_beibao");
        Order($"activity {Harvest} 30");
        Never(() => !GoodsView.Instance.IsOpened, seconds: 8);
        Close<GoodsView>();
        HoldKeysUntil(() => MapParser.Instance.Phase == 2 && Stands(), "night falls", Key.Right);
        Picture("Emberwood by night");
        WalkTo(6.8f, 2.9f);
        Opened<CollectTrapView>().Tap("anchor/go_1/btn_collect");
        See("Emberbloom", Opened<CommonNewItemsAlertView>());
        Picture("it is in bloom");
        Close<CommonNewItemsAlertView>();
        Until(() => Owned(Emberbloom) > 2, "the moon doubles what is picked");
        Order($"activity {Harvest} 0");
        Wait(5);
        HoldKeysUntil(() => MapParser.Instance.Phase == 1 && Stands(), "day breaks", Key.Left);
    }
}
