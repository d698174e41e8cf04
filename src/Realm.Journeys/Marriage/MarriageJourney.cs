using Realm.Journeys.Teams;

namespace Realm.Journeys.Marriage;

/// <summary>The steps that lead to a wedding.</summary>
public abstract class MarriageJourney : TeamJourney
{
    const byte Man = 1;

    /// <summary>Somebody in the town who would say yes.</summary>
    protected static string Sweetheart => Me.sex == Man ? "Clementine" : "Leopold";

    /// <summary>She lives in the town; whoever is elsewhere is taken there.</summary>
    protected UIHand Matchmaker()
    {
        OpenDoor<MarryView>("btn_marry").Button("To the matchmaker").Tap();
        Until(() => MarryTalkView.Instance.IsOpened, "Philippa has time", seconds: 60);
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
