/*
 * Sends analytics events to the publisher's Java class. Each event method hands its arguments, in
 * the order it got them, to callSdkApi under its own name. Nothing is stored, checked or returned
 * here.
 */
namespace Realm.Game.Login;

/// <summary>Events for the publisher's analytics, each one call of the same name. Scripts send them.</summary>
public class QMTRThirdStatistics : Component
{
    /// <summary>
    /// The same Java class that PlatformInterface calls.
    /// </summary>
    public const string SDK_JAVA_CLASS = "com.lumera908.PlatformInterface";

    /// <summary>
    /// The name is passed on as text, so a misspelt one is not noticed by the compiler; a renamed
    /// method must keep its string.
    /// </summary>
    public static void callSdkApi(string apiName, params object?[] args) => Bridge.CallLoudly(SDK_JAVA_CLASS, apiName, args);

    public static void tdgaSetAccount(string accountId) => callSdkApi("tdgaSetAccount", accountId);
    public static void tdgaSetAccountType(int accountType) => callSdkApi("tdgaSetAccountType", accountType);
    public static void tdgaSetAccountName(string name) => callSdkApi("tdgaSetAccountName", name);
    public static void tdgaSetLevel(int level) => callSdkApi("tdgaSetLevel", level);
    public static void tdgaSetGender(int gender) => callSdkApi("tdgaSetGender", gender);
    public static void tdgaSetAge(int age) => callSdkApi("tdgaSetAge", age);
    public static void tdgaSetGameServer(string gameServer) => callSdkApi("tdgaSetGameServer", gameServer);

    /// <summary>
    /// The amounts and the currency are sent only here. tdgaOnChargeSuccess carries nothing but the
    /// order id, so both calls need the same one.
    /// </summary>
    public static void tdgaOnChargeRequest(string orderId, string iapId, double currencyAmount, string currencyType, double virtualCurrencyAmount, string paymentType) =>
        callSdkApi("tdgaOnChargeRequest", orderId, iapId, currencyAmount, currencyType, virtualCurrencyAmount, paymentType);
    public static void tdgaOnChargeSuccess(string orderId) => callSdkApi("tdgaOnChargeSuccess", orderId);
    public static void tdgaOnReward(double virtualCurrencyAmount, string reason) => callSdkApi("tdgaOnReward", virtualCurrencyAmount, reason);
    public static void tdgaOnPurchase(string item, int itemNumber, double priceInVirtualCurrency) => callSdkApi("tdgaOnPurchase", item, itemNumber, priceInVirtualCurrency);
    public static void tdgaOnUse(string item, int itemNumber) => callSdkApi("tdgaOnUse", item, itemNumber);

    /// <summary>
    /// A mission is reported by its id alone, so its end, completed or failed, has to carry the id
    /// it began with.
    /// </summary>
    public static void tdgaOnBegin(string missionId) => callSdkApi("tdgaOnBegin", missionId);
    public static void tdgaOnCompleted(string missionId) => callSdkApi("tdgaOnCompleted", missionId);
    public static void tdgaOnFailed(string missionId, string cause) => callSdkApi("tdgaOnFailed", missionId, cause);
    /// <summary>
    /// The data has to be JSON text already; it goes out as it is.
    /// </summary>
    public static void tdgaOnEvent(string eventId, string jsonEventData) => callSdkApi("tdgaOnEvent", eventId, jsonEventData);
}
