/*
 * Checks the rules of guilds as a client meets them: founding, joining, posts, fund, skills,
 * boxes, and the wanderers who act on their own. Most steps send a request through Order and
 * compare its result code, with 0 for success, and then look at Guilds for the effect. Mira, Bert
 * and Olga enter the world when a test first names them, so the first mention matters for who is
 * there at a given moment. After Restart these properties still hold the earlier players, and a
 * test that goes on sending requests enters the hero anew.
 */
using System.Text.RegularExpressions;
using Realm.Practice.Features;
using Realm.Practice.World;
using static Realm.Practice.Features.Guilds;

namespace Realm.Game.Tests.Practice;

public sealed class GuildRuleTests : PracticeTest
{
    const uint Flag = 3020104;
    const ushort Level = 30;

    Player Mira => field ??= Come("Mira");
    Player Bert => field ??= Come("Bert");
    Player Olga => field ??= Come("Olga");

    Player Come(string name) => Come(name, level: Level);

    Guilds Guilds => World.Feature<Guilds>();
    /// <summary>
    /// Looks the hero up by id in the present world instead of using player.Hero, so it gives the
    /// right guild after a restart too.
    /// </summary>
    Guild? GuildOf(Player player) => Guilds.Of(World.Heroes.Find(player.Hero.Id)!);
    byte PostOf(Player player) => Guilds.PostOf(player.Hero);

    /// <summary>The result code of the first reply of the request's own number.</summary>
    static int Order(Player player, ByteStream request)
    {
        // The first two bytes of a request are its module and number, and the reply carries the
        // same pair: 31 and 4 make "reply 31/4 ". A reply without a code counts as 0, while a
        // missing reply throws.
        string code = $"reply {request.AsSpan()[0]}/{request.AsSpan()[1]} ";
        string reply = player.Ask(request).First(line => line.StartsWith(code));
        return Regex.Match(reply, @" code:(\d+)") is { Success: true } match ? int.Parse(match.Groups[1].Value) : 0;
    }

    /// <summary>
    /// Turns replies of modules 31 and 4 into single numbers in the order they came, module times
    /// 100 plus number: "reply 31/44 " becomes 3144 and "reply 4/34 " becomes 434. Replies of other
    /// modules are dropped.
    /// </summary>
    static int[] Codes(IEnumerable<string> replies) =>
        [.. replies.Select(line => Regex.Match(line, @"^reply (31|4)/(\d+) ")).Where(match => match.Success).Select(match => int.Parse(match.Groups[1].Value) * 100 + int.Parse(match.Groups[2].Value))];

    void Found(Player player, string name = "Lions") => Assert.Equal(0, Order(player, Module_31.write_31_1(name, Flag, "")));

    /// <summary>
    /// Joining takes two steps in this order: the player applies, then the leader accepts. It suits
    /// guilds that decide by hand, and the leader must have the right to accept.
    /// </summary>
    void JoinTo(Player leader, Player player)
    {
        Assert.Equal(0, Order(player, Module_31.write_31_11(GuildOf(leader)!.Id)));
        Assert.Equal(0, Order(leader, Module_31.write_31_13(player.Hero.Id, true)));
    }

    [Fact]
    public void The_open_guild_takes_everybody_at_once_and_costs_no_waiting_time()
    {
        var told = Mira.Ask(Module_31.write_31_44([]));
        // First that it has applied, then its guild, and then who else is there.
        Assert.Equal([3144, 434, 3107, 3106], Codes(told).Take(4));
        Assert.Contains("appliedIds:[10000]", told[0]);
        Assert.Contains(told, line => line.StartsWith("reply 31/7 ") && line.Contains("\"Maren\""));
        Restart();
        Assert.Equal("The Open Hearth", GuildOf(Mira)?.Name);
        var mira = Enter("Mira");
        Assert.Equal(0, Order(mira, Module_31.write_31_4()));
        // No time passes between leaving and applying again, so 0 here shows that the open guild
        // is exempt from the wait that other guilds answer with TooSoon.
        Assert.Equal(0, Order(mira, Module_31.write_31_11(GuildRoster.Open)));
    }

