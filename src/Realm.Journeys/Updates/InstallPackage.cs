using Realm.Game.Login.Channel;

namespace Realm.Journeys.Updates;

/// <summary>A new program is announced: the phone gets its package, the game ends, and the next start asks for nothing.</summary>
public sealed class InstallPackage : UpdateJourney
{
    protected override string Channel => "_000028";

    protected override void Play()
    {
        Order("package 101");
        Order("downloads cut");
        Until(() => Platform.Window.CloseAsked, "the game hands over to the installer and ends");
        Platform.Window.CloseAsked = false;
        Require(Fetched is [_, var rest] && rest.Contains("bytes="), "the download goes on where it stopped");
        Require(SimulatedInstaller.InstalledVersion == "101", "the phone has the new version");
        StartAgain();
        Shown<SDKLoginView>();
        Require(!Platform.Window.CloseAsked && Fetched.Length == 0, "nothing is asked again");
    }
}
