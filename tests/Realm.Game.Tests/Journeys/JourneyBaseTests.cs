/*
 * Tests the checks that Journey makes while it plays. Planted causes one fault, chosen by its
 * argument, and must end in a JourneyException that names the place and the cause; Patient goes
 * through waiting, absence and a second character and must end without one. Both are run by
 * JourneyTests.Play.
 */
namespace Realm.Game.Tests.Journeys;

/// <summary>A journey notices what goes wrong, and says where.</summary>
public sealed class JourneyBaseTests
{
    [Theory]
    [InlineData("error", "the log has an error: planted")]
    [InlineData("unanswered", "btn_beibao sent request 37/11")]
    [InlineData("order", "\"conjure\" was not carried out")]
    [InlineData("covered", "is covered by")]
    [InlineData("away", "is off the screen")]
    [InlineData("old message", "a message says \"Hello\"")]
    [InlineData("value", "Me.Level is 2; it is 1")]
    public void A_planted_fault_stops_it(string fault, string said)
    {
        string message = Assert.Throws<JourneyException>(() => JourneyTests.Play(new Planted(fault))).Message;
        // The message starts with the file of the journey's step, and the steps of Planted stand
        // in this one.
        Assert.StartsWith("JourneyBaseTests.cs:", message);
        Assert.Contains(said, message);
    }

    [Fact]
    public void Time_passes_and_the_hero_comes_back() => JourneyTests.Play(new Patient());

    sealed class Planted(string fault) : Journey
    {
        protected override void Play()
        {
            Begin();
            var button = Screen.Named("btn_beibao");
            switch (fault)
            {
                case "error": Log.Error("planted"); break;
                case "unanswered": button.Window.Get<Button>()!.onClick = _ => Everyday.Send(Module_37.write_37_11()); break;
                case "order": Order("conjure"); break;
                case "covered": Open<RoleView>("btn_role"); break;
                case "away":
                    // At once: the bar puts its buttons back every second.
                    button.Window.LocalPosition += new Vector3(5000, 0, 0);
                    button.Tap();
                    break;
                case "old message": MessageManager.Show("Hello"); break;
                case "value": Expect(() => Me.Level, 2); break;
            }
            // Faults that did not stop the journey in the switch come out in these steps. For
            // "unanswered" only this tap sends the request, and for "covered" the role window now
            // lies over the button.
            Frames(1);
            button.Tap();
            Toast("Hello");
        }
    }

    sealed class Patient : Journey
    {
        protected override void Play()
        {
            Begin();
            long began = ServerTime.Instance.Timestamp;
            Pass(TimeSpan.FromMinutes(5));
            Require(!Main.isReConnect);
            Away(TimeSpan.FromHours(2));
            // 5 minutes and 2 hours make 125 minutes; one more is left for the steps themselves.
            // Timestamp counts seconds.
            Assert.InRange(ServerTime.Instance.Timestamp - began, 125 * 60, 126 * 60);
            Begin(Job.Ranger, name: "Robin");
            Assert.Equal(("Robin", GameConst.JOB_CHIKE), (Me.Name, Me.job));
            MessageManager.Show("Hello");
            Toast("Hello");
            Press(Engine.Devices.Key.Escape);
            Asked("leave the game").Cancel();
        }
    }
}
