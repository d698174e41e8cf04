using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>From the first screen of a channel into the world.</summary>
public abstract class AccountJourney : Journey
{
    /// <summary>The pages of the channel are asked over real ports, too.</summary>
    public override bool StartsAsInstalled => true;

    protected const string Account = "denglu/inp_account", Switch = "denglu/TR/btn_changeAcc", Enter = "denglu/btn_daanniu2", NameField = "view/create/bottom/inp_name";

    /// <summary>Waits for a screen of the channel, which is no window.</summary>
    protected UIHand Shown<T>() where T : LoginScreen<T>, new()
    {
        Until(() => LoginScreen<T>.Instance.IsOpen(), $"{typeof(T).Name} opens");
        Frames(10);
        return new UIHand(LoginScreen<T>.Instance.gameObject!);
    }

    protected UIHand AtLogin()
    {
        var login = Opened<LoginView>();
        Until(() => LoginView.Instance.Info != null, "a server is proposed");
        ReadNews();
        return login;
    }

    /// <summary>Looks at the characters, and goes back to the choice of a server.</summary>
    protected void EnterAndThinkBetter()
    {
        AtLogin().Tap(Enter);
        Opened<RoleCreateView>().Tap("anchorReturn/btn_return");
        Closed<RoleCreateView>();
    }

    /// <summary>Enters with a new character.</summary>
    protected void EnterNew(string name)
    {
        AtLogin().Tap(Enter);
        var making = Opened<RoleCreateView>();
        making.Type(NameField, name);
        making.Tap("view/anchor/btn_enter");
        Stand();
        Expect(() => Me.Name, name);
    }

    /// <summary>Enters with the character that the account has.</summary>
    protected void EnterAgain(string name)
    {
        AtLogin().Tap(Enter);
        Until(() => RoleCreateView.Instance.IsOpened || Stands(), "the characters, or the world");
        if (RoleCreateView.Instance.IsOpened) Opened<RoleCreateView>().Tap("view/anchor/btn_enter");
        Stand();
        Expect(() => Me.Name, name);
    }

    void Stand()
    {
        Until(Stands, "the player stands in the world");
        Arrive(MapParser.Instance.MapId);
    }

    /// <summary>Chooses an account in the channel's window: one that is listed, or a new name.</summary>
    protected void Choose(string account)
    {
        var accounts = Opened<AccountView>();
        if (accounts.Says(account)) accounts.Row(account).Tap();
        else
        {
            accounts.Type("name", account);
            accounts.Tap("ok");
        }
        Closed<AccountView>();
    }
}
