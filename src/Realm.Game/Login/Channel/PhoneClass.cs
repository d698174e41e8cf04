namespace Realm.Game.Login.Channel;

/// <summary>A class on the other side of the bridge. Its public methods are what can be called.</summary>
public abstract class PhoneClass
{
    /// <summary>Methods that are only told something. It goes to the statistics service, which keeps the last reports.</summary>
    public virtual string[] Reported => [];

    /// <summary>Nobody waits for the answer.</summary>
    internal static void Report(string call, params object?[] data) => Platform.Tasks.Start(LoginControl.Instance.HttpRequestPost(
        GameConst.BRIDGE_REPORT_URL, ["call", "data"], [call, string.Join(' ', data)], null, 20));
}
