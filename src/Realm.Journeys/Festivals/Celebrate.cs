/*
 * Covers the two halves of the celebration, the wheel and the steps for recharging. A purchase in
 * the store comes first, because it is what later makes the step of 60 diamonds claimable. The
 * wheel's luck and the claimed step are checked again after a new sign-in, and ending the event
 * must close the window.
 */
using Realm.Journeys.Shop;

namespace Realm.Journeys.Festivals;

/// <summary>The celebration of a new realm: a recharge earns a step, and the wheel is turned once and ten times.</summary>
public sealed class Celebrate : PayingJourney
{
    const uint Diamonds = 900001, Potions = 1025;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(24);
        Order("event celebration");
        Buy(OpenStore(), "0.99");
        Close<MallShopView>();

        Give(Diamonds, 400);
        var window = Open<NewServerCelebrationView>("btn_huodong");
        uint diamonds = Me.diamond;
        window.Button("1 spin").Tap();
        Until(() => Me.diamond == diamonds - 30, "one turn is paid for");
        CloseGains();
        window.Button("10 spins").Tap();
        // Measured from before the single turn: 30 for that and 270 for the ten, where ten single
        // ones would cost 300.
        Until(() => Me.diamond == diamonds - 300, "ten are cheaper");
        CloseGains();
        int luck = NewServerActivityMode.Instance.GetTurntableLucky();
        Require(luck > 0, "luck has grown");
        Picture("after eleven turns");

        window.Button("Recharge Feast").Tap();
        // Counted after the wheel, whose prizes could otherwise blur the check.
        long potions = Owned(Potions);
        window.Row("60 diamonds").Button("Claim").Tap();
        Until(() => Owned(Potions) == potions + 1, "the first step is claimed");
        Picture("the first step is claimed");
        Close<NewServerCelebrationView>();

        SignInAnew();
        window = Open<NewServerCelebrationView>("btn_huodong");
        Until(() => NewServerActivityMode.Instance.GetTurntableLucky() == luck, "luck is kept");
        window.Button("Recharge Feast").Tap();
        Require(window.Row("60 diamonds").Says("Claimed"), "and what was claimed");
        Order("event celebration 0");
        Closed<NewServerCelebrationView>();
    }
}
