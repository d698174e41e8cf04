/*
 * Plays one herb through to its points, prize and chest, then reads the same values back. The
 * checks build on one another: the claim needs the attempts ordered before it, and the sign-in has
 * to come after the claim. The order "day" comes last because it sets back what the earlier checks
 * read.
 */
namespace Realm.Journeys.Daily;

/// <summary>The hub leads to the herbs; picking them earns points, a prize and a chest. All of it is kept, until midnight.</summary>
public sealed class EarnLiveness : HubJourney
{
    const uint Study = 10061, Tea = 100049;

    protected override void Play()
    {
        Begin(level: 19);
        var hub = OpenHub();
        See("5/5", Entry(hub, Herbs));
        Entry(hub, Herbs).Tap("info");
        See("Pick Duskmint", hub["activitys/ActivityTipsView"]);
        Picture("a new day");
        PickHerb(hub);

        hub = OpenHub();
        See("4/5", Entry(hub, Herbs));
        Expect(() => hub.Text(Points), "2");
        // One pick has left 4/5, so four attempts use up the herbs; together with the study they
        // raise the points from 2 to 20, enough for the chest at 20 below.
        Order($"attempt {Herbs} 4");
        Order($"attempt {Study}");
        Expect(() => hub.Text(Points), "20");
        See("Claim", Entry(hub, Herbs));
        Picture("a prize and a chest wait");
        Entry(hub, Herbs).Tap("btn");
        Until(() => Owned(Tea) == 1, "the prize arrives");
        var gold = Me.gold;
        hub.Tap(Chests + 20);
        Until(() => Me.gold == gold + 2000, "the chest pays");
        hub.Tap(Chests + "40/icon");
        See("Cup of Duskmint Tea", Opened<GoodsDetailView>());

        SignInAnew();
        hub = OpenHub();
        Expect(() => hub.Text(Points), "20");
        See("Done", Entry(hub, Herbs));
        Require(!hub.Shows(Chests + "20/hhhd") && Owned(Tea) == 1);
        Picture("all is kept");
        Order("day");
        Expect(() => hub.Text(Points), "0");
        See("5/5", Entry(hub, Herbs));
    }
}
