/*
 * Gathers hourglasses by purchase and by a stage's reward, turns them into banked time and spends
 * part of it by being away. Gold and banked time are noted just before the absence, because the
 * report is checked against them. A new sign-in at the end must neither show the report nor pay
 * again.
 */
namespace Realm.Journeys.Settings;

/// <summary>A stage's reward and more time are had from the hub; after time away the report shows, once.</summary>
public sealed class HuntOffline : SettingsJourney
{
    const uint Hourglass = OffHookMode.Hourglass, Hour = 3600;

    static RoleOffHookInfoMsg_3_57 Account => OffHookMode.Instance.info;

    protected override void Play()
    {
        Begin(level: 26);
        Give(Diamonds, 100);
        OpenHub().Named("btn_offhook").Tap();
        var hunt = Opened<OffHookView>();
        long diamonds = Owned(Diamonds);
        hunt.Button("Buy time").Tap();
        var purchase = Opened<OffHookQuickBuyView>();
        purchase.Named("btn_increase").Tap();
        Picture("two hourglasses");
        purchase.Tap("info/btn_buy");
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        // One tap on the increase makes it two hourglasses, for 40 diamonds together.
        Require(Owned(Diamonds) == diamonds - 40 && Owned(Hourglass) == 2);

        hunt.Row("Sleepy Meadow").Button("Claim").Tap();
        See("Hourglass", Opened<CommonNewItemsAlertView>());
        Close<CommonNewItemsAlertView>();
        See("Found here each hour", hunt.Row("Sleepy Meadow"));
        // The same button now opens the details of the hourglass instead of the purchase, since
        // the bag holds some.
        hunt.Button("Buy time").Tap();
        See("Hourglass", Opened<GoodsDetailView>());
        Picture("the bag has three");
        Close<GoodsDetailView>();
        Require(Owned(Hourglass) == 3);
        Close<OffHookView>();
        Close<ExperienceView>();

        Restart();
        OpenSettings("Auto-fight").Button("Add time").Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
        Wait(1);
        Press(Key.Enter);
        // Time is counted in seconds, so five hours are 18000.
        Until(() => Account.remainTime >= 5 * Hour, "time is banked");
        uint banked = Account.remainTime;
        var gold = Me.gold;

        Away(TimeSpan.FromHours(4));
        var report = Opened<OffHookTip>();
        See("4h", report);
        Wait(1);
        Picture("the report");
        // Four hours away bring 2000 gold and take at least 14400 seconds from the bank.
        Require(Me.gold == gold + 2000 && Account.remainTime <= banked - 4 * Hour && Account.activeGot is [1]);
        Press(Key.Enter);
        Closed<OffHookTip>();

        SignInAnew();
        Never(() => OffHookTip.Instance.IsOpened);
        Require(Me.gold == gold + 2000);
    }
}