    [Theory]
    [InlineData("Dawn Wardens", 0, true)]
    [InlineData("The Night Watch", 0, false)]
    [InlineData("The Ninth Lantern", 0, false)]
    [InlineData("Millpond Irregulars", Refused.Full, false)]
    [InlineData("Lamplighters", Refused.TooWeak, false)]
    public void Wanderers_guilds_have_minds_of_their_own(string name, int answer, bool joins)
    {
        ulong id = Guilds.AllGuilds.First(guild => guild.Name == name).Id;
        Assert.Equal(answer, Order(Mira, Module_31.write_31_11(id)));
        // An answer of 0 only means that the application was taken. Whether the guild lets Mira in
        // shows after these seconds, which is why two of the cases have code 0 and still expect no
        // guild.
        World.Advance(3);
        Assert.Equal(joins ? name : null, GuildOf(Mira)?.Name);
        if (!joins) return;
        Assert.Equal(0, Order(Mira, Module_31.write_31_4()));
        Assert.Equal(Refused.TooSoon, Order(Mira, Module_31.write_31_11(id)));
        Restart();
        var mira = Enter("Mira");
        // The wait must survive the restart, or leaving and restarting would be a way round it.
        // After 610 seconds it is over.
        Assert.Equal(Refused.TooSoon, Order(mira, Module_31.write_31_11(id)));
        World.Advance(610);
        Assert.Equal(0, Order(mira, Module_31.write_31_11(id)));
    }

    [Theory]
    [InlineData("3#Lions", Flag, Refused.BadName)]
    [InlineData(" L ", Flag, Refused.BadName)]
    [InlineData("Lions\u200B", Flag, Refused.BadName)]
    [InlineData("dawn wardens", Flag, Refused.NameTaken)]
    [InlineData("Lions", 11010101u, 65000)]
    [InlineData(" Lions ", Flag, 0)]
    public void A_guild_needs_a_name_and_a_flag(string name, uint flag, int code)
    {
        Assert.Equal(code, Order(Mira, Module_31.write_31_1(name, flag, "")));
        // The name is stored without the blanks around it, so " Lions " becomes "Lions". A refused
        // founding must leave Mira without a guild.
        Assert.Equal(code == 0 ? "Lions" : null, GuildOf(Mira)?.Name);
    }

    [Fact]
    public void The_first_three_are_free_and_the_fourth_costs_gold()
    {
        Found(Mira, "One");
        Found(Bert, "Two");
        Found(Olga, "Three");
        var last = Come("Ned");
        Assert.Contains("reply 31/73 GuildNum num:3", last.Welcome);
        Assert.Equal(Inventory.Refused.NoGold, Order(last, Module_31.write_31_1("Four", Flag, "")));
        // Tops Ned up to exactly 20,000, so the empty purse below proves the price. He must not
        // hold more beforehand, since the unsigned subtraction would wrap round.
        last.Hero.Goods.Give(new Goods(Money.Gold, 20_000 - last.Hero.Goods.Count(Money.Gold)));
        Found(last, "Four");
        Assert.Equal(0u, last.Hero.Goods.Count(Money.Gold));
    }

