using System.Text.Json.Nodes;

namespace Realm.Game.Login;

/// <summary>
/// The channel of a desktop install: it signs the player in with an account of this machine. The authentication service decides
/// what that is worth.
/// </summary>
[Unbuilt]
public class DesktopSDKManager : SDKManager
{
    public override bool HasAccounts => false;

    public override void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback) =>
        callback(new JsonObject { ["userid"] = Platform.Machine.Id, ["token"] = Platform.Machine.Id });
}
