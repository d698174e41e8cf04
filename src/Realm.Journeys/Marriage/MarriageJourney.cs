using Realm.Journeys.Teams;

namespace Realm.Journeys.Marriage;

/// <summary>The steps that lead to a wedding.</summary>
public abstract class MarriageJourney : TeamJourney
{
    const byte Man = 1;
    const uint Philippa = 1014;

    /// <summary>Somebody in the town who would say yes.</summary>
    protected static string Sweetheart => Me.sex == Man ? "Clementine" : "Leopold";

    /// <summary>She lives in the town; whoever is elsewhere is taken there.</summary>
    protected UIHand Matchmaker()
    {
        OpenDoor<MarryView>("btn_marry").Button("To the matchmaker").Tap();
        Until(() => MarryTalkView.Instance.IsOpened, "Philippa has time", seconds: 60);
        // Also when the hero stood there already.
        Require(MathF.Abs(Hero.Position.X - AppMap.Instance.GetNpcDisplay(Philippa)!.Position.X) > 0.5f, "the hero has walked into her");
        return Opened<MarryTalkView>();
    }

    protected void Propose(string partner, string promise)
    {
        Matchmaker().Button("I want to get married").Tap();
        var question = Opened<MarryGoView>();
        Picture("how to ask");
        question.Button("Ask the question").Tap();
        Opened<MarryPrayView>().Button("Ask").Tap();
        Until(() => Me.loveName == partner && MarryPrayView.Instance.IsOpened, "it is a yes");
        var oath = Opened<MarryPrayView>();
        oath.Type("barrage/input", promise);
        Picture("an oath");
        oath.Button("Promise it").Tap();
        Closed<MarryPrayView>();
    }
}
