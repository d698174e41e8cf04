/*
 * Plays through a season of the battle pass, first with the plain rewards and then with those that
 * the paid token adds. The order matters: the plain rewards are emptied before the token is
 * bought, so that whatever can be claimed afterwards must come from the token. The packs and the
 * timed offers are other tabs of the same window, checked by what lands in the bag. At the end the
 * game is started again and the same player enters, to show that level, token and limits are kept.
 */
using Realm.Game.Login.Channel;
using Realm.Journeys.Shop;

namespace Realm.Journeys.Events;

/// <summary>
/// A season of the battle pass: a task is claimed, experience bought, all rewards taken, and the gold token paid for, which brings more of
/// them. Two packs follow each other, and a gift flies into the bag.
/// </summary>
public sealed class PlayBattlePass : PayingJourney
{
    const uint Diamonds = 900001, Pack = 1061, Biscuit = 160007;
    const string Token = "right/citytokenView/", Levels = Token + "token/";

    /// <summary>
    /// Read through the instance at each use, so the checks after the restart don't hold on to an
    /// earlier one.
    /// </summary>
    static TaierPassMode Mode => TaierPassMode.Instance;

    protected override void Play()
    {
        EnterNew("Tilda");
        Level(21);
        Give(Diamonds, 500);
        Order("event pass");
        var pass = Open<NewTaierPassView>("btn_TaierPass");
        Expect(() => pass.Text(Levels + "NowLevel"), "1");
        Picture("a new season");

        pass[Levels + "getexp"].Tap();
        See("Come by today", pass);
        Picture("its tasks");
        pass.Row("Come by today").Button("Claim").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => Mode.CurTaierPassExp, 10u);

        pass[Token + "title/tog_citytoken"].Tap();
        pass[Levels + "upLvl"].Tap();
        pass[Levels + "upbadgeLvl"].Button("110").Tap();
        // Five levels are bought, from 1 to 6, and the 10 points from the task stay as they were.
        Expect(() => (Mode.CurTaierPassLvl, Mode.CurTaierPassExp), (6u, 10u));
        Press(Key.Escape);
        pass[Levels + "getAllBtn"].Tap();
        Opened<CommonNewItemsAlertView>();
        Picture("what six levels bring");
        Close<CommonNewItemsAlertView>();
        // Nothing may be left to claim here, or the check after the payment would prove nothing.
        Until(() => !Mode.CanGetPassportLevelReward);

        pass[Levels + "Lock"].Tap();
        Picture("the gold token");
        pass[Token + "buyGoldTokenView/buyBtn"].Tap();
        Opened<StorePayView>().Tap("ok");
        Closed<StorePayView>();
        Until(() => Mode is { isLuxuly: true, CanGetPassportLevelReward: true });
        Press(Key.Escape);
        pass[Levels + "getAllBtn"].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();

        pass["left/grid/tog_xishiGift"].Tap();
        See("Scout's Pack", pass);
        pass["right/xishiGiftView/btn_get"].Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        See("Ranger's Pack", pass);
        Picture("the next pack");
        // The shown pack has changed, but just the first one was taken into the bag.
        Require(Owned(Pack) == 1);

        pass["left/grid/tog_timeGift"].Tap();
        // Counted beforehand, as earlier rewards may have brought biscuits too; one purchase adds
        // 10.
        long biscuits = Owned(Biscuit);
        pass.Row("Star Biscuit").Button("Buy").Tap();
        Expect(() => Owned(Biscuit), biscuits + 10);
        See("2 of 3 left", pass);
        Picture("it flies into the bag");
        pass.Row("Wishing Star").Button("Buy").Tap();
        // This offer asks for a month card; declining leaves the purchase undone.
        Asked("month card").Cancel();
        Close<NewTaierPassView>();

        StartAgain();
        EnterAgain("Tilda");
        // The last value shows that rewards taken before the restart can't be claimed again.
        Expect(() => (Mode.CurTaierPassLvl, Mode.isLuxuly, Mode.CanGetPassportLevelReward), (6u, true, false));
        pass = Open<NewTaierPassView>("btn_TaierPass");
        pass["left/grid/tog_timeGift"].Tap();
        See("2 of 3 left", pass);
    }
}
