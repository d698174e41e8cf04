/*
 * Follows the count of visits through tickets, an entry and a new sign-in. Two tickets raise it to
 * 3/3 and then 4/4, and the visit lowers it to 3/4. The single permit goes with that visit, and
 * the last step relies on its being gone.
 */
namespace Realm.Journeys.Daily;

/// <summary>A ticket adds a visit to the experience dungeon; entering takes one, and the gate then rests. Both are kept.</summary>
public sealed class EnterWithTicket : HubJourney
{
    const uint Grounds = 484, Ticket = 100069, Permit = 100068, Floor = 32202;

    protected override void Play()
    {
        Begin(level: 23);
        Give(Ticket, 2);
        Give(Permit, 1);
        var hub = OpenHub();
        Entry(hub, Grounds).Tap("info/add");
        var gate = Opened<ExpCopyView>();
        Expect(() => gate.Text("enter_num/num"), "3/3");
        Picture("the hub's plus has used a ticket");
        gate.Tap("btn_add");
        Asked("Training Grounds Ticket").Ok();
        Expect(() => gate.Text("enter_num/num"), "4/4");
        Require(!gate.Shows("buyTips"));
        gate.Button("Enter").Tap();
        Arrive(Floor);
        Until(() => ExperienceMode.Instance.CurLivenessValue == 10 && Owned(Permit) == 0, "the visit is paid and counted");

        SignInAnew();
        hub = OpenHub();
        See("3/4", Entry(hub, Grounds));
        Entry(hub, Grounds).Tap("btn");
        gate = Opened<ExpCopyView>();
        See("until the gate opens", gate);
        Require(gate.Text("enter_num/num") == "3/4" && !gate.Shows("btns/enter_btn"));
        Picture("the gate rests");
        // The window stays open while the gate rests; the button coming back is the sign that the
        // hero may enter.
        Until(() => gate.Shows("btns/enter_btn"), "the gate opens again", LongWay);
        // No permit is left, so this tap brings up GoodsGuideToGetView and not the way to Floor.
        gate.Button("Enter").Tap();
        See("Pass", Opened<GoodsGuideToGetView>());
    }
}
