/*
 * Digs up pet equipment, puts on two pieces of a set, recycles spares and strengthens the collar,
 * mostly within the one window held in pets. PutOn places a piece and waits until the model lists
 * it as worn. The order matters: recycling yields the polish that strengthening spends. After a
 * new sign-in the stronger collar must still be there, and the other piece comes off.
 */
namespace Realm.Journeys.Pets;

/// <summary>A pet gets its first suit: pieces are dug up and put on, the spare ones destroyed, and one is strengthened with the proceeds.</summary>
public sealed class DressPet : PetGrowthJourney
{
    const uint Bone = 100073, Collar = 1700000101, Claws = 1700000102;
    const string Page = "equipt/go_child/petEquiptView/";

    protected override void Play()
    {
        Begin(level: 32);
        Order("pet 4");
        // The expedition stands at 3, so place 4, which asks for layer 4, stays shut below.
        Order("expedition 3");
        Give(Bone, 10);

        var pets = OpenPets("Equipment");
        pets.Button("Treasure").Tap();
        See("One dig is free now", pets);
        Wait(1);
        Picture("what may turn up");
        // A double tap must still dig only once, which the count of 11 below proves: 1 + 10.
        pets.Button("Dig once").DoubleTap();
        TakePrizes();
        See("Next free dig in", pets);
        pets.Button("Dig ten times").Tap();
        TakePrizes();
        Expect(() => PetEquiptMode.Instance.PetEquipList.Count, 11);
        // The second ten cannot be paid for, so the hint for pearls opens instead.
        pets.Button("Dig ten times").Tap();
        See("Pearls", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();

        Order($"give {Collar}");
        Order($"give {Claws}");
        pets.Tap("equipt/toggles/ckb_equipt");
        pets.Tap(Page + "equiptPos/4");
        Toast("Layer 4 of the expedition");
        // Read before the first piece goes on, so that the gain of both counts.
        ulong power = Me.fightPoint;
        PutOn(pets, 1, Collar);
        PutOn(pets, 2, Claws);
        See("Meadow", pets[Page + "Info"]);
        Until(() => Me.fightPoint > power, "the hero gains, too");
        Picture("the first bonus of a set");
        pets.Button("All bonuses").Tap();
        See("Meadow", Opened<PetEquiptAllAttTipsView>());
        Close<PetEquiptAllAttTipsView>();
        pets.Button("Sets").Tap();
        Opened<PetShowSuitView>().Row("Starborn").Tap();
        See("Starborn Bell", Opened<PetShowSuitView>());
        Close<PetShowSuitView>();

        pets.Button("Spare pieces").Tap();
        pets.Button("Recycle spares").Tap();
        var spares = Opened<PetEquiptRemoveTipsView>();
        spares.Tap("toggles/2");
        Picture("spare pieces to recycle");
        int before = PetEquiptMode.Instance.PetEquipList.Count;
        spares.Button("Recycle").Tap();
        Until(() => PetEquiptMode.Instance.PetEquipList.Count < before && PetEquiptMode.Instance.PolishOwned > 0);
        // The first recycling has emptied the choice, so the same button must now refuse.
        spares.Button("Recycle").Tap();
        Toast("Choose what to recycle first");
        Close<PetEquiptRemoveTipsView>();

        pets.Tap("equipt/toggles/ckb_strengthening");
        See("Meadow Collar", pets);
        uint polish = PetEquiptMode.Instance.PolishOwned;
        pets.Button("Strengthen").Tap();
        // The space after the 1 keeps "Lv. 10" from passing for level 1.
        See("Lv. 1 ", pets[Page + "strengthening"]);
        Until(() => PetEquiptMode.Instance.PolishOwned < polish);
        Picture("the collar is stronger");

        SignInAnew();
        pets = OpenPets("Equipment");
        See("Lv. 1", pets[Page + "equiptPos/1"]);
        pets.Tap(Page + "equiptPos/2");
        Opened<PetEquiptTipsView>().Button("Take off").Tap();
        Toast("Taken off");
        // The window has forgotten the spare pieces, which the last player was looking at.
        See("Two pieces of one set", pets);
    }

    void PutOn(UIHand pets, int place, uint piece)
    {
        pets.Tap(Page + $"equiptPos/{place}");
        var bag = Opened<PetEquiptBagView>();
        bag.Goods(piece).Tap();
        Opened<PetEquiptTipsView>().Button("Put on").Tap();
        Close<PetEquiptBagView>();
        // Both the piece and its place must match, so a piece worn elsewhere does not count.
        Until(() => PetEquiptMode.Instance.Worn(petEquiptType.wind).Exists(worn => worn.goodsId == piece && worn.pos == place));
    }
}
