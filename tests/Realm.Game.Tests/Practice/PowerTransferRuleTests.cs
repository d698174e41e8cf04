/*
 * Plays both sides of a power transfer: one player invites, the other agrees, both arrive, and the
 * gain comes after some seconds. Meet brings Mira and Bert to town, Start goes through invitation,
 * agreement and arrival, and Finish lets the time pass. The tests then read what each player
 * received: 145/1 carries the transfers left, 3/10 comes to the one who gains, and 145/6 with
 * state 0 tells that it ended.
 */
using Realm.Practice.World;

namespace Realm.Game.Tests.Practice;

/// <summary>Looks and power transfers between two players; the journeys show them with wanderers.</summary>
public sealed class PowerTransferRuleTests : PracticeTest
{
    /// <summary>
    /// Passes if any line of the answer holds the words, so other news sent along does no harm.
    /// </summary>
    static void Answers(string words, Player player, ByteStream request) =>
        Assert.Contains(player.Ask(request), line => line.Contains(words));

    (Player Mira, Player Bert) Meet()
    {
        var (mira, bert) = (Enter("Mira"), Enter("Bert"));
        mira.GoTo(Town);
        bert.GoTo(Town);
        return (mira, bert);
    }

    static void Start(Player inviter, Player invited)
    {
        Answers("code:0", inviter, Module_145.write_145_2(invited.Hero.Id));
        Answers("state:1", invited, Module_145.write_145_4(inviter.Hero.Id, true));
        // A player whose Place is null is between two maps. It has to load the new one and then
        // report its arrival, or the transfer would wait for it.
        foreach (var player in new[] { inviter, invited }.Where(player => player.Hero.Place == null))
        {
            player.Ask(Module_4.write_4_2());
            player.Ask(Module_4.write_4_3());
            player.Ask(Module_145.write_145_5());
        }
    }

    void Finish()
    {
        // Passes eleven seconds in steps of one, enough for a transfer to run to its end.
        for (int second = 0; second < 11; second++) World.Advance(1);
    }

    [Fact]
    public void A_look_tells_of_an_absent_player_but_not_of_its_purse()
    {
        // The sum is one that is easily told from other numbers in the reply. The restart then
        // makes Bert absent, as only Mira signs in again.
        Enter("Bert").Hero.Goods.Give(new Goods(Money.Gold, 4711));
        Restart();
        var mira = Enter("Mira");
        string told = Assert.Single(mira.Ask(Module_3.write_3_3(World.Heroes.Find("Bert")!.Id)));
        Assert.Contains("Bert", told);
        Assert.DoesNotContain("4711", told);
        Answers("code:40371", mira, Module_3.write_3_3(7));
    }

    /// <summary>
    /// Mira inviting herself gets the same code as Odile. Meet runs before the name is looked up,
    /// because arguments are evaluated from left to right, so Mira already exists by then.
    /// </summary>
    [Theory]
    [InlineData("Odile", 54501)]
    [InlineData("Mira", 54501)]
    [InlineData("Petra", 54502)]
    public void Not_everybody_can_be_invited(string name, int code) =>
        Answers($"code:{code}", Meet().Mira, Module_145.write_145_2(World.Heroes.Find(name)!.Id));

    [Fact]
    public void Nothing_begins_without_an_invitation_and_an_agreement()
    {
        var (mira, bert) = Meet();
        // Agreeing without an invitation answers 54506, arriving without a transfer 54507, and
        // inviting again while an invitation is open 54508.
        Answers("code:54506", bert, Module_145.write_145_4(mira.Hero.Id, true));
        Answers("code:54507", bert, Module_145.write_145_5());
        mira.Ask(Module_145.write_145_2(bert.Hero.Id));
        Answers("code:54508", mira, Module_145.write_145_2(bert.Hero.Id));
    }

    [Fact]
    public void Both_gain_while_they_have_transfers_left_and_a_spent_one_can_still_help()
    {
        var (mira, bert) = Meet();
        // Each player has two transfers: 1 is left after the first round and 0 after the second.
        // Reading the messages here also clears them for the check on Mira below.
        for (int round = 1; round >= 0; round--)
        {
            Start(mira, bert);
            Finish();
            Assert.All([mira, bert], player =>
                Assert.Contains($"remainTimes:{round}", player.Received().Last(line => line.Contains("145/1"))));
        }
        Answers("code:54503", mira, Module_145.write_145_2(bert.Hero.Id));
        var cora = Enter("Cora");
        cora.GoTo(Town);
        // Mira has none left and could not invite, but she may still accept. Cora gains from it
        // and Mira does not.
        Start(cora, mira);
        Finish();
        Assert.Contains(cora.Received(), line => line.StartsWith("reply 3/10 "));
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 3/10 "));
    }

    [Fact]
    public void A_partner_who_leaves_ends_it_at_no_cost()
    {
        var (mira, bert) = Meet();
        Start(mira, bert);
        mira.Received();
        // Bert walks out before the time is up and lands in town. Mira hears of the end, but no
        // count of transfers and no gain follows.
        bert.Ask(Module_8.write_8_4(false, 0, 0, 0));
        Assert.Equal(Town, bert.Hero.Character.Map);
        Finish();
        var heard = mira.Received();
        Assert.Contains(heard, line => line.StartsWith("reply 145/6 ") && line.Contains("state:0"));
        Assert.DoesNotContain(heard, line => line.StartsWith("reply 145/1 ") || line.StartsWith("reply 3/10 "));
    }

    [Fact]
    public void Partners_who_never_arrive_are_let_go()
    {
        var (mira, bert) = Meet();
        // Start is not used here because it would also report the arrival. The five rounds give 55
        // seconds, after which the transfer is called off exactly once.
        mira.Ask(Module_145.write_145_2(bert.Hero.Id));
        bert.Ask(Module_145.write_145_4(mira.Hero.Id, true));
        mira.Received();
        for (int round = 0; round < 5; round++) Finish();
        Assert.Contains("state:0", Assert.Single(mira.Received(), line => line.StartsWith("reply 145/6 ")));
    }

    [Theory]
    [InlineData(0, "Tobin")]
    [InlineData(10000, "Ansel")]
    public void Somebody_of_ones_own_guild_or_none_asks_once_at_the_hour_of_transfers_whoever_is_no_newcomer(ulong guild, string partner)
    {
        World.Console.Run("day");
        World.Console.Run("away 20");
        var mira = Enter("Mira");
        mira.GoTo(Town);
        if (guild != 0) World.Feature<Realm.Practice.Features.Guilds>().Join(World.Feature<Realm.Practice.Features.Guilds>().Find(guild)!, mira.Hero);
        // The clock already stands at the right hour, but at level 1 nobody asks. From level 2 on
        // one invitation comes within 110 seconds, and no second one.
        for (int round = 0; round < 2; round++) Finish();
        Assert.DoesNotContain(mira.Received(), line => line.StartsWith("reply 145/3 "));
        World.Console.Run("level 2");
        for (int round = 0; round < 10; round++) Finish();
        Assert.Contains(partner, Assert.Single(mira.Received(), line => line.StartsWith("reply 145/3 ")));
    }
}
