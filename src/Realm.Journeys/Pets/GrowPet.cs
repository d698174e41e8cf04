/*
 * Leads one pet through awakening, a star and devouring, then feeds a second crowd of pets to a
 * card. The ordered pets are fodder, so their number is checked as they are eaten: 16, 14 and 1,
 * then 12 and 1 again. Growth is read from First, the pet at index 0, and once more after a new
 * sign-in, which shows that it was kept.
 */
namespace Realm.Journeys.Pets;

/// <summary>A pet awakens, gains a star and devours others; what is left becomes a card.</summary>
public sealed class GrowPet : PetGrowthJourney
{
    const uint Moonstone = 160008, Biscuit = 160007, CopperCard = 201;

    protected override void Play()
    {
        Begin(level: 22);
        Order($"pet {Fox}");
        // Even turns bring a Cat and odd ones a Pom, eight and seven, which with the Fox make
        // sixteen.
        for (int i = 0; i < 15; i++) Order($"pet {(i % 2 == 0 ? Cat : Pom)}");
        Until(() => PetMode.Instance.AllPets.Count == 16, "sixteen pets are here");
        ulong power = Me.fightPoint;

        var window = OpenPets("Awaken");
        window.Button("Awaken").Tap();
        window.Tap("awaken/btn_learn");
        See("Dreamstone", Opened<GoodsGuideToGetView>());
        Close<GoodsGuideToGetView>();
        Give(Moonstone, 5);
        window.Tap("awaken/btn_learn");
        SeeResult("1", "it has awakened");
        // None left of the five given means that the awakening has used them up.
        Require(First.awakeLevel == 1 && Owned(Moonstone) == 0);

        window.Tap("togs/tog_combine");
        Give(Biscuit, 2);
        window.Tap("combine/btn_oneKey");
        window.Tap("combine/btn_add");
        See("2 chosen", window["combine/sellectPet"]);
        Picture("two pets go into the star");
        window.Tap("combine/sellectPet/btn_go");
        window.Tap("combine/btn_up");
        SeeResult("2", "another star");
        Require(First.star == 2 && PetMode.Instance.AllPets.Count == 14);

        window.Tap("togs/tog_devour");
        See("Devour level 1 after this meal", window);
        Picture("they are chosen by themselves");
        window.Tap("devour/btn_up");
        SeeResult("1");
        // Power was read before the awakening, so the gain covers the three steps together;
        // thirteen pets were eaten here.
        Require(First.devourLevel == 1 && Me.fightPoint > power && PetMode.Instance.AllPets.Count == 1);

        for (int i = 0; i < 11; i++) Order($"pet {Cat}");
        Until(() => PetMode.Instance.AllPets.Count == 12);
        Until(() => !ViewManager.OpenViews.OfType<AchievementMessageView>().Any(), "the praise for a full house is over", seconds: 30);
        window.Button("Cards").Tap();
        window["card/scrollview/grid"].Row("Copper Paw Card").Tap();
        window.Tap("card/btn_oneKey");
        Picture("all the others are fed");
        window.Tap("card/btn_up");
        // While the card has no entry the lookup gives null, so the wait goes on instead of
        // throwing.
        Until(() => PetMode.Instance.cardDic.GetValueOrDefault(CopperCard)?.Count == 1, "a card is made");
        Wait(1.2);
        Picture("the card flies to its row");
        Until(() => !PetCardView.Instance.IsShowEffect && window.Says("You hold 1"), "it is counted");
        Require(PetMode.Instance.AllPets.Count == 1);

        SignInAnew();
        Require(First is { awakeLevel: 1, star: 2, devourLevel: 1 } && PetMode.Instance.cardDic[CopperCard].Count == 1);
    }
}
