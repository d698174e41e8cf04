/*
 * Enters the world under a new name and checks that exactly one request 4/2 was sent.
 */
using Realm.Game.Login;

namespace Realm.Game.Tests.World;

public sealed class SignInTests : WorldTest
{
    [Fact]
    public void A_new_player_makes_a_character_and_asks_for_its_first_map_once()
    {
        EnterWorld(name: "Mira");
        Assert.Equal("Mira", Me.Name);
        Assert.Single(Server.Heard(), line => line.StartsWith("request 4/2"));
    }
}
