/*
 * Takes gear through three pages of the recycling window: common pieces for the bar, orange ones
 * for crystals, and the exchange that spends them. The host window stays open throughout, and page
 * is set anew for each part. The crystals for the exchange come from the orange pieces, so that
 * part must go first.
 */
namespace Realm.Journeys.Forging;

/// <summary>Common pieces fill the bar, orange ones yield crystals, and the crystals buy a piece with stars.</summary>
public sealed class RecycleAndExchange : WorkshopJourney
{
    protected override void Play()
    {
        Begin(Job.Knight, level: 32);
        Order($"wear {Moonlit + 2}");
        // The bag already holds a white sword and orange armour, which the hero has outgrown.
        GiveQuietly(Meadow, Embered, Glimmer, Glimmer, Sunforged);
        var host = OpenRecycling();
        var page = Opened<EquipDestory_NormalView>();
        See("60/100", page);
        // Takes the green Meadow but leaves the blue Embered and both purple Glimmer for the
        // second round.
        Choose(page["btn_grade"], "Green and below");
        See("+30 from", page);
        page.Tap("btn_collect");
        Wait(0.25);
        Picture("the pieces fly into the bar");
        Until(() => Owned(Meadow) == 0 && Owned(Embered) == 1 && Owned(Dust) == 2);
        Wait(1);
        See("30/100", page);
        // Nothing is ticked now, so the tap only brings the toast, and the 30 is what the bar
        // holds by itself.
        page.Tap("btn_collect");
        Toast("Choose the pieces");
        Choose(page["btn_grade"], "Purple and below");
        page.Goods(Embered).Tap();
        // The figure may pass the bar's length: 30 in the bar and 100 from the ticked pieces make
        // 130.
        See("130/100", page);
        Picture("the bar will pay");
        page.Tap("btn_collect");
        Expect(() => Owned(Ember), 2u);

        host.Tap("go_funcRoot/btn_highter");
        page = Opened<EquipDestory_HighterView>();
        Choose(page["window/bottom/btn_grade"], "Tier 0");
        See("+20", page);
        page.Tap("window/bottom/btn_destory");
        Asked("better than what you wear").Ok();
        TakeGains("Magic Crystals");
        Until(() => host.Shows("go_funcRoot/btn_exchange/hhhd_"));
        host.Tap("go_funcRoot/btn_exchange");
        page = Opened<EquipDestory_ExchangeView>();
        Picture("the crystals are enough for a piece");
        // Tried before the helmet, which uses up the crystals. The sword's button leads to where
        // more are found and takes nothing.
        page.Row("Stormcrown Sword").Button("Exchange").Tap();
        See("Fine Recycling", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();
        page.Row("Stormcrown Helmet").Button("Exchange").Tap();
        TakeGains("Stormcrown Helmet");
        Expect(() => Owned(Crystals), 0u);
        Until(() => WornAt(3) == Stormcrown + 3, "the new piece goes on by itself");

        SignInAnew();
        OpenRecycling();
        // The choice of grade is remembered across the sign-in, too.
        See("Purple and below", page = Opened<EquipDestory_NormalView>());
        See("40/100", page);
        Require(Owned(Ember) == 4 && Owned(Sunforged) == 0);
    }
}
