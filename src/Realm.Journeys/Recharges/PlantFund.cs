using Realm.Game.Login.Channel;
using Realm.Journeys.Shop;

namespace Realm.Journeys.Recharges;

/// <summary>A growth fund is bought with play money; it pays at once, and again for each step that the hero has reached. All of it stays.</summary>
public sealed class PlantFund : PayingJourney
{
    protected override void Play()
    {
        EnterNew("Tilda");
        Level(16);
        var rewards = OpenFunds();
        See("Pays in all", rewards);
        Picture("the funds");
        rewards.Row("Plant this fund").Button("3.99 play money").Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        Until(() => rewards.Shows("left/grid/tog_growthFund/tips"), "steps wait");
        uint diamonds = Me.diamond;
        rewards.Row("Plant this fund").Button("Claim").Tap();
        Expect(() => Me.diamond, diamonds + 60);
        Wait(0.6);
        rewards.Row("Reach level 10").Button("Claim").Tap();
        Expect(() => Me.diamond, diamonds + 100);
        See("Claimed so far: 100/540", rewards);
        Picture("two are claimed");

        StartAgain();
        EnterAgain("Tilda");
        rewards = OpenFunds();
        See("Claimed so far: 100/540", rewards);
    }

    UIHand OpenFunds()
    {
        var rewards = Open<ActivityView>("btn_denglujiangli");
        rewards.Button("Growth fund").Tap();
        return rewards;
    }
}
