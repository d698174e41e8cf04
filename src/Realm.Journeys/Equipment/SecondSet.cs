/*
 * Takes a knight through filling a second equipment set, with the steps in a fixed order. The set
 * is seen locked before it is unlocked, and the badges go on after the sword. Slots are read back
 * through Shown, so the checks follow what the screen displays as well as what the hero holds.
 * Signing in again at the end tells saved state from what merely stood on the screen.
 */
namespace Realm.Journeys.Equipment;

/// <summary>
/// After a change of job the second set is unlocked and dressed. A badge is worn and its double recycled, and the two
/// held buttons show their boxes.
/// </summary>
public sealed class SecondSet : EquipmentJourney
{
    const uint Sword = Oathbound + 1, Crest = 400011004, Seal = 400021004;

    protected override void Play()
    {
        Begin(Job.Knight, level: 60);
        Order("jobchange 1");
        GiveQuietly(Sword, Crest, Seal);
        var (bag, first) = (OpenBag(), WornAt(1));
        var list = Opened<EquipList>();

        list.Button("Tier 1").Tap();
        Until(() => list.Shows("unlock") && Shown(Slot("L/1")) == 0);
        Picture("the new set is locked");
        // The same call runs twice: behind the lock it brings a toast, and after the unlock it
        // dresses both slot and hero.
        FromTips(bag, Sword);
        Toast("Open the lock");
        list.Tap("unlock");
        Until(() => !list.Shows("unlock"));
        FromTips(bag, Sword);
        Expect(() => (Shown(Slot("L/1")), Me.WeaponId), (Sword, Sword));

        FromTips(bag, Crest);
        Expect(() => Shown(Slot("L1/11")), Crest);
        FromTips(bag, Seal);
        See("Honours of Champions", Opened<EquipSuitEnoughTipsView>());
        Close<EquipSuitEnoughTipsView>();
        Picture("the second set, with its badges");
        Slot("R1/12").Tap();
        Opened<EquiptTipsView>().Button("Take off").Tap();
        Expect(() => Shown(Slot("R1/12")), 0u);

        // The first crest is worn, so this second one is the duplicate that recycling asks about;
        // the bag then counts 0.
        GiveQuietly(Crest);
        FromTips(bag, Crest, "Recycle");
        Asked("the same badge").Ok();
        Expect(() => (GoodsMode.Instance.GetGoodsNum(Crest), SkillDestoryModel.Instance.level > 0), (0, true));
        Closed<EquiptTipsCompareView>();

        foreach (var (button, box) in new[] { ("btn_4", "flowerTips"), ("btn_5", "loveTips") })
        {
            bool seen = false;
            // The button is held for 0.6 s, so a timer looks at the box halfway, at 0.3 s.
            Platform.Timers.After(0.3f, () => seen = list.Shows(box) && list.Says("No bonus yet"));
            list.Hold("Background/btns/" + button, 0.6f);
            Until(() => seen && !list.Shows(box), $"{box} shows while its button is held");
        }

        SignInAnew();
        TurnDownOffers();
        OpenBag();
        // The list opens on the first set again, so the old weapon is expected here before the tab
        // is changed.
        Expect(() => Shown(Slot("L/1")), first);
        Opened<EquipList>().Button("Tier 1").Tap();
        Expect(() => (Shown(Slot("L/1")), Shown(Slot("L1/11")), Opened<EquipList>().Shows("unlock")), (Sword, Crest, false));
    }
}
