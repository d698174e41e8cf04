/*
 * Carries data between the game and the methods of SDKManager: callbacks for its answers, and
 * plain classes with public fields for start-up, login and payment. Nothing here checks a value,
 * so an order that nobody fills in goes out with the defaults below, such as an amount of 10 and
 * product "1001".
 */
using System.Text.Json.Nodes;

namespace Realm.Game.Login;

public delegate void SDK_InitCallback();
public delegate void SDK_LoginCallback(JsonObject data);
public delegate void SDK_PayCallback(JsonObject data);
public delegate void SDK_SwitchAccountCallback(JsonObject data);

/// <summary>Where the channel sends its answers.</summary>
public class SDKInitData(string receiverName, string callbackMethodName)
{
    public string receiver = receiverName;
    public string callbackMethod = callbackMethodName;
}

public class SDKLoginData
{
    public string loginWay = "1";
    /// <summary>
    /// These start as null, while serverId of SDKPayData starts as an empty string, so whoever
    /// reads them has to expect null.
    /// </summary>
    public string? serverUrl, serverPort, serverId, extInfo, extInfo2, extInfo3;
    public bool showServer;
}

/// <summary>An order for the channel's shop. Whoever buys fills in what the channel asks for.</summary>
public class SDKPayData
{
    public string payWay = "1";
    public int amount = 10;
    public string rate = "";
    public string productId = "1001";
    public string productName = "";
    public string productNum = "1";
    public string notifyUrl = "";
    public string appName = "";
    public string orderId = "123";
    public string serverId = "";
    public string? zoneId;
    public string serverName = "", coinName = "", publicKey = "", privateKey = "", gameLevel = "", roleId = "", roleName = "", roleLevel = "";
    public string userId = "627";
    public string userName = "", balance = "";
    public string? extInfo = "", extInfo2 = "", extInfo3 = "";
    public int payMode, itemType;
    public string sandboxMode = "0";
    public string channel = "";
}
