/*
 * Hatches one free egg and then ten paid with eggs from the bag, and spends the score they bring
 * on a further pet. The counts of eggs, score and pets are checked between the steps, so their
 * order matters. A new sign-in at the end must find as many pets as before.
 */
namespace Realm.Journeys.Pets;

/// <summary>The nest hatches a free egg, then ten of the player's own; the score of the draws buys another pet.</summary>
public sealed class HatchEggs : PetGrowthJourney
{
    const uint Egg = 100012;

    protected override void Play()
    {
        Begin(level: 30);
        Order("pet 1");
        Give(Egg, 10);
        var pets = OpenPets("Lottery");
        Require(pets.Shows("toggles/ckb_lotto/hhhd"));
        See("One egg is free now", pets);
        Wait(1);
        Picture("the nest");
        pets.Button("Hatch one").DoubleTap();
        Wait(1.4);
        Picture("the egg shakes");
        TakePrizes();
        // The free hatch leaves the ten eggs untouched, even though the button was tapped twice.
        Expect(() => GoodsMode.Instance.GetGoodsNum(Egg), 10);
        See("guaranteed S pet: 29", pets);

        int owned = PetMode.Instance.AllPets.Count;
        pets.Button("Hatch ten").Tap();
        TakePrizes("what hatched");
        Until(() => PetMode.Instance.AllPets.Count > owned);
        Expect(() => GoodsMode.Instance.GetGoodsNum(Egg), 0);
        Expect(() => PetMode.Instance.lottoInfo.score, 110u);
        // With no eggs left, the same button asks for diamonds instead; the offer is declined.
        pets.Button("Hatch ten").Tap();
        Asked("diamonds").Cancel();

        owned = PetMode.Instance.AllPets.Count;
        pets.Button("Prizes and exchange").Tap();
        var offers = Opened<PetLottoShowView>();
        offers.Button("Take it home").Tap();
        Until(() => PetMode.Instance.AllPets.Count == owned + 1, "the score has bought a pet");
        See("50/60", offers);
        Wait(1);
        // The first exchange took 60 of the 110 points, and the 50 left are too few for another.
        offers.Button("Take it home").Tap();
        Toast("Paw Points");
        Close<PetLottoShowView>();

        int all = PetMode.Instance.AllPets.Count;
        SignInAnew();
        Until(() => PetMode.Instance.AllPets.Count == all);
    }
}