    [Fact]
    public void No_plain_member_can_take_what_its_post_does_not_allow()
    {
        Found(Mira);
        JoinTo(Mira, Bert);
        JoinTo(Mira, Olga);
        // In a new guild even the leader is refused 31/49 and 31/79, for want of fund and
        // activity. Without a contribution first, their refusals would say nothing about Bert's
        // post.
        Guilds.Contribute(Mira.Hero, 0, 100_000, 1000);
        var (mira, bert, olga) = (Mira.Hero.Id, Bert.Hero.Id, Olga.Hero.Id);
        ByteStream[] orders =
        [
            Module_31.write_31_2(), Module_31.write_31_3(1, bert, 1), Module_31.write_31_3(1, olga, 2), Module_31.write_31_3(2, olga, 0),
            Module_31.write_31_3(1, mira, 100), Module_31.write_31_3(1, bert, 21), Module_31.write_31_3(7, olga, 9), Module_31.write_31_5("Mine!"),
            Module_31.write_31_12(), Module_31.write_31_13(bert, true), Module_31.write_31_21(), Module_31.write_31_49(), Module_31.write_31_50(olga),
            Module_31.write_31_54(), Module_31.write_31_66("Wolves"), Module_31.write_31_79(), Module_31.write_31_80(), Module_31.write_31_84(),
            Module_31.write_31_37(70002), Module_31.write_31_37(75001),
        ];
        string before = string.Join('\n', Mira.Ask(Module_31.write_31_6(GuildOf(Mira)!.Id)).Concat(Mira.Ask(Module_31.write_31_7(GuildOf(Mira)!.Id, 1))));
        // Order gives 0 for a reply without a code, so each of these orders must be refused with a
        // code of its own.
        Assert.All(orders, order => Assert.NotEqual(0, Order(Bert, order)));
        // These two are sent without a look at the answer; that they did nothing shows in the
        // comparison with the earlier texts below.
        Bert.Ask(Module_31.write_31_17(99, 1));
        Bert.Ask(Module_31.write_31_74(5, 1));
        Assert.Equal(before, string.Join('\n', Mira.Ask(Module_31.write_31_6(GuildOf(Mira)!.Id)).Concat(Mira.Ask(Module_31.write_31_7(GuildOf(Mira)!.Id, 1)))));
    }

    [Fact]
    public void Posts_are_filled_by_whom_they_belong_to()
    {
        Found(Mira);
        JoinTo(Mira, Bert);
        JoinTo(Mira, Olga);
        int Give(Player by, Player to, byte post) => Order(by, Module_31.write_31_3(1, to.Hero.Id, post));

        // Somebody waits since before they could decide about it.
        var finn = Come("Finn");
        Order(finn, Module_31.write_31_11(GuildOf(Mira)!.Id));
        // Clears Bert's earlier messages, so that the 31/67 checked below comes with his new post,
        // although Finn applied before he had it.
        Bert.Received();
        Assert.Equal(0, Give(Mira, Bert, GuildPost.Deputy));
        Assert.Contains(3167, Codes(Bert.Received()));
        Assert.Equal(0, Give(Mira, Olga, GuildPost.Deputy));
        // There is one deputy at a time: giving Olga the post has made Bert a plain member again.
        Assert.Equal((GuildPost.Member, GuildPost.Deputy), (PostOf(Bert), PostOf(Olga)));
        Assert.Equal(Refused.OnlyWomen, Give(Mira, Bert, GuildPost.Saintess));
        // Post 21 is not the leader's to give but the deputy's: Mira is refused where Olga
        // succeeds in the next step. Olga in turn may not fill 31, and 22 is within her reach but
        // closed.
        Assert.Equal(Refused.NoRight, Give(Mira, Bert, 21));
        Assert.Equal(0, Give(Olga, Bert, 21));
        Assert.Equal(Refused.PostIsClosed, Give(Olga, Bert, 22));
        Assert.Equal(Refused.NoRight, Give(Olga, Bert, 31));
        Assert.Equal(0, Give(Mira, Bert, GuildPost.Member));
        // There are no posts beside the leader's own.
        Assert.NotEqual(0, Give(Mira, Bert, 11));
        // Whoever holds a post of a group can be given the lead like everybody else.
        Assert.Equal(0, Give(Olga, Bert, 21));
        Assert.Equal(0, Give(Mira, Bert, GuildPost.Leader));
        Assert.Equal(0, Give(Bert, Mira, GuildPost.Leader));

        // The lead goes to another and stays there; after three days away it may be taken.
        Assert.Equal(0, Give(Mira, Olga, GuildPost.Leader));
        Assert.Equal((GuildPost.Member, GuildPost.Leader), (PostOf(Mira), PostOf(Olga)));
        Assert.Equal(Refused.LeaderIsHere, Order(Mira, Module_31.write_31_80()));
        // Closing the connection makes Olga count as away; while she was here the same request was
        // answered with LeaderIsHere.
        Olga.Client.Wire.Close();
        for (int i = 0; i < 4; i++) World.Console.Run("day");
        Assert.Equal(0, Order(Mira, Module_31.write_31_80()));
        Assert.Equal(GuildPost.Leader, PostOf(Mira));

        // Who leaves hands it on, and with its last player the guild ends.
        Assert.Equal(0, Order(Mira, Module_31.write_31_4()));
        Assert.Contains(GuildPost.Leader, new[] { PostOf(Bert), PostOf(Olga) });
        ulong id = GuildOf(Bert)!.Id;
        // The members are copied into a list first, because Leave changes the membership the loop
        // would otherwise be walking through.
        foreach (var hero in Guilds.MembersOf(id).ToList()) Guilds.Leave(hero);
        Assert.Null(Guilds.Find(id));
        Assert.Contains(finn.Received(), line => line.Contains("cannot answer your application"));
    }

