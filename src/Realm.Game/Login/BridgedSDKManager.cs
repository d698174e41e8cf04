/*
 * Sends channel calls to the bridge by method name and sorts the answers by their tag. A request
 * goes from CallSdk to CallSdkApi, which a subclass may override, and on to Bridge.Call. Callbacks
 * are kept in fields, because the answer arrives later in AnySDKCallBack. Login payloads go to the
 * subclass's LoginAnswered.
 */
using System.Globalization;

namespace Realm.Game.Login;

/// <summary>
/// What the managers of all channels share: calls go over the bridge, and answers come back as "tag, separator, payload".
/// Tokens, receipts and passwords pass here, so no payload is ever logged.
/// </summary>
public abstract class BridgedSDKManager : SDKManager
{
    public const string SDK_JAVA_CLASS = "com.kuzt.game.sdks.GameSDKManager";
    /// <summary>
    /// AnySDKCallBack reads one digit as the tag, so a tag must stay below 10.
    /// </summary>
    public const int TAG_INIT = 1, TAG_LOGIN = 2, TAG_PAY = 3, TAG_FCM = 4;

    protected SDK_InitCallback? _initCallback;
    protected SDK_LoginCallback? _loginCallback;
    protected SDK_SwitchAccountCallback? _switchAccountCallback;

    public virtual void CallSdkApi(string apiName, string? className, params object?[] args)
    {
        MyDebug.Log("call api:" + apiName);
        Bridge.Call(className ?? SDK_JAVA_CLASS, apiName, args);
    }

    protected void CallSdk(string apiName, params object?[] args) => CallSdkApi(apiName, null, args);

    public override void SDKInit(SDKInitData initData, SDK_InitCallback callback)
    {
        _initCallback = callback;
        CallSdk("init");
    }

    public override void SDKLogout() => CallSdk("logout");
    public override void SDKUploadScore(string topnid, string score) => CallSdk("uploadScore", topnid, score);
    public override void SDKOrderInfo(string orderId) => CallSdk("getOrderInfo", orderId);
    public override void SDKEnterScene(string data) => CallSdk("enterScene", data);
    public override void PayFeedback(string data) => CallSdk("payFeedback", data);
    public override void SetGoodsCode(string data) => CallSdk("setGoodsCode", data);
    public override void SDKRoleUpgrade(string data) => CallSdk("roleUpgrade", data);

    public override void AnySDKCallBack(string sResponse)
    {
        base.AnySDKCallBack(sResponse);
        // In "2_{}" the tag is 2 and the payload "{}"; the character between them is skipped
        // unchecked. Shorter texts, or ones without a leading digit, go to the base only.
        if (sResponse.Length < 2 || !char.IsAsciiDigit(sResponse[0])) return;
        string payload = sResponse[2..];
        switch (sResponse[0] - '0')
        {
            case TAG_PAY:
                if (LooseJson.ReadObject(payload) is { } paid) payCallback?.Invoke(paid);
                else MyDebug.LogWarning("sdk payback error:" + payload.Length);
                break;
            case TAG_LOGIN: LoginAnswered(payload); break;
            case TAG_INIT:
                // Only these two types take a number from the payload: "-1" gives -1, while a text
                // that does not parse leaves initResult alone. It is set before the callback,
                // which can therefore read it.
                if (SDKType is "_000064" or "_009999" && int.TryParse(payload, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int result))
                    initResult = result;
                if (_initCallback == null) break;
                MyDebug.Log("initOk");
                _initCallback();
                break;
        }
    }

    protected abstract void LoginAnswered(string payload);

    /// <summary>The parts from the second on, joined again.</summary>
    public static string MergeArray(string[] arrays) => string.Join('_', arrays[1..]);
}
