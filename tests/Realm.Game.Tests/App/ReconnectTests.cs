/*
 * Plays a journey in which the link is cut while each new connection fails, until the player is
 * asked to reconnect. Once connections work again, ServerIsBack alone has to bring the game back
 * and take the question away.
 */
using Realm.Game.Tests.Journeys;
using Realm.Journeys;

namespace Realm.Game.Tests.App;

/// <summary>A server that was away for longer than the game looks for it by itself.</summary>
public sealed class ReconnectTests
{
    [Fact]
    public void Once_the_server_is_back_nobody_has_to_say_that_the_game_shall_look_for_it() => JourneyTests.Play(new LateServer());

    sealed class LateServer : Journey
    {
        protected override void Play()
        {
            Begin();
            // Kept because OpenLink is static and the real opener is needed again below.
            var open = NetFactory.OpenLink;
            NetFactory.OpenLink = static (_, _) => throw new IOException("Nobody answers.");
            CutLink();
            Require(!AppNet.main.ServerIsBack(), "it still tries by itself");
            Asked("Reconnect");
            NetFactory.OpenLink = open;
            Require(AppNet.main.ServerIsBack());
            Reconnected();
            Require(!ConfirmMgr.Instance.IsShown, "nothing is asked any more");
        }
    }
}
