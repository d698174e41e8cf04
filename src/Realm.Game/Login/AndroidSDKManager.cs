/*
 * Turns the game's requests to its channel into named calls, with texts or JSON as arguments. They
 * go through CallSdk to CallSdkApi, which in a debug run only logs the name, so nothing crosses
 * the bridge. The login answer comes back through the inherited AnySDKCallBack and ends in
 * LoginAnswered.
 */
using System.Globalization;
using System.Text.Json.Nodes;

namespace Realm.Game.Login;

/// <summary>The channel of every edition but the overseas one: each operation is one call over the bridge.</summary>
public class AndroidSDKManager : BridgedSDKManager
{
    /// <summary>A development run has no channel.</summary>
    public override void CallSdkApi(string apiName, string? className, params object?[] args)
    {
        if (AppStart.IsDebug()) MyDebug.Log("call api:" + apiName);
        else base.CallSdkApi(apiName, className, args);
    }

    public override void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback)
    {
        // The answer comes in a later frame, so the callback waits here; a second login before
        // then replaces it.
        _loginCallback = callback;
        CallSdk("login");
    }

    protected override void LoginAnswered(string payload)
    {
        MyDebug.Log("LoginOK");
        // A payload that does not read as an object leaves the callback uncalled, and only its
        // length is logged.
        if (LooseJson.ReadObject(payload) is { } data) _loginCallback?.Invoke(data);
        else MyDebug.LogWarning("login callback error:" + payload.Length);
    }

    public override void SDKAuth(string plat) => CallSdk("auth", new JsonObject { ["plat"] = plat }.ToJsonString());

    public override void SDKPay(SDKPayData payData)
    {
        // The goodsCode is filled from productId. The amount is written in the invariant culture,
        // so a decimal point stays a point where the device's language writes a comma.
        var order = new JsonObject
        {
            ["orderId"] = payData.orderId, ["serverId"] = payData.serverId, ["serverName"] = payData.serverName,
            ["roleId"] = payData.roleId, ["roleLevel"] = payData.roleLevel, ["roleName"] = payData.roleName,
            ["amount"] = payData.amount.ToString(CultureInfo.InvariantCulture), ["productNum"] = payData.productNum,
            ["productName"] = payData.productName, ["zoneId"] = payData.zoneId, ["goodsCode"] = payData.productId,
            ["channel"] = payData.channel, ["itemType"] = payData.itemType,
        };
        // A null extra leaves its key out; assigning it anyway would send the key with a JSON
        // null.
        if (payData.extInfo != null) order["extInfo"] = payData.extInfo;
        if (payData.extInfo2 != null) order["extInfo2"] = payData.extInfo2;
        if (payData.extInfo3 != null) order["extInfo3"] = payData.extInfo3;
        CallSdk("pay", order.ToJsonString());
    }

    public override void SDKRegister() => CallSdk("register");
    public override void SDKUserCenter() => CallSdk("userCenter");
    public override void SDKExitGame(string data) => CallSdk("quitGame", data);
    public override void SDKKillGame() => CallSdk("killGame");

    public override void SDKSetUId(string Uid)
    {
        MyDebug.Log("setUId:" + Uid);
        CallSdk("setUid", Uid);
    }

    public override void SDKGetUserInfo() { }
    public override void SDKSetContext() => CallSdk("setContext");

    public override void SDKSwitchAccount(SDK_SwitchAccountCallback callback)
    {
        _switchAccountCallback = callback;
        CallSdk("switchAccount");
    }

    public override void SDKRecycle() => CallSdk("anySdkRecycle");
    public override void SDKRoleCreate(string data) => CallSdk("createRole", data);
    public override void SDKLoginStastic(string data) => CallSdk("loginStastic", data);
    /// <summary>
    /// The bridge tells methods apart by name and number of values, so type and data must stay two
    /// separate arguments.
    /// </summary>
    public override void extFunc(string type, string data) => CallSdk("extFunc", type, data);
}
