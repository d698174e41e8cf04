namespace Realm.Journeys.MainScreen;

/// <summary>The status bar has the server's clock and a green delay; a red 460 while the line is cut.</summary>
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
    }
}
