namespace Realm.Game.Login;

/// <summary>
/// The channel through which the game was published: its accounts, its shop, its statistics. This one belongs to a build without a
/// channel and does nothing.
/// </summary>
public class SDKManager : Component
{
    public static SDKManager? instance;

    /// <summary>Hears what became of a payment.</summary>
    public SDK_PayCallback? payCallback;

    public string SDKType = "";

    /// <summary>1 when the channel could not be started.</summary>
    public int initResult;

    public virtual void SetSDKType(string? value)
    {
        MyDebug.Log("Set SDK type:" + value);
        SDKType = value ?? "";
    }

    public virtual void SDKInit(SDKInitData initData, SDK_InitCallback callback) => callback();
    public virtual void SDKLogin(SDKLoginData loginData, SDK_LoginCallback callback) { }
    public virtual void SDKAuth(string plat) { }
    public virtual void SDKPay(SDKPayData payData) { }
    public virtual void SDKDestroy() { }
    public virtual void SDKRegister() { }
    public virtual void SDKUserCenter() { }
    public virtual void SDKExitGame(string data) { }
    public virtual void SDKKillGame() { }
    public virtual void SDKLogout() { }
    public virtual void SDKGetUserInfo() { }
    public virtual void SDKOrderInfo(string orderId) { }
    public virtual void SDKSetContext() { }
    public virtual void SDKSwitchAccount(SDK_SwitchAccountCallback callback) { }
    public virtual void SDKRecycle() { }
    public virtual void SDKUploadScore(string topnid, string score) { }
    public virtual void SDKRealNameRegister() { }
    public virtual void SDKSetUId(string Uid) { }
    // What it says may hold a token, so only its length stands in the log.
    public virtual void AnySDKCallBack(string sResponse) => MyDebug.Log($"AnySDKCallback Content : {sResponse.Length} characters");
    public virtual void SDKEnterScene(string data) { }
    public virtual void SDKRoleCreate(string data) { }
    public virtual void OtherPay() { }
    public virtual void SDKRoleUpgrade(string data) { }
    public virtual void SDKLoginStastic(string data) { }
    public virtual void MyShare(string title, string url, string content) { }
    public virtual void SetGoodsCode(string data) { }
    public virtual void PayFeedback(string data) { }
    public virtual void extFunc(string type, string data) { }

    public static SDKManager InitSDKComponent(SceneObject parent)
    {
        instance = parent.Add<SDKManager>();
        instance.SetSDKType(Login.SDKType.GetValue());
        return instance;
    }
}