    [Fact]
    public void Wanderers_apply_talk_bless_and_give_the_lead_back()
    {
        Found(Mira);
        World.Advance(13);
        var guild = GuildOf(Mira)!;
        Assert.Single(guild.Applicants);
        var first = World.Heroes.Find(guild.Applicants[0].Id)!;
        Assert.Equal(0, Order(Mira, Module_31.write_31_13(first.Id, false)));
        Assert.Equal(0, Order(Mira, Module_31.write_31_74(1, 1)));
        Assert.Equal(0, Order(Mira, Module_31.write_31_21()));
        Assert.Equal(Refused.CalledJustNow, Order(Mira, Module_31.write_31_21()));
        World.Advance(13);
        // Mira has accepted nobody since the call, so the second member has come in by the guild's
        // settings and not by her hand.
        Assert.Equal(2, GuildOf(Mira)!.Members.Count);
        World.Advance(5);
        Assert.Contains(Mira.Received(), line => line.StartsWith("reply 10/3 ") && line.Contains("Thank you for having me"));

        var ysolde = World.Heroes.Find("Ysolde")!;
        // Ysolde may be the wanderer who has just joined by herself. Applying is needed only if
        // she has no guild yet, and she must be a member before she can be given a post.
        if (Guilds.GuildOf(ysolde) == 0) Assert.Equal(0, Guilds.Apply(ysolde, guild.Id));
        Assert.Equal(0, Order(Mira, Module_31.write_31_3(1, ysolde.Id, GuildPost.Saintess)));
        World.Console.Run("merit 1000");
        Assert.Equal(0, Order(Mira, Module_31.write_31_49()));
        uint ends = GuildOf(Mira)!.UpgradeEnds;
        World.Advance(11);
        // An upgrade's end is a fixed moment, so waiting alone would not move it; it has come
        // nearer because the Saintess has shortened the work.
        Assert.True(GuildOf(Mira)!.UpgradeEnds < ends);

        Assert.Equal(0, Order(Mira, Module_31.write_31_3(1, ysolde.Id, GuildPost.Leader)));
        // A wanderer gives the lead back on request at once, whereas a player who is present keeps
        // it.
        Assert.Equal(0, Order(Mira, Module_31.write_31_80()));
        Assert.Equal(GuildPost.Leader, PostOf(Mira));
    }

