namespace Realm.Game.Login.Channel;

/// <summary>
/// The phone and the publisher's programs that the game believes to run on. Everything here is simulated, and its windows say so: no
/// real account, store or network of anybody is ever reached.
/// </summary>
public sealed class SimulatedPhone
{
    readonly Dictionary<string, PhoneClass> classes;

    public SimulatedPhone()
    {
        Accounts = new();
        Store = new();
        classes = new()
        {
            ["com.kuzt.game.GameActivity"] = new GameActivity(),
            [EngAndroidSDKManager.UTILS_JAVA_CLASS] = new PhoneUtils(),
            [BridgedSDKManager.SDK_JAVA_CLASS] = new ChannelSdk(Accounts, Store),
            [EngAndroidSDKManager.SDK_IMP_JAVA_CLASS] = new OverseasSdk(Store),
            ["com.kuzt.game.sdks.GameSDKGoogleplayTw"] = new BindingSdk(Accounts),
            [PlatformInterface.SDK_JAVA_CLASS] = new PublisherPlatform(),
            [QMTRShareSdk.SDK_JAVA_CLASS] = new PublisherShare(),
        };
    }

    public SimulatedAccounts Accounts { get; }
    public SimulatedStore Store { get; }

    public PhoneClass? Find(string className) => classes.GetValueOrDefault(className);

    /// <summary>Hands the game an answer of the channel: a tag, a separator, the payload.</summary>
    internal static void Tell(int tag, string payload) => Bridge.Answer(Bridge.Driver, nameof(Main.SDKKitOnResponse), $"{tag}|{payload}");
}
