/*
 * Buys two gifts from the window for newcomers and checks that they are charged and delivered
 * once. The first is paid from the diamonds a new hero has; the next is out of reach until more
 * are given. After a purchase the window moves on to a gift that is still for sale, which is read
 * from the mark in its list. Signing in again must still show the first as bought.
 */
namespace Realm.Journeys.Festivals;

/// <summary>A newcomer buys the first gift with the diamonds that everybody begins with, and later the comet; each is there once.</summary>
public sealed class BuyFirstWeekGifts : Journey
{
    const uint Diamonds = 900001, GlimmerSword = 101100401, Comet = 5120;
    const string List = "root/go_child/NewServerLimitGift_1_CommonView/list/sv_gift/grid_gift/";

    protected override void Play()
    {
        Begin(level: 18);
        var window = Open<NewServerLimitGift_1View>("btn_newServerGift");
        See("Only for another 6d", window);
        Picture("the first gift");
        uint diamonds = Me.diamond;
        // Two quick taps must buy one gift: one sword arrives and 60 diamonds go, not 120.
        window.Button("Buy").DoubleTap();
        Until(() => Owned(GlimmerSword) == 1, "the sword is here");
        Require(Me.diamond == diamonds - 60, "one gift is paid for");
        CloseGains();
        Until(() => window.Shows(List + "2/on"), "the next gift is chosen");
        window.Button("Buy").Tap();
        // What is left doesn't cover the next gift, so the game offers ways to get more.
        Asked("where to get more").Cancel();

        Give(Diamonds, 1000);
        window.Button("Comet").Tap();
        See("Shooting Star", window);
        Picture("the comet");
        window.Named("btn_help").Tap();
        See("Star Biscuits raise its stars", window);
        Press(Key.Escape);
        window.Button("Watch it fight").Tap();
        Opened<PetShowView>();
        Close<PetShowView>();
        window.Button("Buy").Tap();
        Until(() => Owned(Comet) == 1, "the comet has landed");
        CloseGains();
        Until(() => window.Shows(List + "2/on"), "the window goes back to what is left");
        Close<NewServerLimitGift_1View>();

        SignInAnew();
        window = Open<NewServerLimitGift_1View>("btn_newServerGift");
        window[List + "1"].Tap();
        See("Bought", window);
        Order("event gifts 0");
        // The window is not closed by hand: ending the event must do it.
        Closed<NewServerLimitGift_1View>();
    }
}
