namespace Realm.Journeys.Pets;

/// <summary>A nest comes by mail; one of its eggs hatches beside the hero's head. The pet learns while its button is held.</summary>
public sealed class ChooseFirstPet : PetGrowthJourney
{
    protected override void Play()
    {
        Begin(level: 18, map: Maps.Sunmeadow);
        TakeNest();
        ChooseEgg();
        Order("guides on");
        MeetPet();

        Give(900003, 50000);
        var window = OpenPets();
        See("Ember Cub", window);
        window.Hold(LevelUp, 1.5f);
        Until(() => First.level > 2, "holding the button goes on");
        uint level = First.level;
        Wait(1);
        Require(First.level == level);
        Picture("it has learned");
        window.Tap("advanced/btn_lock");
        Asked("cannot be used up").Ok();
        Until(() => First.isLock == PetMode.Locked && window.Says("Unlock"), "the pet is locked");

        SignInAnew();
        Require(First.level == level && First.isLock == PetMode.Locked && !Screen.Shows(Hatching));
    }
}
