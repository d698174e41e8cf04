/*
 * Runs the shared steps in the order they depend on: nest, egg, pet, and then a held button
 * teaches it.
 */
namespace Realm.Journeys.Pets;

/// <summary>The first pet hatches and learns.</summary>
public sealed class TryPets : PetGrowthJourney, IFirstUse
{
    public int Opens => Function.PetWindow;

    protected override void Play()
    {
        TakeNest();
        ChooseEgg();
        MeetPet();
        OpenPets().Hold(LevelUp, 0.6f);
        Until(() => First.level > 1, "the pet has learned");
        Close<PetView>();
    }
}
