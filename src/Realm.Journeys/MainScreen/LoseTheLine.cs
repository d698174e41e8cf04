namespace Realm.Journeys.MainScreen;

/// <summary>
/// The status bar has the server's clock and a green delay; a red 460 while the line is cut. A new function whose flight that has ended has its
/// button, and people talk on.
/// </summary>
public sealed class LoseTheLine : Journey
{
    static string Delay => Screen.Node("an/container/delay").Get<UILabel>()!.text;

    protected override void Play()
    {
        Begin();
        Expect(() => Screen.Text("an/container/Time"), "12:00");
        Until(() => Delay.StartsWith("[00d124]"));
        Require(!Screen.Shows("an/container/battery"));
        Pass(TimeSpan.FromMinutes(1));
        Expect(() => Screen.Text("an/container/Time"), "12:01");

        CutLink();
        Expect(() => Delay, "[db0606]460ms[-]");
        Picture("the line is cut");
        Reconnected();
        Until(() => Delay.StartsWith("[00d124]"));

        Level(25);
        WatchesFlights = true;
        Order($"exp {Me.expFull - Me.exp}");
        // The line is back in the middle of the flight.
        Wait(4);
        CutLink();
        Reconnected();
        Click("Alderman Oswin");
        Until(() => NpcDialogView.Instance.IsOpened, "he talks", seconds: 60);
    }
}
