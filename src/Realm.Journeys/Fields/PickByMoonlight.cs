using Realm.Game.Scene.Entry;

namespace Realm.Journeys.Fields;

/// <summary>Emberbloom opens under the moon. Whoever is in Emberwood sees night fall, picks some, and sees day break again.</summary>
public sealed class PickByMoonlight : Journey
{
    const uint Harvest = 20115, Emberbloom = 2112;

    protected override void Play()
    {
        Begin(Job.Mage, level: 30, map: Maps.Emberwood);
        Picture("Emberwood by day");
        Order($"activity {Harvest} 30");
        Until(() => MapParser.Instance.Phase == 2 && Stands(), "night falls", seconds: 20);
        Picture("Emberwood by night");
        SettleOffers();
        WalkTo(6.8f, 2.9f);
        Opened<CollectTrapView>().Tap("anchor/go_1/btn_collect");
        See("Emberbloom", Opened<CommonNewItemsAlertView>());
        Picture("it is in bloom");
        Close<CommonNewItemsAlertView>();
        Until(() => Owned(Emberbloom) > 2, "the moon doubles what is picked");
        Order($"activity {Harvest} 0");
        Until(() => MapParser.Instance.Phase == 1 && Stands(), "day breaks", seconds: 20);
    }
}
