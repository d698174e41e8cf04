/*
 * Spends two days in the tavern, going through its tabs for the guest, errands, token shop and
 * hampers. An errand earns the tokens that the shop then takes, so these two must stay in this
 * order. The window is opened anew after travel, after the day away and after signing in. The
 * guest needs visits on two days, which Away provides by letting a day pass.
 */
namespace Realm.Journeys.Events;

/// <summary>A weekend in the tavern: an errand leads out and pays, the tokens buy something, and on the second day the guest comes along.</summary>
public sealed class SpendWeekend : Journey
{
    const uint Token = 100701, Potion = 1002, Hamper = 1051, Diamonds = 900001;
    const int HerbGathering = 20101;

    protected override void Play()
    {
        Begin(Job.Ranger, level: 22);
        Order("event tavern 2");
        var tavern = Open<TeilTavernView>("btn_teilTavern");
        tavern.Button("A New Friend").Tap();
        See("Drop in on 2 days", tavern);
        See("1 of 2 days so far", tavern);
        Picture("the guest of honour");

        tavern.Button("Errands").Tap();
        See("Something for the pot", tavern);
        Picture("the errands");
        tavern.Row("Something for the pot").Button("Go").Tap();
        Arrive(Maps.Sunmeadow);
        // The order stands in for ten gathered herbs, which finish the errand and pay 8 tokens.
        Order($"attempt {HerbGathering} 10");
        Expect(() => Owned(Token), 8);

        tavern = Open<TeilTavernView>("btn_teilTavern");
        tavern.Button("Token Shop").Tap();
        tavern.Row("Health Potion").Button("Buy").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        // Ten potions cost 2 tokens, which leaves 6 of the 8.
        Expect(() => (Owned(Token), Owned(Potion)), (6, 10));
        // Just the price of one hamper, whose button reads 30.
        Give(Diamonds, 30);
        tavern.Button("Hampers").Tap();
        Picture("the hampers");
        tavern.Row("Breakfast Hamper").Button("30").Tap();
        Opened<CommonNewItemsAlertView>();
        Close<CommonNewItemsAlertView>();
        Expect(() => Owned(Hamper), 1);

        Away(TimeSpan.FromDays(1));
        tavern = Open<TeilTavernView>("btn_teilTavern");
        See("2 of 2 days so far", tavern);
        tavern.Button("Take it home").Tap();
        // The guest has to be among the hero's pets, beyond what the window says.
        Until(() => PetMode.Instance.AllPets.Exists(pet => pet.PetId == 10));
        Opened<CommonNewItemsAlertView>();
        Picture("it comes along");
        SignInAnew();
        tavern = Open<TeilTavernView>("btn_teilTavern");
        tavern.Button("A New Friend").Tap();
        See("It is with you", tavern);
        tavern.Button("Hampers").Tap();
        // The hamper bought on the first day still counts against the limit after the night and
        // the sign-in.
        See("2 left", tavern);
    }
}