    [Fact]
    public void Fund_activity_and_merit_buy_what_they_promise_once()
    {
        Found(Mira);
        // These four requests fail for four different reasons before the guild has any means; the
        // same ones are repeated below and succeed once merit has been given.
        Assert.Equal(Refused.NoFund, Order(Mira, Module_31.write_31_49()));
        Assert.Equal(Refused.TooIdle, Order(Mira, Module_31.write_31_79()));
        Assert.Equal(Inventory.Refused.NotEnough, Order(Mira, Module_31.write_31_37(70001)));
        Assert.Equal(Refused.GuildTooSmall, Order(Mira, Module_15.write_15_1(5, 504, 1)));
        World.Console.Run("merit 1000");

        Assert.Equal(0, Order(Mira, Module_31.write_31_49()));
        Assert.Equal((2, 200u), (GuildOf(Mira)!.Level, GuildOf(Mira)!.Fund));
        Assert.Equal(Refused.IsGrowing, Order(Mira, Module_31.write_31_49()));
        Assert.Equal(0, Order(Mira, Module_31.write_31_79()));
        Assert.Equal(Refused.PaidToday, Order(Mira, Module_31.write_31_79()));
        ulong power = Mira.Hero.Attributes.Power;
        Assert.Equal(0, Order(Mira, Module_31.write_31_37(70001)));
        Assert.Equal(power + 40, Mira.Hero.Attributes.Power);
        // A skill level is bought once: the same request is now refused, and the power gained
        // stays at 40.
        Assert.Equal(Refused.NoRight, Order(Mira, Module_31.write_31_37(70001)));
        Assert.Equal(0, Order(Mira, Module_15.write_15_1(5, 504, 1)));
        Assert.Equal(910u, Mira.Hero.Goods.Count(Money.Merit));
        Assert.Equal(Refused.NoGuild, Order(Bert, Module_15.write_15_1(5, 501, 1)));

        // The next day costs the upkeep, and who did nothing yet is paid nothing.
        World.Console.Run("day");
        World.Advance(2);
        // The upkeep of the day took 40 of the 200 left after the upgrade.
        Assert.Equal(160u, GuildOf(Mira)!.Fund);
        Assert.Equal(Refused.TooIdle, Order(Mira, Module_31.write_31_79()));
        Restart();
        Assert.Equal((2, 160u), (GuildOf(Mira)!.Level, GuildOf(Mira)!.Fund));
    }

    [Fact]
    public void A_team_finds_company_in_its_guild()
    {
        Found(Mira);
        JoinTo(Mira, Bert);
        Mira.Ask(Module_50.write_50_1(0));
        Assert.Contains("\"Bert\"", Mira.Ask(Module_50.write_50_14(1))[0]);
        // Naming Olga here also brings her into the world. Were she first named after the call,
        // she could not have heard it, and the last check would prove nothing.
        Olga.Received();
        Bert.Received();
        Mira.Ask(Module_50.write_50_4(3, 0));
        Assert.Contains(Bert.Received(), line => line.StartsWith("reply 50/4 "));
        Assert.DoesNotContain(Olga.Received(), line => line.StartsWith("reply 50/4 "));
    }

    [Fact]
    public void Each_member_gets_one_box_a_day()
    {
        Found(Mira);
        JoinTo(Mira, Bert);
        // Bert is away from here on, which must neither hide him from the list of those who can
        // get a box nor keep the box from him.
        Bert.Client.Wire.Close();
        Assert.Contains("\"Bert\"", Mira.Ask(Module_31.write_31_53(1, 1))[0]);
        Assert.Equal(0, Order(Mira, Module_31.write_31_50(Bert.Hero.Id)));
        Assert.Equal(Refused.HadBox, Order(Mira, Module_31.write_31_50(Bert.Hero.Id)));
        Assert.Equal(Refused.NotMember, Order(Mira, Module_31.write_31_50(Olga.Hero.Id)));
        Assert.DoesNotContain("\"Bert\"", Mira.Ask(Module_31.write_31_53(1, 1))[0]);

        // Nor is there another one in the next guild.
        var bert = World.Heroes.Find(Bert.Hero.Id)!;
        Guilds.Leave(bert);
        Found(Olga, "Wolves");
        // Lets the wait after leaving a guild run out, or the application to the Wolves would be
        // refused as TooSoon.
        World.Advance(610);
        Assert.Equal(0, Guilds.Apply(bert, GuildOf(Olga)!.Id));
        Assert.Equal(0, Order(Olga, Module_31.write_31_13(bert.Id, true)));
        // The box is remembered with the hero and not with the guild, so changing guilds on the
        // same day gains nothing.
        Assert.Equal(Refused.HadBox, Order(Olga, Module_31.write_31_50(bert.Id)));
    }
}
