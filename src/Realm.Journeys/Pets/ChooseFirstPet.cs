namespace Realm.Journeys.Pets;

/// <summary>A nest comes by mail; one of its eggs hatches beside the hero's head. The pet learns while its button is held.</summary>
public sealed class ChooseFirstPet : PetGrowthJourney
{
    const uint Nest = 160011;
    const string Egg = "topleft/pet", LevelUp = "advanced/right/advance/upLvl/btn_learn";

    protected override void Play()
    {
        Begin(level: 18, map: Maps.Sunmeadow);
        var mail = Open<FriendView>("btn_friend");
        mail.Tap("toggles/ckb_mail");
        mail["mail/left/mails/content"].Row("Two eggs").Tap();
        See("Will you take the other?", mail);
        mail.Tap("mail/right1/btn_queding");
        Until(() => Held(Nest) == 1, "the nest is in the bag");
        Close<FriendView>();

        Open<GoodsView>("btn_beibao").Goods(Nest).Tap();
        Opened<GoodsDetailView>().Named("btn_use").Tap();
        var choice = Opened<PetGetView>();
        Wait(1);
        Picture("two eggs");
        choice.Tap("btn_left");
        Wait(0.5);
        Picture("the egg flies");
        Until(() => Screen.Shows(Egg) && Held(Nest) == 0, "it hatches beside the hero's head");
        See("Ember Cub", Screen[Egg]);
        Picture("it hatches");
        Until(() => PetMode.Instance.petHatch.type == 1, "it is ready", seconds: 40);
        Order("guides on");
        Screen.Tap(Egg);
        Until(() => PetMode.Instance.AllPets.Count == 1 && !Screen.Shows(Egg), "the pet is here");
        GuideSays("Somebody small follows you now");
        Until(() => !GuideView.Instance.IsOpened, "the guide has gone");

        Give(900003, 50000);
        var window = OpenPets();
        See("Ember Cub", window);
        window.Hold(LevelUp, 1.5f);
        Until(() => First.level > 3, "holding the button goes on");
        uint level = First.level;
        Wait(1);
        Require(First.level == level);
        Picture("it has learned");
        window.Tap("advanced/btn_lock");
        Asked("cannot be used up").Ok();
        Until(() => First.isLock == PetMode.Locked && window.Says("Unlock"), "the pet is locked");

        SignInAnew();
        Require(First.level == level && First.isLock == PetMode.Locked && !Screen.Shows(Egg));
    }
}
