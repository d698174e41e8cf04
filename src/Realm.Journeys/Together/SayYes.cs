/*
 * Takes two clients from the matchmaker through the question, the promises and the booking to the
 * wedding. Play is Tilda, who asks, books and starts the ceremony; PlaySecond is Bert, who answers
 * and follows. SeeMatchmaker, Attend and BeMarried are run by both, with shared steps inside them,
 * so a change there affects the two sides alike. The words given to Meet and Both must keep the
 * same order in both scripts.
 */
using Realm.Journeys.Marriage;

namespace Realm.Journeys.Together;

/// <summary>One player asks the other; both promise, go to their wedding and are married.</summary>
public sealed class SayYes : MarriageJourney, IForTwo
{
    const uint Meadow = 41000, Diamonds = 900001, BoundDiamonds = 900002;

    protected override void Play()
    {
        Begin(level: 45);
        SettleOffers();
        Give(Diamonds, 3000);
        Give(BoundDiamonds, 1000);
        SeeMatchmaker("Bert");
        Invite("Bert");
        Matchmaker().Button("I want to get married").Tap();
        Opened<MarryGoView>().Button("Ask the question").Tap();
        Opened<MarryPrayView>().Button("Ask").Tap();
        Both("she has asked");
        // Bert answers after the shared step above. His yes shows in loveName, and the window must
        // be open again, or still, for the promise.
        Until(() => Me.loveName == "Bert" && MarryPrayView.Instance.IsOpened, "it is a yes");
        var oath = Opened<MarryPrayView>();
        Both("he says yes");
        oath.Type("barrage/input", "I'll always share my umbrella.");
        oath.Button("Promise it").Tap();
        Closed<MarryPrayView>();
        Both("engaged");

        Matchmaker().Button("I want to get married").Tap();
        Opened<MarryGoView>().Button("Choose a time").Tap();
        Opened<MarryOrderRoomView>().Button("Book it").Tap();
        Asked("bound diamonds").Ok();
        // A room number of 0 means that nothing is booked yet.
        Expect(() => MarryMode.Instance.MyRoomId != 0, true);
        Both("the day is set");
        // Comes after the shared step, so that both are ready for the question that calls them to
        // the wedding.
        Order("wedding now");
        Attend("Bert");
        Screen.Button("Fireworks").Tap();
        Screen["MarryView/tips/fireTips"].Button("Light it").Tap();
        Both("fireworks");
        Press(Key.Escape);
        // Pressed on this side alone; Bert waits in BeMarried for the ceremony to begin.
        Screen.Button("Begin!").Tap();
        BeMarried("Bert");
    }

    public void PlaySecond()
    {
        Begin(Job.Ranger, level: 45, name: "Bert", isMan: true);
        SettleOffers();
        SeeMatchmaker("Tilda");
        var prompt = Screen["DM/TeamBeInviteShortCutMenuView"];
        Until(() => prompt.Says("Tilda"), "she invites him");
        prompt.Button("Accept").Tap();
        // One window serves for the answer and then for the promise, so the handle is kept across
        // both shared steps.
        var question = Opened<MarryPrayView>();
        Both("she has asked");
        question.Button("Yes, I will").Tap();
        Both("he says yes");
        question.Type("barrage/input", "I'll cook.");
        question.Tap("btn_send");
        Closed<MarryPrayView>();
        Both("engaged");
        Both("the day is set");
        Attend("Tilda");
        Both("fireworks");
        BeMarried("Tilda");
    }

    /// <summary>Both set out at the same moment, and neither ends up inside the other.</summary>
    void SeeMatchmaker(string other)
    {
        Meet("both are there");
        Matchmaker();
        Both("at the matchmaker");
        Press(Key.Escape);
        Closed<MarryTalkView>();
        // Taken as a distance without sign: places at 10.0 and 10.6 pass, 10.0 and 10.2 do not.
        Require(MathF.Abs(Actor(other).Position.X - Hero.Position.X) > 0.5f, "each has a place of its own");
    }

    void Attend(string partner)
    {
        Asked("has begun").Ok();
        Arrive(Meadow);
        Wait(1);
        Both("at the wedding");
        // The question may or may not be up on this side. It is declined, because the fireworks
        // come before the ceremony.
        if (ConfirmMgr.Instance.CurrentConfirmView is { visible: true }) Asked("Shall the ceremony begin?").Cancel();
        Actor(partner);
        Both("side by side");
    }

    void BeMarried(string partner)
    {
        Until(() => MarryMode.Instance.onMarryStory, "the ceremony begins");
        // Lets the ceremony run on to the moment when the two say yes; it must not be over by
        // then.
        Wait(11);
        Both("the two say yes");
        // The end of the story alone would not prove the marriage, so IsMarry must be set too.
        Until(() => !MarryMode.Instance.onMarryStory && Me.IsMarry, "they are married", seconds: 90);
        Wait(1.5);
        Both("married");
        Screen.Tap("quit/btn_exit");
        Asked("Leave the wedding?").Ok();
        Arrive(Maps.Town);
        Require(Me.loveName == partner);
        Both("back in town");
    }
}
