/*
 * Makes, enters and deletes characters through a bare client, and checks the clock that the client
 * is told. The store outlives the world: Restart builds a new world and client on the same store,
 * and what is found afterwards must have been saved. SignIn decides for which account the client
 * speaks, so it comes before Create. The test runner makes a new instance for each case, which
 * therefore begins with a new store.
 */
using Realm.Practice;

namespace Realm.Game.Tests.Practice;

public sealed class CharacterTests
{
    readonly PracticeStore store = new();
    PracticeWorld world;
    PracticeClient client;

    public CharacterTests() => Restart();

    /// <summary>
    /// The attribute tells the compiler that both fields are set here, so the constructor may leave
    /// them to this method.
    /// </summary>
    [System.Diagnostics.CodeAnalysis.MemberNotNull(nameof(world), nameof(client))]
    void Restart()
    {
        world = new PracticeWorld(DateTimeOffset.UnixEpoch.AddDays(1), store);
        client = new PracticeClient(world);
    }

    List<string> SignIn(string account)
    {
        client.Send(Module_1.write_1_1(account, "", 0, "", "", 0, [], 0));
        // Lines of 1/11 are left out, so that the tests can expect a single answer to signing in.
        return [.. client.Received().Where(line => !line.StartsWith("reply 1/11"))];
    }

    List<string> Create(string name)
    {
        client.Send(Module_1.write_1_3(name, 2, 1, 0, 0, 0, 0, 0, 1, ""));
        return client.Received();
    }

    [Fact]
    public void A_character_is_made_enters_and_is_there_again_the_next_day()
    {
        Assert.Contains("code:12", Assert.Single(SignIn("anna")));
        // The spaces around the name are cut off: the answer below shows "Mira".
        var answers = Create(" Mira ");
        Assert.Equal("reply 1/3 LoginCreateRole code:0 id:1000001001", answers[0]);
        Assert.StartsWith("reply 1/2 LoginSelectRole code:0 version:\"\" time:0 cryptoInfo:0 role:[{id:1000001001 name:\"Mira\" sex:1 level:1 job:2 mapId:10001 x:90 y:9}]", answers[1]);
        Restart();
        Assert.Contains("loginInfo:[{id:1000001001 name:\"Mira\" job:2 level:1 sex:1", Assert.Single(SignIn("anna")));
        client.Send(Module_1.write_1_2(1000001001));
        Assert.StartsWith("reply 1/2 LoginSelectRole code:0", Assert.Single(client.Received()));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(-8)]
    [InlineData(5.5)]
    [InlineData(13)]
    [InlineData(-3.5)]
    public void The_game_shows_the_time_of_the_wall_in_every_zone(double hours)
    {
        var wall = new DateTime(2025, 1, 2, 20, 15, 0);
        world = new PracticeWorld(new(wall, TimeSpan.FromHours(hours)));
        client = new PracticeClient(world);
        client.Send(Module_1.write_1_1("anna", "", 0, "", "", 0, [], 0));
        var clock = new ServerTime();
        // The zone has to be the last thing in the line and fit into a byte, also for zones west
        // of Greenwich or with half hours. From it and the timestamp the client must arrive at the
        // time on the wall.
        clock.SetTick1970(byte.Parse(client.Received()[0].Split("zone:")[1]));
        Assert.Equal(wall, new DateTime(clock.Tick1970 + world.Timestamp * TimeSpan.TicksPerSecond));
        Assert.Equal(wall, world.Now.DateTime);
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(200, 1)]
    [InlineData(1, 9)]
    public void A_job_or_sex_that_does_not_exist_is_refused(byte job, byte sex)
    {
        SignIn("anna");
        client.Send(Module_1.write_1_3("Mira", job, sex, 0, 0, 0, 0, 0, 1, ""));
        Assert.Equal(["reply 1/3 LoginCreateRole code:65000 id:0"], client.Received());
        Assert.Empty(world.Heroes.Of("anna"));
    }

    /// <summary>
    /// The first three hold characters that show nothing and yet are no white space to .NET, so
    /// trimming alone would let them pass.
    /// </summary>
    [Theory]
    [InlineData("\u3164")]
    [InlineData("\u2800\u2800")]
    [InlineData("Mi\u200Bra")]
    [InlineData(" ")]
    public void A_name_can_be_seen_whole(string name)
    {
        SignIn("anna");
        Assert.Equal(["reply 1/3 LoginCreateRole code:65002 id:0"], Create(name));
    }

    [Fact]
    public void Only_the_owner_enters_with_a_character_or_deletes_it()
    {
        SignIn("anna");
        Create("Mira");
        SignIn("ben");
        // Names are compared across accounts and without regard to case.
        Assert.Equal(["reply 1/3 LoginCreateRole code:65001 id:0"], Create("MIRA"));
        client.Send(Module_1.write_1_2(1000001001));
        client.Send(Module_1.write_1_10(1000001001));
        Assert.All(client.Received(), line => Assert.Contains("code:65003", line));
        SignIn("anna");
        client.Send(Module_1.write_1_10(1000001001));
        Assert.Equal(["reply 1/10 LoginDeleteRole code:0 id:1000001001"], client.Received());
        Assert.Contains("code:12", Assert.Single(SignIn("anna")));
        Assert.Empty(store.Keys("hero/"));
        // The number of a deleted character is not given out again, so the next one ends in 1002.
        Assert.EndsWith("id:1000001002", Create("Mira")[0]);
    }
}
