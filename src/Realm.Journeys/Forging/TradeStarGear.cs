/*
 * Recycles five pieces of star gear for stardust and spends it on a better one. A Nebula piece
 * lies in the bag from the start and must come through untouched, which shows that the choice of
 * grade holds. Recycling has to come first, as the exchange has nothing to offer without stardust.
 */
using Realm.Game.Common.Goods;

namespace Realm.Journeys.Forging;

/// <summary>Star gear of the first grade is recycled, and the stardust buys a piece of the second.</summary>
public sealed class TradeStarGear : WorkshopJourney
{
    const uint Starlit = 112000100, Comet = 112000200, Nebula = 112000300;

    static uint Stardust => RoleMode.GetGoodsVirtual(GoodsConst.GoodsVirtualType.star);

    protected override void Play()
    {
        Begin(Job.Knight, level: 26);
        GiveQuietly(Starlit + 1, Starlit + 2, Starlit + 3, Starlit + 4, Starlit + 5, Nebula + 7);
        var host = OpenRecycling();
        // There is gear to recycle but no stardust yet, so only the first of the two pages has a
        // dot.
        Require(host.Shows("go_funcRoot/btn_starEquipt/hhhd_") && !host.Shows("go_funcRoot/btn_starExchange/hhhd_"));
        host.Tap("go_funcRoot/btn_starEquipt");
        var page = Opened<EquipDestory_starEquipt>();
        Choose(page["window/bottom/btn_grade"], "Grade 1");
        // Five Starlit pieces at 20 each; the Nebula piece is not counted.
        See("+100", page);
        Picture("the first grade is ticked");
        page.Tap("window/bottom/btn_destory");
        TakeGains("Stardust");
        Expect(() => page.Text("window/bottom/go_award/lab_awardV"), "100");
        // The Nebula piece has moved up to the first cell, and the cell after it is empty.
        Require(Shown(page["window/part1/ScrollView/grid/1"]) == Nebula + 7 && Shown(page["window/part1/ScrollView/grid/2"]) == 0);

        host.Tap("go_funcRoot/btn_starExchange");
        page = Opened<EquipDestory_starExchange>();
        page.Button("Nebula").Tap();
        See("From level 36", page);
        page.Button("Comet").Tap();
        page.Row("Comet Blade").Button("Exchange").Tap();
        TakeGains("Comet Blade");
        // The blade costs 80 of the 100, which leaves 20.
        See("20/80", page);
        Picture("the better piece is bought");

        SignInAnew();
        Require(Stardust == 20 && Owned(Comet + 1) == 1 && Owned(Nebula + 7) == 1 && Owned(Starlit + 1) == 0);
    }
}
