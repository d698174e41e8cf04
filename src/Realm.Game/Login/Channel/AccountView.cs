/*
 * Lets the player pick a listed account or type a name, and hands the choice to the caller of
 * OpenView. Both ways end in Choose, which reports the account and closes the view.
 * CancelUpdateHandler reports a cancellation instead.
 */
namespace Realm.Game.Login.Channel;

/// <summary>The channel's choice of an account: one that was used before, or any name.</summary>
public sealed class AccountView : BaseView<AccountView>
{
    public override string url => "UI/Channel/AccountView.assetbundle";
    public override ViewLayer layerType => ViewLayer.TopUILabyer;
    public override bool isDestroy => true;
    public override bool waiting => false;

    [Child("network")]      UILabel networkName;
    [Child("list/grid")]    UIGrid grid;
    [Child("name")]         UIInput name;
    [Child("ok")]           Button ok;

    string network = "";
    Action<string>? signedIn;
    Action? cancelled;

    /// <param name="network">The one that the player has chosen; empty where there is no choice.</param>
    public void OpenView(string network, Action<string>? signedIn = null, Action? cancelled = null)
    {
        (this.network, this.signedIn, this.cancelled) = (network, signedIn, cancelled);
        // A view that is already open just takes over the new values.
        if (!IsOpened) OpenView();
    }

    public override void Init() => ok.onClick = _ => Choose(name.value.Trim());

    public override void HandleAfterOpenView()
    {
        networkName.text = network switch { "qq" => Word("SDKLoginView.First"), "wx" => Word("SDKLoginView.Second"), _ => Word("Channel.Accounts") };
        grid.Fill<AccountItem, string>(SimulatedAccounts.Accounts, Choose);
    }

    void Choose(string account)
    {
        // The typed name comes trimmed, so blanks alone count as no name, and the view stays open
        // for another try.
        if (account.Length == 0)
        {
            TipView.Say(Word("Channel.NoName"));
            return;
        }
        // Cleared first, so that a choice is not also reported as a cancellation if
        // CancelUpdateHandler runs afterwards.
        cancelled = null;
        signedIn?.Invoke(account);
        CloseView();
    }

    public override void CancelUpdateHandler()
    {
        cancelled?.Invoke();
        base.CancelUpdateHandler();
    }
}

sealed class AccountItem : UIEntry<string>
{
    [Child("name")] UILabel name;
    [Child("own")]  SceneObject own;

    protected override void Show()
    {
        // The player's own account shows a translated label and a marker instead of its raw name.
        bool isOwn = data == SimulatedAccounts.OwnAccount;
        name.SetLiteral(isOwn ? Word("Channel.OwnAccount") : data);
        own.Active = isOwn;
    }
}
