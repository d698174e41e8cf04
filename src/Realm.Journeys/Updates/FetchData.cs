using Realm.Game.Login.Channel;

namespace Realm.Journeys.Updates;

/// <summary>A channel whose program comes without its data: they are fetched and unpacked once, and a cut line costs nothing.</summary>
public sealed class FetchData : UpdateJourney
{
    protected override string Channel => "_002001";

    protected override void Play()
    {
        Order("downloads cut");
        Opened<AccountView>();
        Picture("the data are there, and the channel asks for the account");
        Require(Fetched is ["/data.zip", var rest] && rest.StartsWith("/data.zip bytes=", StringComparison.Ordinal), $"the download goes on where it stopped, not [{string.Join(", ", Fetched)}]");
        Choose("tilda");
        EnterNew("Tilda");
        Level(12);
        Travel(Maps.Emberwood);
        Picture("a map that came with the data");
        StartAgain();
        Choose("tilda");
        EnterAgain("Tilda");
        Require(Fetched.Length == 0, "the second start fetches nothing");
    }
}
