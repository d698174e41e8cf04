namespace Realm.Journeys.Pets;

/// <summary>The nest hatches a free egg, then ten of the player's own; without eggs and diamonds it leads to where there are more.</summary>
public sealed class HatchEggs : PetGearJourney
{
    const uint Egg = 100012, Diamonds = 900001;

    protected override void Play()
    {
        Begin(level: 30);
        Order("pet 1");
        Give(Egg, 10);
        var pets = OpenPets("ckb_lotto");
        Require(pets.Shows("toggles/ckb_lotto/hhhd"));
        See("One egg is free now", pets);
        Wait(1);
        Picture("the nest");
        pets.Button("Hatch one").DoubleTap();
        Wait(1.4);
        Picture("the egg shakes");
        TakePrizes();
        Expect(() => GoodsMode.Instance.GetGoodsNum(Egg), 10);
        See("within 29 eggs", pets);

        int owned = PetMode.Instance.AllPets.Count;
        pets.Button("Hatch ten").Tap();
        TakePrizes("what hatched");
        Until(() => PetMode.Instance.AllPets.Count > owned);
        Expect(() => GoodsMode.Instance.GetGoodsNum(Egg), 0);
        Expect(() => PetMode.Instance.lottoInfo.score, 110u);
        pets.Button("Hatch ten").Tap();
        Asked("diamonds").Cancel();

        int all = PetMode.Instance.AllPets.Count;
        SignInAnew();
        Until(() => PetMode.Instance.AllPets.Count == all);
    }
}
