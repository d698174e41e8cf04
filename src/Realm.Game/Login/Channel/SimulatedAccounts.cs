using System.Text.Json.Nodes;

namespace Realm.Game.Login.Channel;

/// <summary>The accounts of the channel. The plain edition begins as this computer's own; who wants another one chooses it in a window.</summary>
public sealed class SimulatedAccounts
{
    const string Known = "Simulated_Accounts";
    const char Between = '\n';
    const int MostKnown = 8;
    const float TimeToClear = 0.5f;
    /// <summary>Nobody checks it: these accounts have no password.</summary>
    internal const string Token = "simulated";

    /// <summary>The social network of the overseas edition puts an account before its token so.</summary>
    const char BeforeToken = '_';

    /// <summary>Who is signed in. The plain edition begins with this computer's own account.</summary>
    string? current;
    /// <summary>Who has signed in on the publisher's page, until the game asks for the login.</summary>
    string? onPage;

    public static string OwnAccount => Platform.Machine.Id;

    /// <summary>This computer's own, and then those that were used last.</summary>
    public static List<string> Accounts =>
        [OwnAccount, .. Platform.Preferences.GetString(Known).Split(Between, StringSplitOptions.RemoveEmptyEntries)];

    // ---- what the game asks

    public void Login()
    {
        // Here the player first chooses one of two networks, or signs in on a page.
        if (GameConst.IsYingYongBao()) return;
        if (GameConst.IsVerso_iOS())
        {
            if (onPage != null) SignIn(onPage);
            onPage = null;
            return;
        }
        if (current == null && SDKType.GetValue() is null or SDKType.Default) current = OwnAccount;
        // Who comes back from the characters is still signed in. One edition has no other way to change the account.
        if (current != null && !GameConst.IsZentraTw()) SignIn(current);
        else Offer();
    }

    public void SignedInOnPage(string account) => onPage = account;

    /// <summary>The player has pressed the button of a network.</summary>
    public void Choose(string network) => AccountView.Instance.OpenView(network, account => SignIn(account, network), () => Cancel(network));

    public void Offer() => Choose("");

    /// <summary>The channel goes on with the next login, once the game has put away what the last player left. The overseas edition has its own.</summary>
    public void Logout()
    {
        current = null;
        if (!SDKType.IsAndroidEnSDKManager()) Platform.Timers.After(TimeToClear, Offer);
    }

    // ---- what the player does

    void SignIn(string account, string network = "")
    {
        current = account;
        Remember(account);
        SimulatedPhone.Tell(BridgedSDKManager.TAG_LOGIN, Answer(account, network));
    }

    static string Answer(string account, string network) =>
        SDKType.IsAndroidEnSDKManager() ? $"{account.Replace(BeforeToken, '-')}{BeforeToken}{Token}"
        : GameConst.IsYingYongBao() ? new JsonObject
        {
            ["sid"] = account, ["token"] = Token, ["paytoken"] = Token, ["plat"] = network, ["pf"] = "simulated", ["pfKey"] = "simulated", ["mid"] = "",
        }.ToJsonString()
        : new JsonObject { ["userid"] = account, ["token"] = Token }.ToJsonString();

    /// <summary>The first screen still has its buttons; only an edition without any has nothing to go back to.</summary>
    void Cancel(string network)
    {
        if (!GameConst.IsZentraTw() || LoginView.Instance.IsOpened) return;
        // The game leaves when its first login is cancelled. Later it stays, and somebody has to sign in.
        if (LoginMode.Instance.IsOpenLoginView) Platform.Timers.After(TimeToClear, () => Choose(network));
        else Bridge.Answer(Bridge.Driver, nameof(Main.LoginCancel));
    }

    // ---- binding: some editions want to know the player by more than a name

    static string BoundKey => "Simulated_Bound_" + LoginMode.Instance.Suid;

    public bool IsBound => Platform.Preferences.GetInt(BoundKey) != 0;

    public void Bind()
    {
        Platform.Preferences.Set(BoundKey, 1);
        TipView.Say(Word("Channel.Bound"));
    }

    /// <summary>The last one comes first.</summary>
    public static void Remember(string account)
    {
        if (account != OwnAccount) Platform.Preferences.Set(Known, string.Join(Between, Accounts[1..].Prepend(account).Distinct().Take(MostKnown)));
    }
}
