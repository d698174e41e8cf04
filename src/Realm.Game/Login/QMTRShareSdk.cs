namespace Realm.Game.Login;

/// <summary>Shares something in a social network, and hears whether the player did.</summary>
public class QMTRShareSdk : Component
{
    public const string SDK_JAVA_CLASS = "com.lumera908.BrantelShareSdk";

    /// <summary>Runs when a share has succeeded.</summary>
    public static Action? ShareCallback;

    public static void callSdkApi(string apiName, params object?[] args) => Bridge.CallLoudly(SDK_JAVA_CLASS, apiName, args);

    public static void FacebookShare(string title, string url, string content) => callSdkApi("FacebookShare", title, url, content);

    public void FacebookShareResult(string msg)
    {
        MyDebug.Log("fbShareresult:" + msg);
        if (LooseJson.ReadObject(msg)?.Text("status") == "success") ShareCallback?.Invoke();
    }
}
