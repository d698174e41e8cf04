/*
 * Takes one worn sword through a second star, a better quality and two awakenings, reading the
 * piece in place 1 after each. Stones, seal, spare pieces and gold are given beforehand, but
 * diamonds only for the second awakening, which buys what is missing. The order matters, as the
 * last check expects all the changes together on the same sword after a new sign-in.
 */
namespace Realm.Journeys.Strengthening;

/// <summary>A worn sword gains a star and a better quality. It is awakened with spare pieces, then with what the world sells.</summary>
public sealed class ImprovePieces : GrowthJourney
{
    const uint StarStone = 100101, Dew = 100102, SunSeal = 7021, Diamonds = 900001;
    const uint OneStar = 201100601, TwoStars = 201100602;

    protected override void Play()
    {
        Begin(Job.Knight, level: 44);
        Order($"wear {OneStar}");
        // The spare swords are of the kind that is worn, and are used up by the steps below.
        GiveQuietly(Stormcrown + 1, OneStar, OneStar, OneStar, OneStar);
        Give(StarStone, 2);
        Give(SunSeal);
        Give(Dew, 2);
        Give(Gold, 20_000);
        var window = OpenGrowth();
        Until(() => window.Shows(Tabs + "synthesis/hhhd"));
        window.Tap(Tabs + "synthesis");
        var page = Opened<EquipSynthesisView>();
        See("0/1", page);
        // Puts in the missing piece, which takes the count from 0/1 to 1/1 and readies the
        // synthesis.
        page.Tap("synthesis/btn_ok_All");
        See("1/1", page);
        page.Tap("synthesis/btn_ok");
        Expect(() => Worn(1).goodsId, TwoStars);
        See("Stars: 2", Opened<SynthesisTips>());
        Picture("the sword has a second star");
        Close<SynthesisTips>();

        Close<AlchemyView>();
        // The growth window was closed so that the seal can be used from the bag, the other way to
        // the quality page.
        OpenBag().Goods(SunSeal).Tap();
        Opened<GoodsDetailView>().Button("Use").Tap();
        page = Opened<upQualityView>();
        page.Tap("material/add");
        page.Row("Sun Seal").Tap();
        Picture("the seal is chosen");
        page.Tap("btn_ok");
        Expect(() => Worn(1).trans, 1u);
        See("Dawn", Opened<SynthesisTips>());
        Close<SynthesisTips>();

        // Nothing here opens this window again by its button; it has come up with the use of the
        // seal.
        window = Opened<AlchemyView>();
        window.Tap(Tabs + "awaken");
        page = Opened<awakenView>();
        page.Tap("material/btn_awaken");
        // Cancelling leaves the sword as it is, so the level can still go from 0 to 1 below.
        Asked("not ready").Cancel();
        page.Tap("material/successRate/btn_bag");
        page.Tap("itemList/btn_autoAdd");
        Wait(0.3);
        Picture("spare pieces raise the chance");
        page.Tap("itemList/btn_ok");
        // At 100% the attempt does not hang on luck, and the level can be expected to rise.
        See("Ready: 100%", page);
        page.Tap("material/btn_awaken");
        Expect(() => Worn(1).awakenLvl, (ushort)1);
        See("Awaken", Opened<SynthesisTips>());
        Close<SynthesisTips>();

        Give(Diamonds, 500);
        page.Tap("material/autoTog");
        See("Buy what is missing for", page);
        See("Ready: 100%", page);
        Picture("the world has named its price");
        page.Tap("material/btn_awaken");
        Expect(() => Worn(1).awakenLvl, (ushort)2);
        // Fewer than 500 left shows that the missing pieces were paid for.
        Require(Owned(Diamonds) < 500);
        Opened<SynthesisTips>();
        Close<SynthesisTips>();

        SignInAnew();
        // The pattern also fails if no piece is worn.
        Require(Worn(1) is { goodsId: TwoStars, trans: 1, awakenLvl: 2 });
    }
}
