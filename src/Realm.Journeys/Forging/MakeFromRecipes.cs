/*
 * Makes gems and then a badge on the synthesis page, following the red dots in the first half and
 * the badge's own tips in the second. The amounts are chosen so that each count on the page can be
 * worked out from the one before. The stock and the worn badge are checked again after a new
 * sign-in.
 */
namespace Realm.Journeys.Forging;

/// <summary>Red dots lead to a recipe, of which one is made and then all; a badge's tips lead to the recipe that gilds it.</summary>
public sealed class MakeFromRecipes : WorkshopJourney
{
    const uint ChippedSapphire = 3021, ClearSapphire = 3022, Crest = 400010004, GildedCrest = 400010005;

    protected override void Play()
    {
        Begin(Job.Knight, level: 28);
        Give(Gold, 5000);
        // Three go into one clear sapphire: 13 - 3 = 10 after the first, then three more are made
        // from 9 and 1 is left.
        Give(ChippedSapphire, 13);
        var bag = OpenBag();
        Until(() => bag.Shows("menu/tog_market/hhhd"));
        bag.Tap("menu/tog_market");
        var page = Opened<SynthesisView>();
        Require(page.Shows("left/grid/1/hhhd") && page.Shows("right/grid/2/hhhd") && !page.Shows("right/grid/0/hhhd"));
        page.Tap("right/grid/2");
        Require(page.Shows("right/grid/2/grid/0/hhhd") && !page.Shows("right/grid/2/grid/1/hhhd"));
        See("13/3", page);
        Picture("the dots have led to the recipe");
        page.Tap("synthesis/btn_ok");
        TakeGains("Clear Sapphire");
        See("10/3", page);
        Wait(0.5);
        page.Tap("synthesis/btn_ok_All");
        TakeGains("Clear Sapphire");
        See("1/3", page);
        // With four clear sapphires in the bag, the dot moves on from the first recipe to the
        // second.
        Until(() => !page.Shows("right/grid/2/grid/0/hhhd") && page.Shows("right/grid/2/grid/1/hhhd"));
        Close<GoodsView>();

        Order($"wear {Crest}");
        // One crest is worn and one lies in the bag, which gives the 2/2 below.
        GiveQuietly(Crest);
        OpenBag();
        Opened<EquipList>().Goods(Crest).Tap();
        Opened<EquiptTipsView>().Button("Synthesis").Tap();
        See("2/2", page = Opened<SynthesisView>());
        Picture("the worn badge counts as a material");
        page.Tap("synthesis/btn_ok");
        TakeGains("Gilded Crest");
        See("0/2", page);

        SignInAnew();
        Require(Owned(ClearSapphire) == 4 && Owned(ChippedSapphire) == 1 && Owned(Crest) == 0);
        // The worn crest was used up, and the gilded one has taken its place on the hero.
        Expect(() => RoleMode.Instance.GetCurEquipSetList(0, isBadgeEquip: true).Single().goodsId, GildedCrest);
    }
}
