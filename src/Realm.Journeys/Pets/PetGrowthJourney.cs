namespace Realm.Journeys.Pets;

/// <summary>Steps that the journeys of pets share.</summary>
public abstract class PetGrowthJourney : Journey
{
    protected const uint Fox = 1, Cat = 2, Pom = 7;
    protected const string Hatching = "topleft/pet", LevelUp = "advanced/right/advance/upLvl/btn_learn";
    const uint Nest = 160011;

    protected static PPet First => PetMode.Instance.AllPets[0].pPet!;

    /// <param name="tab">Of the main row, and then of the row of growth.</param>
    protected UIHand OpenPets(string tab = "")
    {
        var window = OpenDoor<PetView>("btn_fabao");
        if (tab.Length > 0) window.Button(tab).Tap();
        return window;
    }

    /// <summary>What the pet was and is, and then how much stronger it has become.</summary>
    protected void SeeResult(string words, string picture = "")
    {
        See(words, Opened<petSynthesisTips>());
        if (picture.Length > 0) Picture(picture);
        Press(Key.Escape);
        Closed<petSynthesisTips>();
    }

    /// <summary>Looks at what a draw has brought.</summary>
    protected void TakePrizes(string picture = "")
    {
        Opened<CommonNewItemsAlertView>();
        Wait(3);
        if (picture.Length > 0) Picture(picture);
        Press(Key.Escape);
        Closed<CommonNewItemsAlertView>();
    }

    /// <summary>The first pet's nest comes by mail.</summary>
    protected void TakeNest()
    {
        var mail = Open<FriendView>("btn_friend");
        mail.Tap("toggles/ckb_mail");
        mail["mail/left/mails/content"].Row("Two eggs").Tap();
        See("Will you take the other?", mail);
        mail.Tap("mail/right1/btn_queding");
        Until(() => Owned(Nest) == 1, "the nest is in the bag");
        Close<FriendView>();
    }

    /// <summary>One of the nest's two eggs is chosen, and hatches.</summary>
    protected void ChooseEgg()
    {
        var bag = Open<GoodsView>("btn_beibao");
        // A purse asks to be opened.
        Close<AutoUseMoneyItem>();
        bag.Goods(Nest).Tap();
        Opened<GoodsDetailView>().Named("btn_use").Tap();
        var choice = Opened<PetGetView>();
        Wait(1);
        Picture("two eggs");
        choice.Tap("btn_left");
        Wait(0.5);
        Picture("the egg flies");
        Until(() => Screen.Shows(Hatching) && Owned(Nest) == 0, "it hatches beside the hero's head");
        See("Ember Cub", Screen[Hatching]);
        Picture("it hatches");
        Until(() => PetMode.Instance.petHatch.type == 1, "it is ready", seconds: 40);
    }

    protected void MeetPet()
    {
        Screen.Tap(Hatching);
        Until(() => PetMode.Instance.AllPets.Count == 1 && !Screen.Shows(Hatching), "the pet is here");
        GuideSays("Somebody small follows you now");
        Until(() => !GuideView.Instance.IsOpened, "the guide has gone");
    }
}
