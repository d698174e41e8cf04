/*
 * Looks at the list of first weddings twice, before and after the player's own. The marriage is
 * made by orders, partner first, and the window is opened anew to find the partner's name in it.
 * The claimed state must then hold after a new sign-in.
 */
namespace Realm.Journeys.Marriage;

/// <summary>Whoever marries in the first week of a realm is on its list, and has a title that stays.</summary>
public sealed class BeFirstCouple : MarriageJourney
{
    protected override void Play()
    {
        Begin(level: 45);
        Order("event celebration");
        var window = Open<NewServerCelebrationView>("btn_huodong");
        window.Button("First Weddings").Tap();
        See("Ansel", window);
        Picture("only Petra and Ansel were quicker");
        Close<NewServerCelebrationView>();
        string partner = Sweetheart;
        Order($"partner {partner}");
        Order("marriage 1");
        window = Open<NewServerCelebrationView>("btn_huodong");
        window.Button("First Weddings").Tap();
        See(partner, window);
        window.Named("btn_gotoMarry").Tap();
        // Claiming is complete only when the state says so; signing in sooner could cut it short.
        Until(() => NewServerActivityMode.Instance.GetMarryAwardState() == (int)StatusReward.hadGet, "the title is claimed");
        Picture("the first of all couples");
        SignInAnew();
        Expect(() => NewServerActivityMode.Instance.GetMarryAwardState(), (int)StatusReward.hadGet);
    }
}
