/*
 * Plays the sign-in of channel _000028 from its two network buttons through AccountView to a new
 * character. On the way it turns back once at the character screen, so that the whole choice has
 * to be made a second time.
 */
using Realm.Game.Login.Channel;

namespace Realm.Journeys.Accounts;

/// <summary>A channel with two networks: the player chooses one before anything else.</summary>
public sealed class ChooseNetwork : AccountJourney
{
    protected override string Channel => "_000028";

    protected override void Play()
    {
        var first = Shown<SDKLoginView>();
        Require(first.Shows("btn_qq") && first.Shows("btn_wx") && !first.Shows("btn_login"), "the two networks are offered, and nothing else");
        Picture("two networks");
        Press(Key.Escape);
        var question = Asked("leave");
        Picture("Escape asks whether to leave");
        question.Cancel();
        first.Tap("btn_wx");
        See("Lantern", Opened<AccountView>());
        Choose("lena");
        EnterAndThinkBetter();
        // Leaving RoleCreateView leads back to the two networks here, so button and account are
        // both chosen again before EnterNew.
        Shown<SDKLoginView>().Tap("btn_wx");
        Choose("lena");
        EnterNew("Lena");
        Require(LoginMode.Instance.Suid == "lena", "the account of the network");
    }
}
